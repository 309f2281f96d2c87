/*
 * Links a leaf view to its nearest parent when it is created, and again when it is moved, as long
 * as its link type is Dynamic.
 */
#include "framework/viewtree/AViewBehaviour.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(AViewBehaviour);

void AViewBehaviour::Describe(TypeBuilder<AViewBehaviour>& type) {
    type.Base<ABaseViewBehaviour>();
    type.Implements<IChildViewBehaviour>();
    type.Field("LinkType", &AViewBehaviour::LinkType_);
    type.Field("RelinkOnParentChange", &AViewBehaviour::RelinkOnParentChange_);
}

void AViewBehaviour::LinkType(ViewBehaviourLinkType linkType) {
    LinkType_ = linkType;
    RefreshEditorParentLink();
}

void AViewBehaviour::OnCreate() {
    if (LinkType_ == ViewBehaviourLinkType::Dynamic) FindAndLinkToParentBehaviour();
    isViewBehaviourInitialized_ = true;
}

void AViewBehaviour::OnParentChange() {
    // Manual and External views keep their link when they are moved, and a move before OnCreate
    // has finished is ignored.
    if (isViewBehaviourInitialized_ && RelinkOnParentChange_ && LinkType_ == ViewBehaviourLinkType::Dynamic)
        RelinkToNearestParent();
}

} // namespace Qorv
