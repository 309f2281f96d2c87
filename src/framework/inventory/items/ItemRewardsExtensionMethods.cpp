/*
 * Shortens a list of rewards for display. Flattening comes first and leaves the stacks apart, and
 * the summing then folds later stacks into earlier ones and removes what was folded.
 */
#include "framework/inventory/items/ItemRewardsExtensionMethods.h"

#include "framework/inventory/items/IItemWithStack.h"
#include "framework/inventory/items/ItemRewardInstance.h"

namespace Qorv::ItemRewardsExtensionMethods {
namespace {

Ref<IItemWithStack> StackIn(const Ref<IRewardInstance>& reward) {
    const auto itemReward = reward.As<ItemRewardInstance>();
    return itemReward ? itemReward->Item().As<IItemWithStack>() : nullptr;
}

bool TryFold(const Ref<IItemWithStack>& source, const Ref<IItemWithStack>& target) {
    if (!target) return false;
    // Merging knows which stacks belong together, but adds only one unit.
    const int sum = target->StackCount() + source->StackCount();
    if (!target->TryToMergeItemToStack(source)) return false;
    // Replaces the count that merging left. For 5 and 5 units merging gives 6, and this sets 10.
    // The sum is taken beforehand, since merging changes the target.
    target->StackCount(sum);
    return true;
}

} // namespace

RewardList FlattenAndSimplifyItemsToList(const Ref<IRewardInstance>& reward) {
    return CurrencyRewardsExtensionMethods::FlattenAndSimplifyCurrenciesToList(reward);
}

void SumUpStackItemRewardInstances(RewardList& rewards) {
    // Going backwards keeps the positions still to visit valid after an erase. Stacks of 5, 5 and
    // 1 fold as 5 + 1 = 6, then 6 + 5 = 11.
    for (auto later = std::ssize(rewards) - 1; later > 0; --later) {
        const auto source = StackIn(rewards[later]);
        const auto absorbs = [&](const Ref<IRewardInstance>& earlier) { return TryFold(source, StackIn(earlier)); };
        // The source is tested first because TryFold reads it without a check.
        if (source && std::any_of(rewards.begin(), rewards.begin() + later, absorbs))
            rewards.erase(rewards.begin() + later);
    }
}

} // namespace Qorv::ItemRewardsExtensionMethods
