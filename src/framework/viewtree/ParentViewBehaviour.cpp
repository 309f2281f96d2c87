/*
 * Gives a container the same linking as a leaf, on top of its role as a parent: if Dynamic, it
 * joins the nearest container above on creation and after a move.
 */
#include "framework/viewtree/ParentViewBehaviour.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ParentViewBehaviour);

void ParentViewBehaviour::Describe(TypeBuilder<ParentViewBehaviour>& type) {
    type.Base<ABaseParentViewBehaviour>();
    type.Implements<IChildParentViewBehaviour>();
    type.Field("LinkType", &ParentViewBehaviour::LinkType_);
    type.Field("RelinkOnParentChange", &ParentViewBehaviour::RelinkOnParentChange_);
}

void ParentViewBehaviour::LinkType(ViewBehaviourLinkType linkType) {
    LinkType_ = linkType;
    RefreshEditorParentLink();
}

void ParentViewBehaviour::OnCreate() {
    // Its manual children are linked first, so a shown parent that takes it in shows them along
    // with it.
    ABaseParentViewBehaviour::OnCreate();
    if (LinkType_ == ViewBehaviourLinkType::Dynamic) FindAndLinkToParentBehaviour();
    isViewBehaviourInitialized_ = true;
}

void ParentViewBehaviour::OnParentChange() {
    if (isViewBehaviourInitialized_ && RelinkOnParentChange_ && LinkType_ == ViewBehaviourLinkType::Dynamic)
        RelinkToNearestParent();
}

} // namespace Qorv
