/*
 * Makes quests whose target is AmountToEnter_ and steps them forward on battle starts that carry a
 * dungeon's id.
 */
#include "game/progression/quests/kinds/EnterDungeonQuest.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(EnterDungeonQuestDefinition);
REGISTER_TYPE(EnterDungeonQuestInstance);

void EnterDungeonQuestDefinition::Describe(TypeBuilder<EnterDungeonQuestDefinition>& type) {
    type.Base<ASingleRewardQuestDefinition>();
    type.Field("AmountToEnter", &EnterDungeonQuestDefinition::AmountToEnter_);
}

QuestRef EnterDungeonQuestDefinition::CreateInstance() {
    return New<EnterDungeonQuestInstance>(AmountToEnter_, this);
}

void EnterDungeonQuestInstance::Describe(TypeBuilder<EnterDungeonQuestInstance>& type) {
    type.Base<ACountingQuestInstance>();
    type.StoredName("EnterDungeonQuest");
    // The target is saved, so a later change of AmountToEnter doesn't move a quest already made.
    type.Saved("toE", &EnterDungeonQuestInstance::target_);
}

void EnterDungeonQuestInstance::OnEvent(const EventBattleStarted& event) {
    // A start without a DungeonId doesn't count.
    if (event.DungeonId) Advance();
}

} // namespace Entities
