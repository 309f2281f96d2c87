#pragma once
// The component on the root of every window: the root of its view tree, and its link to the window manager. It plays
// the animations, keeps the blurred background, and decides whether the window takes input. The game's windows derive
// from WindowController and override the hooks, which run in the order in which they stand below. What a hook throws is
// reported, and the window goes on its way.

#include "engine/base/FunctionRef.h"
#include "framework/view/windows/IBackKeyHandler.h"
#include "framework/view/windows/WindowDetail.h"
#include "framework/viewtree/ABaseParentViewBehaviour.h"

namespace Engine {
class CanvasGroup;
}

namespace Qorv {

class AWindowAnimationController;
class AWindowBlurredBackground;
enum class WindowHidingBehaviour;

// From when on nothing under a window can be seen.
enum class WindowOccludingView { Never, SinceOpening, SinceOpened };
// What a window does while one above it hides it.
enum class WindowOccludedAction { None, Hide, Deactivate };

class BaseWindowController : public ABaseParentViewBehaviour,
                             public virtual IMasterViewBehaviour,
                             public virtual IBackKeyHandler {
public:
    static void Describe(TypeBuilder<BaseWindowController>& type);

    // The animated close is refused while the window is still opening, or closing already.
    void CloseWindow(const Any& result = {}, const WindowClosedCallback& onCloseCallback = {});
    void CloseWindowImmediately(const Any& result = {}, const WindowClosedCallback& onCloseCallback = {});
    void HandleBackKeyPress() override;

    const Ref<WindowDetail>& GetWindowDetail() const { return windowDetail_; }
    WindowState State() const { return state_; }
    bool IsOpeningOrOpened() const { return state_ == WindowState::Opening || state_ == WindowState::Opened; }
    bool HasFocus() const { return hasFocus_; }
    bool IsOccluded() const { return isOccluded_; }
    void IsOccluded(bool isOccluded);
    WindowOccludingView WindowOccludesView() const { return WindowOccludesView_; }
    bool Interactive() const { return explicitInteractive_; }
    void Interactive(bool interactive);
    // Also raised when focus or occlusion change.
    Event<WindowState>& WindowStateChanged() { return windowStateChanged_; }
    Signal<bool, const Any&, const WindowClosedCallback&>& OnCloseRequestSignal() { return onCloseRequestSignal_; }

protected:
    // May close the window, which then never opens. If it throws, the window is dropped.
    virtual void PrepareToOpenWindow(const Any& context) {}
    virtual void OnWindowOpening() {}
    virtual void ShowWindow() {}
    virtual void OnWindowOpened() {}
    // Once for each opening, when the window is both open and in focus.
    virtual void OnWindowReady() {}
    virtual void OnWindowClosing() {}
    virtual void HideWindow() {}
    virtual void OnWindowClosed(bool onPreload) {}
    virtual void OnWindowWillBeDestroyed() {}

    virtual void OnWindowFocusChange(bool hasFocus) {}
    virtual void OnWindowOccludedChange(bool isOccluded) {}

    // Overrides of these call the base.
    virtual void OnWindowStateChange() { windowStateChanged_.Invoke(state_); }
    virtual void ActivateWindow() { GetObject().SetActive(true); }
    virtual void DeactivateWindow() { GetObject().SetActive(false); }
    void OnCreate() override;
    void OnDestroy() override;
    void HandleGameEvent(std::string_view eventID, const Any& param, bool& stopPropagation) override;

    void WindowOpeningImmediatelyHandler();

    bool CloseWindowOnBackPress_ = false;

private:
    friend class WindowDetail;
    friend class WindowManager;

    void ThisClassShouldNotBeInheritedDirectly() final {}

    // For whatever runs a window's own code or content. False if that threw, which has been reported then.
    bool TryRun(std::string_view method, FunctionRef<void()> step);

    void SetWindowDetail(Ref<WindowDetail> detail) { windowDetail_ = std::move(detail); }
    void State(WindowState state);
    void HasFocus(bool hasFocus);

    void WindowWillOpen(WindowHidingBehaviour hidingBehaviour);
    // False if there is no animation.
    Task<bool> WindowOpeningHandler();
    void RecoverFromFailedOpenAnimation();
    void OnWindowOpenAnimationFinished();
    void CheckReadyState();

    Task<> WindowClosingHandler();
    void WindowClosingImmediatelyHandler(const Action<>& closingFinishedCallback);
    void EndClosingInProgress();
    void OnWindowCloseAnimationFinished();

    void ChangeOcclusionState(bool newState);
    void FollowOcclusion();
    void HideWindowInternal();
    void ShowWindowInternal();
    void SetSeen(bool isSeen);
    void UpdateInteractiveState();
    CanvasGroup& Group();

    Ref<ACustomReturnValue> ReturnValue_;
    Ref<AWindowAnimationController> AnimationController_;
    Ref<AWindowBlurredBackground> BlurredBackground_;
    WindowOccludingView WindowOccludesView_ = WindowOccludingView::SinceOpened;
    WindowOccludedAction ActionOnBeingOccluded_ = WindowOccludedAction::Hide;

    Ref<WindowDetail> windowDetail_;
    Event<WindowState> windowStateChanged_;
    Signal<bool, const Any&, const WindowClosedCallback&> onCloseRequestSignal_;
    WindowState state_ = WindowState::Undefined;
    int latestLooksChange_ = 0;
    bool isOccluded_ = false;
    bool hasFocus_ = false;
    bool explicitInteractive_ = true;
    bool windowReady_ = false;
};

} // namespace Qorv
