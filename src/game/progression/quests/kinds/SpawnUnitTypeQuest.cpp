/*
 * Turns a definition's amount and unit type into a counting quest, and advances it on the spawn
 * events that match. The definition passes both values on and the instance saves them itself, so
 * it keeps asking for what it was created with. The title and the event filter each look the unit
 * up in the age the player is in at that moment, so a quest names and accepts another unit once
 * the age changes.
 */
#include "game/progression/quests/kinds/SpawnUnitTypeQuest.h"

#include "engine/reflection/Describe.h"
#include "game/battle/campaign/AgeDefinition.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/units/UnitDefinition.h"

namespace Entities {
namespace {

const OrmunLocalizedString& TitleInPresentAge(UnitType unitType) {
    return CurrentCampaign().CurrentPlayerAge()->GetUnitDefinition(unitType)->LocalizedTitle();
}

// The name is translated whenever the title around it is, so that both follow a change of language.
struct UnitNameVariable : Object, virtual ITextVariable {
    explicit UnitNameVariable(const OrmunLocalizedString& name) : name(name) {}
    std::string GetSourceValue(std::string_view) override { return name.ToString(); }

    OrmunLocalizedString name;
};

} // namespace

REGISTER_TYPE(SpawnUnitTypeQuestDefinition);
REGISTER_TYPE(SpawnUnitTypeQuestInstance);

void SpawnUnitTypeQuestDefinition::Describe(TypeBuilder<SpawnUnitTypeQuestDefinition>& type) {
    type.Base<ASingleRewardQuestDefinition>();
    type.Field("AmountToSpawn", &SpawnUnitTypeQuestDefinition::AmountToSpawn_);
    type.Field("UnitType", &SpawnUnitTypeQuestDefinition::UnitType_);
}

bool SpawnUnitTypeQuestDefinition::EvaluateScriptAvailabilityCondition() const {
    if (UnitType_ == UnitType::Unit1 || UnitType_ == UnitType::Unit2) return true;
    if (UnitType_ == UnitType::Unit3) return CurrentCampaign().IsUnit3Unlocked();
    throw ArgumentOutOfRangeException(Format("A quest cannot ask for the unit type {0}.", UnitType_));
}

QuestRef SpawnUnitTypeQuestDefinition::CreateInstance() {
    return New<SpawnUnitTypeQuestInstance>(AmountToSpawn_, UnitType_, this);
}

void SpawnUnitTypeQuestInstance::Describe(TypeBuilder<SpawnUnitTypeQuestInstance>& type) {
    type.Base<ACountingQuestInstance>();
    // Saves refer to the quest by this name and to its values by the keys below, so changing one
    // would cut off what older saves hold.
    type.StoredName("SpawnUnitTypeQuest");
    type.Saved("toS", &SpawnUnitTypeQuestInstance::target_);
    type.Saved("uType", &SpawnUnitTypeQuestInstance::unitType_);
}

void SpawnUnitTypeQuestInstance::PopulateLocalizeParams(LocalizedString& localizedString) const {
    AEventQuestInstance::PopulateLocalizeParams(localizedString);
    localizedString.Variables().Set("UNIT", Ref<ITextVariable>(New<UnitNameVariable>(TitleInPresentAge(unitType_))));
}

void SpawnUnitTypeQuestInstance::OnEvent(const UnitSpawnedEvent& event) {
    // The type alone would let in a unit of the same type from another age; the title tells them
    // apart. It is compared as translated text, so the event must carry it in the present
    // language.
    if (event.UnitType == unitType_ && event.UnitName == TitleInPresentAge(unitType_).ToString()) Advance();
}

} // namespace Entities
