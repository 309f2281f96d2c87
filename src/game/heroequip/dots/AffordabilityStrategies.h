#pragma once
// Ways to tell whether the player can pay for more items.

#include "framework/currency/global/ICurrencyManager.h"

namespace Entities {

class CurrencyManager;
class OfferDefinitionProvider;

class AAffordabilityStrategy : public Object {
public:
    virtual bool CanAfford(CurrencyManager& currencyManager, const CurrencyRef& currency) const = 0;
};

// Goes by an offer's own price. An offer that costs no currency counts only if its kind is allowed.
class OfferAffordabilityStrategy : public AAffordabilityStrategy {
public:
    static void Describe(TypeBuilder<OfferAffordabilityStrategy>& type);

    bool CanAfford(CurrencyManager& currencyManager, const CurrencyRef& currency) const override;

private:
    Ref<OfferDefinitionProvider> Offer_;
    bool AllowFree_ = false;
    bool AllowAdvert_ = false;
    bool AllowRealCurrency_ = false;
};

} // namespace Entities
