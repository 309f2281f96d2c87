#pragma once
// Grants the refund for an item's enhanced grades and levels, and takes the item back to its base grade and level 1.
// The refund is for the item as it was when the command was made, so at any other rarity or level the command refuses.

#include "framework/data/logic/ISafeCommand.h"
#include "framework/heroequip/gear/IBaseHeroEquipItemInstance.h"
#include "framework/rewards/claiming/IGlobalRewardClaimer.h"

namespace Qorv {

class DowngradeRarityCommand : public Object, public virtual ISafeCommand {
public:
    DowngradeRarityCommand(HeroEquipItemRef item, Ref<IRarityDefinition> downgradeRarity, Ref<IRewardInstance> refund,
                           Ref<IClaimMetaData> claimMetaData);

    // This asks whether there are levels to take back. An item at level 1 can be downgraded all the same.
    bool IsValid() const override;
    bool TryExecute() override;

private:
    bool Fail(std::string_view problem) const;

    Ref<IRewardInstance> refundMultiReward_;
    Ref<IRarityDefinition> downgradeRarity_;
    Ref<IClaimMetaData> claimMetaData_;
    HeroEquipItemRef heroEquipItemInstance_;
    Ref<IRarityDefinition> refundedRarity_;
    int refundedLevel_;
};

} // namespace Qorv
