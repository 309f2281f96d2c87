#pragma once
// Sends the hero into battle, and is then off until the next battle initializes it.

#include "engine/Engine.h"
#include "game/battle/units/UnitType.h"

namespace Engine {
class Button;
}

namespace Qorv {
class AToggleableBehaviour;
class DynamicSpriteDisplay;
} // namespace Qorv

namespace Entities {

class IUnitDefinition;
class IUnitWorld;

class HeroSpawnButton : public Component {
public:
    static void Describe(TypeBuilder<HeroSpawnButton>& type);

    void SetUnitDefinition(const Ref<IUnitDefinition>& unitDefinition);
    void Initialize(const Ref<IUnitWorld>& levelWorld);

protected:
    void OnCreate() override;

private:
    void Spawn();

    UnitType UnitType_ = UnitType::Hero;
    Ref<Button> Button_;
    Ref<DynamicSpriteDisplay> UnitImage_;
    Ref<AToggleableBehaviour> ToggleActive_;

    Ref<IUnitWorld> levelWorld_;
};

} // namespace Entities
