#pragma once
// The handle of one window instance. Whoever opens a window gets it at once, to learn when the window has opened, is
// closing and has closed; it may be kept afterwards. The window manager drives it, and it passes state and focus on to
// the window's controller. A pooled window has the same detail at each opening.

#include "framework/view/windows/WindowReturnData.h"

namespace Engine {
class RectTransform;
}

namespace Qorv {

class BaseWindowController;
class WindowDetail;

// Closed is only passed through: the detail of a destroyed window is Undefined.
enum class WindowState { Undefined, Closed, Opening, Opened, Closing, Pooled };

using WindowOpenedCallback = Action<const Ref<WindowDetail>&>;
using WindowClosedCallback = Action<const Ref<WindowReturnData>&>;

class WindowDetail : public Object {
public:
    // Carries the controllers' requests to the manager; true asks for no animation.
    static Signal<const Ref<WindowDetail>&, bool>& WindowCloseRequest();
    static void ResetStaticSignal();

    // Listeners hear of the current opening only. Closing has no return data unless a result was set.
    Event<const Ref<WindowDetail>&>& OnOpened() { return onOpened_; }
    Event<const Ref<WindowDetail>&, const Ref<WindowReturnData>&>& OnClosing() { return onClosing_; }
    Event<const Ref<WindowReturnData>&>& OnClosed() { return onClosed_; }
    Event<const Ref<WindowDetail>&>& OnStateChange() { return onStateChange_; }

    // These wait for the next time. Without a result and without a close listener, there is no return data.
    Task<> WaitForOpened();
    Task<Ref<WindowReturnData>> WaitForClosing();
    Task<Ref<WindowReturnData>> WaitForClosed();

    // None while the template loads.
    const Ref<WindowDefinition>& GetWindowDefinition() const { return definition_; }
    const Ref<BaseWindowController>& GetWindowController() const { return windowController_; }
    const Ref<SceneObject>& RootStagel() const { return rootStagel_; }
    Ref<RectTransform> RootRectTransform() const;
    int UniqueID() const { return uniqueID_; }

    WindowState State() const { return state_; }
    void State(WindowState state);
    bool HasFocus() const { return hasFocus_; }
    void HasFocus(bool hasFocus);
    // From the request to open until the close callbacks are due, or the load has failed.
    bool IsInUse() const { return isInUse_; }

    const Ref<WindowReturnData>& GetWindowReturnData() const { return returnData_; }
    void SetWindowResult(const Any& result);
    // False where a close would be refused or comes too late, so that it must not touch the result.
    bool TakesResult(bool immediately) const;

    // The rest is for the window manager and the controller.
    void BeginUse();
    // Cancelled as soon as the current opening begins to close.
    const CancellationToken& UntilClosing() const { return closing_.Token(); }
    Task<bool> LoadWindowAsync(Ref<WindowDefinition> definition, Ref<Transform> parent, Ref<Transform> tempParent);
    bool InitializeInstance(const Ref<WindowDefinition>& definition, const Ref<SceneObject>& instance);
    void SetController(const Ref<BaseWindowController>& controller);
    void OpenBehavior();
    void ClosedBehavior(bool onPreload);
    void DispatchOnClosed();
    void ResetStateChangeTasks();
    // Lets go of the instance; recycling also forgets everything else.
    Ref<WindowDetail> Clear();
    Ref<WindowDetail> Recycle();

private:
    using ResultSource = TaskSource<Ref<WindowReturnData>>;

    void AnnounceOpened();
    void AnnounceClosing();
    void OnCloseRequest(bool immediately, const Any& result, const WindowClosedCallback& onClosedCallback);
    bool HidesWhenClosed() const;

    Event<const Ref<WindowDetail>&> onOpened_;
    Event<const Ref<WindowDetail>&, const Ref<WindowReturnData>&> onClosing_;
    Event<const Ref<WindowReturnData>&> onClosed_;
    Event<const Ref<WindowDetail>&> onStateChange_;
    std::optional<TaskSource<>> openedSource_;
    std::optional<ResultSource> closingSource_;
    std::optional<ResultSource> closedSource_;
    CancellationSource closing_;

    Ref<WindowDefinition> definition_;
    Ref<SceneObject> rootStagel_;
    Ref<BaseWindowController> windowController_;
    Ref<WindowReturnData> returnData_;
    int uniqueID_ = 0;
    WindowState state_ = WindowState::Undefined;
    bool hasFocus_ = false;
    bool isInUse_ = false;
};

} // namespace Qorv
