/*
 * Leads one window instance through its states and tells the controller, the listeners and the
 * waiting tasks of each change. State() announces opening and closing, while DispatchOnClosed
 * delivers the result once the manager has put the window away. Listeners may close or reopen the
 * same window in the middle of a call, so one-time listeners are taken out before they are called.
 * Closing cancels the token of the current opening and BeginUse supplies a new one, which lets a
 * routine see that its own opening is over.
 */
#include "framework/view/windows/WindowDetail.h"

#include "engine/canvas/RectTransform.h"
#include "engine/objects/TellEach.h"
#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"
#include "framework/view/windows/BaseWindowController.h"
#include "framework/view/windows/WindowManager.h"

namespace Qorv {
namespace {

// Counts on over all instances, so the first gets 1. A detail with ID 0 has no instance bound to
// it.
int lastUniqueId = 0;

template <class T> Task<T> TaskOf(std::optional<TaskSource<T>>& source) {
    // The source is made for the first one who waits, and later callers share it.
    if (!source) source.emplace();
    return source->GetTask();
}

} // namespace

REGISTER_ENUM(WindowState, Undefined, Closed, Opening, Opened, Closing, Pooled);
// The signal is static and outlives the services that listen to it, so a reboot has to empty it.
EXECUTE_ON_REBOOT(0, WindowDetail::ResetStaticSignal);

Signal<const Ref<WindowDetail>&, bool>& WindowDetail::WindowCloseRequest() {
    static Signal<const Ref<WindowDetail>&, bool> signal;
    return signal;
}

void WindowDetail::ResetStaticSignal() {
    WindowCloseRequest().RemoveAllListeners();
}

Task<> WindowDetail::WaitForOpened() {
    return TaskOf(openedSource_);
}

Task<Ref<WindowReturnData>> WindowDetail::WaitForClosing() {
    return TaskOf(closingSource_);
}

Task<Ref<WindowReturnData>> WindowDetail::WaitForClosed() {
    return TaskOf(closedSource_);
}

Ref<RectTransform> WindowDetail::RootRectTransform() const {
    return rootStagel_ ? rootStagel_->GetComponent<RectTransform>() : nullptr;
}

void WindowDetail::State(WindowState state) {
    // Setting the state it already has tells nobody.
    if (std::exchange(state_, state) == state) return;
    // Cancelled before anyone is told, so that whatever the controller or a listener runs already
    // sees this opening as over.
    if (state == WindowState::Closing) closing_.Cancel();
    if (windowController_) windowController_->State(state);
    TellEach(onStateChange_, Ref(this));
    if (state_ != state) return; // A listener has closed the window.

    // The listeners have just heard the last state of this opening and mustn't carry over to the
    // next.
    if (state == WindowState::Closed || state == WindowState::Pooled) onStateChange_.Clear();
    if (state == WindowState::Opened) AnnounceOpened();
    if (state == WindowState::Closing) AnnounceClosing();
}

void WindowDetail::AnnounceOpened() {
    // Copied first, because a listener may close the window, and the cleanup after that resets
    // openedSource_.
    const std::optional<TaskSource<>> source = openedSource_;
    TellEach(std::exchange(onOpened_, {}), Ref(this));
    if (source) source->TrySetResult();
}

void WindowDetail::AnnounceClosing() {
    // A window closed before it had opened still holds these, and a pooled one would call them at
    // its next opening.
    onOpened_.Clear();
    TellEach(std::exchange(onClosing_, {}), Ref(this), returnData_);
    if (closingSource_) closingSource_->TrySetResult(returnData_);
}

void WindowDetail::HasFocus(bool hasFocus) {
    hasFocus_ = hasFocus;
    if (windowController_) windowController_->HasFocus(hasFocus);
}

void WindowDetail::SetWindowResult(const Any& result) {
    returnData_ = New<WindowReturnData>(definition_, uniqueID_, result);
}

bool WindowDetail::TakesResult(bool immediately) const {
    // While the window is opening, a normal close is refused and its result would linger, but an
    // immediate close goes through. Once it is closing, the result has already been announced.
    return isInUse_ && state_ != WindowState::Closing && (immediately || state_ != WindowState::Opening);
}

void WindowDetail::BeginUse() {
    isInUse_ = true;
    // Tokens from the previous opening stay cancelled, and only the new source counts from here
    // on.
    closing_ = {};
}

Task<bool> WindowDetail::LoadWindowAsync(Ref<WindowDefinition> definition, Ref<Transform> parent,
                                         Ref<Transform> tempParent) {
    const Ref<SceneObject> instance = co_await definition->TembrelReference().InstantiateAsync(tempParent);
    // Switched off in its own right, so that a Deactivate window stays asleep when it moves to the
    // real layer. InitializeInstance switches a Hide window on again.
    instance->SetActive(false);
    // The layers are gone if the game was rebooted meanwhile.
    if (!parent || !InitializeInstance(definition, instance)) {
        Destroy(instance);
        co_return false;
    }
    // The temporary parent lies exactly on the real one.
    instance->GetTransform().SetParent(parent, Keep::LocalPlacement);
    co_return true;
}

bool WindowDetail::InitializeInstance(const Ref<WindowDefinition>& definition, const Ref<SceneObject>& instance) {
    SetController(instance->GetComponent<BaseWindowController>());
    rootStagel_ = windowController_ ? instance : nullptr;
    if (!windowController_) {
        Debug::LogErrorFormat(
            "[WindowDetail] \"{0}\" tembrel \"{1}\" does not contain WindowController - window will not load!",
            definition->ID(), definition->TembrelReference().Name());
        return false;
    }
    definition_ = definition;
    uniqueID_ = ++lastUniqueId;
    windowController_->SetWindowDetail(this);
    // The instance still stands under the inactive temporary parent, so it only wakes when
    // LoadWindowAsync moves it.
    if (definition->PoolingBehaviour() == WindowHidingBehaviour::Hide) instance->SetActive(true);
    return true;
}

void WindowDetail::SetController(const Ref<BaseWindowController>& controller) {
    const auto listener = Bind<&WindowDetail::OnCloseRequest>(this);
    // The old controller is unhooked before it is replaced, or its requests would still close
    // whatever this detail holds next.
    if (windowController_) windowController_->OnCloseRequestSignal().RemoveListener(listener);
    windowController_ = controller;
    if (windowController_) windowController_->OnCloseRequestSignal().AddListener(listener);
}

void WindowDetail::OnCloseRequest(bool immediately, const Any& result, const WindowClosedCallback& onClosedCallback) {
    if (TakesResult(immediately)) SetWindowResult(result);
    // Added even where the close is refused, as during opening. It then hears of the close that
    // does go through.
    if (onClosedCallback && isInUse_) onClosed_.Add(onClosedCallback);
    WindowCloseRequest().Dispatch(this, immediately);
}

void WindowDetail::OpenBehavior() {
    // Held here because a hook may close the window, which clears windowController_ while the call
    // is still running.
    const Ref<BaseWindowController> controller = windowController_;
    if (!controller) return;
    try {
        // It may have closed while it was asleep or hidden under another.
        if (HidesWhenClosed()) {
            if (!controller->GetObject().ActiveSelf()) controller->ActivateWindow();
            return controller->ShowWindowInternal();
        }
        controller->SetSeen(true);
        controller->ActivateWindow();
        // A window takes input, and its views work, only while it counts as shown.
        controller->OnShowView(controller);
    } catch (...) {
        // Has to stay inside the handler, since ReportHookError reads the current exception.
        WindowManager::ReportHookError(*controller, ",  in method 'WindowDetail.OpenBehavior': Read exception above!");
    }
}

void WindowDetail::ClosedBehavior(bool onPreload) {
    const Ref<BaseWindowController> controller = windowController_;
    if (!controller) return;
    // Two separate runs, so that an error while hiding doesn't keep OnWindowClosed from being
    // called.
    controller->TryRun("WindowDetail.ClosedBehavior",
                       [&] { HidesWhenClosed() ? controller->HideWindowInternal() : controller->DeactivateWindow(); });
    controller->TryRun("OnWindowClosed", [&] { controller->OnWindowClosed(onPreload); });
}

bool WindowDetail::HidesWhenClosed() const {
    switch (definition_->PoolingBehaviour()) {
    case WindowHidingBehaviour::Hide: return true;
    case WindowHidingBehaviour::Deactivate: return false;
    }
    throw ArgumentOutOfRangeException("PoolingBehaviour");
}

void WindowDetail::DispatchOnClosed() {
    // Everything is taken out first, because a listener may open this very window again.
    const auto listeners = std::exchange(onClosed_, {});
    if (listeners && !returnData_) SetWindowResult({});
    const Ref<WindowReturnData> returnData = std::exchange(returnData_, nullptr);
    const std::optional<ResultSource> source = closedSource_;
    // A pooled detail serves the next opening too, so whoever waits from now on needs new sources.
    // The current one was copied above and is completed below.
    if (state_ == WindowState::Pooled) ResetStateChangeTasks();
    openedSource_.reset();
    // Cleared before the listeners run. If one of them reopens this window, BeginUse sets it
    // again, and clearing it later would undo that.
    isInUse_ = false;

    TellEach(listeners, returnData);
    if (source) source->TrySetResult(returnData);
}

void WindowDetail::ResetStateChangeTasks() {
    openedSource_.reset();
    closingSource_.reset();
    closedSource_.reset();
}

// Keeps the definition, ID, result and close listeners, because the manager clears a destroyed
// window before DispatchOnClosed, which still needs them.
Ref<WindowDetail> WindowDetail::Clear() {
    const Ref<WindowDetail> self = this;
    rootStagel_ = nullptr;
    SetController(nullptr);
    // Set directly, so nobody is told of Undefined.
    state_ = WindowState::Undefined;
    return self;
}

Ref<WindowDetail> WindowDetail::Recycle() {
    const Ref<WindowDetail> self = Clear();
    // Stops an opening routine that still holds the token at its next check.
    closing_.Cancel();
    onOpened_.Clear();
    onClosing_.Clear();
    onClosed_.Clear();
    onStateChange_.Clear();
    ResetStateChangeTasks();
    definition_ = nullptr;
    returnData_ = nullptr;
    uniqueID_ = 0;
    // Code that polls the handle learns from isInUse_ that a load has failed, as no callback runs
    // then.
    hasFocus_ = isInUse_ = false;
    return self;
}

} // namespace Qorv
