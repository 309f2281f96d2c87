#pragma once
// Counts the upgrades of the food and of the gate. Units and evolutions are not among them.

#include "game/battle/world/PurchaseEvents.h"
#include "game/progression/quests/kinds/ACountingQuestInstance.h"

namespace Entities {

class PerformUpgradeQuestDefinition : public ASingleRewardQuestDefinition {
public:
    static void Describe(TypeBuilder<PerformUpgradeQuestDefinition>& type);

    QuestRef CreateInstance() override;

private:
    int AmountToUpgrade_ = 1;
};

class PerformUpgradeQuestInstance : public AEventQuestInstance<EventUpgradeBought> {
public:
    static void Describe(TypeBuilder<PerformUpgradeQuestInstance>& type);

    PerformUpgradeQuestInstance() = default;
    PerformUpgradeQuestInstance(int target, const Ref<AQuestDefinition>& definition)
        : AEventQuestInstance(target, definition) {}

private:
    void OnEvent(const EventUpgradeBought& event) override;
};

} // namespace Entities
