/*
 * Takes percentage cuts off a price in sequence: the store's first, then at most one tax, chosen
 * by currency code.
 */
#include "framework/purchasing/attribution/IAPChargesDefinition.h"

#include "engine/reflection/Describe.h"

namespace Qorv {
namespace {

// A cut of 30 leaves 0.7 of the price, and a cut of 0 leaves it whole.
float ShareLeftAfter(float cut) {
    return 1 - cut / 100;
}

} // namespace

REGISTER_TYPE(IAPChargesDefinition);

void IAPChargesDefinition::TaxCut::Describe(TypeBuilder<TaxCut>& type) {
    type.Field("CurrencyIsoCode", &TaxCut::CurrencyIsoCode_);
    type.Field("Cut", &TaxCut::Cut_);
}

void IAPChargesDefinition::Describe(TypeBuilder<IAPChargesDefinition>& type) {
    type.Base<DataAsset>();
    type.Field("AppStoreCut", &IAPChargesDefinition::AppStoreCut_);
    type.Field("GooglePlayCut", &IAPChargesDefinition::GooglePlayCut_);
    type.Field("TaxCuts", &IAPChargesDefinition::TaxCuts_);
}

// The tax is taken from what the store leaves, not from the full price: 4.99 less 30 percent is
// 3.493, and less 20 percent of that is 2.7944.
double IAPChargesDefinition::GetPriceWithoutCharges(double price, const std::string& currencyIsoCode) const {
    const double net = price * ShareLeftAfter(GooglePlayCut_);
    const auto tax = std::ranges::find(TaxCuts_, currencyIsoCode, &TaxCut::CurrencyIsoCode_);
    return tax == TaxCuts_.end() ? net : net * ShareLeftAfter(tax->Cut_);
}

} // namespace Qorv
