/*
 * Shows an amount by setting the anchors of its rectangle to a share of the parent, which then
 * follows the parent's size by itself. FillAmount works out the share from the direction and puts
 * the padding on top as an offset and a change of size. A value preset sets the amount by the same
 * method.
 */
#include "framework/ui/progress/AnchoredProgressBarFill.h"

#include "engine/canvas/RectTransform.h"
#include "framework/ui/state/ValuePreset.h"

namespace Qorv {

REGISTER_ENUM(AnchoredProgressBarFill::BarFillDirection, LeftToRight, RightToLeft, BottomToTop, TopToBottom);
REGISTER_TYPE(AnchoredProgressBarFill);

void AnchoredProgressBarFill::Describe(TypeBuilder<AnchoredProgressBarFill>& type) {
    type.Base<Component>();
    type.Field("fillDirection", &AnchoredProgressBarFill::fillDirection_);
    type.Field("PaddingLeft", &AnchoredProgressBarFill::PaddingLeft_);
    type.Field("PaddingTop", &AnchoredProgressBarFill::PaddingTop_);
    type.Field("PaddingRight", &AnchoredProgressBarFill::PaddingRight_);
    type.Field("PaddingBottom", &AnchoredProgressBarFill::PaddingBottom_);
    type.Field("fillAmount", &AnchoredProgressBarFill::fillAmount_);
}

void AnchoredProgressBarFill::FillAmount(float amount) {
    // Stored as given, so the getter returns the same number; only the share drawn from it is
    // clamped to 0 to 1.
    fillAmount_ = amount;
    const Rect share = FilledShare();
    const Ref<RectTransform> rect = GetComponent<RectTransform>();
    rect->AnchorMin(share.Min());
    rect->AnchorMax(share.Max());
    // Padding is split between position and size. With the pivot in the middle, 10 on the left and
    // 4 on the right move the centre by 3 and shrink the width by 14, so the left edge comes in by
    // 3 + 7 = 10 and the right one by 7 - 3 = 4.
    rect->AnchoredPosition({(PaddingLeft_ - PaddingRight_) / 2, (PaddingBottom_ - PaddingTop_) / 2});
    rect->SizeDelta({-PaddingLeft_ - PaddingRight_, -PaddingBottom_ - PaddingTop_});
}

Rect AnchoredProgressBarFill::FilledShare() const {
    const float amount = Math::Clamp01(fillAmount_);
    switch (fillDirection_) {
    case BarFillDirection::LeftToRight: return {0, 0, amount, 1};
    // The values are x, y, width and height. An amount of 0.25 gives {0.75, 0, 0.25, 1}, so the
    // anchors run from 0.75 to 1 and the fill grows from the right edge.
    case BarFillDirection::RightToLeft: return {1 - amount, 0, amount, 1};
    case BarFillDirection::BottomToTop: return {0, 0, 1, amount};
    case BarFillDirection::TopToBottom: return {0, 1 - amount, 1, amount};
    }
    // Each named direction returns above, so only a value outside the enum gets here.
    throw ArgumentOutOfRangeException("fillDirection");
}

VALUE_PRESET(AnchoredProgressBarFillStateControl, "anchoredFill", AnchoredProgressBarFill, float) {
    target.FillAmount(value);
}

} // namespace Qorv
