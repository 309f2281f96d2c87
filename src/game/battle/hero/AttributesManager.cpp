/*
 * Keeps the variables' base values equal to what the worn equipment adds up to. FillDictionary
 * ties attribute definitions to member variables, UpdateVariableBaseValues walks those ties, and
 * TotalOf asks the provider for the sum. Initialize subscribes to changes of the equipment and
 * hands the modifiers provider to the ModifierManager, from which OnDestroy takes it back. Bonuses
 * thus travel apart from the base values.
 */
#include "game/battle/hero/AttributesManager.h"

#include "engine/reflection/Describe.h"
#include "framework/inventory/cards/passive/PassiveCardsInventoryItemsModule.h"
#include "framework/inventory/slots/InventoryEquipmentAttributesProvider.h"
#include "framework/inventory/slots/InventoryEquipmentModifiersProvider.h"
#include "framework/modifiers/ModifierManager.h"
#include "game/inventory/AttributeDefinitionsTranslator.h"

namespace Entities {

REGISTER_TYPE(AttributesManager);

void AttributesManager::Describe(TypeBuilder<AttributesManager>& type) {
    type.Base<AAttributesManager>();
    type.Field("EquipmentAttributesProvider", &AttributesManager::EquipmentAttributesProvider_);
    type.Field("EquipmentModifiersProvider", &AttributesManager::EquipmentModifiersProvider_);
}

void AttributesManager::PopulateDependencies(TypeSet& dependencies) const {
    AAttributesManager::PopulateDependencies(dependencies);
    dependencies.Add<PassiveCardsInventoryItemsModule>();
}

Task<> AttributesManager::LoadRoutine(Action<float> progress) {
    // The providers find their set in their start hook. Before that, the hero would have no hit points.
    co_await Wait::NextFrame();
    // The object may have been destroyed during the frame's wait, and the base must not start
    // loading on it then.
    if (!IsDestroyed()) co_await AAttributesManager::LoadRoutine(progress);
}

void AttributesManager::Initialize() {
    AAttributesManager::Initialize();
    // The base has refreshed the variables before they had their attributes.
    UpdateVariableBaseValues();
    // Subscribing comes after the first update, so the variables already hold their totals when a
    // change of equipment arrives.
    if (EquipmentAttributesProvider_)
        EquipmentAttributesProvider_->OnAttributesChangedEvent().AddListener(
            Bind<&AttributesManager::RefreshAllVariables>(this));
    ModifierManager()->AddProvider(EquipmentModifiersProvider_);
}

void AttributesManager::OnDestroy() {
    AAttributesManager::OnDestroy();
    // The ModifierManager can be gone before this service at shutdown, hence the check.
    if (ModifierManager()) ModifierManager()->RemoveProvider(EquipmentModifiersProvider_);
}

void AttributesManager::FillDictionary() {
    using Keys = AttributeDefinitionsTranslator;
    // The map holds addresses of this object's members, so its entries are valid just as long as
    // the object lives. Clearing first lets it be filled again without stale keys.
    floatAttributeVariables_.clear();
    floatAttributeVariables_[Keys::DamageAttribute()] = &damage_;
    floatAttributeVariables_[Keys::HitPointsAttribute()] = &hitPoints_;
    floatAttributeVariables_[Keys::BaseHitPointsAttribute()] = &baseHitPoints_;
    floatAttributeVariables_[Keys::EarnedCoinsAttribute()] = &earnedCoins_;
    floatAttributeVariables_[Keys::FoodProductionAttribute()] = &foodProduction_;
    floatAttributeVariables_[Keys::HeroAttackSpeedAttribute()] = &heroAttackSpeed_;
    floatAttributeVariables_[Keys::HeroMoveSpeedAttribute()] = &heroMoveSpeed_;
    floatAttributeVariables_[Keys::HeroLifeStealAttribute()] = &heroLifeSteal_;
    floatAttributeVariables_[Keys::HeroStartingUnitDamageAttribute()] = &heroStartingUnitDamage_;
    floatAttributeVariables_[Keys::HeroStartingUnitHealthAttribute()] = &heroStartingUnitHealth_;
}

void AttributesManager::UpdateVariableBaseValues() {
    // A variable without an entry in the map gets no base value here, so a new attribute needs a
    // line in FillDictionary.
    for (const auto& [attribute, variable] : floatAttributeVariables_)
        variable->BaseValue(GetTotalAttributeValue(attribute));
    for (const auto& [attribute, variable] : intAttributeVariables_)
        variable->BaseValue(GetTotalAttributeValue(attribute));
}

float AttributesManager::GetTotalAttributeValue(const Attribute<float>& attribute) {
    return TotalOf(attribute);
}

int AttributesManager::GetTotalAttributeValue(const Attribute<int>& attribute) {
    return TotalOf(attribute);
}

template <class T> T AttributesManager::TotalOf(const Attribute<T>& attribute) const {
    T total = 0;
    // The total keeps its 0 if there is no provider or it is inactive. The lookup's result is not
    // examined, since 0 also serves for an attribute that no piece carries.
    if (EquipmentAttributesProvider_ && EquipmentAttributesProvider_->IsActive())
        EquipmentAttributesProvider_->TryGetTotalAttributeValue(attribute, total);
    return total;
}

ModifiableVariableList AttributesManager::GetAllModifiableVariables() {
    // These are the same ten variables as in FillDictionary. An addition to one list belongs in
    // the other too.
    return {&damage_,
            &hitPoints_,
            &baseHitPoints_,
            &earnedCoins_,
            &foodProduction_,
            &heroAttackSpeed_,
            &heroMoveSpeed_,
            &heroLifeSteal_,
            &heroStartingUnitDamage_,
            &heroStartingUnitHealth_};
}

} // namespace Entities
