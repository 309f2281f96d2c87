/*
 * Answers an offer's price questions from its pricing data, or with an undefined or empty value if
 * it has none. Each method fetches the data once, so the check and the read use the same object.
 */
#include "framework/offers/model/IBaseOffer.h"

namespace Qorv {

PricingType IBaseOffer::PricingType() const {
    const auto pricing = PricingData();
    return pricing ? pricing->PricingType() : PricingType::Undefined;
}

ProductID IBaseOffer::ProductID() const {
    const auto pricing = PricingData();
    return pricing ? pricing->ProductID() : Qorv::ProductID();
}

Ref<ICurrencyAmount> IBaseOffer::Price() const {
    const auto pricing = PricingData();
    return pricing ? pricing->Price() : nullptr;
}

PricingData::Amounts IBaseOffer::Prices() const {
    const auto pricing = PricingData();
    return pricing ? pricing->Prices() : PricingData::Amounts();
}

} // namespace Qorv
