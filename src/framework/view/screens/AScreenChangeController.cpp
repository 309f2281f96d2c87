/*
 * Moves the game from the active screen to a requested one, in steps that share the old screen,
 * the new screen's detail and the requested definition. DefaultScreenChangeController::Run fixes
 * the order: tell the active controller it is closing, reload or load, check the result, make the
 * new screen active, announce the change, then hide and dispose of the old one, unless that came
 * before the load. A step that has dealt with the old screen clears oldScreen_, so later steps
 * skip it. Abort decides from the same fields what to keep after an error.
 */
#include "framework/view/screens/AScreenChangeController.h"

#include "framework/utils/logging/Debug.h"
#include "framework/view/screens/BaseScreenController.h"
#include "framework/view/screens/ScreenManager.h"
#include "framework/view/windows/WindowManager.h"

namespace Qorv {
namespace {

// Scenes are compared only within one kind of definition, by asset or by path. An addressable and
// a legacy definition never match.
bool HaveSameScene(const Ref<IScreenDefinition>& first, const Ref<IScreenDefinition>& second) {
    const auto addressable = first.As<IAddressableScreenDefinition>();
    if (const auto other = second.As<IAddressableScreenDefinition>(); addressable && other)
        return addressable->SceneAsset() == other->SceneAsset();
    const auto legacy = first.As<ILegacyScreenDefinition>(), other = second.As<ILegacyScreenDefinition>();
    return legacy && other && legacy->ScenePath() == other->ScenePath();
}

// Each root object gives at most one listener. Priorities sort ascending, so -10 runs before 0,
// and the stable sort keeps equal ones in root order.
void CallPrepareListeners(BaseScreenController& controller) {
    // Collected before the first call, because a listener may remove itself or change the scene's
    // roots while it runs.
    std::vector<Ref<IOnScreenPrepareListener>> listeners;
    for (const Ref<SceneObject>& root : controller.GetObject().GetScene()->Roots())
        if (const auto listener = root->GetComponent<IOnScreenPrepareListener>()) listeners.push_back(listener);
    std::ranges::stable_sort(listeners, {}, [](const auto& listener) { return listener->GetScreenPreparePriority(); });

    for (const auto& listener : listeners)
        if (listener) listener->OnScreenAwake(controller);
    for (const auto& listener : listeners)
        if (listener) listener->OnScreenStart(controller);
}

} // namespace

AScreenChangeController::AScreenChangeController(ScreenManager& screenManager) : screenManager_(&screenManager) {}

// Has to run before the other steps, which read these fields. With newScreenDetail_ cleared, Abort
// can tell that no load has begun.
void AScreenChangeController::InitializeController(Ref<IScreenDefinition> screenDefinition) {
    newScreenDetail_ = nullptr;
    screenDefinition_ = std::move(screenDefinition);
    oldScreen_ = screenManager_->ActiveScreen();
}

void AScreenChangeController::NotifyActiveScreenOfClosing() {
    const Ref<BaseScreenController> controller = screenManager_->ActiveSceneController();
    if (!controller) return;
    controller->OnScreenClosing();
    if (screenManager_->ActiveScreen()->IsGoingToBeUnloaded(*screenManager_)) controller->OnScreenWillDestroy();
}

// An equal ID is not enough: a different scene under the same ID takes the path through
// LoadNewScreen.
bool AScreenChangeController::IsSameScene() const {
    return screenManager_->CurrentScreenID() == screenDefinition_->ID() &&
           HaveSameScene(screenManager_->ActiveScreen()->ScreenDefinition(), screenDefinition_);
}

Task<> AScreenChangeController::ReloadScreen() {
    newScreenDetail_ = screenManager_->GetOrCreateScreenDetail(screenDefinition_);
    // The detail being reloaded is the active one, so if oldScreen_ stayed set, UnloadOldScreen
    // would dispose of the fresh scene.
    oldScreen_ = nullptr;
    co_await newScreenDetail_->ReloadScene(WaitForUnloadBeforeLoad ? SceneReloadMode::UnloadFullyBeforeLoad
                                                                   : SceneReloadMode::UnloadAsyncAndLoadWaitForBoth);
    // A failed load doesn't throw out of ReloadScene, so IsLoaded has to be asked. The previous
    // scene has been given up by then, and the screen can't stay active.
    if (!newScreenDetail_->IsLoaded()) screenManager_->ActiveScreen(nullptr);
}

// Not a coroutine: the hiding is done when this returns, even if the caller forgets the task.
// Taking oldScreen_ out makes a second call do nothing.
Task<> AScreenChangeController::UnloadOldScreenWait() {
    if (!oldScreen_) return {};
    HideOldScreen();
    return std::exchange(oldScreen_, nullptr)->DisposeScreen(screenManager_, false);
}

void AScreenChangeController::HideOldScreen() {
    const Ref<BaseScreenController> controller = oldScreen_->ScreenController();
    const Ref<WindowManager> windows = screenManager_->WindowManager();
    if (controller) controller->SetFocus(false);
    screenManager_->DispatchOldScreenHiddenSignal(oldScreen_);
    if (controller && windows) controller->RemoveChildBehaviour(windows->RootViewEventBehaviour());
    // After InitializeNewScreen the new screen is already the active one and must stay so. This
    // clears it only when the old screen goes before the load.
    if (screenManager_->ActiveScreen() == oldScreen_) screenManager_->ActiveScreen(nullptr);
}

Task<> AScreenChangeController::LoadNewScreen() {
    const Ref<IScreenDetail> detail = newScreenDetail_ = screenManager_->GetOrCreateScreenDetail(screenDefinition_);
    // Another definition with the ID of the shown screen leads to the same detail, which must not be unloaded as old.
    if (detail == oldScreen_) oldScreen_ = nullptr;
    if (detail->IsLoaded()) co_return;

    const LoadPriority usual = screenManager_->DefaultLoadThreadPriority();
    // The priority applies to the loader as a whole, so it is put back to the manager's default
    // once this load has finished.
    SceneLoader::Priority(detail->ChangeLoadPriority() ? detail->LoadThreadPriority() : usual);
    // Returns false when a preload of this screen is already running, and the wait below then
    // covers that one.
    detail->TryStartLoading(false);
    co_await detail->WaitForLoadingFinished();
    SceneLoader::Priority(usual);
}

Task<> AScreenChangeController::WaitLoadDelay() const {
    return AsTask(Wait::Frames(std::max(LoadDelay, 0)));
}

bool AScreenChangeController::CheckNewScreenValid() const {
    if (!screenManager_->NextScreenDefinition())
        throw OperationCanceledException("The screen manager was disposed of.");
    if (newScreenDetail_->IsLoaded()) return true;
    Debug::LogError("[ScreenManager] Couldn't load screen [" + screenDefinition_->ID() +
                    "] - screen changing aborted!");
    return false;
}

void AScreenChangeController::InitializeNewScreen(std::span<const Any> paramList) {
    const Ref<BaseScreenController> controller = newScreenDetail_->ScreenController();
    // Occlusion comes first, because SetActive(true) leaves a covered controller hidden if its
    // mode is Hide.
    controller->SetOccluded(screenManager_->IsOccluded());
    controller->SetActive(true);
    if (oldScreen_ && oldScreen_->ScreenController()) oldScreen_->ScreenController()->SetFocus(false);
    // From here on Abort keeps the new screen and disposes of the old one.
    screenManager_->ActiveScreen(newScreenDetail_);
    CallPrepareListeners(*controller);
    controller->PrepareScreen(paramList);
    screenManager_->DispatchNewScreenShownSignal(newScreenDetail_);
}

void AScreenChangeController::DispatchScreenChangingSignal() {
    // Needs oldScreen_ and so precedes UnloadOldScreen. After a reload or an early unload, the
    // signal carries null for the old screen.
    screenManager_->DispatchScreenStartChangingSignal(
        {screenDefinition_, oldScreen_ ? oldScreen_->ScreenDefinition() : nullptr});
}

void AScreenChangeController::ActivateNewScreen() {
    screenManager_->ActiveScreen()->TrySetAsActiveScreen();
    // HideOldScreen takes this same view away from the old controller, so in Run it comes before
    // this step.
    if (const Ref<WindowManager> windows = screenManager_->WindowManager())
        screenManager_->ActiveSceneController()->AddChildBehaviour(windows->RootViewEventBehaviour());
}

void AScreenChangeController::Abort() {
    if (!newScreenDetail_ || !newScreenDetail_->IsLoaded()) return;
    if (screenManager_->ActiveScreen() != newScreenDetail_)
        return newScreenDetail_->DisposeScreen(screenManager_, false).Forget();

    ActivateNewScreen();
    screenManager_->ActiveSceneController()->SetActive(true); // A reload may have failed just before that.
    if (!oldScreen_) return;
    Logger::Guard([&] { HideOldScreen(); }); // It may be the very step that failed.
    oldScreen_->DisposeScreen(screenManager_, false).Forget();
}

void AScreenChangeController::Clear() {
    newScreenDetail_ = oldScreen_ = nullptr;
    screenDefinition_ = nullptr;
}

Task<bool> DefaultScreenChangeController::Run(Ref<IScreenDefinition> screenDefinition, std::vector<Any> paramList) {
    InitializeController(screenDefinition);
    NotifyActiveScreenOfClosing();
    if (IsSameScene()) {
        co_await ReloadScreen();
    } else {
        if (WaitForUnloadBeforeLoad) co_await UnloadOldScreenWait();
        co_await LoadNewScreen();
        co_await WaitLoadDelay();
    }
    if (!CheckNewScreenValid()) co_return false;

    InitializeNewScreen(paramList);
    DispatchScreenChangingSignal();
    // Only the hiding is complete after this call. The unloading isn't awaited and may outlast the
    // change.
    UnloadOldScreen();
    ActivateNewScreen();
    co_return true;
}

} // namespace Qorv
