/*
 * Creates a counting quest from its definition's amount and advances it on level-up events of
 * equipped cards.
 */
#include "game/progression/quests/kinds/UpgradeSkillsQuest.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(UpgradeSkillsQuestDefinition);
REGISTER_TYPE(UpgradeSkillsQuestInstance);

void UpgradeSkillsQuestDefinition::Describe(TypeBuilder<UpgradeSkillsQuestDefinition>& type) {
    type.Base<ASingleRewardQuestDefinition>();
    type.Field("AmountToUpgrade", &UpgradeSkillsQuestDefinition::AmountToUpgrade_);
}

QuestRef UpgradeSkillsQuestDefinition::CreateInstance() {
    return New<UpgradeSkillsQuestInstance>(AmountToUpgrade_, this);
}

void UpgradeSkillsQuestInstance::Describe(TypeBuilder<UpgradeSkillsQuestInstance>& type) {
    type.Base<ACountingQuestInstance>();
    type.StoredName("UpgradeSkillsQuest");
    type.Saved("toUp", &UpgradeSkillsQuestInstance::target_);
}

// The event's content isn't read, so each one is a single step: a target of 3 takes three events.
void UpgradeSkillsQuestInstance::OnEvent(const EquippedCardLevelUpEvent&) {
    Advance();
}

} // namespace Entities
