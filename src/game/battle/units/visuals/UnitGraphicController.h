#pragma once
// The root of a unit's graphic: all that the unit's controller and the skills need to know of its look.

#include "engine/Engine.h"

namespace Engine {
class Animator;
}

namespace Qorv {
class AToggleableBehaviour;
class VisualPresetDefinition;
class VisualPresetDisplay;
} // namespace Qorv

namespace Entities {

class ABaseWeaponController;
class AProjectileController;

class UnitGraphicController : public Component {
public:
    static void Describe(TypeBuilder<UnitGraphicController>& type);

    const Ref<Animator>& GetAnimator() const { return Animator_; }
    const std::string& AttackAnimationTrigger() const { return AttackAnimationTrigger_; }
    const std::string& DeathAnimationTrigger() const { return DeathAnimationTrigger_; }
    const std::string& IdleAnimationTrigger() const { return IdleAnimationTrigger_; }
    const Ref<Transform>& ProjectileTarget() const { return ProjectileTarget_; }
    const Ref<Transform>& SkillEffectParent() const { return SkillEffectParent_; }

    const Ref<ABaseWeaponController>& WeaponController() const { return WeaponController_; }
    void SetWeapon(Ref<ABaseWeaponController> weapon) { WeaponController_ = std::move(weapon); }
    // Looks for a weapon, unless it has one.
    void CollectComponents();

    void ShowSide(const Ref<VisualPresetDefinition>& teamPreset, bool isEnemy);
    void Flip();
    void MultiplyScale(float multiplier);
    // For a portrait. In battle, the animation of the death changes the face.
    void ShowBeatenFace();

private:
    Ref<Animator> Animator_;
    std::string AttackAnimationTrigger_ = "Attack", DeathAnimationTrigger_ = "Death", IdleAnimationTrigger_ = "Idle";
    Ref<Transform> ProjectileTarget_, SkillEffectParent_;
    Ref<ABaseWeaponController> WeaponController_;
    Ref<VisualPresetDisplay> VisualPresetDisplay_;
    Ref<AToggleableBehaviour> ToggleIsEnemy_;
    Ref<Transform> TransformNotToBeFlipped_;
    Ref<SceneObject> Face_, BeatenFace_; // Optional.
};

// Names a projectile for its authors. What a unit shoots is its weapon's.
class RangedGraphicController : public UnitGraphicController {
public:
    static void Describe(TypeBuilder<RangedGraphicController>& type);

private:
    Ref<AProjectileController> ProjectileTembrel_;
};

} // namespace Entities
