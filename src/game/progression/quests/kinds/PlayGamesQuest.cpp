/*
 * Makes quests with AmountToPlay_ as their target and adds a step whenever a battle starts.
 */
#include "game/progression/quests/kinds/PlayGamesQuest.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(PlayGamesQuestDefinition);
REGISTER_TYPE(PlayGamesQuestInstance);

void PlayGamesQuestDefinition::Describe(TypeBuilder<PlayGamesQuestDefinition>& type) {
    type.Base<ASingleRewardQuestDefinition>();
    type.Field("AmountToPlay", &PlayGamesQuestDefinition::AmountToPlay_);
}

QuestRef PlayGamesQuestDefinition::CreateInstance() {
    return New<PlayGamesQuestInstance>(AmountToPlay_, this);
}

void PlayGamesQuestInstance::Describe(TypeBuilder<PlayGamesQuestInstance>& type) {
    type.Base<ACountingQuestInstance>();
    type.StoredName("PlayGamesQuest");
    type.Saved("toP", &PlayGamesQuestInstance::target_);
}

void PlayGamesQuestInstance::OnEvent(const EventBattleStarted&) {
    // The event isn't looked at, so a start with a DungeonId counts like one without. Advance
    // doesn't stop at the target, so the count may run past it.
    Advance();
}

} // namespace Entities
