#pragma once
// So many units of one currency: a price, a reward, a change. Arithmetic never changes its operands but gives a new
// amount; with an operand of another currency it logs an error and gives a copy. Asset files write "50 coins".
//
// ICurrencyAmount is an amount of either number type. Visit hands it to a lambda as the CurrencyAmount<T> that it is.

#include "framework/currency/definitions/CurrencyDefinition.h"
#include "framework/utils/numbers/Operator.h"

namespace Qorv {

class ICurrencyAmount {
public:
    static void Describe(TypeBuilder<ICurrencyAmount>& type);

    virtual ~ICurrencyAmount() = default;

    virtual const CurrencyRef& CurrencyDefinition() const = 0;
    // "_undef" without a currency.
    std::string GetID() const;
    bool IsDefined() const;
    bool HasSameCurrency(const ICurrencyAmount& other) const;

    bool IsFree() const;
    bool IsNegative() const;
    // As an int it is the nearest, and an OverflowException beyond the range.
    template <CurrencyNumber T> T GetValue() const { return Operator::FromDouble<T>(ExactValue()); }
    std::string GetFormattedValue(bool useThousandsSeparator) const;
    // Compares the values, whatever the currencies. With another number type it logs an error and gives -1.
    int CompareTo(const Ref<ICurrencyAmount>& other) const;

    Ref<ICurrencyAmount> Add(const Ref<ICurrencyAmount>& other) const;
    Ref<ICurrencyAmount> Subtract(const Ref<ICurrencyAmount>& other) const;
    Ref<ICurrencyAmount> Multiply(Operator::Number auto scalar, std::same_as<RoundingMode> auto... mode) const {
        return Visit([&](const auto& self) -> Ref<ICurrencyAmount> { return self.Multiply(scalar, mode...); });
    }
    Ref<ICurrencyAmount> Copy() const;

    template <class Visitor> std::invoke_result_t<Visitor, const CurrencyAmount<int>&> Visit(Visitor visitor) const;

private:
    double ExactValue() const;
};

template <class T> class CurrencyAmount : public Object, public virtual ICurrencyAmount {
public:
    static void Describe(TypeBuilder<CurrencyAmount>& type);

    static Ref<CurrencyAmount> CreateNew(CurrencyRef currency, T value) { return New<CurrencyAmount>(currency, value); }

    CurrencyAmount() = default;
    CurrencyAmount(CurrencyRef currency, T value) : Definition_(std::move(currency)), Value_(value) {}
    // Has no currency if the ID is that of one with the other number type.
    CurrencyAmount(std::string_view uniqueID, T value);

    const CurrencyRef& CurrencyDefinition() const override { return Definition_; }
    T Value() const { return Value_; }
    void Value(T value) { Value_ = value; }
    // "coins:50"
    std::string ToString() const override;

    using ICurrencyAmount::CompareTo;
    // 0 unless both have the same currency.
    int CompareTo(const CurrencyAmount& other) const;

    Ref<CurrencyAmount> Add(const Ref<ICurrencyAmount>& other) const;
    Ref<CurrencyAmount> Subtract(const Ref<ICurrencyAmount>& other) const;
    Ref<CurrencyAmount> Add(T value) const { return CopyWithValue(Value_ + value); }
    Ref<CurrencyAmount> Subtract(T value) const { return CopyWithValue(Value_ - value); }
    // With a rounding mode, the product is a whole number also for doubles.
    Ref<CurrencyAmount> Multiply(Operator::Number auto scalar, std::same_as<RoundingMode> auto... mode) const {
        return CopyWithValue(Operator::Multiply(Value_, scalar, mode...));
    }
    Ref<CurrencyAmount> Copy() const { return CopyWithValue(Value_); }
    Ref<CurrencyAmount> CopyWithValue(T value) const { return CreateNew(Definition_, value); }

private:
    T OperandOrZero(const Ref<ICurrencyAmount>& other, std::string_view operation) const;

    CurrencyRef Definition_;
    T Value_ = 0;
};

// The two with short names in saves. Results of arithmetic are never of these classes.
class CurrencyAmountInt : public CurrencyAmount<int> {
    using CurrencyAmount::CurrencyAmount;
};
class CurrencyAmountDouble : public CurrencyAmount<double> {
    using CurrencyAmount::CurrencyAmount;
};

template <class Visitor>
std::invoke_result_t<Visitor, const CurrencyAmount<int>&> ICurrencyAmount::Visit(Visitor visitor) const {
    if (const auto* real = dynamic_cast<const CurrencyAmount<double>*>(this)) return visitor(*real);
    return visitor(dynamic_cast<const CurrencyAmount<int>&>(*this));
}

} // namespace Qorv
