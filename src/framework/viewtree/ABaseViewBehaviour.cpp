/*
 * Decides when a view counts as shown and runs its hooks when that changes. The parent's word, the
 * force-hidden flag and the object's activity all meet in UpdateVisibility, to which each caller
 * proposes a state. The rest finds the parent in the hierarchy and links to it. Unlinking travels
 * as an event, so no pointer to the linked parent is kept here.
 */
#include "framework/viewtree/ABaseViewBehaviour.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/extensions/StagelExtensions.h"

#include <algorithm>

namespace Qorv {

REGISTER_ENUM(ShowState, Undefined, Hidden, Showing, Shown, Hiding);
REGISTER_ENUM(ViewBehaviourLinkType, Dynamic, Manual, External);
REGISTER_TYPE(ABaseViewBehaviour);

void ABaseViewBehaviour::Describe(TypeBuilder<ABaseViewBehaviour>& type) {
    type.Base<EventBehaviour>();
    type.Method<&ABaseViewBehaviour::SetForceHidden>("SetForceHidden");
}

void ABaseViewBehaviour::SetForceHidden(bool hidden) {
    isForceHidden_ = hidden;
    UpdateVisibility(hidden ? ShowState::Hidden : ShowState::Shown);
}

void ABaseViewBehaviour::OnShowView(const Ref<ABaseParentViewBehaviour>& parentView) {
    isViewVisible_ = true;
    UpdateVisibility(ShowState::Shown);
}

void ABaseViewBehaviour::OnHideView(const Ref<ABaseParentViewBehaviour>& parentView) {
    isViewVisible_ = false;
    UpdateVisibility(ShowState::Hidden);
}

void ABaseViewBehaviour::OnShowView(const Ref<ABaseParentViewBehaviour>& parentView, const Ref<DelayToken>& token,
                                    bool& completed) {
    completed = true;
    OnShowView(parentView);
}

void ABaseViewBehaviour::OnHideView(const Ref<ABaseParentViewBehaviour>& parentView, const Ref<DelayToken>& token,
                                    bool& completed) {
    completed = true;
    OnHideView(parentView);
}

bool ABaseViewBehaviour::FindAndLinkToParentBehaviour() {
    const Ref<IParentViewBehaviour> parent = GetParentViewBehaviour();
    if (!parent) return false;
    parent->LinkViewBehavior(this);
    return true;
}

void ABaseViewBehaviour::UnlinkFromParentBehaviour() {
    SendGameEventSkipSelf_Internal(UNLINK_VIEW_REQUEST_EVENT, this);
}

Ref<IParentViewBehaviour> ABaseViewBehaviour::GetParentViewBehaviour() const {
    // A container is an IParentViewBehaviour too and must not find itself, so its own object is
    // left out. A leaf may have its parent on the same object.
    if (dynamic_cast<const IParentViewBehaviour*>(this))
        return StagelExtensions::GetComponentInParentsExclusive<IParentViewBehaviour>(*this);
    return StagelExtensions::GetComponentInParents<IParentViewBehaviour>(*this);
}

bool ABaseViewBehaviour::TryGetParentViewBehaviour(Ref<IParentViewBehaviour>& parent) const {
    parent = GetParentViewBehaviour();
    return parent != nullptr;
}

Ref<IMasterViewBehaviour> ABaseViewBehaviour::GetMasterView() const {
    Ref<IMasterViewBehaviour> master;
    TryGetMasterView(master);
    return master;
}

bool ABaseViewBehaviour::TryGetMasterView(Ref<IMasterViewBehaviour>& master) const {
    return SceneExtensionMethods::TryGetComponentOnRootGO(*GetObject().GetScene(), master);
}

void ABaseViewBehaviour::OnDestroy() {
    // Listeners hear first, while the view's events still work; the base call clears them and so
    // comes last. If a listener has hidden the view already, OnHideView is skipped.
    onDestroyed_.Invoke(*this);
    if (isViewVisible_) OnHideView(nullptr);
    EventBehaviour::OnDestroy();
}

void ABaseViewBehaviour::RefreshEditorParentLink() {
    const Ref<IParentViewBehaviour> parent = GetParentViewBehaviour();
    if (!parent || !parent->ManualChildViewBehaviours()) return;

    ViewBehaviours children = *parent->ManualChildViewBehaviours();
    const auto* child = dynamic_cast<const IChildViewBehaviour*>(this);
    if (!child || child->LinkType() != ViewBehaviourLinkType::Manual)
        std::erase(children, this);
    else if (std::find(children.begin(), children.end(), this) == children.end())
        children.emplace_back(this);
    parent->ManualChildViewBehaviours(std::move(children));
}

void ABaseViewBehaviour::RelinkToNearestParent() {
    const Ref<IParentViewBehaviour> parent = GetParentViewBehaviour();
    if (parent && parent->IsViewBehaviorLinked(this)) return;
    // The request goes to whoever listens to this view, so it is sent before the new parent joins
    // them. With no parent above, the view stays unlinked and keeps its visibility.
    UnlinkFromParentBehaviour();
    if (parent) parent->LinkViewBehavior(this);
}

void ABaseViewBehaviour::UpdateVisibility(ShowState desiredState) {
    const bool isShown = isViewVisible_ && !isForceHidden_ && !IsDestroyed() && GetObject().ActiveInHierarchy();
    // Leaves unless the conditions bear out the proposed state and it is new. For a force-hidden
    // view, OnShowView proposes Shown while isShown is false, so nothing runs until
    // SetForceHidden(false) proposes it again. A fresh view is Undefined, so its first Hidden runs
    // OnHide though it was never shown.
    if (isShown != (desiredState == ShowState::Shown) || desiredState == showState_) return;
    // Set before the hooks, so that a hook that calls back in meets the new state.
    showState_ = desiredState;
    if (isShown)
        OnShowInternal();
    else
        OnHideInternal();
}

} // namespace Qorv
