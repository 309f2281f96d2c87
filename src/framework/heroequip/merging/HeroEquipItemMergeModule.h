#pragma once
// The merge module of a game whose levels are bought: what a consumed or downgraded piece's levels have cost is
// refunded.

#include "framework/heroequip/gear/HeroEquipItemInstance.h"
#include "framework/heroequip/merging/AHeroEquipItemMergeModule.h"

namespace Qorv {

class HeroEquipItemMergeModule : public AHeroEquipItemMergeModule<HeroEquipItemInstance> {
protected:
    void GetRefundsForEquipmentLevelReset(const HeroEquipItemRef& item, RewardList& refundRewards) const override;
};

} // namespace Qorv
