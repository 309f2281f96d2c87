/*
 * Takes a screen change from request to end. Accepts refuses requests while nextScreenDefinition_
 * is set; DoChangeScreen sets it, has a change controller run the change, and opens the screen if
 * it loaded. EndChange then clears the mark, after success and failure alike. Changes and
 * preloading share one list of details, found by screen ID. Focus and occlusion are held back
 * during a change, and EndChange brings the active screen up to date. A reboot clears this state
 * before it unloads the screens, which is how a change still waiting learns that it was overtaken.
 */
#include "framework/view/screens/ScreenManager.h"

#include "engine/base/Logger.h"
#include "engine/device/Preferences.h"
#include "engine/input/Input.h"
#include "engine/reflection/Describe.h"
#include "framework/core/diagnostics/UniversalCrashAnalytics.h"
#include "framework/core/game/GameRebootUtility.h"
#include "framework/utils/logging/Debug.h"
#include "framework/view/screens/AScreenChangeController.h"
#include "framework/view/screens/BaseScreenController.h"
#include "framework/view/screens/ScreenDefinition.h"
#include "framework/view/screens/transitions/IScreenTransitionManager.h"
#include "framework/view/windows/BaseWindowController.h"
#include "framework/view/windows/WindowManager.h"

namespace Qorv {
namespace {

constexpr std::string_view PreloadTurnedOnKey = "Qorv_Screen_PreloadTurnedOn";

// Without a provider the list is empty, and a preload then completes with nothing to load.
std::vector<Ref<ScreenDefinition>> AuthoredScreens() {
    const Ref<ScreenDefinitionsProvider> provider = ScreenDefinitionsProvider::Instance();
    return provider ? provider->GetDefinitions() : std::vector<Ref<ScreenDefinition>>();
}

// Empty if nothing is.
std::string WhatIsWrongWith(const Ref<IScreenDefinition>& definition) {
    if (const auto addressable = definition.As<IAddressableScreenDefinition>())
        return addressable->SceneAsset().HasID()
                   ? ""
                   : "ScreenManager.ChangeScreen: screenDefinition.SceneAsset is null or empty!";
    if (const auto legacy = definition.As<ILegacyScreenDefinition>())
        return !legacy->ScenePath().empty()
                   ? ""
                   : "ScreenManager.ChangeScreen: screenDefinition.ScenePath is null or empty!";
    // A null definition ends up here too, so it is checked before its type name is asked for.
    return "Unknown screen definition type: " + (definition ? definition.AsObject()->TypeName() : "Null");
}

void Report(const Action<bool>& resultCallback, bool result) {
    if (resultCallback) resultCallback(result);
}

} // namespace

REGISTER_TYPE(ScreenManager);
REGISTER_ENUM(ScreensPreloadTime, Disabled, OnFirstScreenChange, Manual, InLoadingCoroutine);
EXECUTE_ON_REBOOT(RebootPhase::ScreensUnload, &ScreenManager::OnReboot);

void ScreenManager::Describe(TypeBuilder<ScreenManager>& type) {
    type.Base<ABaseLoadableServiceManager>();
    type.Field("UseTransitionManager", &ScreenManager::UseTransitionManager_);
    type.Field("DefaultLoadThreadPriority", &ScreenManager::DefaultLoadThreadPriority_);
    type.Field("PreloadTime", &ScreenManager::PreloadTime_);
    type.Field("DefaultWaitFramesAfterLoad", &ScreenManager::DefaultWaitFramesAfterLoad_);
}

void ScreenManager::PopulateDependencies(TypeSet& dependencies) const {
    // LoadRoutine waits for this service, and the focus of a screen depends on its windows.
    dependencies.Add<Qorv::WindowManager>();
}

Task<> ScreenManager::LoadRoutine(Action<float>) {
    // Comes before the waits, so neither the window manager nor a preload in this routine holds it
    // up. Until the next line is through, windowManager_ is null, which FollowWindows and OnFrame
    // allow for.
    OnLoaded();
    windowManager_ = co_await AGame::WaitForService<Qorv::WindowManager>();
    windowManager_->WindowEventSignal().AddListener(Bind<&ScreenManager::OnWindowEvent>(this));
    windowManager_->ViewOcclusionChangeSignal().AddListener(Bind<&ScreenManager::OnViewOcclusionChange>(this));
    if (PreloadTime_ == ScreensPreloadTime::InLoadingCoroutine) co_await PreloadAllScreens({});
}

// Changing the screen

bool ScreenManager::ChangeScreen(const Ref<IScreenDefinition>& screenDefinition, std::vector<Any> paramList) {
    if (!Accepts(screenDefinition)) return false;
    // Nobody awaits the change from here, so true means accepted, not finished.
    // OnScreenChangedSignal follows only if the screen has loaded.
    DoChangeScreen(screenDefinition, std::move(paramList)).Forget();
    return true;
}

Task<bool> ScreenManager::ChangeScreenAsync(Ref<IScreenDefinition> screenDefinition, std::vector<Any> paramList) {
    if (!Accepts(screenDefinition)) co_return false;
    co_await DoChangeScreen(screenDefinition, std::move(paramList));
    co_return true;
}

bool ScreenManager::Accepts(const Ref<IScreenDefinition>& definition) const {
    // While a change to "Shop" runs, a request for "Home" is refused, and so is a second one for
    // "Shop". A null definition skips this check, since the warning needs its ID, and is refused
    // further down.
    if (definition && IsChanging()) {
        Debug::LogWarningFormat(
            "[ScreenManager] Trying to change screen to [{0}] while the screen is already being changed to [{1}]",
            definition->ID(), nextScreenDefinition_->ID());
        return false;
    }
    const std::string problem = WhatIsWrongWith(definition);
    if (!problem.empty()) Debug::LogError(problem, this);
    return problem.empty();
}

Task<> ScreenManager::DoChangeScreen(Ref<IScreenDefinition> target, std::vector<Any> paramList) {
    // Marks the manager as changing. This stands before the first wait, so that requests made
    // during the preload are refused as well.
    nextScreenDefinition_ = target;
    Ref<AScreenChangeController> controller;
    bool isLoaded = false;
    try {
        // Inside the try, so that a listener that throws still leads to EndChange and does not
        // leave the manager changing forever.
        screenWillChangeSignal_.Dispatch();
        if (!preloaded_ && PreloadTime_ == ScreensPreloadTime::OnFirstScreenChange) co_await PreloadAllScreens({});
        // The local reference serves the handler below: it stays null if something threw before a
        // controller was chosen, and then there is nothing to abort.
        screenChangeController_ = controller = ChooseController(*target);
        isLoaded = co_await controller->Run(target, std::move(paramList));
        if (isLoaded) OpenActiveScreen();
    } catch (...) {
        // A change that a reboot or the manager's end has overtaken finds its screens gone, which is nobody's fault.
        const bool wasOvertaken = IsDestroyed() || !IsChanging();
        if (controller && !wasOvertaken) Logger::Guard([&] { controller->Abort(); });
        // Must follow the reading of wasOvertaken, because it clears the definition that
        // IsChanging looks at.
        EndChange();
        if (wasOvertaken) co_return;
        throw;
    }
    // Ends the change before the signal goes out, so a listener may ask for the next screen at
    // once without being refused.
    EndChange();
    if (!isLoaded) co_return;
    screenChangedSignal_.Dispatch(target);
    UniversalCrashAnalytics::SetCustomKey("Screen", target->ID());
}

Ref<AScreenChangeController> ScreenManager::ChooseController(const IScreenDefinition& target) {
    const auto transitions = UseTransitionManager_ ? AGame::Service<IScreenTransitionManager>() : nullptr;
    // A transition leads from one screen to another, so the first screen has none and gets the
    // default settings.
    if (!transitions || !activeScreen_) return GetDefaultScreenChangeController(false, DefaultWaitFramesAfterLoad_);

    // The ID can be dereferenced, because activeScreen_ was checked above. The preset is prepared
    // even if a custom controller then takes over and its two settings go unused.
    const ITransitionPreset& preset = transitions->PrepareTransition(*CurrentScreenID(), target.ID());
    if (const auto provider = transitions.As<IScreenChangeControllerProvider>())
        if (Ref<AScreenChangeController> custom = provider->GetCustomController(*this)) return custom;
    return GetDefaultScreenChangeController(preset.WaitForUnloadBeforeLoad(), preset.WaitFramesAfterLoad());
}

Ref<AScreenChangeController> ScreenManager::GetDefaultScreenChangeController(bool waitForUnloadBeforeLoad,
                                                                             int frameDelay) {
    // One controller is made on first need and reused. Both settings are written at each call, so
    // nothing is left over from the change before.
    if (!defaultScreenChangeController_) defaultScreenChangeController_ = New<DefaultScreenChangeController>(*this);
    defaultScreenChangeController_->LoadDelay = frameDelay;
    defaultScreenChangeController_->WaitForUnloadBeforeLoad = waitForUnloadBeforeLoad;
    return defaultScreenChangeController_;
}

void ScreenManager::OpenActiveScreen() {
    const Ref<BaseScreenController> screen = ActiveSceneController();
    if (!screen) return;
    // The screen learns that it is open before it is told of focus and occlusion.
    screen->OnScreenOpened();
    FollowWindows();
}

void ScreenManager::FollowWindows() {
    const Ref<BaseScreenController> screen = ActiveSceneController();
    if (!screen) return;
    // A screen has the focus only while no window is open. Before the window manager is there,
    // that counts as no windows.
    screen->SetFocus(!windowManager_ || windowManager_->OpenedWindows().empty());
    screen->SetOccluded(isOccluded_);
}

void ScreenManager::EndChange() {
    nextScreenDefinition_ = nullptr;
    // The member is emptied before Clear runs. A default controller lives on in its own member for
    // the next change.
    if (screenChangeController_) std::exchange(screenChangeController_, nullptr)->Clear();
    // No screen has heard of the windows meanwhile: neither one that a failure leaves behind, nor a new one that has
    // opened a window as soon as it had the focus.
    Logger::Guard([&] { FollowWindows(); });
}

// Finding screens

Ref<BaseScreenController> ScreenManager::ActiveSceneController() const {
    // Null without an active screen, and also with one whose scene is not loaded, so callers check
    // the result and not just activeScreen_.
    return activeScreen_ ? activeScreen_->ScreenController() : nullptr;
}

std::optional<std::string> ScreenManager::CurrentScreenID() const {
    if (!activeScreen_) return std::nullopt;
    return activeScreen_->ScreenDefinition()->ID();
}

bool ScreenManager::TryGetScreenDefinition(std::string_view screenID, Ref<IScreenDefinition>& definition) const {
    const auto hasThatScene = [&](const Ref<ScreenDefinition>& each) { return each->GetSceneAssetName() == screenID; };
    const Ref<ScreenDefinitionsProvider> provider = ScreenDefinitionsProvider::Instance();
    Ref<ScreenDefinition> found;
    // An ID wins over a scene name. If one screen has the ID "Shop" and another has a scene called
    // "Shop", the first is found. Only authored screens are searched, not those made at run time.
    if (provider && !provider->TryGetDefinition(screenID, found)) provider->TryGetDefinition(hasThatScene, found);
    // Written on a miss as well, so the caller's old value does not survive.
    definition = found;
    return found != nullptr;
}

// The ID alone decides. A second definition with a known ID gets the detail made for the first
// one, along with that one's scene.
Ref<IScreenDetail> ScreenManager::GetOrCreateScreenDetail(const Ref<IScreenDefinition>& definition) {
    for (const Ref<IScreenDetail>& detail : screenDetails_)
        if (detail->ScreenDefinition()->ID() == definition->ID()) return detail;
    return screenDetails_.emplace_back(definition->GetNewScreenDetail());
}

// Preloading

bool ScreenManager::PreloadUserTurnedOn() {
    // Counts as turned on until somebody has stored a choice.
    return Preferences::GetInt(PreloadTurnedOnKey, 1) == 1;
}

void ScreenManager::PreloadUserTurnedOn(bool isOn) {
    Preferences::SetInt(PreloadTurnedOnKey, isOn);
    Preferences::Save();
}

void ScreenManager::PreloadScreens(const Action<bool>& resultCallback) {
    if (PreloadTime_ != ScreensPreloadTime::Manual) return Report(resultCallback, false);
    PreloadAllScreens(resultCallback).Forget();
}

Task<> ScreenManager::PreloadAllScreens(Action<bool> resultCallback) {
    co_await AGame::WaitForService<Qorv::WindowManager>();
    // When the user has turned preloading off, preloaded_ stays false, so a later call checks the
    // switch afresh.
    if (!PreloadUserTurnedOn() || preloaded_) {
        Debug::LogWarning(PreloadUserTurnedOn()
                              ? "ScreenManager.PreloadScreens() called again. Preload is already completed!"
                              : "ScreenManager.PreloadScreens() Preload is turned off by user!");
        co_return Report(resultCallback, false);
    }

    // A screen that fails to load has said so, and is tried again when somebody changes to it.
    std::vector<Task<>> loads;
    for (const Ref<ScreenDefinition>& definition : AuthoredScreens()) {
        // Each authored screen gets its detail here, even one that the next line passes over; only
        // those marked Preload are loaded.
        const Ref<IScreenDetail> detail = GetOrCreateScreenDetail(definition);
        if (detail->PreloadSetting() != ScreenPreloadType::Preload) continue;
        // False just means that it is loaded or loading already, and the wait below covers both.
        detail->TryStartLoading(true);
        loads.push_back(detail->WaitForLoadingFinished());
    }
    // The loads have all been started by now, so they are waited for together and not one after
    // another.
    co_await WhenAll(std::move(loads));
    if (!screenDetails_.empty()) co_await Wait::NextFrame();
    // Set even if some screen failed to load, so the whole preload is not repeated for its sake.
    Preloaded(true);
    Report(resultCallback, true);
}

void ScreenManager::Preloaded(bool preloaded) {
    preloaded_ = preloaded;
    // Setting it back to false is silent; each setting to true sends the signal.
    if (preloaded) preloadCompleteSignal_.Dispatch();
}

// Asks neither the preload time nor the user's switch, unlike PreloadScreens.
void ScreenManager::PreloadScreen(const Ref<IScreenDefinition>& definition, const Action<bool>& resultCallback) {
    if (!definition) return Report(resultCallback, false);
    StartRoutine(PreloadRoutine(definition, resultCallback));
}

Routine ScreenManager::PreloadRoutine(Ref<IScreenDefinition> definition, Action<bool> resultCallback) {
    const Ref<IScreenDetail> detail = GetOrCreateScreenDetail(definition);
    detail->TryStartLoading(true);
    co_await detail->WaitForLoadingFinished();
    // A failed load ends the wait without an exception, so success has to be read from the detail.
    Report(resultCallback, detail->IsLoaded());
}

// Windows and the back key

void ScreenManager::OnWindowEvent(WindowEventType eventType, const Ref<WindowDetail>& windowDetail) {
    const Ref<BaseScreenController> screen = ActiveSceneController();
    if (!screen) return;
    // The screen's own listener hears of events during a change too; only the focus waits for its
    // end.
    if (const auto listener = screen.As<IWindowManagerUpdateCallback>())
        listener->OnWindowManagerUpdate(eventType, windowDetail);
    if (IsChanging()) return;
    // Whoever heard of it before may have closed the window again, or opened the next one.
    if (eventType == WindowEventType::Opening || eventType == WindowEventType::AllClosed) FollowWindows();
}

void ScreenManager::OnViewOcclusionChange(bool) {
    // Whoever heard of it before may have changed it again.
    const bool occluded = windowManager_->ViewOccluded();
    // The new value is stored before the test for a running change. If the view becomes occluded
    // during one, the screen is not told here, but EndChange passes on the stored true.
    if (std::exchange(isOccluded_, occluded) == occluded || IsChanging()) return;
    const Ref<BaseScreenController> screen = ActiveSceneController();
    if (screen) screen->SetOccluded(occluded);
    // What this has hidden or shown may have closed the window that covers the screen, or opened one.
    if (screen) screen->SetOccluded(isOccluded_);
}

void ScreenManager::OnFrame() {
    if (!Input::BackReleased()) return;
    // Start-up has windows, but no screen yet.
    const Ref<BaseScreenController> screen = ActiveSceneController();
    // One release of the key goes to one receiver: the screen if it has the focus, otherwise the
    // window that has it.
    if (screen && screen->HasFocus()) return screen->HandleBackKeyPress();
    if (const Ref<WindowDetail> window = windowManager_ ? windowManager_->WindowDetailInFocus() : nullptr)
        window->GetWindowController()->HandleBackKeyPress();
}

// The end

Task<> ScreenManager::OnReboot() {
    const auto manager = AGame::Service<ScreenManager>();
    // Without a manager the reboot gets an empty task, as there is nothing to unload.
    return manager ? manager->DestroyManager() : Task<>();
}

Task<> ScreenManager::DestroyManager() {
    // Has to come before the unloading: it cuts the window signals off and marks a running change
    // as overtaken before its screens disappear.
    Dispose();
    return UnloadManager();
}

void ScreenManager::Dispose() {
    // The reference is taken out first, so a second call finds null and removes nothing twice.
    if (const Ref<Qorv::WindowManager> windows = std::exchange(windowManager_, nullptr)) {
        windows->WindowEventSignal().RemoveListener(Bind<&ScreenManager::OnWindowEvent>(this));
        windows->ViewOcclusionChangeSignal().RemoveListener(Bind<&ScreenManager::OnViewOcclusionChange>(this));
    }
    preloaded_ = false;
    activeScreen_ = nullptr;
    // IsChanging turns false by this, and DoChangeScreen takes an exception after that as the
    // result of the reboot and swallows it.
    nextScreenDefinition_ = nullptr;
    screenChangedSignal_.RemoveAllListeners();
    preloadCompleteSignal_.RemoveAllListeners();
    screenStartChangingSignal_.RemoveAllListeners();
}

Task<> ScreenManager::UnloadAllScreens() {
    std::vector<Task<>> unloads;
    // The member is empty before the first screen is touched, so a detail asked for from now on is
    // a new one. The loop keeps the old list alive until it ends.
    for (const Ref<IScreenDetail>& detail : std::exchange(screenDetails_, {})) {
        if (const Ref<BaseScreenController> screen = detail->ScreenController()) screen->OnScreenWillDestroy();
        // True unloads even the screens that are otherwise kept. The tasks are collected and
        // awaited together, after each screen with a controller has heard of its end.
        unloads.push_back(detail->DisposeScreen(this, true));
    }
    return WhenAll(std::move(unloads));
}

} // namespace Qorv
