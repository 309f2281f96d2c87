/*
 * Hands the world of a new battle to the three slots, each of which then drops its old effect and
 * becomes usable again.
 */
#include "game/battle/skills/SkillUseController.h"

#include "game/battle/skills/TriggerEquippedCardSlotDisplay.h"

namespace Entities {

REGISTER_TYPE(SkillUseController);

void SkillUseController::Describe(TypeBuilder<SkillUseController>& type) {
    type.Base<ParentViewBehaviour>();
    type.Field("Slot1", &SkillUseController::Slot1_);
    type.Field("Slot2", &SkillUseController::Slot2_);
    type.Field("Slot3", &SkillUseController::Slot3_);
}

void SkillUseController::Initialize(IUnitWorld& levelWorld) {
    // The slots are used without a check, so all three must be set in the bar's asset.
    for (const auto& slot : {Slot1_, Slot2_, Slot3_})
        slot->ResetSkill(levelWorld);
}

} // namespace Entities
