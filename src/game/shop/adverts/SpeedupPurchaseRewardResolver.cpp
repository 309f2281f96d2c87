/*
 * Raises the permanently unlocked battle speed to the one set in the authored data. The result
 * tells the caller whether the reward could be applied, which takes both a speed other than None
 * and a running SpeedupManager.
 */
#include "game/shop/adverts/SpeedupPurchaseRewardResolver.h"

#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"
#include "framework/utils/logging/Debug.h"
#include "game/battle/campaign/speedup/SpeedupManager.h"

namespace Entities {

REGISTER_TYPE(SpeedupPurchaseRewardResolver);

void SpeedupPurchaseRewardResolver::Describe(TypeBuilder<SpeedupPurchaseRewardResolver>& type) {
    type.Base<ABundleRewardResolver>();
    type.Field("Speedup", &SpeedupPurchaseRewardResolver::Speedup_);
}

bool SpeedupPurchaseRewardResolver::ApplyReward(OlderOffers::IAPOfferDefinition&, const Ref<StoreProduct>& product) {
    const auto speedups = AGame::Service<SpeedupManager>();
    if (Speedup_ == SpeedupType::None || !speedups) {
        LogError(Format("{0}Unable to Apply reward for '{1}' - not fully claimable", Log::I(this), product->ID));
        return false;
    }
    // A restored purchase may come after that of a higher speed.
    if (Speedup_ > speedups->PurchasedSpeedupType()) speedups->UnlockPermSpeedup(Speedup_);
    // A speed that is already owned, or beaten by a higher one, still counts as applied.
    return true;
}

} // namespace Entities
