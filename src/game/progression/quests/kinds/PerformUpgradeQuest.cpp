/*
 * Makes quests for a number of upgrades and sorts the purchases it hears of by type before
 * counting.
 */
#include "game/progression/quests/kinds/PerformUpgradeQuest.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(PerformUpgradeQuestDefinition);
REGISTER_TYPE(PerformUpgradeQuestInstance);

void PerformUpgradeQuestDefinition::Describe(TypeBuilder<PerformUpgradeQuestDefinition>& type) {
    type.Base<ASingleRewardQuestDefinition>();
    type.Field("AmountToUpgrade", &PerformUpgradeQuestDefinition::AmountToUpgrade_);
}

QuestRef PerformUpgradeQuestDefinition::CreateInstance() {
    return New<PerformUpgradeQuestInstance>(AmountToUpgrade_, this);
}

void PerformUpgradeQuestInstance::Describe(TypeBuilder<PerformUpgradeQuestInstance>& type) {
    type.Base<ACountingQuestInstance>();
    type.StoredName("PerformUpgradeQuest");
    type.Saved("toU", &PerformUpgradeQuestInstance::target_);
}

void PerformUpgradeQuestInstance::OnEvent(const EventUpgradeBought& event) {
    // Of one Unit, three Food, one BaseHealth and one Evolution, four count.
    const bool counts = event.Type == AnalyticsUpgradeType::Food || event.Type == AnalyticsUpgradeType::BaseHealth;
    // Other types pass 0, which leaves the count as it is but still runs SetCount and its
    // OnQuestProgressed.
    Advance(counts ? 1 : 0);
}

} // namespace Entities
