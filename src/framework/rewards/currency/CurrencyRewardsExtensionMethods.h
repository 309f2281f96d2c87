#pragma once
// Making, finding, summing and multiplying the currency rewards in a tree. Only the functions that flatten look inside
// holders. A function that takes a `destList` gives it back with its results appended.

#include "framework/rewards/currency/CurrencyRewardInstances.h"
#include "framework/rewards/model/RewardUtils.h"

#include <functional>

namespace Qorv {

class ICurrencyRewardDefinition;
using CurrencyRewardList = std::vector<Ref<ICurrencyRewardInstance>>;

enum class NestedCurrencies { Skip, Include };
enum class MarkAsClaimed { No, Yes };

} // namespace Qorv

namespace Qorv::CurrencyRewardsExtensionMethods {

using RewardUtils::FilterOutEmptyRewards;
using RewardUtils::FilterOutHiddenRewards;
using RewardUtils::FilterOutRewardOfType;

// Making. Without an amount, a currency or any definition, the result is none.

Ref<ACurrencyRewardInstance> ToRewardInstance(const Ref<ICurrencyAmount>& amount);
Ref<ACurrencyRewardInstance> CreateCurrencyRewardInstance(const CurrencyRef& currency, std::int64_t amount);
// A definition whose chance fails gives an empty reward.
Ref<IRewardInstance> ToRewardInstance(const Ref<ICurrencyRewardDefinition>& definition);
Ref<IRewardInstance> ToRewardInstance(const std::vector<Ref<ICurrencyRewardDefinition>>& definitions);
Ref<MultiRewardInstance> ToRewardInstanceAppend(const std::vector<Ref<ICurrencyRewardDefinition>>& definitions,
                                                Ref<MultiRewardInstance> multi);

// Finding. The results are the tree's own rewards, in its order.

bool ContainsCurrency(const Ref<IRewardInstance>& reward, const CurrencyRef& currency);
Ref<ICurrencyRewardInstance> ExtractCurrencyRewardInstance(const Ref<IRewardInstance>& reward,
                                                           const CurrencyRef& currency);
template <class T>
bool TryExtractCurrencyRewardInstance(const Ref<IRewardInstance>& reward, const CurrencyRef& currency, Ref<T>& result) {
    return bool(result = ExtractCurrencyRewardInstance(reward, currency).As<T>());
}
std::vector<CurrencyRef> ExtractCurrencyDefinitions(const Ref<IRewardInstance>& reward,
                                                    std::vector<CurrencyRef> destList = {});
CurrencyRewardList ExtractSpecificCurrencyRewards(const Ref<IRewardInstance>& reward,
                                                  const std::vector<CurrencyRef>& searchForList,
                                                  CurrencyRewardList destList = {});

// Summing a copy: the leaves, with each currency once, where it first occurred.

RewardList FlattenAndSimplifyCurrenciesToList(const Ref<IRewardInstance>& reward);
Ref<IRewardInstance> FlattenAndSimplifyCurrencies(const Ref<IRewardInstance>& reward);

// Summing in place.

// False for different currencies. Pending display updates are summed too.
bool TrySumUp(ICurrencyRewardInstance& target, const ICurrencyRewardInstance& source);
void SumUpCurrencyRewardInstances(RewardList& rewards);
void AddOrSumUpCurrencyReward(MultiRewardInstance& multi, const Ref<ICurrencyAmount>& amount);
// Adds the leaves themselves, and sums up positive amounts, which must be ints.
void SimplifyAndAdd(MultiRewardInstance& multi, const Ref<IRewardInstance>& reward);
// The first reward of each currency, which now holds the total while the later ones keep their amounts. Claiming the
// tree afterwards would pay those twice, so callers who may still claim it pass a copy.
CurrencyRewardList ExtractAndSumUpCurrencyInstances(const Ref<IRewardInstance>& reward, MarkAsClaimed mark,
                                                    CurrencyRewardList destList = {});

// Changing in place.

// Also each multi reward whose children are all claimed by then.
void MarkCurrenciesAsClaimed(const Ref<IRewardInstance>& reward);
// Gives what is left of the reward. `ifNothing` also stands for each child that goes.
Ref<IRewardInstance> RemoveCurrencyDefinitions(const Ref<IRewardInstance>& reward,
                                               const std::vector<CurrencyRef>& definitionsToRemove, IfNothing ifNothing,
                                               CurrencyRewardList* removed = nullptr);
void MultiplyCurrencies(const Ref<IRewardInstance>& reward, float multiplier,
                        NestedCurrencies nested = NestedCurrencies::Include,
                        const std::function<bool(const CurrencyRef&)>& currencyFilter = {});

// Shows a reward that was claimed silently, with one fly-in for each currency.
void AnimateClaimedCurrencies(const Ref<IRewardInstance>& reward, Vector3 position);

// The currency rewards of a tree, without those in holders.
CurrencyRewardList CurrenciesIn(const Ref<IRewardInstance>& reward, CurrencyRewardList destList = {});

} // namespace Qorv::CurrencyRewardsExtensionMethods
