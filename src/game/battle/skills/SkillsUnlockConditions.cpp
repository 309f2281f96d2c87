/*
 * Describes a data asset that holds a list of rows, each pairing a progress requirement with a
 * skill's definition. Only the asset is registered as a type; its rows are plain values inside it.
 */
#include "game/battle/skills/SkillsUnlockConditions.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(SkillsUnlockConditions);

void SkillUnlockCondition::Describe(TypeBuilder<SkillUnlockCondition>& type) {
    type.Field("ProgressRequirement", &SkillUnlockCondition::ProgressRequirement_);
    type.Field("EquippedCardDefinition", &SkillUnlockCondition::EquippedCardDefinition_);
}

void SkillsUnlockConditions::Describe(TypeBuilder<SkillsUnlockConditions>& type) {
    type.Base<DataAsset>();
    type.Field("SkillUnlockConditions", &SkillsUnlockConditions::SkillUnlockConditions_);
}

} // namespace Entities
