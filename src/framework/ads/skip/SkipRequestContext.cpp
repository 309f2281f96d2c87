/*
 * Checks, pays and draws a price of several currency amounts, holding the whole list against the
 * balance before the first amount is spent.
 */
#include "framework/ads/skip/SkipRequestContext.h"

#include "framework/core/game/AGame.h"
#include "framework/currency/global/ICurrencyManager.h"
#include "framework/currency/view/CurrencyDisplay.h"

namespace Qorv {

bool CurrencySkipRequestContext::AreRequirementsSatisfied() const {
    const auto currencies = AGame::Service<ICurrencyManager>();
    return currencies && currencies->HasEnoughCurrency(requiredCurrencies_);
}

bool CurrencySkipRequestContext::TryConsumeSkipResources() {
    // The check fails without the currency service, so the pointer fetched next needs no test of
    // its own.
    if (requiredCurrencies_.empty() || !AreRequirementsSatisfied()) return false;
    const auto currencies = AGame::Service<ICurrencyManager>();
    // It walks a copy, because whoever hears of a spending may set the prices again.
    for (const Ref<ICurrencyAmount>& price : Amounts(requiredCurrencies_))
        if (price && !price->IsNegative()) currencies->SpendCurrency(price, DirtyFlag::OnEndOfFrame);
    return true;
}

void CurrencySkipRequestContext::ShowOn(const std::vector<Ref<CurrencyDisplay>>& displays) const {
    for (std::size_t index = 0; index < displays.size(); ++index) {
        // With one amount and two displays, index 0 is filled and index 1 hidden. Amounts beyond
        // the last display aren't drawn, but are still paid.
        const bool hasPrice = index < requiredCurrencies_.size();
        if (hasPrice) displays[index]->SetAmount(requiredCurrencies_[index]);
        displays[index]->GetObject().SetActive(hasPrice);
    }
}

} // namespace Qorv
