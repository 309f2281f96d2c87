/*
 * Runs a skill when its button is tapped and keeps it from being used twice in a battle. A reset
 * stores the world and listens to the button; a tap then starts the effect as a routine and
 * disables the slot. The handle of that routine is kept so that the next reset can stop it. A
 * reset must come before the first tap, as no skill runs without a world.
 */
#include "game/battle/skills/TriggerEquippedCardSlotDisplay.h"

#include "framework/inventory/cards/equipped/EquippedCardItemInstance.h"
#include "framework/ui/progress/AProgressBarController.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "game/battle/skills/CardDefinitions.h"
#include "game/battle/units/IUnitWorld.h"

namespace Entities {

REGISTER_TYPE(TriggerEquippedCardSlotDisplay);

void TriggerEquippedCardSlotDisplay::Describe(TypeBuilder<TriggerEquippedCardSlotDisplay>& type) {
    type.Base<EquippedCardSlotDisplay>();
    type.Field("DisabledToggle", &TriggerEquippedCardSlotDisplay::DisabledToggle_);
    type.Field("ProgressBarController", &TriggerEquippedCardSlotDisplay::ProgressBarController_);
}

void TriggerEquippedCardSlotDisplay::ResetSkill(IUnitWorld& levelWorld) {
    runningEffect_.Stop();
    SkillAvailable(true);
    levelWorld_ = &levelWorld;
    // The bar may still show the progress of the effect that was just stopped.
    if (ProgressBarController_) ProgressBarController_->GetObject().SetActive(false);
    if (const auto button = ButtonDisplay())
        button->OnItemClickEvent().AddUnique(Bind<&TriggerEquippedCardSlotDisplay::HandleCardClicked>(this));
}

void TriggerEquippedCardSlotDisplay::SkillAvailable(bool isAvailable) {
    skillAvailable_ = isAvailable;
    if (const auto button = ButtonDisplay()) button->Interactable(isAvailable);
    if (DisabledToggle_) DisabledToggle_->State(!isAvailable);
}

// The skill runs before the event is raised, so listeners already find the slot used. They are
// also told of a card that has no effect.
void TriggerEquippedCardSlotDisplay::HandleCardClicked(const Ref<IItemButtonDisplay>&, const Ref<IItemInstance>& item) {
    const auto card = item.As<EquippedCardItemInstance>();
    if (!card) return;
    RunSkill(card);
    onSlotClicked_.Invoke(*this, card);
}

void TriggerEquippedCardSlotDisplay::RunSkill(const Ref<EquippedCardItemInstance>& card) {
    const auto definition = card->Definition().As<EquippedCardDefinition>();
    // Leaves before the slot is disabled, so a card without an effect doesn't count as used.
    if (!definition || !definition->SkillEffect() || !levelWorld_) return;
    runningEffect_ = StartRoutine(definition->SkillEffect()->ApplyEffect(levelWorld_, card, ProgressBarController_));
    // The slot is used up as soon as the effect starts, and the end of the effect doesn't make it
    // available again.
    SkillAvailable(false);
}

// Looked up anew at each call. The result is null when there is no item display or it has no
// button, so callers check it.
Ref<IItemButtonDisplay> TriggerEquippedCardSlotDisplay::ButtonDisplay() const {
    Ref<IItemButtonDisplay> button;
    if (ItemMasterDisplay()) ItemMasterDisplay()->TryGetChildDisplay(button);
    return button;
}

} // namespace Entities
