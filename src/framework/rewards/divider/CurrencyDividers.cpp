/*
 * Spreads whole-number currencies over slots. IntCurrencyDivider reduces a reward of any nesting
 * to one total per currency and passes these one by one to its SingleIntCurrencyDivider, which
 * keeps the current total in divided_ while the base class works out the shares. Each share is
 * merged into what its slot holds.
 */
#include "framework/rewards/divider/CurrencyDividers.h"

#include "engine/reflection/Describe.h"
#include "framework/rewards/currency/CurrencyRewardsExtensionMethods.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(SingleIntCurrencyDivider);
REGISTER_TYPE(IntCurrencyDivider);

void SingleIntCurrencyDivider::Describe(TypeBuilder<SingleIntCurrencyDivider>& type) {
    type.Base<ARewardTypeDivider<CurrencyIntRewardInstance>>();
    type.Field("FilterMode", &SingleIntCurrencyDivider::FilterMode_);
    type.Field("Currencies", &SingleIntCurrencyDivider::Currencies_);
}

bool SingleIntCurrencyDivider::Initialize(const Ref<IRewardInstance>& reward, int, const RewardList&) {
    const auto currency = reward.As<CurrencyIntRewardInstance>();
    if (!currency || !ShouldApply(currency->CurrencyDefinition())) return false;
    divided_ = currency;
    return true;
}

void SingleIntCurrencyDivider::FillRewardInstance(int index, int amount, bool) {
    AddRewardAtIndex(index, New<CurrencyIntRewardInstance>(divided_->CurrencyDefinition(), amount));
}

void SingleIntCurrencyDivider::AddRewardAtIndex(int index, const Ref<CurrencyIntRewardInstance>& reward) {
    const auto multi = destList_[index].As<IMultiRewardInstance>();
    // An empty slot gives a list with one null entry, which the test below passes over. The list
    // may be a copy, but its entries are references, so the sum reaches the held reward: 5 coins
    // on a slot with 10 leave one reward of 15.
    for (const auto& held : multi ? multi->Rewards() : RewardList{destList_[index]}) {
        const auto currency = held.As<CurrencyIntRewardInstance>();
        if (currency && CurrencyRewardsExtensionMethods::TrySumUp(*currency, *reward)) return;
    }
    ARewardTypeDivider::AddRewardAtIndex(index, reward);
}

RewardList SingleIntCurrencyDivider::CleanupAndReturnResult() {
    divided_ = nullptr;
    return ARewardTypeDivider::CleanupAndReturnResult();
}

void IntCurrencyDivider::Describe(TypeBuilder<IntCurrencyDivider>& type) {
    type.Base<ARewardTypeDivider<>>();
    type.Field("SingleIntCurrencyDivider", &IntCurrencyDivider::SingleIntCurrencyDivider_);
}

RewardList IntCurrencyDivider::DivideToInstances(const Ref<IRewardInstance>& reward, int count, RewardList destList) {
    using namespace CurrencyRewardsExtensionMethods;
    if (!reward) return destList;
    // Returning before the marking leaves the currencies unclaimed if they cannot be divided.
    if (!SingleIntCurrencyDivider_) {
        Debug::LogError(Log::I(this) + "There is no single divider to hand the currencies to.", this);
        return destList;
    }
    // Summing up works on a copy, so the given reward keeps its own amounts and a further divider
    // finds the same totals. Only the claimed marks go to the original.
    const auto totals = ExtractAndSumUpCurrencyInstances(reward->GetCopy(CopyDepth::Shallow), MarkAsClaimed::No);
    MarkCurrenciesAsClaimed(reward);
    for (const auto& total : totals)
        destList = SingleIntCurrencyDivider_->DivideToInstances(total, count, std::move(destList));
    return destList;
}

} // namespace Qorv
