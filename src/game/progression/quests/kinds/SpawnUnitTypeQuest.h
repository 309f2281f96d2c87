#pragma once
// Counts the units of one type that the player sends, as long as they are those of the player's present age.

#include "game/battle/world/BattleEvents.h"
#include "game/progression/quests/kinds/ACountingQuestInstance.h"

namespace Entities {

class SpawnUnitTypeQuestDefinition : public ASingleRewardQuestDefinition {
public:
    static void Describe(TypeBuilder<SpawnUnitTypeQuestDefinition>& type);

    QuestRef CreateInstance() override;

protected:
    // The third unit is asked for only while it is unlocked. It throws for the hero, who belongs to no age.
    bool EvaluateScriptAvailabilityCondition() const override;

private:
    int AmountToSpawn_ = 16;
    UnitType UnitType_ = UnitType::Unit1;
};

class SpawnUnitTypeQuestInstance : public AEventQuestInstance<UnitSpawnedEvent> {
public:
    static void Describe(TypeBuilder<SpawnUnitTypeQuestInstance>& type);

    SpawnUnitTypeQuestInstance() = default;
    SpawnUnitTypeQuestInstance(int target, UnitType unitType, const Ref<AQuestDefinition>& definition)
        : AEventQuestInstance(target, definition), unitType_(unitType) {}

    // It also fills the gap UNIT.
    void PopulateLocalizeParams(LocalizedString& localizedString) const override;

private:
    TextValue TitleValue() const override { return target_; }
    void OnEvent(const UnitSpawnedEvent& event) override;

    UnitType unitType_ = UnitType::Unit1;
};

} // namespace Entities
