#pragma once
// An authored price, in a currency of either number type, that is scaled before it is rounded to an amount.

#include "framework/currency/amounts/CurrencyAmount.h"

namespace Qorv {

class CurrencyAmountField {
public:
    static void Describe(TypeBuilder<CurrencyAmountField>& type);
    static std::vector<CurrencyRef> GetAllCurrencyDefinitions();

    CurrencyAmountField() = default;
    explicit CurrencyAmountField(const Ref<ICurrencyAmount>& amount);

    const CurrencyRef& Currency() const { return Currency_; }
    bool IsIntAmount() const { return Currency_.Is<ACurrencyDefinition<int>>(); }
    bool IsDoubleAmount() const { return !Currency_ || Currency_.Is<ACurrencyDefinition<double>>(); }

    double DoubleAmount() const { return Amount_; }
    int IntAmount() const { return Operator::FromDouble<int>(Amount_); }
    double Amount() const { return IsIntAmount() ? IntAmount() : Amount_; }
    void Amount(double amount) { Amount_ = amount; }

    // None without a currency.
    Ref<ICurrencyAmount> ToCurrencyAmount(double multiplier = 1) const;
    // Scales the rounded amount, and doesn't look at the kind of currency.
    template <CurrencyNumber T> Ref<CurrencyAmount<T>> ToCurrencyAmount(double multiplier = 1) const {
        return CurrencyAmount<T>::CreateNew(Currency_, Operator::FromDouble<T>(Amount() * multiplier));
    }

private:
    CurrencyRef Currency_;
    double Amount_ = 0;
};

} // namespace Qorv
