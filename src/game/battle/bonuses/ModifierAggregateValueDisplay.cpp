/*
 * Uses its own seven stats as a scale: modifiers are put on them, the percentages are read off
 * into rows, and the modifiers are taken off again. OnShow does this twice, first with the worn
 * equipment and then with the modifier manager, and both rounds go through DisplayModifiers. As
 * they share the same stats, the first round has to clear them before the second begins. Nothing
 * listens for changes here, so the rows stay as they are until the lists are filled again.
 */
#include "game/battle/bonuses/ModifierAggregateValueDisplay.h"

#include "engine/reflection/Describe.h"
#include "framework/inventory/slots/InventoryEquipmentModifiersProvider.h"
#include "framework/inventory/stats/BaseModifierDefinition.h"
#include "framework/modifiers/ModifierManager.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "game/battle/hero/AttributesManager.h"
#include "game/inventory/InventoryManager.h"

namespace Entities {
namespace {

// Without an AttributesManager the list is empty, so the equipment's rows stay hidden instead of
// the lookup failing.
ModifierList WornModifiers() {
    const auto attributes = AGame::Service<IAttributesManager>().As<AttributesManager>();
    return attributes ? attributes->EquipmentModifiersProvider()->GetCurrentModifiers() : ModifierList();
}

} // namespace

REGISTER_TYPE(ModifierAggregateValueDisplay);

void ModifierAggregateValueDisplay::Describe(TypeBuilder<ModifierAggregateValueDisplay>& type) {
    using Self = ModifierAggregateValueDisplay;
    type.Base<AViewBehaviour>();
    type.Field("DamageModifierDefinition", &Self::DamageModifierDefinition_);
    type.Field("HitPointsModifierDefinition", &Self::HitPointsModifierDefinition_);
    type.Field("MoveSpeedModifierDefinition", &Self::MoveSpeedModifierDefinition_);
    type.Field("AttackSpeedModifierDefinition", &Self::AttackSpeedModifierDefinition_);
    type.Field("BaseHitPointsModifierDefinition", &Self::BaseHitPointsModifierDefinition_);
    type.Field("EarnedCoinsModifierDefinition", &Self::EarnedCoinsModifierDefinition_);
    type.Field("FoodProductionModifierDefinition", &Self::FoodProductionModifierDefinition_);
    type.Field("PassiveCardsBonusesModifierDisplays", &Self::PassiveCardsBonusesModifierDisplays_);
    type.Field("TotalBonusesModifierDisplays", &Self::TotalBonusesModifierDisplays_);
    type.Field("HeroEquipAvailable", &Self::HeroEquipAvailable_);
    type.Field("NoModifiersToggle", &Self::NoModifiersToggle_);
}

ModifiableVariableList ModifierAggregateValueDisplay::GetAllModifiableVariables() {
    return {&damage_, &hitPoints_, &moveSpeed_, &attackSpeed_, &baseHitPoints_, &earnedCoins_, &foodProduction_};
}

void ModifierAggregateValueDisplay::OnShow() {
    AViewBehaviour::OnShow();
    if (HeroEquipAvailable_) HeroEquipAvailable_->State(AGame::Service<InventoryManager>()->HeroEquipUnlocked());
    const int equipmentRows = ShowEquipmentBonuses();
    const int totalRows = ShowAllBonuses();
    if (NoModifiersToggle_) NoModifiersToggle_->State(equipmentRows + totalRows == 0);
}

int ModifierAggregateValueDisplay::ShowEquipmentBonuses() {
    const ModifierList worn = WornModifiers();
    ModifierExtensions::ApplyModifiers({this}, worn);
    const int count = DisplayModifiers(PassiveCardsBonusesModifierDisplays_);
    // Takes off the very list that was applied, read once above, so that none of it is left on the
    // stats when ShowAllBonuses measures them.
    ModifierExtensions::RemoveModifiers({this}, worn);
    return count;
}

int ModifierAggregateValueDisplay::ShowAllBonuses() {
    const auto modifiers = AGame::Service<ModifierManager>();
    modifiers->AddReceiver(this);
    const int count = DisplayModifiers(TotalBonusesModifierDisplays_);
    modifiers->RemoveReceiver(this);
    return count;
}

// Expects the modifiers to be on the stats already. Rows are filled from the front without gaps:
// if only damage and move speed have a bonus, they take rows 0 and 1, and the answer is 2.
int ModifierAggregateValueDisplay::DisplayModifiers(Rows& rows) {
    rows.DeactivateAll();
    int count = 0;
    const auto show = [&](FloatModifiableVariable& stat, const Ref<BaseModifierDefinition>& definition) {
        // The modifiers were put on only just before, so the stat is brought up to date before it
        // is read.
        stat.Refresh();
        const float percentage = stat.GetAddedPercentage();
        // Only exactly 0 is skipped; a penalty gets its row too.
        if (percentage == 0) return;
        const Ref<ItemFloatModifierDisplay> row = rows[count++];
        row->SetValues(definition, percentage, percentage);
        row->GetObject().SetActive(true);
    };
    show(damage_, DamageModifierDefinition_);
    show(hitPoints_, HitPointsModifierDefinition_);
    show(moveSpeed_, MoveSpeedModifierDefinition_);
    show(attackSpeed_, AttackSpeedModifierDefinition_);
    show(baseHitPoints_, BaseHitPointsModifierDefinition_);
    show(earnedCoins_, EarnedCoinsModifierDefinition_);
    show(foodProduction_, FoodProductionModifierDefinition_);
    return count;
}

} // namespace Entities
