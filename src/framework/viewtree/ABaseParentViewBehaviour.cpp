/*
 * Passes the showing and hiding of a view on to its linked children, in the order of their
 * linking. A new child is brought to the parent's present state, and the destruction of either
 * side ends the link. A walk over the children runs in one go (WalkChildren) or in slices under a
 * DelayToken (WalkChildrenWithin). Both use currentIndex_ and stateChangeInProgress_: the flag
 * makes Link leave a new child to the running walk, and once cleared by an inner walk it ends the
 * outer one.
 */
#include "framework/viewtree/ABaseParentViewBehaviour.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"
#include "framework/viewtree/DelayToken.h"

#include <algorithm>

namespace Qorv {

REGISTER_TYPE(ABaseParentViewBehaviour);

void ABaseParentViewBehaviour::Describe(TypeBuilder<ABaseParentViewBehaviour>& type) {
    type.Base<ABaseViewBehaviour>();
    type.Implements<IParentViewBehaviour>();
    type.AtMostOne();
    type.Field("ManualChildViewBehaviours", &ABaseParentViewBehaviour::ManualChildViewBehaviours_);
}

// Has an effect only until TryInit has run, since that takes the list just once.
void ABaseParentViewBehaviour::ManualChildViewBehaviours(std::optional<ViewBehaviours> children) {
    ManualChildViewBehaviours_ = std::move(children);
}

void ABaseParentViewBehaviour::TryInit() {
    // The flag is set before any linking, because a child's code may link another view and so come
    // back here. The list is moved to a local for the same reason.
    if (std::exchange(initialized_, true) || !ManualChildViewBehaviours_) return;
    const ViewBehaviours children = *std::exchange(ManualChildViewBehaviours_, std::nullopt);
    for (const Ref<ABaseViewBehaviour>& child : children)
        if (child) Link(child);
}

void ABaseParentViewBehaviour::OnLinked(IParentViewBehaviour& parentViewBehaviour) {
    ABaseViewBehaviour::OnLinked(parentViewBehaviour);
    TryInit();
}

bool ABaseParentViewBehaviour::LinkViewBehavior(const Ref<ABaseViewBehaviour>& viewBehaviour) {
    // Puts the manual children ahead of the one linked here, and so ahead of it in each walk.
    TryInit();
    return Link(viewBehaviour);
}

// Returns true only if the child was linked already; a new link gives false. The child is in the
// list and has had OnLinked before it is shown or hidden.
bool ABaseParentViewBehaviour::Link(const Ref<ABaseViewBehaviour>& child) {
    if (IsViewBehaviorLinked(child)) {
        WarnOfLink("ViewBehavior already linked");
        return true;
    }
    AddChildBehaviour(child);
    linkedViewBehaviors_.push_back(child);
    child->OnDestroyed().Add(Bind<&ABaseParentViewBehaviour::OnLinkedBehaviorDestroyed>(this));
    child->OnLinked(*this);

    if (stateChangeInProgress_) {
        WarnOfLink("state change in progress"); // The running walk will reach it.
        return false;
    }
    if (GetShowState() == ShowState::Shown) child->OnShowView(this);
    // Not an else: showing the child may have hidden this view.
    if (GetShowState() == ShowState::Hidden && child) child->OnHideView(this);
    return false;
}

void ABaseParentViewBehaviour::WarnOfLink(std::string_view problem) const {
    Debug::LogWarningFormat(this, "[{0}].LinkViewBehavior - {1} ({2} - {3})", TypeName(), problem,
                            GetObject().GetScene(), GetObject().Path());
}

bool ABaseParentViewBehaviour::UnlinkViewBehavior(const Ref<ABaseViewBehaviour>& viewBehaviour) {
    // Taken off the list before the child hears of it, so a second unlinking from within
    // OnUnlinked just returns false, as does a null view.
    if (!viewBehaviour || std::erase(linkedViewBehaviors_, viewBehaviour) == 0) return false;
    viewBehaviour->OnDestroyed().Remove(Bind<&ABaseParentViewBehaviour::OnLinkedBehaviorDestroyed>(this));
    RemoveChildBehaviour(viewBehaviour);
    viewBehaviour->OnUnlinked();
    return true;
}

bool ABaseParentViewBehaviour::IsViewBehaviorLinked(const Ref<ABaseViewBehaviour>& viewBehaviour) const {
    return std::ranges::find(linkedViewBehaviors_, viewBehaviour) != linkedViewBehaviors_.end();
}

void ABaseParentViewBehaviour::SendGameEvent_Internal(std::string_view eventID, const Any& param) {
    // This request ends here and doesn't reach the base class. A param that isn't a view becomes
    // null, which UnlinkViewBehavior turns down.
    if (eventID == UNLINK_VIEW_REQUEST_EVENT)
        UnlinkViewBehavior(param.As<ABaseViewBehaviour>());
    else
        ABaseViewBehaviour::SendGameEvent_Internal(eventID, param);
}

void ABaseParentViewBehaviour::OnLinkedBehaviorDestroyed(ABaseViewBehaviour& child) {
    // Comes before the unlinking, so that a visible child gets its hide call while it still
    // belongs to this parent.
    if (child.IsViewVisible()) child.OnHideView(this);
    UnlinkViewBehavior(&child);
}

void ABaseParentViewBehaviour::OnDestroy() {
    ABaseViewBehaviour::OnDestroy();
    // The list is emptied first, so a child that unlinks itself while being hidden can't disturb
    // the loop. The child is tested again after the hide, which may have destroyed it.
    for (const Ref<ABaseViewBehaviour>& child : std::exchange(linkedViewBehaviors_, {})) {
        if (child) child->OnHideView(this);
        if (!child) continue;
        child->OnDestroyed().Remove(Bind<&ABaseParentViewBehaviour::OnLinkedBehaviorDestroyed>(this));
        child->OnUnlinked();
    }
}

void ABaseParentViewBehaviour::OnShowInternal() {
    WalkChildren(ShowState::Shown);
    // Say the first child hides this view in the middle of its showing. The inner walk hides the
    // children, the flag is cleared and OnHide runs; back here the loop ends, the exchange gives
    // false and OnShow is left out.
    if (std::exchange(stateChangeInProgress_, false)) OnShow();
}

void ABaseParentViewBehaviour::OnHideInternal() {
    WalkChildren(ShowState::Hidden);
    if (std::exchange(stateChangeInProgress_, false)) OnHide();
}

// A child may hide or show this view anew. The walk within this one then ends both, and the last hook is its own.
void ABaseParentViewBehaviour::WalkChildren(ShowState state) {
    stateChangeInProgress_ = true;
    // The size is read anew each round, so a child linked during the walk is reached as well.
    for (currentIndex_ = 0; stateChangeInProgress_ && currentIndex_ < linkedViewBehaviors_.size(); ++currentIndex_) {
        try {
            // A child that was destroyed before it was ever created had no hook in which to take its leave.
            if (ABaseViewBehaviour* child = linkedViewBehaviors_[currentIndex_].Get()) PassOn(*child, state);
        } catch (...) {
            // Logged and not passed on, so that one failing child doesn't keep the next ones from
            // their turn.
            Debug::LogException(std::current_exception(), this);
            Debug::LogErrorFormat(this, "[{0}].{1} Error caught in child ViewBehaviour, read exception above!",
                                  TypeName(), state == ShowState::Shown ? "OnShowInternal" : "OnHideInternal");
        }
    }
}

void ABaseParentViewBehaviour::OnShowView(const Ref<ABaseParentViewBehaviour>& parentView, const Ref<DelayToken>& token,
                                          bool& completed) {
    completed = WalkChildrenWithin(token, ShowState::Shown);
}

void ABaseParentViewBehaviour::OnHideView(const Ref<ABaseParentViewBehaviour>& parentView, const Ref<DelayToken>& token,
                                          bool& completed) {
    completed = WalkChildrenWithin(token, ShowState::Hidden);
}

bool ABaseParentViewBehaviour::WalkChildrenWithin(const Ref<DelayToken>& token, ShowState state) {
    if (linkedViewBehaviors_.empty()) return true;
    stateChangeInProgress_ = true;
    // The same token goes on where it stopped, another one starts over. With three children and a
    // token that stops after two, the call returns false with the index at 2, and the next call
    // with that token begins at the third.
    if (std::exchange(currentToken_, token) != token) currentIndex_ = 0;
    while (currentIndex_ < linkedViewBehaviors_.size()) {
        if (!token->ShouldExecute()) return false;
        ABaseViewBehaviour* child = linkedViewBehaviors_[currentIndex_].Get();
        // An unfinished child keeps its place and is called again, in this slice if the token
        // allows it, otherwise in the next.
        if (!child || PassOnWithin(token, *child, state)) ++currentIndex_;
    }
    currentToken_ = nullptr;
    stateChangeInProgress_ = false;
    return true;
}

bool ABaseParentViewBehaviour::PassOnWithin(const Ref<DelayToken>& token, ABaseViewBehaviour& child, ShowState state) {
    bool completed = true;
    // A child without delayed execution does all its work in one call, so the token is told of it
    // here. A delayed one gets the token itself and reports through completed whether it is done.
    if (!child.IsExecutionDelayed()) {
        PassOn(child, state);
        token->DecrementForcedExecutions();
    } else if (state == ShowState::Shown) {
        child.OnShowView(this, token, completed);
    } else {
        child.OnHideView(this, token, completed);
    }
    return completed;
}

void ABaseParentViewBehaviour::PassOn(ABaseViewBehaviour& child, ShowState state) {
    if (state == ShowState::Shown)
        child.OnShowView(this);
    else
        child.OnHideView(this);
}

} // namespace Qorv
