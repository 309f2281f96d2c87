/*
 * Turns the showing or hiding of a view, an event of a window, or a combination of such waits into
 * a call of callback_. RegisterCallback stores the callback before it checks or listens, because a
 * condition that already holds calls back at once. Report empties callback_ before it runs the
 * callback. The compound gives its members callbacks of its own, and by its operator either counts
 * their reports or ends at the first.
 */
#include "framework/tutorials/TutorialWaitUntils.h"

#include "engine/reflection/Describe.h"
#include "framework/view/behaviours/ViewIdentifier.h"
#include "framework/view/windows/WindowManager.h"

namespace Qorv {
namespace {

std::string NameOf(const Ref<ViewIdentifier>& view) {
    return view ? view->Name() : "NULL";
}

} // namespace

REGISTER_TYPE(ATutorialWaitUntil);
REGISTER_TYPE(TutorialWaitUntilShow);
REGISTER_TYPE(TutorialWaitUntilHide);
REGISTER_TYPE(WaitUntilWindow);
REGISTER_TYPE(TutorialCompoundWaitUntil);
REGISTER_ENUM(ConditionConjunction, All, Any);

void ATutorialWaitUntil::Describe(TypeBuilder<ATutorialWaitUntil>& type) {
    type.Was("Qorv.Tutorials.ATutorialWaitUntil");
}

void TutorialWaitUntilShow::Describe(TypeBuilder<TutorialWaitUntilShow>& type) {
    type.Base<ATutorialWaitUntil>();
    type.Was("Qorv.Tutorials.TutorialWaitUntilShow");
    // Required, since RegisterCallback uses the view without a check.
    type.Field("ViewIdentifier", &TutorialWaitUntilShow::ViewIdentifier_).Required().Was("viewIdentifier");
}

void TutorialWaitUntilShow::RegisterCallback(const Action<>& callback) {
    callback_ = callback;
    ViewIdentifier_->ShowSignal().AddListener(Bind<&TutorialWaitUntilShow::OnShown>(this));
    // This comes after AddListener, so that the Cancel in OnShown also takes away the listener
    // that was just added.
    if (ViewIdentifier_->IsVisible()) OnShown();
}

void TutorialWaitUntilShow::OnShown() {
    // Listening stops before the callback runs, so a callback that registers this wait again keeps
    // its new listener.
    Cancel();
    Report();
}

void TutorialWaitUntilShow::Cancel() {
    // Only the listener goes. callback_ stays, as OnShown cancels first and reports afterwards.
    if (ViewIdentifier_) ViewIdentifier_->ShowSignal().RemoveListener(Bind<&TutorialWaitUntilShow::OnShown>(this));
}

std::string TutorialWaitUntilShow::ToString() const {
    return "Wait until show of " + NameOf(ViewIdentifier_);
}

void TutorialWaitUntilHide::Describe(TypeBuilder<TutorialWaitUntilHide>& type) {
    type.Base<ATutorialWaitUntil>();
    type.Was("Qorv.Tutorials.TutorialWaitUntilHide");
    type.Field("viewIdentifier", &TutorialWaitUntilHide::viewIdentifier_).Required();
}

void TutorialWaitUntilHide::RegisterCallback(const Action<>& callback) {
    callback_ = callback;
    viewIdentifier_->HideSignal().AddListener(Bind<&TutorialWaitUntilHide::OnHidden>(this));
    if (!viewIdentifier_->IsVisible()) OnHidden();
}

void TutorialWaitUntilHide::Cancel() {
    if (viewIdentifier_) viewIdentifier_->HideSignal().RemoveListener(Bind<&TutorialWaitUntilHide::OnHidden>(this));
}

std::string TutorialWaitUntilHide::ToString() const {
    return "Wait until hide " + NameOf(viewIdentifier_);
}

void WaitUntilWindow::Describe(TypeBuilder<WaitUntilWindow>& type) {
    type.Base<ATutorialWaitUntil>();
    type.Field("windowDefinition", &WaitUntilWindow::windowDefinition_);
    type.Field("checkAlreadyOpened", &WaitUntilWindow::checkAlreadyOpened_);
    type.Field("awaitingEvent", &WaitUntilWindow::awaitingEvent_);
}

void WaitUntilWindow::RegisterCallback(const Action<>& callback) {
    callback_ = callback;
    const auto windows = AGame::Service<WindowManager>();
    // A window that is already open ends the wait before any listener is added, so there is
    // nothing to cancel. Without the flag, only a later event counts.
    if (checkAlreadyOpened_ && windows->IsWindowOpened(windowDefinition_)) return Report();
    windows->WindowEventSignal().AddListener(Bind<&WaitUntilWindow::OnWindowEvent>(this));
}

void WaitUntilWindow::OnWindowEvent(WindowEventType type, const Ref<WindowDetail>& window) {
    // The signal carries the events of other windows too, so both the kind of event and the
    // window's definition have to match.
    if (type != awaitingEvent_ || !window || window->GetWindowDefinition() != windowDefinition_) return;
    Cancel();
    Report();
}

void WaitUntilWindow::Cancel() {
    // The manager may be absent here, and then there is no listener to remove.
    if (const auto windows = AGame::Service<WindowManager>())
        windows->WindowEventSignal().RemoveListener(Bind<&WaitUntilWindow::OnWindowEvent>(this));
}

std::string WaitUntilWindow::ToString() const {
    return Format("Wait until '{0}' of window {1}", awaitingEvent_,
                  windowDefinition_ ? windowDefinition_->ID() : "NULL");
}

void TutorialCompoundWaitUntil::Describe(TypeBuilder<TutorialCompoundWaitUntil>& type) {
    type.Base<ATutorialWaitUntil>();
    type.Was("Qorv.Tutorials.TutorialCompoundWaitUntil");
    type.Field("Operator", &TutorialCompoundWaitUntil::Operator_);
    type.Field("Collection", &TutorialCompoundWaitUntil::Collection_);
}

// They are counted first, since a member may report while it is registered.
void TutorialCompoundWaitUntil::RegisterCallback(const Action<>& callback) {
    callback_ = callback;
    // Empty entries are left out, or All would wait for them for ever: three entries with one
    // empty give 2. Counting during the loop instead would let a first member that reports at once
    // bring 1 down to 0 and end the wait too early.
    remainingCount_ = static_cast<int>(std::ranges::count_if(Collection_, &Ref<ATutorialWaitUntil>::operator bool));
    for (const Ref<ATutorialWaitUntil>& member : Collection_) {
        // Cancel and Report both leave callback_ empty. If the second of three members of an Any
        // reports at once, the third is never registered.
        if (!callback_) return; // The members before it were enough.
        if (!member) continue;
        // The compound owns its members and they keep this callback, so strong references here
        // would form a cycle that is never freed.
        member->RegisterCallback([self = WeakRef(this), reported = WeakRef(member)] {
            if (const Ref<TutorialCompoundWaitUntil> compound = self.Lock()) compound->OnReported(reported.Lock());
        });
    }
}

void TutorialCompoundWaitUntil::OnReported(const Ref<ATutorialWaitUntil>& member) {
    if (Operator_ == ConditionConjunction::All) {
        // A member that has reported is silenced, so that it can't be counted twice. Two members
        // take the count from 2 to 1 to 0, and only the last one reports.
        member->Cancel();
        if (--remainingCount_ == 0) Report();
    } else if (Operator_ == ConditionConjunction::Any) {
        // Cancel clears callback_, so a copy is taken first. The other members are thus silent by
        // the time the callback runs.
        const Action<> callback = callback_;
        Cancel();
        callback();
    }
}

void TutorialCompoundWaitUntil::Cancel() {
    for (const Ref<ATutorialWaitUntil>& member : Collection_)
        if (member) member->Cancel();
    // The empty callback also stops a RegisterCallback that is still in its loop, when a member's
    // report led here.
    callback_ = nullptr;
    remainingCount_ = 0;
}

} // namespace Qorv
