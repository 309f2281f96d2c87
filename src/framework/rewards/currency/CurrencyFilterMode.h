#pragma once
// How an asset's list of currencies is read. An empty whitelist lets nothing pass, and an empty blacklist everything.

#include "framework/currency/CurrencyTypes.h"

namespace Qorv {

enum class CurrencyFilterMode { NoFilter, Whitelist, Blacklist };

// None is on no list.
bool PassesFilter(const CurrencyRef& currency, CurrencyFilterMode mode, const std::vector<CurrencyRef>& list);

} // namespace Qorv
