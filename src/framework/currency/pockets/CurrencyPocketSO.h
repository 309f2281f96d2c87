#pragma once
// What is saved of a pocket: its currency's ID and its balance, as the protected number holds it. The pocket and the
// wallet's data share this one object, so every change is in the save data at once.

#include "framework/currency/CurrencyTypes.h"
#include "framework/data/values/ProtectedNumbers.h"

namespace Qorv {

class ACurrencyPocketSO : public Object {
public:
    static void Describe(TypeBuilder<ACurrencyPocketSO>& type);

    const std::string& CurrencyID() const { return currencyID_; }
    void CurrencyID(std::string id) { currencyID_ = std::move(id); }

    // Takes the other's balance. False, with an error, if it is of the other kind.
    virtual bool OverrideWith(const Ref<ACurrencyPocketSO>& other) = 0;
    // Adds the other's balance. False if it is of the other kind.
    virtual bool TryAdd(const Ref<ACurrencyPocketSO>& other) = 0;

private:
    std::string currencyID_;
};

template <class T> class CurrencyPocketSO : public ACurrencyPocketSO {
public:
    static void Describe(TypeBuilder<CurrencyPocketSO>& type);

    CurrencyPocketSO() = default;
    CurrencyPocketSO(std::string currencyID, T value) : value_(value) { CurrencyID(std::move(currencyID)); }

    T Value() const { return value_; }
    void Value(T value) { value_.Value(value); }
    // The balance with that much more, but no more than T can hold.
    T SaturatedSum(T addend) const;

    bool OverrideWith(const Ref<ACurrencyPocketSO>& other) override;
    bool TryAdd(const Ref<ACurrencyPocketSO>& other) override;

private:
    std::conditional_t<std::same_as<T, int>, SInt, SDouble> value_;
};

using CurrencyPocketIntSO = CurrencyPocketSO<int>;
using CurrencyPocketDoubleSO = CurrencyPocketSO<double>;

template <> void CurrencyPocketIntSO::Describe(TypeBuilder<CurrencyPocketIntSO>& type);
template <> void CurrencyPocketDoubleSO::Describe(TypeBuilder<CurrencyPocketDoubleSO>& type);

// "CurrencyPocketIntSO" or "CurrencyPocketDoubleSO", for messages.
std::string_view KindOf(const ACurrencyPocketSO& item);

} // namespace Qorv
