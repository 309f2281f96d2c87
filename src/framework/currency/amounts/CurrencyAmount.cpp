/*
 * Reads amounts from assets and saves and does arithmetic on them without knowing their number
 * type in advance. The methods of ICurrencyAmount go through Visit to the CurrencyAmount<T> behind
 * the interface, which does the work in its own T. Add and Subtract first turn the other amount
 * into a plain T with OperandOrZero, and the result is a new amount of the same currency.
 */
#include "framework/currency/amounts/CurrencyAmount.h"

#include "engine/json/JsonValue.h"
#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"
#include "framework/utils/numbers/FormatHelper.h"

namespace Qorv {
namespace {

// "50 coins" stands for 50 of the asset currencies/coins.
JsonValue ExpandAmount(const JsonValue& json) {
    // An amount written out in full passes through unchanged.
    if (!json.IsString()) return json;
    const std::string text(json.AsString());
    const std::size_t blank = text.find(' ');
    if (blank == std::string::npos) throw FormatException("An amount is written like \"50 coins\".");

    // The first blank divides the text: "50 coins" gives the number "50" and the ID
    // "currencies/coins".
    const std::string id = "currencies/" + text.substr(blank + 1);
    const std::string number = text.substr(0, blank);
    // The text doesn't tell ints from doubles, so the asset is loaded to see which number type its
    // class has.
    const bool isReal = Assets::Load<ABaseCurrencyDefinition>(id).Is<ACurrencyDefinition<double>>();
    // The keys are the field names that CurrencyAmount<T>::Describe declares and must change along
    // with them.
    return JsonValue::Object({{"$type", isReal ? "CurrencyAmountDouble" : "CurrencyAmountInt"},
                              {"Definition", id},
                              {"Value", isReal ? JsonValue(Parse<double>(number)) : JsonValue(Parse<int>(number))}});
}

} // namespace

void ICurrencyAmount::Describe(TypeBuilder<ICurrencyAmount>& type) {
    type.ShortForm(&ExpandAmount);
}

std::string ICurrencyAmount::GetID() const {
    return CurrencyDefinition() ? CurrencyDefinition()->UniqueID() : "_undef";
}

// A definition whose ID is "_undefInt" counts as undefined too, so a definition that isn't null is
// not enough.
bool ICurrencyAmount::IsDefined() const {
    return CurrencyDefinition() && GetID() != "_undefInt";
}

// Compares the definition objects, not their IDs. Two amounts without a currency therefore count
// as having the same one.
bool ICurrencyAmount::HasSameCurrency(const ICurrencyAmount& other) const {
    return CurrencyDefinition().Get() == other.CurrencyDefinition().Get();
}

bool ICurrencyAmount::IsFree() const {
    return ExactValue() == 0;
}

bool ICurrencyAmount::IsNegative() const {
    return Operator::CompareTo(ExactValue(), 0.0) < 0;
}

// A double holds every int exactly, so nothing is lost for either number type.
double ICurrencyAmount::ExactValue() const {
    return Visit([](const auto& self) -> double { return self.Value(); });
}

std::string ICurrencyAmount::GetFormattedValue(bool useThousandsSeparator) const {
    return Visit([&](const auto& self) {
        return useThousandsSeparator ? FormatHelper::FormatLargeNumber(self.Value()) : ToText(self.Value());
    });
}

int ICurrencyAmount::CompareTo(const Ref<ICurrencyAmount>& other) const {
    return Visit([&]<class T>(const CurrencyAmount<T>& self) {
        if (const auto alike = other.As<CurrencyAmount<T>>()) return Operator::CompareTo(self.Value(), alike->Value());
        Debug::LogError("Attempted to compare incompatible currencies!");
        return -1;
    });
}

// The lambda names its return type because the two typed Add methods return different Refs, while
// Visit needs one type for both.
Ref<ICurrencyAmount> ICurrencyAmount::Add(const Ref<ICurrencyAmount>& other) const {
    return Visit([&](const auto& self) -> Ref<ICurrencyAmount> { return self.Add(other); });
}

Ref<ICurrencyAmount> ICurrencyAmount::Subtract(const Ref<ICurrencyAmount>& other) const {
    return Visit([&](const auto& self) -> Ref<ICurrencyAmount> { return self.Subtract(other); });
}

// The copy is a plain CurrencyAmount<T>, also when this is a CurrencyAmountInt or
// CurrencyAmountDouble.
Ref<ICurrencyAmount> ICurrencyAmount::Copy() const {
    return Visit([](const auto& self) -> Ref<ICurrencyAmount> { return self.Copy(); });
}

template <class T> void CurrencyAmount<T>::Describe(TypeBuilder<CurrencyAmount>& type) {
    type.template Implements<ICurrencyAmount>();
    type.Field("Definition", &CurrencyAmount::Definition_).Saved("UID");
    type.Field("Value", &CurrencyAmount::Value_).Saved("V");
    type.ShortForm(&ExpandAmount);
}

template <class T>
CurrencyAmount<T>::CurrencyAmount(std::string_view uniqueID, T value)
    : CurrencyAmount(ABaseCurrencyDefinition::FromSaveIDAs<ACurrencyDefinition<T>>(uniqueID), value) {}

template <class T> std::string CurrencyAmount<T>::ToString() const {
    return Format("{0}:{1}", GetID(), Value_);
}

// Without the check of Definition_, two amounts that both lack a currency would pass
// HasSameCurrency and be compared by value.
template <class T> int CurrencyAmount<T>::CompareTo(const CurrencyAmount& other) const {
    return Definition_ && HasSameCurrency(other) ? Operator::CompareTo(Value_, other.Value_) : 0;
}

template <class T> Ref<CurrencyAmount<T>> CurrencyAmount<T>::Add(const Ref<ICurrencyAmount>& other) const {
    return Add(OperandOrZero(other, "add"));
}

template <class T> Ref<CurrencyAmount<T>> CurrencyAmount<T>::Subtract(const Ref<ICurrencyAmount>& other) const {
    return Subtract(OperandOrZero(other, "subtract"));
}

// The other amount must not be null. With 50 coins, an operand of 20 coins gives 20; an operand of
// 3 gems logs an error and gives 0, so the caller's sum or difference stays 50.
template <class T>
T CurrencyAmount<T>::OperandOrZero(const Ref<ICurrencyAmount>& other, std::string_view operation) const {
    const auto alike = other.As<CurrencyAmount>();
    // The same currency doesn't imply the same number type: both definitions may be null, for
    // example.
    if (HasSameCurrency(*other) && alike) return alike->Value_;
    Debug::LogErrorFormat("Attempted to {0} incompatible currency!", operation);
    return 0;
}

// The template's members are defined in this file, so other files can link only against these two
// instantiations.
template class CurrencyAmount<int>;
template class CurrencyAmount<double>;

REGISTER_TYPE(CurrencyAmount<int>);
REGISTER_TYPE(CurrencyAmount<double>);
REGISTER_TYPE_AS("CAInt", CurrencyAmountInt);
REGISTER_TYPE_AS("CADbl", CurrencyAmountDouble);

} // namespace Qorv
