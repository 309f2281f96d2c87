/*
 * Answers a completed store purchase by finding the older offer whose ID equals the product's and
 * passing both to ApplyReward, whose result is returned. If the service or the offer is missing,
 * the reason is logged and the result is false, without ApplyReward being called.
 */
#include "framework/offers/older/ABundleRewardResolver.h"

#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"
#include "framework/offers/older/IOfferManager.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_SUBTYPE(ABundleRewardResolver, APurchaseRewardResolver);

bool ABundleRewardResolver::OnPurchaseCompleted(const Ref<StoreProduct>& product) {
    const auto offers = AGame::Service<OlderOffers::IOfferManager>();
    if (!offers) return Refuse(*product, "IOfferManager not found");
    const auto offer = offers->GetRealCurrencyOffer(product->ID);
    if (!offer) return Refuse(*product, "offer definition not found");
    return ApplyReward(*offer, product);
}

bool ABundleRewardResolver::Refuse(const StoreProduct& product, std::string_view reason) const {
    LogError(Format("{0}Unable to apply reward for '{1}' - {2}", Log::I(this), product.ID, reason));
    return false;
}

} // namespace Qorv
