/*
 * Offers the checks and lookups that go through the global wallet.
 */
#include "framework/currency/global/ICurrencyManager.h"

#include "framework/core/game/AGame.h"
#include "framework/currency/amounts/CurrencyExtensionMethods.h"

namespace Qorv {

bool ICurrencyManager::HasEnoughCurrencyTotal(const List<ICurrencyAmount>& amounts) {
    // With 100 coins, two prices of 60 become one of 120 and fail, though each alone would pass.
    return HasEnoughCurrency(CurrencyExtensionMethods::SumUpCurrencyAmounts(amounts));
}

Ref<ACurrencyPocket<>> FindGlobalPocket(const CurrencyRef& currency) {
    const auto manager = AGame::Service<ICurrencyManager>();
    return manager && currency ? manager->GetCurrencyPocket(currency) : nullptr;
}

} // namespace Qorv
