/*
 * Makes the weapons' fields available to asset data, with the common sprite renderer described
 * once in the base.
 */
#include "game/battle/units/weapons/WeaponControllers.h"

#include "engine/reflection/Describe.h"
#include "engine/rendering/SpriteRenderer.h"
#include "game/battle/units/weapons/ProjectileControllers.h"

namespace Entities {

void ABaseWeaponController::Describe(TypeBuilder<ABaseWeaponController>& type) {
    type.Base<Component>();
    type.Field("SpriteRenderer", &ABaseWeaponController::SpriteRenderer_);
}

// Has no fields of its own, so the inherited Describe serves it.
REGISTER_TYPE(MeleeWeaponController);

REGISTER_TYPE(RangedWeaponController);
void RangedWeaponController::Describe(TypeBuilder<RangedWeaponController>& type) {
    type.Base<ABaseWeaponController>();
    type.Field("ProjectileTembrel", &RangedWeaponController::ProjectileTembrel_);
    // Required because its getter dereferences it. The colour may be left out and is then white.
    type.Field("ProjectileStartTransform", &RangedWeaponController::ProjectileStartTransform_).Required();
    type.Field("ProjectileColor", &RangedWeaponController::ProjectileColor_);
}

} // namespace Entities
