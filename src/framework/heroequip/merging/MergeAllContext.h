#pragma once
// What one run of merging all has done, for the windows that show it. All of it is in the inventory and the wallet
// already: the rewards must not be claimed.

#include "framework/inventory/items/IItemInstance.h"
#include "framework/inventory/rarities/IRarityDefinition.h"
#include "framework/rewards/model/IRewardInstance.h"

namespace Qorv {

class MergeAllContext : public Object {
public:
    MergeAllContext(ItemList consumedItems, const RewardList& resultRewards);

    // Every piece that took part, targets too, once and as it was before the run.
    const ItemList& ConsumedItems() const { return consumedItems_; }
    // The pieces that came out, and then the refunds with each currency once.
    const Ref<IRewardInstance>& ResultRewards() const { return resultRewards_; }
    // Counted before the currencies were summed up.
    int ResultRewardsCount() const { return resultRewardsCount_; }
    // None if no reward is an item with a rarity.
    const Ref<IRarityDefinition>& BestRarity() const { return bestRarity_; }

private:
    ItemList consumedItems_;
    Ref<IRewardInstance> resultRewards_;
    int resultRewardsCount_;
    Ref<IRarityDefinition> bestRarity_;
};

} // namespace Qorv
