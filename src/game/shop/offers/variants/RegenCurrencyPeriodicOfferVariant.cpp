/*
 * Works out how many purchases a regenerating currency can pay for: from its maximum for the
 * limit, and from the current balance for what remains. Both go through PurchasesFor, so they
 * round alike.
 */
#include "game/shop/offers/variants/RegenCurrencyPeriodicOfferVariant.h"

#include "framework/currency/global/ICurrencyManager.h"
#include "framework/currency/regen/CurrencyDefinitionRegenInt.h"

namespace Entities {

REGISTER_TYPE_AS("RegenCurrencyPeriodicOfferVariant", RegenCurrencyPeriodicOfferVariant);

void RegenCurrencyPeriodicOfferVariant::Describe(TypeBuilder<RegenCurrencyPeriodicOfferVariant>& type) {
    type.Base<AGamePeriodicVariant>();
    type.Field("LinkedRegenCurrency", &RegenCurrencyPeriodicOfferVariant::LinkedRegenCurrency_).Saved("Currency");
    type.Field("Price", &RegenCurrencyPeriodicOfferVariant::Price_);
}

int RegenCurrencyPeriodicOfferVariant::UsageCountLimit() const {
    return LinkedRegenCurrency_ ? PurchasesFor(LinkedRegenCurrency_->RegenMax()) : 0;
}

Ref<PricingData> RegenCurrencyPeriodicOfferVariant::PricingData() const {
    if (!LinkedRegenCurrency_) return nullptr;
    return New<Qorv::PricingData>(LinkedRegenCurrency_->CreateAmount(Price_));
}

// The purchase count that is passed in plays no part. A missing pocket or a negative balance
// leaves none.
int RegenCurrencyPeriodicOfferVariant::GetRemainingUsagesCount(int) const {
    const auto pocket = FindGlobalPocket(LinkedRegenCurrency_).As<ACurrencyPocket<int>>();
    return pocket ? PurchasesFor(std::max(pocket->Value(), 0)) : 0;
}

// The remainder is dropped: a balance of 10 at a price of 3 pays for 3. A price below 1 counts as
// 1, which also rules out a division by zero.
int RegenCurrencyPeriodicOfferVariant::PurchasesFor(int balance) const {
    return balance / std::max(Price_, 1);
}

} // namespace Entities
