/*
 * Declares the service that prices, buys and resets levels. It keeps no state per item: the
 * queries read level, cap and type from the item they get, so that must not be null. The short
 * methods here are the rules that the longer ones build on: a level can rise while it is below the
 * cap, and fall while it is above 1.
 */
#pragma once
// Prices the levels of hero equipment from a table. Where that asks for the generic blueprint, an item pays with the
// blueprint of its own type, if there is one. The levels themselves live in the items.

#include "framework/core/services/AService.h"
#include "framework/heroequip/gear/IHeroEquipItemLevelModule.h"

namespace Qorv {

class BlueprintCurrencyDefinition;
class LevelUpCurrencyDefinition;

class HeroEquipItemLevelModule : public AServiceManager<IHeroEquipItemLevelModule>,
                                 public virtual IHeroEquipItemLevelModule {
public:
    static void Describe(TypeBuilder<HeroEquipItemLevelModule>& type);

    Ref<IInventoryModuleID> ModuleID() const override { return ModuleID_; }
    const Ref<LevelUpCurrencyDefinition>& DefaultLevelUpCurrencyDefinition() const {
        return DefaultLevelUpCurrencyDefinition_;
    }
    // Raised by TryLevelUp, once for each level bought; TryLevelDown doesn't raise it.
    Signal<const Ref<IItemInstance>&>& OnItemLeveledUpEvent() override { return onItemLeveledUpEvent_; }

    bool CanLevelUp(const HeroEquipItemRef& item) const override { return item->Level() < item->MaxLevel(); }
    // The price of leaving the current level. It doesn't look at the cap, so ask CanLevelUp first.
    Pricing GetLevelUpPricing(const HeroEquipItemRef& item) const override { return PricingAt(item, item->Level()); }
    bool IsLevelUpAvailable(const HeroEquipItemRef& item) const override;
    bool TryGetMissingCurrenciesForUpgrade(const HeroEquipItemRef& item, Pricing& missing) const override;
    bool TryLevelUp(const HeroEquipItemRef& item) override;
    void LevelUpToMax(const HeroEquipItemRef& item) override;

    bool CanLevelDown(const HeroEquipItemRef& item) const override { return item->Level() > 1; }
    // Sets the level and gives nothing back. For a reset with a refund, use TryPrepareLevelDown.
    bool TryLevelDown(const HeroEquipItemRef& item) override { return item->TrySetLevel(1); }
    void GetRefundsForEquipmentLevelReset(const HeroEquipItemRef& item, RewardList& refunds) const override;
    bool TryPrepareLevelDown(const HeroEquipItemRef& item, const Ref<IClaimMetaData>& claimMetaData,
                             Ref<IRewardInstance>& preview, Ref<ISafeCommand>& command) override;

private:
    Pricing PricingAt(const HeroEquipItemRef& item, int level) const;
    Ref<ICurrencyAmount> InBlueprintsOf(const Ref<IItemTypeDefinition>& type, const Ref<ICurrencyAmount>& amount) const;

    Ref<InventoryModuleID> ModuleID_;
    Ref<LevelUpCurrencyDefinition> DefaultLevelUpCurrencyDefinition_;
    // Searched by item type; null entries are skipped.
    std::vector<Ref<BlueprintCurrencyDefinition>> BlueprintCurrencyDefinitions_;

    Signal<const Ref<IItemInstance>&> onItemLeveledUpEvent_;
};

} // namespace Qorv
