#pragma once
// Shows a price beside the player's balance, and colours both numbers by whether the balance covers the price.

#include "framework/currency/view/CurrencyDisplayWithTotalAmount.h"

namespace Entities {

class ColoredCurrencyDisplayWithTotalAmount : public CurrencyDisplayWithTotalAmount {
public:
    static void Describe(TypeBuilder<ColoredCurrencyDisplayWithTotalAmount>& type);

    std::string FormattedPrefix() const override { return colorPrefix_ + CurrencyDisplay::FormattedPrefix(); }
    std::string FormattedSuffix() const override { return CurrencyDisplay::FormattedSuffix() + colorSuffix_; }
    void UpdateTextWithTotal(const Ref<ICurrencyAmount>& total) override;

private:
    // Does nothing unless both the price and the total are of that number type.
    template <class T> void SetColors(const Ref<ICurrencyAmount>& total);

    Color EnoughColor_ = Color::Green();
    Color NotEnoughColor_ = Color::Red();

    std::string colorPrefix_;
    std::string colorSuffix_;
};

} // namespace Entities
