/*
 * Declares a quest in two halves: the definition carries the amount from the game's data, and the
 * instance created from it does the counting.
 */
#pragma once
// Counts the levels that skills gain.

#include "framework/inventory/cards/CardEvents.h"
#include "game/progression/quests/kinds/ACountingQuestInstance.h"

namespace Entities {

class UpgradeSkillsQuestDefinition : public ASingleRewardQuestDefinition {
public:
    static void Describe(TypeBuilder<UpgradeSkillsQuestDefinition>& type);

    QuestRef CreateInstance() override;

private:
    // Stands when the quest's data leaves the field out. A quest that exists already keeps the
    // target it was created with.
    int AmountToUpgrade_ = 3;
};

class UpgradeSkillsQuestInstance : public AEventQuestInstance<EquippedCardLevelUpEvent> {
public:
    static void Describe(TypeBuilder<UpgradeSkillsQuestInstance>& type);

    UpgradeSkillsQuestInstance() = default;
    UpgradeSkillsQuestInstance(int target, const Ref<AQuestDefinition>& definition)
        : AEventQuestInstance(target, definition) {}

private:
    void OnEvent(const EquippedCardLevelUpEvent& event) override;
};

} // namespace Entities
