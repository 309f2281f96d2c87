/*
 * Finds the stretch of levels that applies to a level and turns its number into an amount of the
 * table's currency.
 */
#include "framework/inventory/growth/LevelUpCurrencyPreset.h"

#include "engine/reflection/Describe.h"
#include "framework/currency/amounts/CurrencyAmount.h"

#include <algorithm>

namespace Qorv {

void LevelUpCurrencyPreset::Describe(TypeBuilder<LevelUpCurrencyPreset>& type) {
    type.Field("Currency", &LevelUpCurrencyPreset::Currency_).Saved("Curr");
    type.Field("Presets", &LevelUpCurrencyPreset::Presets_).Saved();
}

bool LevelUpCurrencyPreset::TryGetValue(int level, int& value) const {
    // Searches from the back, so the list order decides and stretches should be listed by rising
    // base level. With starts at 1 and 10, level 9 passes over the second and takes the first.
    const auto inForce = std::find_if(Presets_.rbegin(), Presets_.rend(),
                                      [&](const LevelUpPricePreset& preset) { return preset.BaseLevel() <= level; });
    const bool isFound = inForce != Presets_.rend();
    value = isFound ? inForce->GetValue(level) : 0;
    return isFound;
}

bool LevelUpCurrencyPreset::TryGetPrice(int level, Ref<ICurrencyAmount>& amount) const {
    amount = nullptr;
    int value = 0;
    if (!Currency_ || !TryGetValue(level, value)) return false;
    amount = CurrencyAmount<int>::CreateNew(Currency_, value);
    return true;
}

} // namespace Qorv
