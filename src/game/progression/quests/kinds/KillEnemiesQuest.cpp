/*
 * Makes quests with AmountToKill_ as their target and adds one step for each UnitKilledEvent, up
 * to that target.
 */
#include "game/progression/quests/kinds/KillEnemiesQuest.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(KillEnemiesQuestDefinition);
REGISTER_TYPE(KillEnemiesQuestInstance);

void KillEnemiesQuestDefinition::Describe(TypeBuilder<KillEnemiesQuestDefinition>& type) {
    type.Base<ASingleRewardQuestDefinition>();
    type.Field("AmountToKill", &KillEnemiesQuestDefinition::AmountToKill_);
}

QuestRef KillEnemiesQuestDefinition::CreateInstance() {
    return New<KillEnemiesQuestInstance>(AmountToKill_, this);
}

void KillEnemiesQuestInstance::Describe(TypeBuilder<KillEnemiesQuestInstance>& type) {
    type.Base<ACountingQuestInstance>();
    type.StoredName("KillEnemiesQuest");
    // ProduceFoodQuest saves its target under "toK" too; the stored type name keeps the two apart.
    type.Saved("toK", &KillEnemiesQuestInstance::target_);
}

void KillEnemiesQuestInstance::OnEvent(const UnitKilledEvent&) {
    // A fifth kill leaves a target of 4 at 4/4.
    AdvanceUpToTarget(1);
}

} // namespace Entities
