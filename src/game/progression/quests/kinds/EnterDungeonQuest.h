/*
 * Splits the quest into a definition that holds the wanted amount and an instance that hears
 * EventBattleStarted. AEventQuestInstance does the subscribing, so the instance adds just the
 * choice of which starts count.
 */
#pragma once
// Counts the battles that are begun in dungeons.

#include "game/battle/world/BattleEvents.h"
#include "game/progression/quests/kinds/ACountingQuestInstance.h"

namespace Entities {

class EnterDungeonQuestDefinition : public ASingleRewardQuestDefinition {
public:
    static void Describe(TypeBuilder<EnterDungeonQuestDefinition>& type);

    QuestRef CreateInstance() override;

private:
    // Holds unless the definition's data gives AmountToEnter.
    int AmountToEnter_ = 1;
};

class EnterDungeonQuestInstance : public AEventQuestInstance<EventBattleStarted> {
public:
    static void Describe(TypeBuilder<EnterDungeonQuestInstance>& type);

    EnterDungeonQuestInstance() = default;
    EnterDungeonQuestInstance(int target, const Ref<AQuestDefinition>& definition)
        : AEventQuestInstance(target, definition) {}

private:
    void OnEvent(const EventBattleStarted& event) override;
};

} // namespace Entities
