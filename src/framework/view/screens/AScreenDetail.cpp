/*
 * Loads, sets up, reloads and unloads the one scene that belongs to a screen. TryStartLoading
 * starts Load without waiting for it, and WaitForLoadingFinished polls isLoading_, so a failure
 * shows to callers as IsLoaded() being false and not as an exception. Each load carries a number,
 * and LetGoOfScene raises currentLoad_ to disown whichever load is running. After its waits, a
 * load compares the two numbers before it touches shared state again.
 */
#include "framework/view/screens/AScreenDetail.h"

#include "framework/utils/extensions/StagelExtensions.h"
#include "framework/utils/logging/Debug.h"
#include "framework/view/screens/AdditionalScenesLoader.h"
#include "framework/view/screens/BaseScreenController.h"
#include "framework/view/screens/ScreenManager.h"

namespace Qorv {

AScreenDetail::AScreenDetail(Ref<IScreenDefinition> definition, std::string sceneID,
                             std::optional<LoadPriority> loadPriority)
    : definition_(std::move(definition)), sceneID_(std::move(sceneID)), loadPriority_(loadPriority) {}

// Zero until the engine has delivered the scene, then the upper half follows the set-up: 0 gives
// 0.5, 0.4 gives 0.7 and 1 gives 1.
float AScreenDetail::LoadProgress() const {
    return loadedScene_ ? (1 + sceneSetupProgress_) / 2 : 0;
}

bool AScreenDetail::TryStartLoading(bool hideLoadedScreen) {
    if (IsLoading() || IsLoaded()) return false;
    // Set before Load is called, since Load clears it at its end and could otherwise be overruled
    // here.
    isLoading_ = true;
    sceneSetupProgress_ = 0;
    loadOperation_ = Load(++currentLoad_, hideLoadedScreen);
    loadOperation_.Forget();
    return true;
}

// If load 1 is let go, the counter becomes 2, and a new start makes it 3. When load 1 resumes, 1
// differs from 3 and it leaves the state of load 3 alone.
Task<> AScreenDetail::Load(int load, bool hideLoadedScreen) {
    try {
        const Ref<Scene> scene = co_await LoadScene();
        // The detail never took this scene over, so it has to be unloaded here.
        if (load != currentLoad_) co_return scene->Unload();
        loadedScene_ = scene;
        co_await SetUp(load, hideLoadedScreen);
    } catch (...) {
        // A set-up whose scene was taken away is bound to stumble.
        if (load != currentLoad_) co_return;
        // Also clears isLoading_, without which WaitForLoadingFinished would go on forever after a
        // failure.
        if (const Ref<Scene> scene = LetGoOfScene()) scene->Unload();
        throw;
    }
    if (load != currentLoad_) co_return;
    sceneSetupProgress_ = 1;
    isLoading_ = false;
}

Task<Ref<Scene>> AScreenDetail::LoadScene() {
    try {
        co_return co_await SceneLoader::LoadAsync(sceneID_, SceneLoadMode::Additive);
    } catch (...) {
        throw ScreenLoadingException("Cannot find loaded scene " + SceneLabel(), std::current_exception());
    }
}

Task<> AScreenDetail::SetUp(int load, bool hideLoadedScreen) {
    ValidateScene();
    co_await IAdditionalSceneLoader::RunAllOf(loadedScene_, loadedScene_);
    if (load != currentLoad_) co_return;

    // The scene may have become invalid during the wait, even if this load is still the current
    // one.
    ValidateScene();
    // Done after the additional scenes are merged, so the controller may come from one of them.
    FindOrCreateScreenController();
    sceneSetupProgress_ = 0.4f;
    // Hidden before InitializeScreen, which may take several frames during which an unprepared
    // screen would be visible.
    if (hideLoadedScreen || screenController_->HideScreenOnLoad()) screenController_->HideScreenAfterLoad();
    LinkRootViews();
    co_await screenController_->InitializeScreen();
}

void AScreenDetail::ValidateScene() const {
    if (!loadedScene_) throw ScreenLoadingException(Format("{0}Scene {1} is not valid", Log::I(this), SceneLabel()));
}

// A scene without a controller still loads: it gets a plain BaseScreenController, whose hooks do
// nothing, on a new root object.
void AScreenDetail::FindOrCreateScreenController() {
    if (SceneExtensionMethods::TryGetComponentOnRootGO(*loadedScene_, screenController_)) return;
    Debug::LogWarningFormat("{0}ScreenController not found in scene {1}! DefaultScreenController was added.",
                            Log::I(this), SceneLabel());
    const Ref<SceneObject> object = SceneObject::Create("ScreenController");
    loadedScene_->Adopt(*object);
    screenController_ = object->AddComponent<BaseScreenController>();
}

void AScreenDetail::LinkRootViews() {
    for (const Ref<SceneObject>& root : loadedScene_->Roots()) {
        const auto view = root->GetComponent<IChildScreenRootViewBehaviour>();
        if (view && view->LinkType() == ViewBehaviourLinkType::External) view->FindAndLinkToScreenController();
    }
}

// Waits for at least one update, even if the load is already over. It doesn't report failure, so
// callers check IsLoaded() afterwards.
Task<> AScreenDetail::WaitForLoadingFinished() {
    do
        co_await Wait::For(FramePoint::Update);
    while (isLoading_);
}

bool AScreenDetail::TrySetAsActiveScreen() {
    if (loadedScene_) Scene::Active(loadedScene_);
    return loadedScene_ != nullptr;
}

// Deactivates the screen in any case where it has a controller, but a scene that is to be kept
// stays loaded for the next visit. Unloading is tested first, because a scene that has been let go
// counts as neither loading nor loaded.
Task<> AScreenDetail::DisposeScreen(Ref<ScreenManager> screenManager, bool forceUnload) {
    if (IsUnloading()) {
        Debug::LogWarningFormat("[{0}].DisposeScreen() Scene {1} is already being unloaded", TypeName(), SceneLabel());
        co_await unloadOperation_;
    } else if (!IsLoading() && !IsLoaded()) {
        Debug::LogWarningFormat(
            "[{0}].DisposeScreen() Scene {1} is not loaded. Probably currently being unloaded or already unloaded",
            TypeName(), SceneLabel());
    } else {
        // A screen that fails to take its leave goes all the same.
        if (screenController_) Logger::Guard([&] { screenController_->SetActive(false); });
        if (forceUnload || IsGoingToBeUnloaded(*screenManager)) co_await UnloadScene();
    }
}

// The scene is kept only if its own setting, the manager's preload time and the user's switch all
// allow it.
bool AScreenDetail::IsGoingToBeUnloaded(const ScreenManager& screenManager) const {
    return PreloadSetting() == ScreenPreloadType::UnloadOnExit ||
           screenManager.PreloadTime() == ScreensPreloadTime::Disabled || !ScreenManager::PreloadUserTurnedOn();
}

Task<> AScreenDetail::UnloadScene() {
    // A scene that is still on its way is unloaded by its own load, as it arrives.
    const Ref<Scene> scene = LetGoOfScene();
    // With no scene to unload yet, the pending load stands in as the operation, so IsUnloading()
    // stays true until that load has ended.
    unloadOperation_ = scene ? SceneLoader::UnloadAsync(scene) : loadOperation_;
    return unloadOperation_;
}

// The caller becomes responsible for unloading the returned scene, which is null if none had
// arrived.
Ref<Scene> AScreenDetail::LetGoOfScene() {
    ++currentLoad_;
    isLoading_ = false;
    screenController_ = nullptr;
    return std::exchange(loadedScene_, nullptr);
}

Task<> AScreenDetail::ReloadScene(SceneReloadMode mode) {
    using enum SceneReloadMode;
    if (!CanReload()) co_return;
    if (mode < UnloadFullyBeforeLoad || mode > LoadThenWaitForUnloadAsync) throw ArgumentOutOfRangeException("mode");

    // Without letting go first, TryStartLoading would refuse because the detail still counts as
    // loaded.
    const Ref<Scene> oldScene = LetGoOfScene();
    // Two modes start the unload before the load. The other two load first, so both copies of the
    // scene exist for a while. Only LoadThenUnloadAsync returns without waiting for the unload.
    const bool unloadsFirst = mode == UnloadFullyBeforeLoad || mode == UnloadAsyncAndLoadWaitForBoth;
    Task<> unload;
    if (unloadsFirst) unload = SceneLoader::UnloadAsync(oldScene);
    if (mode == UnloadFullyBeforeLoad) co_await unload;

    TryStartLoading(false);
    co_await WaitForLoadingFinished();

    if (!unloadsFirst) unload = SceneLoader::UnloadAsync(oldScene);
    if (mode != LoadThenUnloadAsync) co_await unload;
}

bool AScreenDetail::CanReload() const {
    if (IsLoading() || IsUnloading())
        Debug::LogErrorFormat("{0}Couldn't unload scene {1} because scene is currently being {2}.", Log::I(this),
                              SceneLabel(), IsLoading() ? "loaded" : "unloaded");
    else if (!loadedScene_)
        Debug::LogErrorFormat("{0}DoUnloadScene() called when no scene was loaded. Scene {1}", Log::I(this),
                              SceneLabel());
    return IsLoaded() && !IsUnloading();
}

std::string AScreenDetail::SceneLabel() const {
    return Format("'{0}' (ID:{1})", definition_->GetSceneAssetName(), definition_->ID());
}

} // namespace Qorv
