/*
 * Joins two saved parts: the items, kept by the base class through HeroEquipSaveData, and the
 * slots, kept in EquipSaveDataVariable_. The definitions are bound by name in Describe and handed
 * out as their base types, while EquipController gives access to what is worn.
 */
#pragma once
// Owns and saves the player's hero equipment, and registers the controller of the hero's set. At start-up it fills each
// slot that cannot be empty.

#include "framework/heroequip/gear/AHeroEquipItemsModule.h"
#include "framework/heroequip/gear/HeroEquipSaveData.h"

namespace Qorv {

class BaseEquipmentSetDefinition;
class HeroEquipSlotDefinition;
class RarityOrderedGroupDefinition;

class HeroEquipItemsModule : public AHeroEquipItemsModule<HeroEquipSaveData, HeroEquipItemInstance> {
public:
    using Controller = IEquipControllerOf<BaseTypeEquipmentSlotDefinition, HeroEquipItemInstance>;

    static void Describe(TypeBuilder<HeroEquipItemsModule>& type);

    std::vector<Ref<ABaseHeroEquipItemDefinition>> AllItemDefinitions() const override;
    std::vector<Ref<BaseTypeEquipmentSlotDefinition>> EquipmentSlotDefinitions() const override;
    const RarityList& AllRarityDefinitions() const override;
    std::vector<Ref<IEquipmentSetDefinition>> EquipmentSetDefinitions() const override;

    Ref<Controller> EquipController() const;

protected:
    void Initialize() override;

private:
    void RegisterEquipController(IInventoryEquipmentSetsModule& sets);
    void KeepFilled(const Ref<HeroEquipSlotDefinition>& slot);
    Item FirstItemFor(const HeroEquipSlotDefinition& slot) const;
    // Null if the slot has no default or the inventory refuses the copy.
    Item GrantDefaultItemOf(const HeroEquipSlotDefinition& slot);

    Ref<HeroEquipDataVariable> EquipSaveDataVariable_;
    std::vector<Ref<HeroEquipItemDefinition>> AllItemDefinitions_;
    Ref<RarityOrderedGroupDefinition> RarityOrderedGroup_;
    std::vector<Ref<BaseEquipmentSetDefinition>> EquipmentSetDefinitions_;
    // Forced slots are filled in this order, so an item granted for an earlier slot can also serve
    // a later one of the same type.
    std::vector<Ref<HeroEquipSlotDefinition>> EquipmentSlotDefinitions_;
    // The set under which the hero's controller is registered.
    Ref<BaseEquipmentSetDefinition> DefaultEquipmentSet_;
};

} // namespace Qorv
