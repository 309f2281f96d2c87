#pragma once
// Lets currency rewards pass by their currency, and no other reward.

#include "framework/currency/CurrencyTypes.h"
#include "framework/rewards/model/RewardFilters.h"

namespace Qorv {

enum class ListFilterType { Blacklist, Whitelist };

class CurrencyRewardFilter : public Object, public virtual IRewardFilter {
public:
    static void Describe(TypeBuilder<CurrencyRewardFilter>& type);

    bool Evaluate(const Ref<IRewardInstance>& reward) const override;

private:
    ListFilterType FilterType_ = ListFilterType::Blacklist;
    std::vector<CurrencyRef> CurrencyDefinitions_;
};

} // namespace Qorv
