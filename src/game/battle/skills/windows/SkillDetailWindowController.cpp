/*
 * Adds an equip button and an equipped mark to the card window. The base calls RefreshItemDetails
 * on opening and on each card or currency signal, so the override renews the description, the
 * displays and the mark together. The button's handler is added on show and removed on hide, like
 * the base's own.
 */
#include "game/battle/skills/windows/SkillDetailWindowController.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/inventory/cards/equipped/EquippedCardsInventoryItemsModule.h"
#include "framework/inventory/stats/AModifiedValueDefinitions.h"
#include "framework/inventory/stats/InventoryLevelUtils.h"
#include "framework/ui/state/AToggleableBehaviour.h"

namespace Entities {

REGISTER_TYPE(SkillDetailWindowController);

void SkillDetailWindowController::Describe(TypeBuilder<SkillDetailWindowController>& type) {
    type.Base<ACardWindowController>();
    type.Field("EquipButton", &SkillDetailWindowController::EquipButton_).Required();
    type.Field("EquippedToggle", &SkillDetailWindowController::EquippedToggle_);
    type.Field("ModifiedValueDefinitions", &SkillDetailWindowController::ModifiedValueDefinitions_);
}

Ref<ICardItemInstance> SkillDetailWindowController::AsOwnKind(const Ref<IItemInstance>& item) const {
    return item.As<IEquippedCardItemInstance>();
}

void SkillDetailWindowController::RefreshItemDetails() {
    // Comes before the base call, so that the displays are drawn after the strength has been
    // written.
    InventoryLevelUtils::WriteStrengthIntoDescription(ModifiedValueDefinitions_, Item());
    ACardWindowController::RefreshItemDetails();
    const auto skills = AGame::Service<EquippedCardsInventoryItemsModule>();
    // The toggle is optional, and without the module it keeps its last state.
    if (skills && EquippedToggle_) EquippedToggle_->State(skills->EquipController()->IsItemEquipped(Item()));
}

void SkillDetailWindowController::OnShow() {
    ACardWindowController::OnShow();
    EquipButton_->OnClick().AddUnique(Bind<&SkillDetailWindowController::OnEquipButtonClicked>(this));
}

void SkillDetailWindowController::OnHide() {
    if (EquipButton_) EquipButton_->OnClick().Remove(Bind<&SkillDetailWindowController::OnEquipButtonClicked>(this));
    ACardWindowController::OnHide();
}

} // namespace Entities
