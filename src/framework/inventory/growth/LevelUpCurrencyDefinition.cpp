/*
 * Prices level-ups by asking one table per currency and collecting the amounts. The item decides
 * only whether there is a price and at which level to look; the numbers come from the tables
 * alone. Totals skip the check of the item and use just the tables.
 */
#include "framework/inventory/growth/LevelUpCurrencyDefinition.h"

#include "engine/reflection/Describe.h"
#include "framework/currency/amounts/CurrencyAmount.h"
#include "framework/inventory/growth/IItemWithLevel.h"
#include "framework/inventory/rarities/InventoryUtils.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(ALevelUpCurrencyDefinition);
REGISTER_TYPE(LevelUpCurrencyDefinition);

void ALevelUpCurrencyDefinition::Describe(TypeBuilder<ALevelUpCurrencyDefinition>& type) {
    type.Base<SavedDefinition>();
}

void LevelUpCurrencyDefinition::Describe(TypeBuilder<LevelUpCurrencyDefinition>& type) {
    type.Base<ALevelUpCurrencyDefinition>();
    type.Field("PricingPerCurrency", &LevelUpCurrencyDefinition::PricingPerCurrency_);
}

bool LevelUpCurrencyDefinition::AvailableForItem(const Ref<IItemInstance>& item) const {
    return item.Is<IItemWithLevel>() && item.Is<IItemWithType>();
}

auto LevelUpCurrencyDefinition::GetPricing(const Ref<IItemInstance>& item) const -> Pricing {
    return GetPricing(item, InventoryUtils::GetLevel(item));
}

auto LevelUpCurrencyDefinition::GetPricing(const Ref<IItemInstance>& item, int forLevel) const -> Pricing {
    if (!AvailableForItem(item)) return {};

    Pricing pricing;
    for (const LevelUpCurrencyPreset& table : PricingPerCurrency_) {
        // A price of 0 is still a price and is added; only a missing currency or a level before
        // the table's first stretch ends in the error.
        if (Ref<ICurrencyAmount> amount; table.TryGetPrice(forLevel, amount))
            pricing.push_back(amount);
        else
            Debug::LogError("Could not get valid price from preset!", this);
    }
    return pricing;
}

auto LevelUpCurrencyDefinition::GetTotalPricing(const Ref<IItemInstance>& item, int upToLevel) const -> Pricing {
    Pricing totals;
    for (const LevelUpCurrencyPreset& table : PricingPerCurrency_) {
        // A table without a currency is dropped silently here, whereas GetPricing logs it.
        if (!table.Currency()) continue;
        int total = 0;
        // Levels without a price add nothing. With prices of 100, 150 and 200, upToLevel 3 gives
        // 450; with 0 the loop doesn't run and the total stays 0.
        for (int level = upToLevel; level >= 1; --level)
            if (int price = 0; table.TryGetValue(level, price)) total += price;
        totals.push_back(CurrencyAmount<int>::CreateNew(table.Currency(), total));
    }
    return totals;
}

} // namespace Qorv
