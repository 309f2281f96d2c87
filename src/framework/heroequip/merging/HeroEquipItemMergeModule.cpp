/*
 * Adds the level service's price for an item's levels to the refunds, or nothing if that service
 * is not running.
 */
#include "framework/heroequip/merging/HeroEquipItemMergeModule.h"

#include "engine/reflection/Describe.h"
#include "framework/heroequip/gear/IHeroEquipItemLevelModule.h"

namespace Qorv {

REGISTER_TYPE(HeroEquipItemMergeModule);

void HeroEquipItemMergeModule::GetRefundsForEquipmentLevelReset(const HeroEquipItemRef& item,
                                                                RewardList& refundRewards) const {
    if (const auto levels = AGame::Service<IHeroEquipItemLevelModule>())
        levels->GetRefundsForEquipmentLevelReset(item, refundRewards);
    // The base version appends nothing, so the level service's refunds stand alone.
    AHeroEquipItemMergeModule::GetRefundsForEquipmentLevelReset(item, refundRewards);
}

} // namespace Qorv
