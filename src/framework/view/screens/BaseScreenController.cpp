/*
 * Turns the manager's calls for focus, occlusion and activity into show, hide and change hooks,
 * skipping calls that change nothing.
 */
#include "framework/view/screens/BaseScreenController.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(BaseScreenController);
REGISTER_ENUM(ScreenOcclusionMode, NoAction, Hide);

void BaseScreenController::Describe(TypeBuilder<BaseScreenController>& type) {
    type.Base<ABaseParentViewBehaviour>();
    type.Implements<IScreenController, IMasterViewBehaviour, IScreenRootViewBehaviour>();
    type.Field("HideScreenOnLoad", &BaseScreenController::HideScreenOnLoad_);
    type.Field("OcclusionMode", &BaseScreenController::OcclusionMode_);
}

void BaseScreenController::SetFocus(bool focus) {
    if (hasFocus_ == focus) return;
    hasFocus_ = focus;
    OnScreenFocusChange(focus);
    // OnScreenClosing resets firstFocus_, so regaining focus within a visit doesn't call
    // OnScreenReady again.
    if (hasFocus_ && !std::exchange(firstFocus_, true)) OnScreenReady();
}

void BaseScreenController::SetOccluded(bool occluded) {
    if (isOccluded_ == occluded) return;
    // An inactive screen is already hidden, so only the flag changes.
    if (isActive_ && OcclusionMode_ == ScreenOcclusionMode::Hide)
        occluded ? HideScreenInternal() : ShowScreenInternal();
    isOccluded_ = occluded;
    OnScreenOccludedChange(occluded);
}

void BaseScreenController::SetActive(bool active) {
    if (isActive_ == active) return;
    // A covered screen becomes active without being shown, and SetOccluded(false) shows it later.
    const bool isCovered = isOccluded_ && OcclusionMode_ == ScreenOcclusionMode::Hide;
    if (active && !isCovered) ShowScreenInternal();
    // A screen that occlusion has already hidden isn't hidden twice.
    if (!active && IsViewVisible()) HideScreenInternal();
    isActive_ = active;
    OnScreenActiveChange(active);
}

// Bypasses SetActive, which would return early because a new controller already counts as
// inactive, though its view may be visible.
void BaseScreenController::HideScreenAfterLoad() {
    HideScreenInternal();
    isActive_ = false;
    OnScreenActiveChange(false);
}

void BaseScreenController::HandleBackKeyPress() {
    Debug::LogWarning(Log::I(this) + "Unhandled Back Key Press!", this);
}

void BaseScreenController::ShowScreenInternal() {
    ShowScreen();
    OnShowView(this);
}

void BaseScreenController::HideScreenInternal() {
    HideScreen();
    OnHideView(this);
}

} // namespace Qorv
