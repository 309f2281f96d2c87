#pragma once
// Making a reward with items shorter to show.

#include "framework/rewards/currency/CurrencyRewardsExtensionMethods.h"

namespace Qorv::ItemRewardsExtensionMethods {

// Both give the leaves of a copy, with each currency once. Items stay as they are.
using CurrencyRewardsExtensionMethods::FlattenAndSimplifyCurrencies;
RewardList FlattenAndSimplifyItemsToList(const Ref<IRewardInstance>& reward);

// Folds the stacks of one definition into the first reward that has one. That reward is changed, and the copy of a card
// has one unit whatever the card had: so fold copies, or what is claimed already, and only to show it.
void SumUpStackItemRewardInstances(RewardList& rewards);

} // namespace Qorv::ItemRewardsExtensionMethods
