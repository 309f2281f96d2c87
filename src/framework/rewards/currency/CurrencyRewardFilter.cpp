/*
 * Checks the currency of a single reward against the list, read as a whitelist or a blacklist.
 */
#include "framework/rewards/currency/CurrencyRewardFilter.h"

#include "engine/reflection/Describe.h"
#include "framework/rewards/currency/CurrencyRewardInstances.h"

#include <algorithm>

namespace Qorv {

REGISTER_ENUM(ListFilterType, Blacklist, Whitelist);
REGISTER_TYPE(CurrencyRewardFilter);

void CurrencyRewardFilter::Describe(TypeBuilder<CurrencyRewardFilter>& type) {
    type.Implements<IRewardFilter>();
    type.Field("FilterType", &CurrencyRewardFilter::FilterType_);
    type.Field("CurrencyDefinitions", &CurrencyRewardFilter::CurrencyDefinitions_);
}

bool CurrencyRewardFilter::Evaluate(const Ref<IRewardInstance>& reward) const {
    const auto currency = reward.As<ICurrencyRewardInstance>();
    // Comes before the mode, so a reward that is no currency fails a blacklist too instead of
    // passing as unlisted.
    if (!currency) return false;
    const bool isListed = std::ranges::count(CurrencyDefinitions_, currency->CurrencyDefinition()) > 0;
    if (FilterType_ == ListFilterType::Whitelist) return isListed;
    if (FilterType_ == ListFilterType::Blacklist) return !isListed;
    // Reached only if the field holds a number outside the enum.
    throw ArgumentOutOfRangeException("There is no such filter type.");
}

} // namespace Qorv
