/*
 * Joins a definition with the number of kills to an instance that subscribes to UnitKilledEvent
 * through AEventQuestInstance. The number is copied into the instance when it is made, which then
 * counts against its own target.
 */
#pragma once
// Counts the enemies that fall.

#include "game/battle/world/BattleEvents.h"
#include "game/progression/quests/kinds/ACountingQuestInstance.h"

namespace Entities {

class KillEnemiesQuestDefinition : public ASingleRewardQuestDefinition {
public:
    static void Describe(TypeBuilder<KillEnemiesQuestDefinition>& type);

    QuestRef CreateInstance() override;

private:
    // Used when the data gives no AmountToKill.
    int AmountToKill_ = 17;
};

class KillEnemiesQuestInstance : public AEventQuestInstance<UnitKilledEvent> {
public:
    static void Describe(TypeBuilder<KillEnemiesQuestInstance>& type);

    KillEnemiesQuestInstance() = default;
    KillEnemiesQuestInstance(int target, const Ref<AQuestDefinition>& definition)
        : AEventQuestInstance(target, definition) {}

private:
    void OnEvent(const UnitKilledEvent& event) override;
};

} // namespace Entities
