/*
 * Couples a definition, which sets how many battles are wanted, with an instance that
 * AEventQuestInstance subscribes to EventBattleStarted. Progress moves at the start of a battle,
 * so its outcome plays no part.
 */
#pragma once
// Counts the battles that are begun, in the campaign and in dungeons.

#include "game/battle/world/BattleEvents.h"
#include "game/progression/quests/kinds/ACountingQuestInstance.h"

namespace Entities {

class PlayGamesQuestDefinition : public ASingleRewardQuestDefinition {
public:
    static void Describe(TypeBuilder<PlayGamesQuestDefinition>& type);

    QuestRef CreateInstance() override;

private:
    // Stands when the data has no AmountToPlay.
    int AmountToPlay_ = 50;
};

class PlayGamesQuestInstance : public AEventQuestInstance<EventBattleStarted> {
public:
    static void Describe(TypeBuilder<PlayGamesQuestInstance>& type);

    PlayGamesQuestInstance() = default;
    PlayGamesQuestInstance(int target, const Ref<AQuestDefinition>& definition)
        : AEventQuestInstance(target, definition) {}

private:
    void OnEvent(const EventBattleStarted& event) override;
};

} // namespace Entities
