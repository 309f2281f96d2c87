#pragma once
// The button that asks for new credits and grants them. They fly into the bar, or a window shows them.

#include "framework/ads/offerwall/AOfferWallCurrencyUpdateButton.h"

namespace Qorv {

class WindowDefinition;

class OfferWallCurrencyUpdateButton : public AOfferWallCurrencyUpdateButton {
public:
    static void Describe(TypeBuilder<OfferWallCurrencyUpdateButton>& type);

    // Gets the granted reward as its context, and has to play its fly-in.
    Ref<WindowDefinition> ClaimRewardWindow;

protected:
    void OnRewardReceived(const Ref<IRewardInstance>& reward) override;
};

} // namespace Qorv
