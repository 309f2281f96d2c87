/*
 * Looks up the master view among the root objects of the scene and links the container to it, on
 * creation if the link type is Dynamic. Nothing here links it again after a move.
 */
#include "framework/viewtree/ScreenRootParentViewBehaviour.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(ScreenRootParentViewBehaviour);

void ScreenRootParentViewBehaviour::Describe(TypeBuilder<ScreenRootParentViewBehaviour>& type) {
    type.Base<ABaseParentViewBehaviour>();
    type.Implements<IChildScreenRootViewBehaviour, IScreenRootViewBehaviour>();
    type.Field("LinkType", &ScreenRootParentViewBehaviour::LinkType_);
}

void ScreenRootParentViewBehaviour::LinkType(ViewBehaviourLinkType linkType) {
    LinkType_ = linkType;
    RefreshEditorParentLink();
}

void ScreenRootParentViewBehaviour::FindAndLinkToScreenController() {
    // Without a master the error is logged and the view stays unlinked, so the master must be
    // there before this runs.
    if (const Ref<IMasterViewBehaviour> master = GetMasterView())
        master->LinkViewBehavior(this);
    else
        Debug::LogError("[ScreenRootParentViewBehaviour] Could not find MasterView.", this);
}

void ScreenRootParentViewBehaviour::OnCreate() {
    ABaseParentViewBehaviour::OnCreate();
    if (LinkType_ == ViewBehaviourLinkType::Dynamic) FindAndLinkToScreenController();
}

} // namespace Qorv
