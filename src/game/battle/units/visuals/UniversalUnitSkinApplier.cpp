/*
 * Builds a unit's look from a skin while the unit is already in the world. ApplySkin is the way
 * in: it swaps the body, then the weapon, dresses the shield, and hands the animator its clips
 * last. Body and weapon are new instances each time, put under fixed parents with fixed names,
 * whereas face, hat and shield are renderers that merely receive another sprite, colour and depth.
 */
#include "game/battle/units/visuals/UniversalUnitSkinApplier.h"

#include "engine/animation/Animator.h"
#include "engine/reflection/Describe.h"
#include "engine/rendering/SpriteRenderer.h"
#include "framework/utils/logging/Debug.h"
#include "game/battle/units/visuals/UnitGraphicController.h"
#include "game/battle/units/visuals/UnitSkins.h"
#include "game/battle/units/weapons/WeaponControllers.h"

namespace Entities {

namespace {

// The old part lasts until the end of the frame. Under another name, the animator doesn't take it for the new one.
template <class Part>
Ref<Part> Replace(const Ref<Transform>& parent, const Ref<Part>& tembrel, const std::string& name) {
    // Every child goes, whatever it is, so the parent may hold nothing that has to outlast a
    // change of skin.
    for (Transform* child : parent->Children()) {
        child->GetObject().Name("Old" + name);
        Destroy(Ref(&child->GetObject()));
    }
    const Ref<Part> part = Instantiate(tembrel, parent);
    part->GetObject().Name(name);
    return part;
}

// Depth replaces the local z alone; x and y stay as the template placed them.
void Paint(SpriteRenderer& renderer, Color color, float depth) {
    renderer.SetColor(color);
    renderer.GetTransform().LocalPosition({renderer.GetTransform().LocalPosition().XY(), depth});
}

} // namespace

REGISTER_TYPE(UniversalBodyConfigController);
void UniversalBodyConfigController::Describe(TypeBuilder<UniversalBodyConfigController>& type) {
    type.Base<Component>();
    type.Field("BodyRenderer", &UniversalBodyConfigController::BodyRenderer_);
    type.Field("FaceRenderer", &UniversalBodyConfigController::FaceRenderer_);
    type.Field("HatRenderer", &UniversalBodyConfigController::HatRenderer_);
    // Required because ReplaceBody reads it unchecked. A body without a face or a hat will do,
    // since ApplyUnitPart skips a null renderer.
    type.Field("HPPosition", &UniversalBodyConfigController::HPPosition_).Required();
}

REGISTER_TYPE(UniversalUnitSkinApplier);
void UniversalUnitSkinApplier::Describe(TypeBuilder<UniversalUnitSkinApplier>& type) {
    type.Base<Component>();
    type.Field("Animator", &UniversalUnitSkinApplier::Animator_).Required();
    type.Field("BodyParent", &UniversalUnitSkinApplier::BodyParent_);
    type.Field("WeaponParent", &UniversalUnitSkinApplier::WeaponParent_);
    type.Field("HPTransform", &UniversalUnitSkinApplier::HPTransform_);
    type.Field("ShieldRenderer", &UniversalUnitSkinApplier::ShieldRenderer_);
    type.Field("UnitGraphicController", &UniversalUnitSkinApplier::UnitGraphicController_).Required();
}

void UniversalUnitSkinApplier::ApplySkin(const Ref<UniversalUnitSkin>& skin) {
    if (!skin) return Debug::LogError("Trying to apply null skin", this);
    ReplaceBody(*skin);
    ReplaceWeapon(*skin);
    ApplyUnitPart(ShieldRenderer_, skin->Shield());
    Animator_->Controller(skin->GetAnimator());
    // Makes the animator look up its targets again. It has to follow the replacements, or it would
    // hold on to the parts that are about to be destroyed.
    Animator_->Rebind();
}

void UniversalUnitSkinApplier::ReplaceBody(const UniversalUnitSkin& skin) {
    const auto body = Replace(BodyParent_, skin.BodyPreset()->Tembrel(), "BodyGraphic");
    SpriteRenderer& renderer = *body->BodyRenderer();
    renderer.SetSprite(skin.BodySprite());
    renderer.SetColor(skin.BodyColor());
    renderer.Properties().SetFloat("_HueShift", skin.BodyHueShift());
    // Copies the world position, since the bar and the body's marker hang under different parents
    // and their local positions don't compare.
    HPTransform_->Position(body->HpPosition()->Position());
    ApplyUnitPart(body->FaceRenderer(), skin.Face());
    ApplyUnitPart(body->HatRenderer(), skin.Hat());
}

void UniversalUnitSkinApplier::ReplaceWeapon(const UniversalUnitSkin& skin) {
    const auto weapon = Replace(WeaponParent_, skin.WeaponTembrel(), "WeaponGraphic");
    Paint(*weapon->GetSpriteRenderer(), skin.WeaponColor(), skin.WeaponZPos());
    // Overrides the colour that the weapon's template brought along. Other kinds of weapon have no
    // projectile to colour.
    if (const auto ranged = weapon.As<RangedWeaponController>()) ranged->ChangeProjectileColor(skin.ProjectileColor());
    // Without this the graphic controller would keep pointing to the old weapon, which is gone
    // after this frame.
    UnitGraphicController_->SetWeapon(weapon);
}

// A part without a sprite switches its object off, and a later skin that has one switches it on
// again.
void UniversalUnitSkinApplier::ApplyUnitPart(const Ref<SpriteRenderer>& renderer, const UniversalUnitPart& part) {
    if (!renderer) return;
    renderer->GetObject().SetActive(static_cast<bool>(part.Sprite));
    renderer->SetSprite(part.Sprite);
    Paint(*renderer, part.Color, part.ZPos);
}

} // namespace Entities
