#pragma once
// Shows an amount: a price, a reward, or, with a controller beside it, a balance. The text goes to a label, and to the
// variable "VALUE" of a localized text.

#include "framework/currency/amounts/CurrencyAmount.h"
#include "framework/currency/view/ABaseCurrencyDisplay.h"

namespace Engine {
class TextBinder;
}

namespace Qorv {

class ABaseCurrencyFormatter;

class CurrencyDisplay : public ABaseCurrencyDisplay {
public:
    static void Describe(TypeBuilder<CurrencyDisplay>& type);

    const Ref<ICurrencyAmount>& CurrentAmount() const { return CurrentAmount_; }
    // Keeps the object itself. None is ignored, here and below.
    void SetAmount(Ref<ICurrencyAmount> amount);
    // Its display value.
    void SetAmount(const Ref<ACurrencyPocket<>>& pocket);
    // In the currency that it shows, which must have this number type.
    template <CurrencyNumber T> void SetAmount(T value) {
        if (!TrySetAmount(value)) LogWrongNumberType();
    }
    template <CurrencyNumber T> bool TrySetAmount(T value) {
        const auto current = CurrentAmount_.As<CurrencyAmount<T>>();
        if (current) SetAmount(current->CopyWithValue(value));
        return static_cast<bool>(current);
    }
    // Listeners get the new amount as the previous one too, so nothing counts up.
    template <CurrencyNumber T> void SetAmount(const CurrencyRef& currency, T value) {
        SetAmount(CurrentAmount_ = CurrencyAmount<T>::CreateNew(currency, value));
    }
    // With the previous and the new amount.
    Event<Ref<ICurrencyAmount>, Ref<ICurrencyAmount>>& OnCurrencyAmountChange() { return onAmountChange_; }

    CurrencyRef CurrencyDefinition() const override;
    // Shows 0 of it, without an event.
    void CurrencyDefinition(const CurrencyRef& currency) override;

    std::string FormatValue(const ICurrencyAmount& amount) const;
    virtual std::string FormattedPrefix() const { return Prefix_; }
    virtual std::string FormattedSuffix() const { return Suffix_; }
    virtual void UpdateText();
    // Puts the prefix and the suffix around it.
    virtual void SetValueText(const std::string& number);

protected:
    Ref<Text> ValueText_;
    Ref<TextBinder> LocalizedValueText_;
    bool UseThousandsSeparator_ = true; // Counts only without a formatter.

private:
    void LogWrongNumberType() const;

    std::string Prefix_;
    std::string Suffix_;
    Ref<ABaseCurrencyFormatter> CurrencyFormatter_;
    Ref<ICurrencyAmount> CurrentAmount_ = New<CurrencyAmountInt>();
    Event<Ref<ICurrencyAmount>, Ref<ICurrencyAmount>> onAmountChange_;
};

} // namespace Qorv
