#pragma once
// A table of the progress at which skills open. The game itself goes by the requirement in each skill's definition.

#include "game/battle/campaign/ProgressGates.h"
#include "game/battle/skills/CardDefinitions.h"

namespace Entities {

class SkillUnlockCondition {
public:
    static void Describe(TypeBuilder<SkillUnlockCondition>& type);

    const Ref<Entities::ProgressRequirement>& ProgressRequirement() const { return ProgressRequirement_; }
    const Ref<Entities::EquippedCardDefinition>& EquippedCardDefinition() const { return EquippedCardDefinition_; }

private:
    Ref<Entities::ProgressRequirement> ProgressRequirement_;
    Ref<Entities::EquippedCardDefinition> EquippedCardDefinition_;
};

class SkillsUnlockConditions : public DataAsset {
public:
    static void Describe(TypeBuilder<SkillsUnlockConditions>& type);

    const std::vector<SkillUnlockCondition>& SkillUnlockConditions() const { return SkillUnlockConditions_; }

private:
    std::vector<SkillUnlockCondition> SkillUnlockConditions_;
};

} // namespace Entities
