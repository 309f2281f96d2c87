/*
 * Holds what others need from a weapon: a renderer to tint and, for a ranged one, the projectile's
 * template, launch point and colour.
 */
#pragma once
// The weapon on a unit's graphic. Its kind makes the unit a melee or a ranged one.

#include "engine/Engine.h"

namespace Engine {
class SpriteRenderer;
}

namespace Entities {

class AProjectileController;

class ABaseWeaponController : public Component {
public:
    static void Describe(TypeBuilder<ABaseWeaponController>& type);

    const Ref<SpriteRenderer>& GetSpriteRenderer() const { return SpriteRenderer_; }

private:
    Ref<SpriteRenderer> SpriteRenderer_;
};

// Adds nothing but its type, which is what a check with Is or As goes by.
class MeleeWeaponController : public ABaseWeaponController {};

class RangedWeaponController : public ABaseWeaponController {
public:
    static void Describe(TypeBuilder<RangedWeaponController>& type);

    const Ref<AProjectileController>& ProjectileTembrel() const { return ProjectileTembrel_; }
    Transform& ProjectileStartTransform() const { return *ProjectileStartTransform_; }
    Color ProjectileColor() const { return ProjectileColor_; }
    // The skin applier calls this right after it has created the weapon, so the skin's colour wins
    // over the template's.
    void ChangeProjectileColor(Color color) { ProjectileColor_ = color; }

private:
    Ref<AProjectileController> ProjectileTembrel_;
    Ref<Transform> ProjectileStartTransform_;
    Color ProjectileColor_ = Color::White();
};

} // namespace Entities
