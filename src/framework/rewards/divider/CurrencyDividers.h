#pragma once
// The dividers of whole-number currencies. Each slot holds a currency once, however often it is given some.

#include "framework/rewards/currency/CurrencyFilterMode.h"
#include "framework/rewards/currency/CurrencyRewardInstances.h"
#include "framework/rewards/divider/ARewardTypeDivider.h"

namespace Qorv {

// Divides a reward that is one amount of a currency which passes its filter.
class SingleIntCurrencyDivider : public ARewardTypeDivider<CurrencyIntRewardInstance> {
public:
    static void Describe(TypeBuilder<SingleIntCurrencyDivider>& type);

    bool ShouldApply(const CurrencyRef& currency) const { return PassesFilter(currency, FilterMode_, Currencies_); }

protected:
    bool Initialize(const Ref<IRewardInstance>& reward, int count, const RewardList& destList) override;
    int GetAvailableAmount() const override { return divided_ ? divided_->Value() : 0; }
    void FillRewardInstance(int index, int amount, bool fromLeft) override;
    void AddRewardAtIndex(int index, const Ref<CurrencyIntRewardInstance>& reward) override;
    RewardList CleanupAndReturnResult() override;

private:
    CurrencyFilterMode FilterMode_ = CurrencyFilterMode::NoFilter;
    std::vector<CurrencyRef> Currencies_;
    Ref<CurrencyIntRewardInstance> divided_;
};

// Hands the total of each currency in a reward to a single divider. It marks all currencies of the reward as claimed,
// also those which that divider refuses.
class IntCurrencyDivider : public ARewardTypeDivider<> {
public:
    static void Describe(TypeBuilder<IntCurrencyDivider>& type);

    RewardList DivideToInstances(const Ref<IRewardInstance>& reward, int count, RewardList destList = {}) override;

private:
    Ref<SingleIntCurrencyDivider> SingleIntCurrencyDivider_;
};

} // namespace Qorv
