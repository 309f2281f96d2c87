/*
 * Turns the raw lists of a finished run into what the windows show, worked out once on
 * construction and not changed afterwards.
 */
#include "framework/heroequip/merging/MergeAllContext.h"

#include "framework/inventory/items/ItemRewardInstance.h"
#include "framework/inventory/items/ItemRewardsExtensionMethods.h"
#include "framework/inventory/rarities/InventoryUtils.h"

namespace Qorv {
namespace {

Ref<IRarityDefinition> BestRarityAmong(const RewardList& rewards) {
    Ref<IRarityDefinition> best;
    for (const Ref<IRewardInstance>& reward : rewards)
        if (const auto itemReward = reward.As<ItemRewardInstance>())
            best = std::max(best, InventoryUtils::GetRarity(itemReward->Item()));
    return best;
}

} // namespace

// The count and the best rarity come from the list as passed, not from the flattened reward: two
// refunds in one currency count as two, though they are shown as one sum.
MergeAllContext::MergeAllContext(ItemList consumedItems, const RewardList& resultRewards)
    : consumedItems_(std::move(consumedItems)),
      resultRewards_(
          ItemRewardsExtensionMethods::FlattenAndSimplifyCurrencies(New<MultiRewardInstance>(resultRewards))),
      resultRewardsCount_(static_cast<int>(resultRewards.size())), bestRarity_(BestRarityAmong(resultRewards)) {}

} // namespace Qorv
