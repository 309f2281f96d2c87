/*
 * Prepares rewards for display with functions that hold no state. ListOf sends a deep copy through
 * a chain of steps that flatten, filter, sum up and reset it. AsOwned relies on PassiveCardIn to
 * recognise a card, then looks for its counterpart in the inventory.
 */
#include "game/shop/claiming/ShownRewards.h"

#include "framework/inventory/cards/passive/PassiveCardItemInstance.h"
#include "framework/inventory/items/IInventoryManager.h"
#include "framework/inventory/items/ItemRewardInstance.h"
#include "framework/inventory/items/ItemRewardsExtensionMethods.h"
#include "game/shop/claiming/ClaimMetaData.h"

namespace Entities::ShownRewards {

RewardList ListOf(const Ref<IRewardInstance>& reward, const OpenWindowClaimMetaData& metaData) {
    if (!reward) return {};
    // The copy has to be deep, because the steps below change the reward instances themselves,
    // down to their claimed state.
    RewardList rewards = RewardUtils::FilterOutHiddenRewards(
        CurrencyRewardsExtensionMethods::FlattenAndSimplifyCurrenciesToList(reward->GetCopy(CopyDepth::Deep)));
    if (metaData.FilterEmptyRewards()) rewards = RewardUtils::FilterOutEmptyRewards(std::move(rewards));
    ItemRewardsExtensionMethods::SumUpStackItemRewardInstances(rewards);
    std::ranges::for_each(rewards, RewardUtils::ResetClaimedState);
    return rewards;
}

Ref<IPassiveCardItemInstance> PassiveCardIn(const Ref<IRewardInstance>& reward) {
    const auto itemReward = reward.As<ItemRewardInstance>();
    // An item reward that holds something other than a passive card also gives null.
    return itemReward ? itemReward->Item().As<IPassiveCardItemInstance>() : nullptr;
}

Ref<IRewardInstance> AsOwned(const Ref<IRewardInstance>& reward) {
    const auto card = PassiveCardIn(reward);
    if (!card) return reward;
    // Cards are compared by definition, not by instance, so the level of the given card plays no
    // part. The first match wins.
    for (const Ref<IItemInstance>& owned : AGame::Service<IInventoryManager>()->GetAllItems())
        if (owned->BaseDefinition() == card->BaseDefinition()) return New<ItemRewardInstance>(owned);
    return reward;
}

Ref<IRewardInstance> SampleCard() {
    constexpr int Level = 5;
    const auto cards = AGame::Service<IInventoryManager>()->GetItemDefinitions<APassiveCardDefinition>();
    if (cards.empty()) return New<EmptyRewardInstance>();
    return New<ItemRewardInstance>(cards.front()->GenerateItemInstance(cards.front()->ItemRarity(), Level));
}

} // namespace Entities::ShownRewards
