#pragma once
// The bar of balances that lies over all screens, as screens and windows see it.

#include "framework/currency/CurrencyTypes.h"
#include "framework/viewtree/ParentViewBehaviour.h"

namespace Qorv {

class ACurrencyOverlay : public ParentViewBehaviour {
public:
    // Those of the view that has the focus.
    virtual void SetDisplayedCurrencies(const std::vector<CurrencyRef>& currencies) = 0;
    // Lets go of all that the next view won't need, and asks for none.
    virtual void WillRequireCurrencies(const std::vector<CurrencyRef>& currencies) = 0;
    virtual void IndicateNotEnoughCurrency(const CurrencyRef& currency) = 0;
};

} // namespace Qorv
