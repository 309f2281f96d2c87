/*
 * Offers each attribute through an interface of its own, so that a caller can depend on a single
 * variable without knowing this class. The accessors hand out references to the members
 * themselves, and the protected overrides keep the base values of those members current. Callers
 * therefore see a refresh through a reference they already hold.
 */
#pragma once
// The game's attributes service. It sums ten attributes over what the hero wears, and passes the bonuses of those
// pieces on to the ModifierManager, through which they reach the whole army.

#include "framework/inventory/stats/AAttributesManager.h"
#include "game/battle/abilities/StatOwners.h"

namespace Qorv {
class InventoryEquipmentAttributesProvider;
class InventoryEquipmentModifiersProvider;
} // namespace Qorv

namespace Entities {

// The interfaces are virtual bases, so one that is inherited along several paths still exists once
// in the object, and converting to it stays unambiguous.
class AttributesManager : public AAttributesManager,
                          public virtual IDamageVariableOwner,
                          public virtual IHitPointsVariableOwner,
                          public virtual IBaseHitPointsVariableOwner,
                          public virtual IEarnedCoinsVariableOwner,
                          public virtual IFoodProductionVariableOwner,
                          public virtual IHeroStartingUnitDamageVariableOwner,
                          public virtual IHeroStartingUnitHealthVariableOwner,
                          public virtual IHeroMoveSpeedVariableOwner,
                          public virtual IHeroAttackSpeedVariableOwner,
                          public virtual IHeroLifeStealVariableOwner {
public:
    static void Describe(TypeBuilder<AttributesManager>& type);

    FloatModifiableVariable& Damage() override { return damage_; }
    FloatModifiableVariable& HitPoints() override { return hitPoints_; }
    FloatModifiableVariable& BaseHitPoints() override { return baseHitPoints_; }
    FloatModifiableVariable& EarnedCoins() override { return earnedCoins_; }
    FloatModifiableVariable& FoodProduction() override { return foodProduction_; }
    FloatModifiableVariable& HeroAttackSpeed() override { return heroAttackSpeed_; }
    FloatModifiableVariable& HeroMoveSpeed() override { return heroMoveSpeed_; }
    FloatModifiableVariable& HeroLifeSteal() override { return heroLifeSteal_; }
    FloatModifiableVariable& HeroStartingUnitDamage() override { return heroStartingUnitDamage_; }
    FloatModifiableVariable& HeroStartingUnitHealth() override { return heroStartingUnitHealth_; }
    // Lists the variables by address. The pointers must not outlive this object.
    ModifiableVariableList GetAllModifiableVariables() override;

    // May be null, as the total and the subscription both allow for.
    const Ref<InventoryEquipmentAttributesProvider>& EquipmentAttributesProvider() const {
        return EquipmentAttributesProvider_;
    }
    const Ref<InventoryEquipmentModifiersProvider>& EquipmentModifiersProvider() const {
        return EquipmentModifiersProvider_;
    }

protected:
    void PopulateDependencies(TypeSet& dependencies) const override;
    Task<> LoadRoutine(Action<float> progress) override;
    void Initialize() override;
    void OnDestroy() override;

    void FillDictionary() override;
    // Overwrites the base values with fresh totals rather than adding to them, so repeated calls
    // do not pile up.
    void UpdateVariableBaseValues() override;
    // Until the provider has found the hero's set, every total is 0, whatever the attribute's base value.
    float GetTotalAttributeValue(const Attribute<float>& attribute) override;
    int GetTotalAttributeValue(const Attribute<int>& attribute) override;

private:
    // Shared by the float and int overloads above. Its body is in the .cpp file, so it can be
    // instantiated just there.
    template <class T> T TotalOf(const Attribute<T>& attribute) const;

    // Both references are described as fields, and nothing in this class assigns them otherwise.
    Ref<InventoryEquipmentAttributesProvider> EquipmentAttributesProvider_;
    Ref<InventoryEquipmentModifiersProvider> EquipmentModifiersProvider_;

    // FillDictionary stores the addresses of these members, so they must stay where they are while
    // the map is in use.
    FloatModifiableVariable damage_, hitPoints_, baseHitPoints_, earnedCoins_, foodProduction_;
    FloatModifiableVariable heroAttackSpeed_, heroMoveSpeed_, heroLifeSteal_;
    FloatModifiableVariable heroStartingUnitDamage_, heroStartingUnitHealth_;
};

} // namespace Entities
