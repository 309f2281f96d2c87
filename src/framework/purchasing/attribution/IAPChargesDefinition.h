#pragma once
// What is left of a price once the store and the tax office have had their share.

#include "engine/Engine.h"

namespace Qorv {

class IAPChargesDefinition : public DataAsset {
public:
    struct TaxCut {
        static void Describe(TypeBuilder<TaxCut>& type);

        std::string CurrencyIsoCode_;
        float Cut_ = 0;
    };

    static void Describe(TypeBuilder<IAPChargesDefinition>& type);

    // Both stores count with the cut of Google Play. Of the taxes, the first with exactly that currency code applies.
    double GetPriceWithoutCharges(double price, const std::string& currencyIsoCode) const;

private:
    // All cuts are percentages.
    float AppStoreCut_ = 30;
    float GooglePlayCut_ = 30;
    std::vector<TaxCut> TaxCuts_;
};

} // namespace Qorv
