/*
 * Declares a button view with two lifetimes: its parent's, for following the timer, and its own,
 * for the click and the timer view.
 */
#pragma once
// Shows the running special offer in little, with its timer, and opens its window.

#include "framework/persistence/timers/ITimerManager.h"
#include "framework/viewtree/ParentViewBehaviour.h"

namespace Engine {
class Button;
}

namespace Qorv {

class ASpecialOfferRewardsDisplay;
class IAPPurchaseDisplay;
class TimerView;

class SpecialOfferButton : public ParentViewBehaviour {
public:
    static void Describe(TypeBuilder<SpecialOfferButton>& type);

    using ParentViewBehaviour::OnHideView;
    using ParentViewBehaviour::OnShowView;
    // The using lines above keep further base overloads of these names visible, which the
    // overrides would hide.
    void OnShowView(const Ref<ABaseParentViewBehaviour>& parentView) override;
    void OnHideView(const Ref<ABaseParentViewBehaviour>& parentView) override;

protected:
    void OnShow() override;
    void OnHide() override;

private:
    void OnTimerState(TimerState newState);
    void ShowOffer();
    void OnClick();

    // The widget references may each be empty; the code tests them before use.
    Ref<Button> OfferButton_;
    bool ShowOfferWindowAfterClick_ = false;
    Ref<TimerView> TimerView_;
    Ref<ASpecialOfferRewardsDisplay> RewardDisplay_;
    Ref<IAPPurchaseDisplay> PurchaseDisplay_;
};

} // namespace Qorv
