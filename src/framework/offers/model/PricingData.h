#pragma once
// How an offer is paid. The type chooses the purchase handler, which reads only the members that belong to that type:
//     {"PricingType": "VirtualCurrency", "Price": {"Currency": "currencies/gems", "Amount": 80}}
//     {"PricingType": "RealCurrency", "ProductID": "gems_small"}

#include "framework/currency/amounts/CurrencyAmountField.h"
#include "framework/data/values/SharedCollection.h"
#include "framework/data/variables/AVariable.h"
#include "framework/purchasing/ProductID.h"
#include "framework/rewards/model/IRewardInstance.h"

namespace Qorv {

enum class PricingType { Undefined, VirtualCurrency, RealCurrency, Advert, Free, Variable, AdvertVirtualCurrency };

class PricingData : public Object {
public:
    using Amounts = std::vector<Ref<ICurrencyAmount>>;
    using Fields = SharedList<CurrencyAmountField>;

    static void Describe(TypeBuilder<PricingData>& type);

    PricingData() = default;
    explicit PricingData(Qorv::PricingType type) : PricingType_(type) {}
    explicit PricingData(Qorv::ProductID product);
    explicit PricingData(const Ref<ICurrencyAmount>& price);
    explicit PricingData(const Amounts& prices);
    explicit PricingData(Fields prices);
    PricingData(Ref<AVariable<int>> variable, int variablePrice);
    PricingData(Qorv::PricingType type, Qorv::ProductID product, const Amounts& prices);
    PricingData(Qorv::PricingType type, Qorv::ProductID product, Fields prices);
    PricingData(Qorv::PricingType type, Qorv::ProductID product, const Ref<ICurrencyAmount>& price,
                const Amounts& prices);
    PricingData(Qorv::PricingType type, Qorv::ProductID product, std::optional<CurrencyAmountField> price,
                Fields prices);

    Qorv::PricingType PricingType() const { return PricingType_; }
    bool IsUndefined() const { return PricingType_ == PricingType::Undefined; }

    const Qorv::ProductID& ProductID() const { return ProductID_; }
    // False unless it is paid with real money.
    bool IsProduct(std::string_view productID) const;

    // The single price, or none, and every entry of the list are all paid. An entry without a currency reads as none.
    Ref<ICurrencyAmount> Price() const;
    Amounts Prices() const;
    const Fields& PriceList() const { return PriceList_; }

    int AdvertCount() const { return AdvertCount_; }
    const Ref<AVariable<int>>& Variable() const { return Variable_; }
    int VariablePrice() const { return VariablePrice_; }

    // Copies the type, the product and the currency prices, and nothing else. A shallow copy shares the list.
    Ref<PricingData> GetCopy(CopyDepth depth) const;

private:
    Qorv::PricingType PricingType_ = PricingType::Undefined;
    Qorv::ProductID ProductID_;
    std::optional<CurrencyAmountField> Price_;
    Fields PriceList_;
    int AdvertCount_ = 1;
    Ref<AVariable<int>> Variable_;
    int VariablePrice_ = 1;
};

} // namespace Qorv
