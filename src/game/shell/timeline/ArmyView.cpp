/*
 * Shows three units as portraits, taken from one of two sources. For an age, the pictures are the
 * icons of its unit definitions. For a battle, the definitions come from the player's presets, and
 * AreBeaten_ decides between the icon and a generated sprite in the beaten mood.
 */
#include "game/shell/timeline/ArmyView.h"

#include "engine/reflection/Describe.h"
#include "framework/ui/sprites/DynamicSpriteDisplay.h"
#include "game/battle/campaign/AgeDefinition.h"
#include "game/battle/units/UnitDefinition.h"
#include "game/battle/units/UnitFactory.h"
#include "game/battle/units/stats/PlayerUnitPreset.h"
#include "game/battle/world/ABaseGameMode.h"

namespace Entities {

REGISTER_TYPE(ArmyView);

void ArmyView::Describe(TypeBuilder<ArmyView>& type) {
    type.Base<Component>();
    type.Field("Unit1", &ArmyView::Unit1_);
    type.Field("Unit2", &ArmyView::Unit2_);
    type.Field("Unit3", &ArmyView::Unit3_);
    type.Field("AreBeaten", &ArmyView::AreBeaten_);
}

// Portraits that aren't set are skipped, so a view may show fewer than three units. AreBeaten_ has
// no effect here.
void ArmyView::Show(const AgeDefinition& age) {
    if (Unit1_) Unit1_->SetDynamicSprite(age.Unit1Definition()->Icon());
    if (Unit2_) Unit2_->SetDynamicSprite(age.Unit2Definition()->Icon());
    if (Unit3_) Unit3_->SetDynamicSprite(age.Unit3Definition()->Icon());
}

// Expects all three portraits to be set, unlike the overload for an age.
void ArmyView::Show(const ABaseGameMode& battle) {
    const auto show = [this](DynamicSpriteDisplay& portrait, const PlayerUnitPreset& preset) {
        IUnitDefinition& unit = *preset.GetUnitDefinition();
        portrait.SetDynamicSprite(
            AreBeaten_ ? UnitFactory::Instance()->GenerateUnitSprite(unit, UnitFactory::Mood::Beaten) : unit.Icon());
    };
    show(*Unit1_, *battle.PlayerUnits().Unit1Preset);
    show(*Unit2_, *battle.PlayerUnits().Unit2Preset);
    show(*Unit3_, *battle.PlayerUnits().Unit3Preset);
}

} // namespace Entities
