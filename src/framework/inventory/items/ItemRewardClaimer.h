#pragma once
// Grants item rewards by handing their items to the inventory. An item's claim has no visuals of its own.

#include "framework/inventory/items/ItemRewardInstance.h"
#include "framework/rewards/claiming/RewardClaimers.h"

namespace Qorv {

class IItemRewardClaimer {
public:
    virtual ~IItemRewardClaimer() = default;
};

class ItemRewardClaimer : public ARewardClaimer<ItemRewardInstance>, public virtual IItemRewardClaimer {
public:
    using ARewardClaimer<>::TryClaim;
    bool TryClaim(const Ref<IRewardInstance>& reward, ClaimResultContext& context) override;
    void Dispose() override {}

protected:
    // False for an item that this version doesn't know.
    bool CanGrant(const ItemRewardInstance& reward) const override { return reward.Item() && reward.Item()->IsValid(); }

private:
    bool Refuse(std::string_view message) const;
};

} // namespace Qorv
