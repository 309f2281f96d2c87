#pragma once
// What an item's levels cost, in one or more currencies at once. The price at a level is that of going on to the next.
// Prices have no end: how high an item may rise is up to the item.

#include "framework/data/definitions/SavedDefinition.h"
#include "framework/inventory/growth/LevelUpCurrencyPreset.h"
#include "framework/inventory/items/IItemInstance.h"

namespace Qorv {

class ALevelUpCurrencyDefinition : public SavedDefinition {
public:
    using Pricing = std::vector<Ref<ICurrencyAmount>>;

    static void Describe(TypeBuilder<ALevelUpCurrencyDefinition>& type);

    // The price of the item's next level-up.
    virtual Pricing GetPricing(const Ref<IItemInstance>& item) const = 0;
    virtual Pricing GetPricing(const Ref<IItemInstance>& item, int forLevel) const = 0;
    // The prices at the levels 1 to upToLevel added up, which bring an item to upToLevel + 1.
    virtual Pricing GetTotalPricing(const Ref<IItemInstance>& item, int upToLevel) const = 0;
};

class LevelUpCurrencyDefinition : public ALevelUpCurrencyDefinition {
public:
    static void Describe(TypeBuilder<LevelUpCurrencyDefinition>& type);

    // Only items with a level and a type have a price. A currency without a price at the level is logged and left out.
    bool AvailableForItem(const Ref<IItemInstance>& item) const;
    Pricing GetPricing(const Ref<IItemInstance>& item) const override;
    Pricing GetPricing(const Ref<IItemInstance>& item, int forLevel) const override;
    // Has an amount for each currency, also one of 0, whatever the item.
    Pricing GetTotalPricing(const Ref<IItemInstance>& item, int upToLevel) const override;

private:
    std::vector<LevelUpCurrencyPreset> PricingPerCurrency_;
};

} // namespace Qorv
