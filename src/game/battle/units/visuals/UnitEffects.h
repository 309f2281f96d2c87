#pragma once
// Makes the unit beside it look alive, whatever its skin: it springs out of its gate, walks while its body moves, reels
// from blows amid sparks, and at last vanishes in a puff. Nothing here changes the fight.

#include "engine/tween/Tween.h"
#include "game/battle/units/IAttackTarget.h"

namespace Engine {
class Body;
class WorldText;
} // namespace Engine

namespace Qorv {
class ABaseNumberFormatterDefinition;
}

namespace Entities {

class AUnitController;

class UnitEffects : public Component {
public:
    static void Describe(TypeBuilder<UnitEffects>& type);

protected:
    void OnStart() override;

private:
    void OnFrame() override;
    void HandleHitPointsChanged(IAttackTarget& target, float change);
    void HandleDying() { StartRoutine(Vanish()); }
    Routine Vanish();
    Transform& Graphic() const;
    float Facing() const;

    // Each plays when it is activated.
    Ref<SceneObject> Hit_, Death_;
    Ref<Transform> Sparks_;
    float SparksAhead_ = 0.2f; // Blows land on its front.
    Ref<WorldText> DamageText_;
    Ref<ABaseNumberFormatterDefinition> DamageFormatter_;
    float Recoil_ = 0.06f;
    float VanishAfter_ = 0.9f;

    Ref<AUnitController> unit_;
    Ref<Body> body_;
    Tween recoil_;
    bool isMoving_ = false;
};

} // namespace Entities
