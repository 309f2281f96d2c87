#pragma once
// Makes the number of the CurrencyDisplay beside it run to each new amount, also while the game is paused. Only the
// text runs: the display's amount is the new one at once.

#include "engine/tween/Tween.h"
#include "framework/currency/CurrencyTypes.h"
#include "framework/viewtree/AViewBehaviour.h"

namespace Qorv {

class CurrencyDisplay;

class CurrencyDisplayFillAnimation : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<CurrencyDisplayFillAnimation>& type);

    void AnimateFromZero();
    void HandleCurrencyAmountChanged(Ref<ICurrencyAmount> previous, Ref<ICurrencyAmount> next);

protected:
    void OnShow() override;
    void OnHide() override;

private:
    float Duration_ = 2;
    float Delay_ = 0;
    Ease Ease_ = Ease::InOutSine;
    bool AnimateOnFirstShow_ = true;

    Tween count_;
    bool hasAnimated_ = false;
};

} // namespace Qorv
