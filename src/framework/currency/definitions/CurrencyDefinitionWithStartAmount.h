/*
 * The untyped base lets int and double entries stand in one list. BaseCurrencyDefinition tells
 * which currency to make a pocket for, and OnPocketCreated must follow once that pocket exists.
 */
#pragma once
// A currency for a wallet whose new pocket is to start with another amount than the definition's own.

#include "framework/currency/definitions/CurrencyDefinition.h"

namespace Qorv {

class ACurrencyDefinitionWithStartAmount : public Object {
public:
    virtual CurrencyRef BaseCurrencyDefinition() const = 0;
    virtual void OnPocketCreated(const Ref<ACurrencyPocket<>>& pocket) const = 0;
};

template <class T> class CurrencyDefinitionWithStartAmount : public ACurrencyDefinitionWithStartAmount {
public:
    static void Describe(TypeBuilder<CurrencyDefinitionWithStartAmount>& type);

    CurrencyDefinitionWithStartAmount() = default;
    CurrencyDefinitionWithStartAmount(Ref<ACurrencyDefinition<T>> currency, T initialAmount)
        : CurrencyDefinition_(std::move(currency)), InitialAmount_(initialAmount) {}

    CurrencyRef BaseCurrencyDefinition() const override { return CurrencyDefinition_; }
    void OnPocketCreated(const Ref<ACurrencyPocket<>>& pocket) const override;

private:
    // Typed with the same T as the amount, so that a pocket made by this definition passes the
    // cast in OnPocketCreated.
    Ref<ACurrencyDefinition<T>> CurrencyDefinition_;
    // An entry that leaves this at 0 still applies it: its pocket starts empty, not with the
    // definition's own InitialAmount.
    T InitialAmount_ = 0;
};

class CurrencyDefinitionWithStartAmountInt : public CurrencyDefinitionWithStartAmount<int> {
    using CurrencyDefinitionWithStartAmount::CurrencyDefinitionWithStartAmount;
};
class CurrencyDefinitionWithStartAmountDouble : public CurrencyDefinitionWithStartAmount<double> {
    using CurrencyDefinitionWithStartAmount::CurrencyDefinitionWithStartAmount;
};

} // namespace Qorv
