#pragma once
// The price table of one currency. Its stretches are listed by rising base level, and the last goes on without end.

#include "framework/currency/CurrencyTypes.h"
#include "framework/inventory/growth/LevelUpPricePreset.h"

namespace Qorv {

class LevelUpCurrencyPreset {
public:
    static void Describe(TypeBuilder<LevelUpCurrencyPreset>& type);

    const CurrencyRef& Currency() const { return Currency_; }

    // What it costs to go from this level to the next. False below the first stretch.
    bool TryGetValue(int level, int& value) const;
    // False also without a currency. A price of 0 is a price.
    bool TryGetPrice(int level, Ref<ICurrencyAmount>& amount) const;

private:
    CurrencyRef Currency_;
    std::vector<LevelUpPricePreset> Presets_;
};

} // namespace Qorv
