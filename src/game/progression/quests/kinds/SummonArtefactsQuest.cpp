/*
 * Creates a counting quest from its definition's amount and advances it by the change that an
 * added passive card reports.
 */
#include "game/progression/quests/kinds/SummonArtefactsQuest.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(SummonArtefactsQuestDefinition);
REGISTER_TYPE(SummonArtefactsQuestInstance);

void SummonArtefactsQuestDefinition::Describe(TypeBuilder<SummonArtefactsQuestDefinition>& type) {
    type.Base<ASingleRewardQuestDefinition>();
    type.Field("AmountToSummon", &SummonArtefactsQuestDefinition::AmountToSummon_);
}

QuestRef SummonArtefactsQuestDefinition::CreateInstance() {
    return New<SummonArtefactsQuestInstance>(AmountToSummon_, this);
}

void SummonArtefactsQuestInstance::Describe(TypeBuilder<SummonArtefactsQuestInstance>& type) {
    type.Base<ACountingQuestInstance>();
    type.StoredName("SummonArtefactsQuest");
    type.Saved("toS", &SummonArtefactsQuestInstance::target_);
}

void SummonArtefactsQuestInstance::OnEvent(const PassiveCardAddedEvent& event) {
    // One event may stand for several copies: a change of 3 moves the count by 3 at once. A change
    // of zero or less is passed over and cannot lower the count.
    if (event.Change > 0) Advance(event.Change);
}

} // namespace Entities
