#pragma once
// Grants the refund for an item's levels and takes the item back to level 1. The refund is for the level that the item
// had when the command was made, so at any other level the command refuses.

#include "framework/data/logic/ISafeCommand.h"
#include "framework/heroequip/gear/IBaseHeroEquipItemInstance.h"
#include "framework/rewards/claiming/IGlobalRewardClaimer.h"

namespace Qorv {

class LevelDownCommand : public Object, public virtual ISafeCommand {
public:
    LevelDownCommand(HeroEquipItemRef item, Ref<IRewardInstance> refund, Ref<IClaimMetaData> claimMetaData);

    bool IsValid() const override;
    bool TryExecute() override;

private:
    bool Fail(std::string_view problem) const;

    Ref<IRewardInstance> refundMultiReward_;
    Ref<IClaimMetaData> claimMetaData_;
    HeroEquipItemRef heroEquipItemInstance_;
    int refundedLevel_;
};

} // namespace Qorv
