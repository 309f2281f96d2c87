#pragma once
// The service that changes the screen, one change at a time (docs/framework/screens.md). A change controller does the
// loading and unloading; the manager then opens the new screen, and from there on passes it the focus and occlusion
// that the windows leave it, and the back key.

#include "framework/core/services/AService.h"
#include "framework/view/screens/IScreenDetail.h"
#include "framework/view/screens/ScreenChangingData.h"

namespace Qorv {

class AScreenChangeController;
class WindowDetail;
class WindowManager;
enum class WindowEventType;

enum class ScreensPreloadTime { Disabled = 0, OnFirstScreenChange = 3, Manual = 4, InLoadingCoroutine = 5 };

// A screen controller that has this hears of every window event while its screen is the active one.
class IWindowManagerUpdateCallback {
public:
    virtual ~IWindowManagerUpdateCallback() = default;
    virtual void OnWindowManagerUpdate(WindowEventType eventType, const Ref<WindowDetail>& windowDetail) = 0;
};

class ScreenManager : public ALoadableServiceManager<ScreenManager> {
public:
    static void Describe(TypeBuilder<ScreenManager>& type);

    // Both are false if the request is refused. The task is true once the change has ended, even if the load failed,
    // and fails with whatever a screen's hook throws.
    bool ChangeScreen(const Ref<IScreenDefinition>& screenDefinition, std::vector<Any> paramList = {});
    Task<bool> ChangeScreenAsync(Ref<IScreenDefinition> screenDefinition, std::vector<Any> paramList = {});

    const Ref<IScreenDetail>& ActiveScreen() const { return activeScreen_; }
    void ActiveScreen(Ref<IScreenDetail> screen) { activeScreen_ = std::move(screen); }
    Ref<BaseScreenController> ActiveSceneController() const;
    std::optional<std::string> CurrentScreenID() const;
    // The target of the change that runs; none between changes.
    const Ref<IScreenDefinition>& NextScreenDefinition() const { return nextScreenDefinition_; }
    bool IsOccluded() const { return isOccluded_; }
    // By its ID, or else by the name of its scene.
    bool TryGetScreenDefinition(std::string_view screenID, Ref<IScreenDefinition>& definition) const;

    // In their order within a change. The old screen is hidden second, if it is unloaded before the load.
    Signal<>& OnScreenWillChangeSignal() { return screenWillChangeSignal_; }
    Signal<Ref<IScreenDetail>>& OnNewScreenShownSignal() { return newScreenShownSignal_; }
    Signal<ScreenChangingData>& OnScreenStartChangingSignal() { return screenStartChangingSignal_; }
    Signal<Ref<IScreenDetail>>& OnOldScreenHiddenSignal() { return oldScreenHiddenSignal_; }
    Signal<Ref<IScreenDefinition>>& OnScreenChangedSignal() { return screenChangedSignal_; }

    // The device's own switch: while it is off, no screen is loaded ahead or kept.
    static bool PreloadUserTurnedOn();
    static void PreloadUserTurnedOn(bool isOn);
    ScreensPreloadTime PreloadTime() const { return PreloadTime_; }
    // Only with the preload time Manual.
    void PreloadScreens(const Action<bool>& resultCallback = {});
    void PreloadScreen(const Ref<IScreenDefinition>& definition, const Action<bool>& resultCallback = {});
    bool Preloaded() const { return preloaded_; }
    void Preloaded(bool preloaded);
    Signal<>& OnPreloadCompleteSignal() { return preloadCompleteSignal_; }

    // For the change controllers.
    const Ref<Qorv::WindowManager>& WindowManager() const { return windowManager_; }
    LoadPriority DefaultLoadThreadPriority() const { return DefaultLoadThreadPriority_; }
    const std::vector<Ref<IScreenDetail>>& LoadedScreens() const { return screenDetails_; }
    Ref<IScreenDetail> GetOrCreateScreenDetail(const Ref<IScreenDefinition>& definition);
    Ref<AScreenChangeController> GetDefaultScreenChangeController(bool waitForUnloadBeforeLoad, int frameDelay);
    void DispatchNewScreenShownSignal(const Ref<IScreenDetail>& screen) { newScreenShownSignal_.Dispatch(screen); }
    void DispatchScreenStartChangingSignal(const ScreenChangingData& data) {
        screenStartChangingSignal_.Dispatch(data);
    }
    void DispatchOldScreenHiddenSignal(const Ref<IScreenDetail>& screen) { oldScreenHiddenSignal_.Dispatch(screen); }

    static Task<> OnReboot();
    Task<> DestroyManager();
    void Dispose();
    Task<> UnloadManager() { return UnloadAllScreens(); }
    Task<> UnloadAllScreens();

protected:
    Task<> LoadRoutine(Action<float> progress) override;
    void PopulateDependencies(TypeSet& dependencies) const override;
    bool OnLoadedCalledManually() const override { return true; }

private:
    bool Accepts(const Ref<IScreenDefinition>& definition) const;
    Task<> DoChangeScreen(Ref<IScreenDefinition> target, std::vector<Any> paramList);
    Ref<AScreenChangeController> ChooseController(const IScreenDefinition& target);
    void OpenActiveScreen();
    void FollowWindows();
    void EndChange();
    bool IsChanging() const { return nextScreenDefinition_ != nullptr; }

    Task<> PreloadAllScreens(Action<bool> resultCallback);
    Routine PreloadRoutine(Ref<IScreenDefinition> definition, Action<bool> resultCallback);

    void OnWindowEvent(WindowEventType eventType, const Ref<WindowDetail>& windowDetail);
    void OnViewOcclusionChange(bool occluded);
    void OnFrame() override;

    bool UseTransitionManager_ = true;
    LoadPriority DefaultLoadThreadPriority_ = LoadPriority::High;
    ScreensPreloadTime PreloadTime_ = ScreensPreloadTime::OnFirstScreenChange;
    int DefaultWaitFramesAfterLoad_ = 2;

    Ref<Qorv::WindowManager> windowManager_;
    std::vector<Ref<IScreenDetail>> screenDetails_;
    Ref<IScreenDetail> activeScreen_;
    Ref<IScreenDefinition> nextScreenDefinition_;
    Ref<AScreenChangeController> screenChangeController_;
    Ref<AScreenChangeController> defaultScreenChangeController_;
    bool isOccluded_ = false;
    bool preloaded_ = false;

    Signal<> screenWillChangeSignal_;
    Signal<Ref<IScreenDetail>> newScreenShownSignal_;
    Signal<ScreenChangingData> screenStartChangingSignal_;
    Signal<Ref<IScreenDetail>> oldScreenHiddenSignal_;
    Signal<Ref<IScreenDefinition>> screenChangedSignal_;
    Signal<> preloadCompleteSignal_;
};

} // namespace Qorv
