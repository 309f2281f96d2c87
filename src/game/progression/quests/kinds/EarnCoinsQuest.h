#pragma once
// Counts the coins that are won in battles. It asks for as many as some kills bring in the age in which it is made.

#include "game/battle/world/BattleEvents.h"
#include "game/progression/quests/TitleAmount.h"
#include "game/progression/quests/kinds/ACountingQuestInstance.h"

namespace Entities {

class EarnCoinsQuestDefinition : public ASingleRewardQuestDefinition {
public:
    static void Describe(TypeBuilder<EarnCoinsQuestDefinition>& type);

    QuestRef CreateInstance() override;

private:
    int AmountToKill_ = 16;
};

class EarnCoinsQuestInstance : public AEventQuestInstance<EarnedCoinsInLevelEvent> {
public:
    static void Describe(TypeBuilder<EarnCoinsQuestInstance>& type);

    EarnCoinsQuestInstance() = default;
    EarnCoinsQuestInstance(int target, const Ref<AQuestDefinition>& definition)
        : AEventQuestInstance(target, definition) {}

private:
    TextValue TitleValue() const override { return TitleAmount(target_); }
    void OnEvent(const EarnedCoinsInLevelEvent& event) override;
};

} // namespace Entities
