/*
 * Describes the data of unit skins and answers what can be told from a skin without building the
 * unit: whether it shoots and which sprite its weapon has. Both answers come from the templates
 * that the skin refers to, so a skin keeps no flag of its own that could disagree with its weapon.
 */
#include "game/battle/units/visuals/UnitSkins.h"

#include "engine/animation/AnimatorController.h"
#include "engine/reflection/Describe.h"
#include "engine/rendering/SpriteRenderer.h"
#include "game/battle/units/visuals/UnitGraphicController.h"
#include "game/battle/units/visuals/UniversalUnitSkinApplier.h"
#include "game/battle/units/weapons/WeaponControllers.h"

namespace Entities {

REGISTER_TYPE(PredefinedTembrelUnitSkin);
void PredefinedTembrelUnitSkin::Describe(TypeBuilder<PredefinedTembrelUnitSkin>& type) {
    type.Base<ABaseUnitSkin>();
    type.Field("GraphicsTembrel", &PredefinedTembrelUnitSkin::GraphicsTembrel_);
}

bool PredefinedTembrelUnitSkin::IsRanged() const {
    // A skin without a template counts as not ranged.
    return GraphicsTembrel_ && GraphicsTembrel_->WeaponController().Is<RangedWeaponController>();
}

// A part is a plain value inside a skin, not an asset of its own, so it is described but not
// registered.
void UniversalUnitPart::Describe(TypeBuilder<UniversalUnitPart>& type) {
    type.Field("Sprite", &UniversalUnitPart::Sprite);
    type.Field("ZPos", &UniversalUnitPart::ZPos);
    type.Field("Color", &UniversalUnitPart::Color);
}

REGISTER_TYPE(UniversalBodyPreset);
void UniversalBodyPreset::Describe(TypeBuilder<UniversalBodyPreset>& type) {
    type.Base<DataAsset>();
    type.Field("Sprite", &UniversalBodyPreset::Sprite_);
    type.Field("Tembrel", &UniversalBodyPreset::Tembrel_);
}

REGISTER_TYPE(UniversalUnitSkin);
void UniversalUnitSkin::Describe(TypeBuilder<UniversalUnitSkin>& type) {
    type.Base<ABaseUnitSkin>();
    type.Field("Animator", &UniversalUnitSkin::Animator_);
    type.Field("BodyPreset", &UniversalUnitSkin::BodyPreset_);
    type.Field("BodyColor", &UniversalUnitSkin::BodyColor_);
    type.Field("BodyHueShift", &UniversalUnitSkin::BodyHueShift_);
    // Hat, face and shield share one type, so each of them is stored with the sprite, depth and
    // colour described above.
    type.Field("Hat", &UniversalUnitSkin::Hat_);
    type.Field("Face", &UniversalUnitSkin::Face_);
    type.Field("Shield", &UniversalUnitSkin::Shield_);
    type.Field("WeaponTembrel", &UniversalUnitSkin::WeaponTembrel_);
    type.Field("WeaponZPos", &UniversalUnitSkin::WeaponZPos_);
    type.Field("WeaponColor", &UniversalUnitSkin::WeaponColor_);
    type.Field("ProjectileColor", &UniversalUnitSkin::ProjectileColor_);
}

bool UniversalUnitSkin::IsRanged() const {
    // The type of the weapon template decides, so a new kind of ranged weapon has to derive from
    // RangedWeaponController to count here.
    return WeaponTembrel_.Is<RangedWeaponController>();
}

Ref<Sprite> UniversalUnitSkin::WeaponSprite() const {
    // No weapon gives a null sprite, which callers must expect. A weapon template, however, must
    // have a sprite renderer, as that is not tested.
    return WeaponTembrel_ ? WeaponTembrel_->GetSpriteRenderer()->GetSprite() : nullptr;
}

REGISTER_TYPE(UnitPartsData);
void UnitPartsData::Describe(TypeBuilder<UnitPartsData>& type) {
    type.Base<EnhancedOstrel>();
    type.Field("Weapons", &UnitPartsData::Weapons);
    type.Field("Faces", &UnitPartsData::Faces);
    type.Field("Hats", &UnitPartsData::Hats);
    type.Field("Shields", &UnitPartsData::Shields);
    type.Field("Bodies", &UnitPartsData::Bodies);
}

} // namespace Entities
