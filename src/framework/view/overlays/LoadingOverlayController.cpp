/*
 * Shows and hides two covers by counting requests. Only the step from zero to one request brings
 * the visible cover up, and only the step back to zero takes it down; both go through ChangeState,
 * which fades if there is a canvas group. The invisible cover is switched directly. fade_ holds
 * the running tween so that the next change can stop it.
 */
#include "framework/view/overlays/LoadingOverlayController.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/reflection/Describe.h"
#include "framework/utils/extensions/ViewExtensions.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(LoadingOverlayController);

void LoadingOverlayController::Describe(TypeBuilder<LoadingOverlayController>& type) {
    type.Base<AViewBehaviour>();
    type.Field("LoadingOverlay", &LoadingOverlayController::LoadingOverlay_);
    type.Field("LoadingOverlayInvisible", &LoadingOverlayController::LoadingOverlayInvisible_);
    type.Field("VisibleLoadingOverlayCanvasGroup", &LoadingOverlayController::VisibleLoadingOverlayCanvasGroup_);
    type.Field("FadeInOutDuration", &LoadingOverlayController::FadeInOutDuration_);
}

void LoadingOverlayController::OnCreate() {
    AViewBehaviour::OnCreate();
    // Covers may be left on in the authored scene; both start switched off, and either may be
    // unset.
    if (LoadingOverlay_) LoadingOverlay_->SetActive(false);
    if (LoadingOverlayInvisible_) LoadingOverlayInvisible_->SetActive(false);
}

void LoadingOverlayController::ShowLoadingOverlay() {
    // After two shows and one hide the count is 1, so the cover has been neither restarted nor
    // taken down.
    if (++loadingOverlayCounter_ == 1) ChangeState(true);
}

void LoadingOverlayController::HideLoadingOverlay() {
    if (loadingOverlayCounter_ < 1) Debug::LogWarning("Loading overlay count is negative!", this);
    if (--loadingOverlayCounter_ == 0) ChangeState(false);
}

void LoadingOverlayController::ShowInvisibleLoadingOverlay() {
    ++invisibleLoadingOverlayCounter_;
    if (LoadingOverlayInvisible_) LoadingOverlayInvisible_->SetActive(true);
}

void LoadingOverlayController::HideInvisibleLoadingOverlay() {
    if (invisibleLoadingOverlayCounter_ < 1) Debug::LogWarning("Invisible loading overlay count is negative!", this);
    if (--invisibleLoadingOverlayCounter_ == 0 && LoadingOverlayInvisible_) LoadingOverlayInvisible_->SetActive(false);
}

void LoadingOverlayController::ChangeState(bool state) {
    const Ref<SceneObject> overlay = LoadingOverlay_;
    const Ref<CanvasGroup> group = VisibleLoadingOverlayCanvasGroup_;
    if (!overlay) return Debug::LogError("[LoadingOverlayController] Loading overlay is null", this);
    // Without a group there is nothing to fade, so the cover switches at once.
    if (!group) return overlay->SetActive(state);

    // A fade-out that ran on would switch off the overlay that has been asked for since.
    fade_.Kill();
    // The object must be active before it can be seen fading in, and it starts from fully
    // transparent. A fade-out begins at whatever alpha the group has.
    if (state) {
        overlay->SetActive(true);
        group->Alpha(0);
    }
    // Unscaled time lets the fade finish while the game's time scale is zero.
    fade_ = CanvasGroupExtensions::DOVisible(*group, state, FadeInOutDuration_, Ease::InOutCubic)
                .Unscaled()
                .OnComplete([overlay, state] { overlay->SetActive(state); });
}

} // namespace Qorv
