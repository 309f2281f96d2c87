#pragma once
// Stretches its rectangle over a share of its parent's, so that a sliced fill keeps both its round ends.

#include "engine/Engine.h"
#include "engine/math/Rect.h"

namespace Qorv {

class AnchoredProgressBarFill : public Component {
public:
    enum class BarFillDirection { LeftToRight, RightToLeft, BottomToTop, TopToBottom };

    static void Describe(TypeBuilder<AnchoredProgressBarFill>& type);

    float FillAmount() const { return fillAmount_; }
    void FillAmount(float amount);

private:
    Rect FilledShare() const;

    BarFillDirection fillDirection_ = BarFillDirection::LeftToRight;
    float PaddingLeft_ = 0, PaddingTop_ = 0, PaddingRight_ = 0, PaddingBottom_ = 0;
    float fillAmount_ = 0;
};

} // namespace Qorv
