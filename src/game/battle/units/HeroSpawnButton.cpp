/*
 * Connects a click to the spawning of a unit in the battle world. Initialize stores the world and
 * switches the toggle on, and a click spawns the configured unit type and switches it off, so
 * Initialize has to come before the first click.
 */
#include "game/battle/units/HeroSpawnButton.h"

#include "engine/reflection/Describe.h"
#include "engine/widgets/Button.h"
#include "framework/ui/sprites/DynamicSpriteDisplay.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "game/battle/units/IUnitWorld.h"
#include "game/battle/units/UnitDefinition.h"

namespace Entities {

REGISTER_TYPE(HeroSpawnButton);
void HeroSpawnButton::Describe(TypeBuilder<HeroSpawnButton>& type) {
    type.Base<Component>();
    type.Field("UnitType", &HeroSpawnButton::UnitType_);
    type.Field("Button", &HeroSpawnButton::Button_);
    type.Field("UnitImage", &HeroSpawnButton::UnitImage_).Required();
    type.Field("ToggleActive", &HeroSpawnButton::ToggleActive_).Required();
}

void HeroSpawnButton::OnCreate() {
    // Button isn't marked Required in Describe, unlike the image and the toggle, so its absence is
    // caught here.
    if (!Button_) throw InvalidOperationException("Button is not assigned.");
    Button_->OnClick().Add(Bind<&HeroSpawnButton::Spawn>(this));
}

void HeroSpawnButton::SetUnitDefinition(const Ref<IUnitDefinition>& unitDefinition) {
    if (!unitDefinition) throw ArgumentNullException("unitDefinition");
    UnitImage_->SetDynamicSprite(unitDefinition->Icon());
}

void HeroSpawnButton::Initialize(const Ref<IUnitWorld>& levelWorld) {
    if (!levelWorld) throw ArgumentNullException("levelWorld");
    levelWorld_ = levelWorld;
    ToggleActive_->State(true);
}

void HeroSpawnButton::Spawn() {
    if (!levelWorld_) throw InvalidOperationException("LevelWorld is not initialized.");
    levelWorld_->SpawnLeftUnit(UnitType_);
    // Comes after the spawn, so that the toggle stays on if SpawnLeftUnit throws.
    ToggleActive_->State(false);
}

} // namespace Entities
