/*
 * Tests a currency against a list that admits or bars its entries.
 */
#include "framework/rewards/currency/CurrencyFilterMode.h"

#include "engine/reflection/Describe.h"
#include "framework/currency/definitions/CurrencyDefinition.h"

#include <algorithm>

namespace Qorv {

REGISTER_ENUM(CurrencyFilterMode, NoFilter, Whitelist, Blacklist);

bool PassesFilter(const CurrencyRef& currency, CurrencyFilterMode mode, const std::vector<CurrencyRef>& list) {
    // Null counts as unlisted even if the list holds a null: it fails a whitelist and passes a
    // blacklist.
    const bool isListed = currency && std::ranges::count(list, currency) > 0;
    if (mode == CurrencyFilterMode::Whitelist) return isListed;
    return mode != CurrencyFilterMode::Blacklist || !isListed;
}

} // namespace Qorv
