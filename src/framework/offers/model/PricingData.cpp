/*
 * Holds the payment terms of an offer, and describes how they are saved and loaded. The type
 * decides which of the other values are written, but not which are read. Amounts come in as
 * currency objects, are stored as fields that can be serialized, and are turned back into currency
 * objects when asked for.
 */
#include "framework/offers/model/PricingData.h"

#include "engine/reflection/Describe.h"

namespace Qorv {
namespace {

// A null amount becomes an empty optional, so Price() gives null back for it.
std::optional<CurrencyAmountField> ToField(const Ref<ICurrencyAmount>& amount) {
    return amount ? std::optional(CurrencyAmountField(amount)) : std::nullopt;
}

// Null amounts keep their place: 5 gems and a null give a list of two entries.
PricingData::Fields ToFields(const PricingData::Amounts& amounts) {
    return PricingData::Fields::Of(std::vector<CurrencyAmountField>(amounts.begin(), amounts.end()));
}

} // namespace

REGISTER_TYPE(PricingData);
REGISTER_ENUM(PricingType, Undefined, VirtualCurrency, RealCurrency, Advert, Free, Variable, AdvertVirtualCurrency);

void PricingData::Describe(TypeBuilder<PricingData>& type) {
    // The condition holds back writing only. Data of type Free with an ad count of 3 still loads
    // that 3, but is written without it. The wanted type is captured by value, because the
    // predicate is used after this call's locals are gone.
    const auto is = [](Qorv::PricingType wanted) {
        return [wanted](const PricingData& pricing) { return pricing.PricingType_ == wanted; };
    };
    type.Field("PricingType", &PricingData::PricingType_).Saved("Type");
    type.Field("ProductID", &PricingData::ProductID_).Saved("Product").SavedIf(is(PricingType::RealCurrency));
    type.Field("Price", &PricingData::Price_).Saved("Price").SavedIf(is(PricingType::VirtualCurrency));
    // Remote prices take the place of the authored ones. Added to them, both would be charged.
    type.Field("PriceList", &PricingData::PriceList_).Saved("Prices").Replace();
    type.Field("AdvertCount", &PricingData::AdvertCount_).Saved("AdCount").SavedIf(is(PricingType::Advert));
    type.Field("Variable", &PricingData::Variable_).Saved().SavedIf(is(PricingType::Variable));
    type.Field("VariablePrice", &PricingData::VariablePrice_).Saved().SavedIf(is(PricingType::Variable));
}

PricingData::PricingData(Qorv::ProductID product)
    : PricingType_(PricingType::RealCurrency), ProductID_(std::move(product)) {}

PricingData::PricingData(const Ref<ICurrencyAmount>& price)
    : PricingType_(PricingType::VirtualCurrency), Price_(ToField(price)) {}

PricingData::PricingData(const Amounts& prices) : PricingData(ToFields(prices)) {}

PricingData::PricingData(Fields prices) : PricingType_(PricingType::VirtualCurrency), PriceList_(std::move(prices)) {}

PricingData::PricingData(Ref<AVariable<int>> variable, int variablePrice)
    : PricingType_(PricingType::Variable), Variable_(std::move(variable)), VariablePrice_(variablePrice) {}

PricingData::PricingData(Qorv::PricingType type, Qorv::ProductID product, const Amounts& prices)
    : PricingData(type, std::move(product), ToFields(prices)) {}

PricingData::PricingData(Qorv::PricingType type, Qorv::ProductID product, Fields prices)
    : PricingData(type, std::move(product), std::nullopt, std::move(prices)) {}

PricingData::PricingData(Qorv::PricingType type, Qorv::ProductID product, const Ref<ICurrencyAmount>& price,
                         const Amounts& prices)
    : PricingData(type, std::move(product), ToField(price), ToFields(prices)) {}

// The constructors that take both a type and a product end here. The advert count, the variable
// and its price are not among the arguments and keep their defaults of 1, none and 1.
PricingData::PricingData(Qorv::PricingType type, Qorv::ProductID product, std::optional<CurrencyAmountField> price,
                         Fields prices)
    : PricingType_(type), ProductID_(std::move(product)), Price_(std::move(price)), PriceList_(std::move(prices)) {}

bool PricingData::IsProduct(std::string_view productID) const {
    // The type is checked too, since pricing of another type may still carry a product ID that was
    // loaded with it.
    return PricingType_ == PricingType::RealCurrency && ProductID_.ID() == productID;
}

Ref<ICurrencyAmount> PricingData::Price() const {
    return Price_ ? Price_->ToCurrencyAmount() : nullptr;
}

PricingData::Amounts PricingData::Prices() const {
    Amounts prices;
    // The list itself can be null, as when no prices were ever set, and reads as empty.
    if (!PriceList_) return prices;
    for (const CurrencyAmountField& field : *PriceList_)
        prices.push_back(field.ToCurrencyAmount());
    return prices;
}

Ref<PricingData> PricingData::GetCopy(CopyDepth depth) const {
    // The deep copy turns the fields into amounts and back, which gives it a list of its own. The
    // shallow one takes the same list, so a later change from 5 to 9 in the original shows there
    // too.
    const Fields prices = depth == CopyDepth::Deep ? ToFields(Prices()) : PriceList_;
    return New<PricingData>(PricingType_, ProductID_, Price_, prices);
}

} // namespace Qorv
