/*
 * Drives start-up as one chain of tasks: OnStart launches StartUp, which registers the loader,
 * awaits Load and then Finalize, and hands an exception from either to Fail. While the setup
 * loads, the items' signals keep the list and the weight from which the progress is computed.
 * AGame::IsLoaded() is false from the beginning of Load until late in Finalize, and the crash
 * reporter's loop ends on it. The controller can be destroyed during an await, so StartUp and
 * Finalize check for that before they go on.
 */
#include "framework/loader/BaseLoaderController.h"

#include "engine/app/Application.h"
#include "engine/assets/SceneLoader.h"
#include "engine/device/Screen.h"
#include "engine/reflection/Describe.h"
#include "framework/core/diagnostics/UniversalCrashAnalytics.h"
#include "framework/core/game/AGame.h"
#include "framework/core/game/GameRebootUtility.h"
#include "framework/loader/LoaderUtils.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(BaseLoaderController);

void BaseLoaderController::Describe(TypeBuilder<BaseLoaderController>& type) {
    type.Base<Component>();
    type.Implements<IGameLoader>();
    type.Field("Setup", &BaseLoaderController::Setup_).Required();
    // The hook is static, so it needs no live controller. By the time of a reboot, this one may be
    // gone with the boot scene.
    type.ExecuteOnReboot(static_cast<int>(RebootPhase::ManagersUnload), &BaseLoaderController::OnRebootGame);
}

void BaseLoaderController::OnStart() {
    StartUp().Forget();
}

Task<> BaseLoaderController::StartUp() {
    // OnStart forgets this task, so an exception that left it would have no one to handle it.
    try {
        AGame::RegisterService<IGameLoader>(this);
        co_await Load();
        // A reboot in the middle of loading has a controller of its own.
        if (!IsDestroyed()) co_await Finalize();
    } catch (...) {
        if (!IsDestroyed()) Fail(std::current_exception());
    }
}

Task<> BaseLoaderController::Load() {
    const double start = Time::RealNow();
    constexpr int FramesOfALongStart = 60;
    Application::HurryThrough(FramesOfALongStart);
    Application::RunsInBackground(true);
    Screen::StaysAwake(true);
    // Has to precede the reporter: its loop would end at once on a true value and report 100.
    AGame::IsLoaded(false);
    ReportCrashReporterProgress().Forget();
    totalLoadWeight_ = CalculateTotalLoadWeight();
    CreateManagersScene();

    co_await OnLoadStarting();
    co_await LoadItems();
    co_await OnLoadEnding();
    loadTime_ = LoaderUtils::MillisecondsSince(start);
    OnLoadCompleted();
    loadCompletedSignal_.Dispatch();
}

Task<> BaseLoaderController::ReportCrashReporterProgress() {
    constexpr float SmallestStep = 0.1f;
    for (float last = 0; !AGame::IsLoaded(); co_await Wait::NextFrame()) {
        if (IsDestroyed()) co_return;
        // Each report needs more than a tenth of further progress: after 0.25, the next comes
        // above 0.35. The continue still runs the loop's co_await, so each round takes a frame.
        if (GetLoadingProgress() <= last + SmallestStep) continue;
        last = GetLoadingProgress();
        UniversalCrashAnalytics::SetCustomKey(LOADING_PROGRESS_CRASH_REPORTER_KEY, Format("{0:0.##}", last));
    }
    UniversalCrashAnalytics::SetCustomKey(LOADING_PROGRESS_CRASH_REPORTER_KEY, "100");
}

float BaseLoaderController::CalculateTotalLoadWeight() const {
    float total = 0;
    for (const Ref<ALoadItemDefinition>& item : Setup_->GetValidLoadItems())
        total += item->LoadWeight();
    return total;
}

void BaseLoaderController::CreateManagersScene() {
    const Ref<Scene> managers = Scene::Create(MANAGERS_SCENE_NAME);
    Scene::Active(managers);
    // Moves the game manager out of the boot scene, which Finalize may unload.
    managers->Adopt(AGame::Instance()->GetObject());
}

Task<> BaseLoaderController::OnLoadStarting() {
    UniversalCrashAnalytics::SetCustomKey(LOADING_CRASH_REPORTER_KEY, "true");
    UniversalCrashAnalytics::SetReportEnabled(true);
    return {};
}

Task<> BaseLoaderController::LoadItems() {
    Setup_->Initialize();
    // Connected after Initialize and before Load, so that no item starts unnoticed.
    for (const Ref<ALoadItemDefinition>& item : Setup_->GetValidLoadItems())
        item->LoadStartedSignal().AddOnce(Bind<&BaseLoaderController::OnItemStarted>(this));
    co_await Setup_->Load();
    Setup_->Terminate();
}

void BaseLoaderController::OnItemStarted(ALoadItemDefinition& item) {
    currentLoadingItems_.push_back(&item);
    item.LoadCompletedSignal().AddOnce(Bind<&BaseLoaderController::OnItemCompleted>(this));
}

void BaseLoaderController::OnItemCompleted(ALoadItemDefinition& item) {
    // The item leaves the list as its full weight is added, so it isn't counted twice.
    std::erase(currentLoadingItems_, Ref(&item));
    currentLoadCompletedWeight_ += item.LoadWeight();
}

// An override has to call this one, or the crash key goes on saying that the game is loading.
void BaseLoaderController::OnLoadCompleted() {
    Application::HurryThrough(0);
    UniversalCrashAnalytics::SetCustomKey(LOADING_CRASH_REPORTER_KEY, "false");
}

Task<> BaseLoaderController::Finalize() {
    const Ref<Scene> bootScene = GetObject().GetScene();
    if (const Ref<ILoadFinalizer> finalizer = ResolveLoadFinalizer()) co_await finalizer->TryFinalizeLoad();
    if (IsDestroyed()) co_return;
    // Listeners run while AGame::IsLoaded() is still false.
    loadFinalizedSignal_.Dispatch();
    Application::RunsInBackground(Setup_->ApplicationRunInBackground());
    AGame::IsLoaded(true);
    if (Setup_->UnloadSceneOnComplete()) co_await SceneLoader::UnloadAsync(bootScene);
    // Unloading the boot scene destroys this controller, and OnDestroy then unregisters it. This
    // line serves a setup that keeps the scene.
    if (!IsDestroyed()) AGame::UnregisterService<IGameLoader>(this);
}

void BaseLoaderController::Fail(const std::exception_ptr& error) {
    failure_ = MessageOf(error);
    Debug::LogException(error, this);
    Application::ReportFatalFailure();
}

void BaseLoaderController::OnDestroy() {
    AGame::UnregisterService<IGameLoader>(this);
}

float BaseLoaderController::GetLoadingProgress() const {
    // Guards the division below, both before Load has summed the weights and for a setup that
    // weighs nothing.
    if (totalLoadWeight_ <= 0) return 0;
    if (AGame::IsLoaded()) return 1;
    // With weights 1 and 3, the first item done and the second halfway, this gives (1 + 1.5) / 4 =
    // 0.625.
    float weight = currentLoadCompletedWeight_;
    for (const Ref<ALoadItemDefinition>& item : currentLoadingItems_)
        weight += item->GetCurrentLoadingWeight();
    return std::clamp(weight / totalLoadWeight_, 0.0f, ALoadItemDefinition::MaxUnfinishedProgress);
}

// At once, so that no service has to live through a frame without the game manager.
void BaseLoaderController::OnRebootGame() {
    if (const Ref<Scene> managers = Scene::Find(MANAGERS_SCENE_NAME)) managers->Unload();
}

} // namespace Qorv
