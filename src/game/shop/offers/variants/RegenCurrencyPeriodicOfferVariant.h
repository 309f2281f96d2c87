#pragma once
// A rung that is paid with a currency that grows back, such as keys. It lasts as long as the balance pays for it,
// whatever the period.

#include "game/shop/offers/variants/PeriodicOfferVariant.h"

namespace Qorv {
class CurrencyDefinitionRegenInt;
}

namespace Entities {

class RegenCurrencyPeriodicOfferVariant : public AGamePeriodicVariant<AOfferVariant<IOfferDefinition>> {
public:
    static void Describe(TypeBuilder<RegenCurrencyPeriodicOfferVariant>& type);

    int UsageCountLimit() const override;
    // None without a currency.
    Ref<Qorv::PricingData> PricingData() const override;
    int GetRemainingUsagesCount(int currentPurchaseCount) const override;

private:
    int PurchasesFor(int balance) const;

    Ref<CurrencyDefinitionRegenInt> LinkedRegenCurrency_;
    int Price_ = 1;
};

} // namespace Entities
