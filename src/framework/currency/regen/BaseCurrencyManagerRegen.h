#pragma once
// Obsolete: derive from BaseCurrencyManager. Timers drive regeneration, which needs nothing of the currency service.

#include "framework/currency/global/BaseCurrencyManager.h"

namespace Qorv {

class BaseCurrencyManagerRegen : public BaseCurrencyManager {};

} // namespace Qorv
