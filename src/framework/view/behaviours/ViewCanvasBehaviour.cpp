/*
 * Shows and hides a canvas by switching its CanvasGroup and Raycaster together. OnCreate finds or
 * adds both components, and the show and hide calls from the parent then go through SwitchCanvas
 * after the base class has handled them.
 */
#include "framework/view/behaviours/ViewCanvasBehaviour.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Raycaster.h"
#include "engine/reflection/Describe.h"
#include "framework/utils/extensions/StagelExtensions.h"

namespace Qorv {

REGISTER_TYPE(ViewCanvasBehaviour);

void ViewCanvasBehaviour::Describe(TypeBuilder<ViewCanvasBehaviour>& type) {
    type.Base<AViewBehaviour>();
    type.Requires<CanvasGroup>();
    type.AtMostOne();
}

void ViewCanvasBehaviour::OnCreate() {
    // Both references are filled before the base's OnCreate runs, so a showing or hiding that came
    // out of it would find them.
    canvasGroup_ = StagelExtensions::GetOrAddComponent<CanvasGroup>(this);
    canvasGroup_->Alpha(1);
    graphicRaycaster_ = StagelExtensions::GetOrAddComponent<Raycaster>(this);
    AViewBehaviour::OnCreate();
}

void ViewCanvasBehaviour::OnShowView(const Ref<ABaseParentViewBehaviour>& parentView) {
    AViewBehaviour::OnShowView(parentView);
    SwitchCanvas(true);
}

void ViewCanvasBehaviour::OnHideView(const Ref<ABaseParentViewBehaviour>& parentView) {
    AViewBehaviour::OnHideView(parentView);
    SwitchCanvas(false);
}

void ViewCanvasBehaviour::SwitchCanvas(bool isOn) {
    // Without a group, as before OnCreate, the call does nothing at all, and the raycaster is left
    // alone too.
    if (!canvasGroup_) return;
    canvasGroup_->Alpha(isOn ? 1 : 0);
    canvasGroup_->Interactable(isOn);
    canvasGroup_->BlocksRaycasts(isOn);
    if (graphicRaycaster_) graphicRaycaster_->Enabled(isOn);
}

} // namespace Qorv
