/*
 * Builds, searches and changes trees of rewards by their currencies. CurrenciesIn walks a tree and
 * collects the leaves themselves, not copies, so what a caller does to a found leaf happens to the
 * reward. TrySumUp joins the amounts of two leaves and, if both have a display update waiting,
 * those updates as well. Removing currencies returns the reward to go on with, which may be
 * another object than the one passed in.
 */
#include "framework/rewards/currency/CurrencyRewardsExtensionMethods.h"

#include "framework/currency/pockets/CurrencyPocket.h"
#include "framework/rewards/currency/CurrencyRewardDefinitions.h"

#include <algorithm>
#include <unordered_map>

namespace Qorv::CurrencyRewardsExtensionMethods {
namespace {

template <class T> void AddToPendingUpdate(ICurrencyRewardInstance& reward, T delta) {
    const auto entry = reward.UpdateCurrencyDisplayValue().As<CurrencyPocketChangeEntry<T>>();
    if (!entry) return;
    // Both numbers move by delta: a change of 10 up to 110 becomes, with 5 more, one of 15 up to
    // 115. A new entry is made because the claim's result may hold the old one.
    const CurrencyChange<T> sum(entry->CurrencyChange().ChangeDelta + delta,
                                entry->CurrencyChange().CurrentValue + delta);
    reward.UpdateCurrencyDisplayValue(New<CurrencyPocketChangeEntry<T>>(sum, entry->TypedPocket()));
}

template <class T> void SumUpPendingUpdates(ICurrencyRewardInstance& target, const ICurrencyRewardInstance& source) {
    // Only the change is carried over, not the current value, and nothing happens unless both have
    // an update of type T.
    if (const auto entry = source.UpdateCurrencyDisplayValue().As<CurrencyPocketChangeEntry<T>>())
        AddToPendingUpdate(target, entry->CurrencyChange().ChangeDelta);
}

void AddAmount(ICurrencyRewardInstance& reward, const Ref<ICurrencyAmount>& amount) {
    // The getter builds a new amount, so the sum has to go back through the setter.
    reward.CurrencyAmount(reward.CurrencyAmount()->Add(amount));
}

Ref<ICurrencyRewardInstance> FirstOf(const CurrencyRewardList& rewards, const CurrencyRef& currency) {
    for (const auto& reward : rewards)
        if (reward->CurrencyDefinition() == currency) return reward;
    return nullptr;
}

} // namespace

Ref<ACurrencyRewardInstance> ToRewardInstance(const Ref<ICurrencyAmount>& amount) {
    if (const auto real = amount.As<CurrencyAmount<double>>()) return New<CurrencyDoubleRewardInstance>(*real);
    if (const auto whole = amount.As<CurrencyAmount<int>>()) return New<CurrencyIntRewardInstance>(*whole);
    return nullptr;
}

// The currency decides the number type: 5 of a double currency becomes 5.0. Null for a currency of
// neither type.
Ref<ACurrencyRewardInstance> CreateCurrencyRewardInstance(const CurrencyRef& currency, std::int64_t amount) {
    if (currency.Is<CurrencyDefinitionDouble>()) return New<CurrencyDoubleRewardInstance>(currency, double(amount));
    if (currency.Is<CurrencyDefinitionInt>()) return New<CurrencyIntRewardInstance>(currency, int(amount));
    return nullptr;
}

Ref<IRewardInstance> ToRewardInstance(const Ref<ICurrencyRewardDefinition>& definition) {
    return definition->CreateReward();
}

// No definitions give null, one gives its bare reward, and more are wrapped in a multi reward.
Ref<IRewardInstance> ToRewardInstance(const std::vector<Ref<ICurrencyRewardDefinition>>& definitions) {
    if (definitions.size() == 1) return ToRewardInstance(definitions.front());
    return ToRewardInstanceAppend(definitions, nullptr);
}

Ref<MultiRewardInstance> ToRewardInstanceAppend(const std::vector<Ref<ICurrencyRewardDefinition>>& definitions,
                                                Ref<MultiRewardInstance> multi) {
    for (const auto& definition : definitions) {
        // Created only when there is something to add, so that an empty list returns what was
        // passed in, even null.
        if (!multi) multi = New<MultiRewardInstance>();
        multi->AddReward(ToRewardInstance(definition));
    }
    return multi;
}

bool ContainsCurrency(const Ref<IRewardInstance>& reward, const CurrencyRef& currency) {
    // Null is ruled out first, or it would match a leaf that has no currency.
    return currency && ExtractCurrencyRewardInstance(reward, currency);
}

Ref<ICurrencyRewardInstance> ExtractCurrencyRewardInstance(const Ref<IRewardInstance>& reward,
                                                           const CurrencyRef& currency) {
    return FirstOf(CurrenciesIn(reward), currency);
}

std::vector<CurrencyRef> ExtractCurrencyDefinitions(const Ref<IRewardInstance>& reward,
                                                    std::vector<CurrencyRef> destList) {
    for (const auto& leaf : CurrenciesIn(reward))
        destList.push_back(leaf->CurrencyDefinition());
    return destList;
}

CurrencyRewardList ExtractSpecificCurrencyRewards(const Ref<IRewardInstance>& reward,
                                                  const std::vector<CurrencyRef>& searchForList,
                                                  CurrencyRewardList destList) {
    // A leaf goes in as often as its currency is searched for: not at all if unlisted, twice if
    // listed twice.
    for (const auto& leaf : CurrenciesIn(reward))
        destList.insert(destList.end(), std::ranges::count(searchForList, leaf->CurrencyDefinition()), leaf);
    return destList;
}

RewardList FlattenAndSimplifyCurrenciesToList(const Ref<IRewardInstance>& reward) {
    // Summing up writes into the leaves and shortens the list, so both come from a copy of the
    // reward.
    RewardList leaves = RewardUtils::FlattenRewardInstanceToList(reward->GetCopy(CopyDepth::Shallow));
    SumUpCurrencyRewardInstances(leaves);
    return leaves;
}

Ref<IRewardInstance> FlattenAndSimplifyCurrencies(const Ref<IRewardInstance>& reward) {
    RewardList leaves = FlattenAndSimplifyCurrenciesToList(reward);
    if (leaves.empty()) return New<EmptyRewardInstance>();
    return RewardUtils::SingleOrMulti(std::move(leaves));
}

bool TrySumUp(ICurrencyRewardInstance& target, const ICurrencyRewardInstance& source) {
    if (target.CurrencyDefinition() != source.CurrencyDefinition()) return false;
    AddAmount(target, source.CurrencyAmount());
    // An update has one number type, so at most one of the two calls does anything.
    SumUpPendingUpdates<int>(target, source);
    SumUpPendingUpdates<double>(target, source);
    return true;
}

void SumUpCurrencyRewardInstances(RewardList& rewards) {
    std::unordered_map<CurrencyRef, std::size_t> firstPositions;
    for (std::size_t position = 0; position < rewards.size(); ++position)
        if (const auto leaf = rewards[position].As<ICurrencyRewardInstance>())
            firstPositions.try_emplace(leaf->CurrencyDefinition(), position);

    // Goes from the back, so that an erase moves only entries already dealt with and the stored
    // positions stay right. With coins 5, item, coins 3, gems 1, coins 2 the first coins grow to
    // 7, then 10, which leaves coins 10, item, gems 1.
    for (std::size_t later = rewards.size(); later-- > 0;) {
        const auto source = rewards[later].As<ICurrencyRewardInstance>();
        // Other rewards get their own position and are thus passed over, as is the first leaf of
        // each currency.
        const std::size_t first = source ? firstPositions.at(source->CurrencyDefinition()) : later;
        if (first != later && TrySumUp(*rewards[first].As<ICurrencyRewardInstance>(), *source))
            rewards.erase(rewards.begin() + later);
    }
}

void AddOrSumUpCurrencyReward(MultiRewardInstance& multi, const Ref<ICurrencyAmount>& amount) {
    const auto existing = ExtractCurrencyRewardInstance(&multi, amount->CurrencyDefinition());
    if (!existing) {
        multi.AddReward(ToRewardInstance(amount));
        return;
    }
    AddAmount(*existing, amount);
    // Visit supplies the amount with its number type, which selects the matching kind of update.
    amount->Visit([&](const auto& typed) { AddToPendingUpdate(*existing, typed.Value()); });
}

void SimplifyAndAdd(MultiRewardInstance& multi, const Ref<IRewardInstance>& reward) {
    if (reward.Is<IEmptyRewardInstance>()) return;
    for (const auto& leaf : RewardUtils::FlattenRewardInstanceToList(reward)) {
        const auto currency = leaf.As<ICurrencyRewardInstance>();
        if (!currency) {
            multi.AddReward(leaf);
            continue;
        }
        const auto amount = currency->CurrencyAmount().As<CurrencyAmount<int>>();
        if (!amount) throw InvalidCastException("Only whole amounts can be simplified and added.");
        // Amounts of 0 or less are dropped. The rest enters as a new leaf or a larger amount, so
        // the source's currency leaves aren't shared with multi.
        if (amount->Value() > 0) AddOrSumUpCurrencyReward(multi, amount);
    }
}

CurrencyRewardList ExtractAndSumUpCurrencyInstances(const Ref<IRewardInstance>& reward, MarkAsClaimed mark,
                                                    CurrencyRewardList destList) {
    if (mark == MarkAsClaimed::Yes) MarkCurrenciesAsClaimed(reward);
    for (const auto& leaf : CurrenciesIn(reward)) {
        // The first leaf of a currency is the reward's own and takes in the later ones: coins 5,
        // gems 1, coins 3 gives coins 8 and gems 1, and the reward's first leaf then holds the 8
        // too.
        if (const auto first = FirstOf(destList, leaf->CurrencyDefinition()))
            AddAmount(*first, leaf->CurrencyAmount());
        else
            destList.push_back(leaf);
    }
    return destList;
}

void MarkCurrenciesAsClaimed(const Ref<IRewardInstance>& reward) {
    if (reward.Is<ICurrencyRewardInstance>()) reward->IsClaimed(true);
    const auto multi = reward.As<IMultiRewardInstance>();
    if (!multi) return;
    // Children first, since the check below reads the marks that nested multi rewards get here.
    std::ranges::for_each(multi->Rewards(), &MarkCurrenciesAsClaimed);
    const auto isClaimed = [](const Ref<IRewardInstance>& child) { return child && child->IsClaimed(); };
    // One unclaimed item keeps the multi reward open, so that it can still be claimed. An empty
    // one counts as claimed, because all_of is true for no elements.
    if (std::ranges::all_of(multi->Rewards(), isClaimed)) multi->IsClaimed(true);
}

Ref<IRewardInstance> RemoveCurrencyDefinitions(const Ref<IRewardInstance>& reward,
                                               const std::vector<CurrencyRef>& definitionsToRemove, IfNothing ifNothing,
                                               CurrencyRewardList* removed) {
    if (definitionsToRemove.empty()) return reward;
    if (const auto multi = reward.As<IMultiRewardInstance>()) {
        for (auto& child : multi->Rewards())
            child = RemoveCurrencyDefinitions(child, definitionsToRemove, ifNothing, removed);
        // Drops the children that became null. If Nothing gives a placeholder instead, it stays
        // and the multi reward isn't empty.
        std::erase(multi->Rewards(), nullptr);
        return multi->Rewards().empty() ? RewardUtils::Nothing(ifNothing) : reward;
    }
    const auto leaf = reward.As<ICurrencyRewardInstance>();
    if (!leaf || std::ranges::count(definitionsToRemove, leaf->CurrencyDefinition()) == 0) return reward;
    if (removed) removed->push_back(leaf);
    return RewardUtils::Nothing(ifNothing);
}

void MultiplyCurrencies(const Ref<IRewardInstance>& reward, float multiplier, NestedCurrencies nested,
                        const std::function<bool(const CurrencyRef&)>& currencyFilter) {
    if (const auto leaf = reward.As<ICurrencyRewardInstance>()) {
        if (!currencyFilter || currencyFilter(leaf->CurrencyDefinition()))
            leaf->CurrencyAmount(leaf->CurrencyAmount()->Multiply(multiplier));
    } else if (const auto multi = reward.As<IMultiRewardInstance>()) {
        // Without Include only direct children of the outermost reward are scaled: coins 10 beside
        // a nested coins 4, doubled, give 20 and 4 instead of 20 and 8.
        for (const auto& child : multi->Rewards())
            if (nested == NestedCurrencies::Include || !child.Is<IMultiRewardInstance>())
                MultiplyCurrencies(child, multiplier, nested, currencyFilter);
    }
}

void AnimateClaimedCurrencies(const Ref<IRewardInstance>& reward, Vector3 position) {
    // Simplified first, so that a currency spread over several leaves plays at most once.
    for (const auto& leaf : FlattenAndSimplifyCurrenciesToList(reward)) {
        const auto currency = leaf.As<ICurrencyRewardInstance>();
        if (currency && currency->IsClaimed() && currency->UpdateCurrencyDisplayValue())
            currency->UpdateCurrencyDisplayValue()->Animate(std::optional(position));
    }
}

// Leaves are appended in depth-first order behind what destList held.
CurrencyRewardList CurrenciesIn(const Ref<IRewardInstance>& reward, CurrencyRewardList destList) {
    if (const auto multi = reward.As<IMultiRewardInstance>())
        for (const auto& child : multi->Rewards())
            destList = CurrenciesIn(child, std::move(destList));
    if (const auto leaf = reward.As<ICurrencyRewardInstance>()) destList.push_back(leaf);
    return destList;
}

} // namespace Qorv::CurrencyRewardsExtensionMethods
