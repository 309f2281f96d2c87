/*
 * Describes to the save system what a pocket holds, and does the arithmetic on it. The int and
 * double kinds share one template, so taking over or adding another balance works only when a cast
 * of the other item to the same kind succeeds.
 */
#include "framework/currency/pockets/CurrencyPocketSO.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(ACurrencyPocketSO);
void ACurrencyPocketSO::Describe(TypeBuilder<ACurrencyPocketSO>& type) {
    type.Saved("id", &ACurrencyPocketSO::currencyID_);
}

REGISTER_TYPE_AS("_CInt", CurrencyPocketIntSO);
template <> void CurrencyPocketIntSO::Describe(TypeBuilder<CurrencyPocketIntSO>& type) {
    type.Base<ACurrencyPocketSO>();
    // Saves the protected word itself and puts it back unchanged, so loading doesn't go through
    // Value().
    type.Saved(
        "V", [](const CurrencyPocketIntSO& item) { return item.value_.ProtectedValue(); },
        [](CurrencyPocketIntSO& item, int word) { item.value_.ProtectedValue(word); });
}

REGISTER_TYPE_AS("_CDbl", CurrencyPocketDoubleSO);
template <> void CurrencyPocketDoubleSO::Describe(TypeBuilder<CurrencyPocketDoubleSO>& type) {
    using Item = CurrencyPocketDoubleSO;
    type.Base<ACurrencyPocketSO>();
    // The three parts arrive one at a time. Each setter keeps the other two as they are, so the
    // order of loading doesn't matter, but the number is whole only after the last.
    type.Saved(
        "P1", [](const Item& item) { return item.value_.P1(); },
        [](Item& item, std::int64_t p1) {
            item.value_ = {p1, item.value_.P2(), item.value_.Side()};
        });
    type.Saved(
        "P2", [](const Item& item) { return item.value_.P2(); },
        [](Item& item, std::int64_t p2) {
            item.value_ = {item.value_.P1(), p2, item.value_.Side()};
        });
    type.Saved(
        "S", [](const Item& item) { return item.value_.Side(); },
        [](Item& item, bool side) {
            item.value_ = {item.value_.P1(), item.value_.P2(), side};
        });
}

template <class T> T CurrencyPocketSO<T>::SaturatedSum(T addend) const {
    constexpr T Most = std::numeric_limits<T>::max();
    // Compares with Most - addend, because the sum itself could overflow an int. The test for a
    // positive addend comes first, as that subtraction would overflow with a negative one.
    return addend > 0 && Value() > Most - addend ? Most : Value() + addend;
}

template <class T> bool CurrencyPocketSO<T>::OverrideWith(const Ref<ACurrencyPocketSO>& other) {
    const auto alike = other.As<CurrencyPocketSO>();
    if (!alike) {
        Debug::LogErrorFormat("[{0}] Trying to override by incompatible ACurrencyPocketSO", KindOf(*this));
        return false;
    }
    // Copies the balance alone; the currency ID stays.
    value_ = alike->value_;
    return true;
}

template <class T> bool CurrencyPocketSO<T>::TryAdd(const Ref<ACurrencyPocketSO>& other) {
    const auto alike = other.As<CurrencyPocketSO>();
    if (!alike) return false;
    Value(SaturatedSum(alike->Value()));
    return true;
}

template class CurrencyPocketSO<int>;
template class CurrencyPocketSO<double>;

std::string_view KindOf(const ACurrencyPocketSO& item) {
    // A regenerating item derives from the int kind, so it is reported as that.
    return dynamic_cast<const CurrencyPocketIntSO*>(&item) ? "CurrencyPocketIntSO" : "CurrencyPocketDoubleSO";
}

} // namespace Qorv
