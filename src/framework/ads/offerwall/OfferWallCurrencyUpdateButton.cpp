/*
 * Completes a claim made through the button. The reward is granted first and shown afterwards,
 * either by animating the returned display updates or by opening the window.
 */
#include "framework/ads/offerwall/OfferWallCurrencyUpdateButton.h"

#include "engine/reflection/Describe.h"
#include "framework/ads/offerwall/OfferWallCurrencyExtensions.h"
#include "framework/currency/pockets/CurrencyChange.h"
#include "framework/view/windows/OpenWindowAndWait.h"
#include "framework/view/windows/WindowDefinition.h"

namespace Qorv {

REGISTER_TYPE(OfferWallCurrencyUpdateButton);

void OfferWallCurrencyUpdateButton::Describe(TypeBuilder<OfferWallCurrencyUpdateButton>& type) {
    type.Base<AOfferWallCurrencyUpdateButton>();
    type.Field("ClaimRewardWindow", &OfferWallCurrencyUpdateButton::ClaimRewardWindow);
}

void OfferWallCurrencyUpdateButton::OnRewardReceived(const Ref<IRewardInstance>& reward) {
    // Set before the claim, so the early return below also leaves the button idle.
    SetState(BtnState::Idle);
    const std::optional<DisplayUpdates> updates = ClaimRewardSilently(reward);
    if (!updates) return;

    if (!ClaimRewardWindow) {
        for (const auto& update : *updates)
            update->Animate(OfferWallCurrencyExtensions::FlyInSource);
    } else {
        // The pending display updates aren't animated here, since the window plays the fly-in
        // itself.
        TryOpenWindow(ClaimRewardWindow, reward);
    }
}

} // namespace Qorv
