/*
 * Pairs a definition, which holds the amount and creates the quest, with an instance whose
 * template argument fixes the kind of event it reacts to.
 */
#pragma once
// Counts the artefacts that reach the inventory, be they new or further copies.

#include "framework/inventory/cards/CardEvents.h"
#include "game/progression/quests/kinds/ACountingQuestInstance.h"

namespace Entities {

class SummonArtefactsQuestDefinition : public ASingleRewardQuestDefinition {
public:
    static void Describe(TypeBuilder<SummonArtefactsQuestDefinition>& type);

    QuestRef CreateInstance() override;

private:
    int AmountToSummon_ = 3;
};

class SummonArtefactsQuestInstance : public AEventQuestInstance<PassiveCardAddedEvent> {
public:
    static void Describe(TypeBuilder<SummonArtefactsQuestInstance>& type);

    // Takes no target, as a loaded quest gets it from the save, under the key that Describe gives.
    SummonArtefactsQuestInstance() = default;
    SummonArtefactsQuestInstance(int target, const Ref<AQuestDefinition>& definition)
        : AEventQuestInstance(target, definition) {}

private:
    void OnEvent(const PassiveCardAddedEvent& event) override;
};

} // namespace Entities
