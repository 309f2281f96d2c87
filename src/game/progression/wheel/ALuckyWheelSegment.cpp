/*
 * Switches the looks of one wheel segment: its selected and enabled toggles and its two highlight
 * animations. None of the four is required, and each method passes over a part that is not set.
 */
#include "game/progression/wheel/ALuckyWheelSegment.h"

#include "engine/reflection/Describe.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/ui/tweens/TweenAnimationController.h"

namespace Entities {

void ALuckyWheelSegment<>::Describe(TypeBuilder<ALuckyWheelSegment>& type) {
    type.Base<Component>();
    type.Field("SmoothHighlightAnimation", &ALuckyWheelSegment::SmoothHighlightAnimation_);
    type.Field("FastHighlightAnimation", &ALuckyWheelSegment::FastHighlightAnimation_);
    type.Field("EnabledToggle", &ALuckyWheelSegment::EnabledToggle_);
    type.Field("SelectedToggle", &ALuckyWheelSegment::SelectedToggle_);
}

void ALuckyWheelSegment<>::SetSelected(bool state, bool immediate) {
    if (SelectedToggle_) SelectedToggle_->SetState(state, immediate);
}

void ALuckyWheelSegment<>::SetEnabled(bool state, bool immediate) {
    if (EnabledToggle_) EnabledToggle_->SetState(state, immediate);
}

void ALuckyWheelSegment<>::PlayHighlightAnimation(bool fast) {
    // There is no fallback: if the chosen animation is missing, nothing plays, even when the other
    // is set.
    if (const auto& animation = fast ? FastHighlightAnimation_ : SmoothHighlightAnimation_) animation->Play();
}

void ALuckyWheelSegment<>::KillHighlightAnimation() {
    // Ends both, since the segment does not remember which one it played, and completes them so
    // that it is not left half highlighted.
    for (const auto& animation : {SmoothHighlightAnimation_, FastHighlightAnimation_})
        if (animation) animation->Kill(TweenEnding::Complete);
}

} // namespace Entities
