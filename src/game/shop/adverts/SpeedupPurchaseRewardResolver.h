#pragma once
// Unlocks a faster battle speed for good when a store product is bought. It is for products of the older offers; the
// shop's own offer gives a SpeedupRewardDefinition.

#include "framework/offers/older/ABundleRewardResolver.h"
#include "game/battle/campaign/speedup/SpeedupType.h"

namespace Entities {

class SpeedupPurchaseRewardResolver : public ABundleRewardResolver {
public:
    static void Describe(TypeBuilder<SpeedupPurchaseRewardResolver>& type);

protected:
    bool ApplyReward(OlderOffers::IAPOfferDefinition& offer, const Ref<StoreProduct>& product) override;

private:
    SpeedupType Speedup_ = SpeedupType::None;
};

} // namespace Entities
