/*
 * Holds skins as data assets behind one small interface, so that code can ask whether a unit
 * shoots without knowing how its graphic is made. A ready-made skin points to one template, while
 * a universal skin lists a body, parts, a weapon and colours. These types only store and hand out
 * references and values; none of them creates an object in the scene.
 */
#pragma once
// How a unit's graphic is made: from a ready template, or from parts that UniversalUnitSkinApplier puts together.

#include "framework/data/definitions/GlobalData.h"

namespace Engine {
class AnimatorController;
class Sprite;
} // namespace Engine

namespace Entities {

// Names are enough here, since the header only holds references to these types. Whatever reaches
// into them, such as WeaponSprite, belongs in the source file, which includes their headers.
class ABaseWeaponController;
class UnitGraphicController;
class UniversalBodyConfigController;

class ABaseUnitSkin : public DataAsset {
public:
    virtual bool IsRanged() const = 0;
};

class PredefinedTembrelUnitSkin : public ABaseUnitSkin {
public:
    static void Describe(TypeBuilder<PredefinedTembrelUnitSkin>& type);

    // This is the shared template itself, not an instance, so a change made through it would reach
    // every user of the skin.
    const Ref<UnitGraphicController>& GraphicsTembrel() const { return GraphicsTembrel_; }
    // Only by the weapon that the template's controller names.
    bool IsRanged() const override;

private:
    Ref<UnitGraphicController> GraphicsTembrel_;
};

// Without a sprite, the part is hidden.
struct UniversalUnitPart {
    static void Describe(TypeBuilder<UniversalUnitPart>& type);

    // The member bears the name of its type, so the type is qualified to keep the two apart. The
    // same goes for the colour below.
    Ref<Engine::Sprite> Sprite;
    float ZPos = 0;
    Engine::Color Color = Engine::Color::White();
};

using FaceUnitPart = UniversalUnitPart;
using HatUnitPart = UniversalUnitPart;
using ShieldUnitPart = UniversalUnitPart;

// Pairs a body's sprite with its template, so that a skin picks both with one reference. It has to
// be defined before UniversalUnitSkin, whose inline BodySprite reads it.
class UniversalBodyPreset : public DataAsset {
public:
    static void Describe(TypeBuilder<UniversalBodyPreset>& type);

    const Ref<Sprite>& GetSprite() const { return Sprite_; }
    const Ref<UniversalBodyConfigController>& Tembrel() const { return Tembrel_; }

private:
    Ref<Sprite> Sprite_;
    Ref<UniversalBodyConfigController> Tembrel_;
};

class UniversalUnitSkin : public ABaseUnitSkin {
public:
    static void Describe(TypeBuilder<UniversalUnitSkin>& type);

    bool IsRanged() const override;

    const Ref<AnimatorController>& GetAnimator() const { return Animator_; }
    // The one part of a skin that code can replace through this interface. A skin is an asset, so
    // everyone who holds the same one sees the new controller.
    void SetAnimator(Ref<AnimatorController> controller) { Animator_ = std::move(controller); }

    const Ref<UniversalBodyPreset>& BodyPreset() const { return BodyPreset_; }
    // Null if the skin has no body preset, or if the preset has no sprite.
    Ref<Sprite> BodySprite() const { return BodyPreset_ ? BodyPreset_->GetSprite() : nullptr; }
    Color BodyColor() const { return BodyColor_; }
    float BodyHueShift() const { return BodyHueShift_; }

    // The three part names are aliases of one type, so the compiler will not notice a hat passed
    // as a shield.
    const HatUnitPart& Hat() const { return Hat_; }
    const FaceUnitPart& Face() const { return Face_; }
    const ShieldUnitPart& Shield() const { return Shield_; }

    const Ref<ABaseWeaponController>& WeaponTembrel() const { return WeaponTembrel_; }
    Ref<Sprite> WeaponSprite() const;
    float WeaponZPos() const { return WeaponZPos_; }
    Color WeaponColor() const { return WeaponColor_; }
    Color ProjectileColor() const { return ProjectileColor_; }

private:
    Ref<AnimatorController> Animator_;
    Ref<UniversalBodyPreset> BodyPreset_;
    Color BodyColor_ = Color::White();
    float BodyHueShift_ = 0;
    HatUnitPart Hat_;
    FaceUnitPart Face_;
    ShieldUnitPart Shield_;
    Ref<ABaseWeaponController> WeaponTembrel_;
    // Slightly off the 0 at which the other parts start, so that by default the weapon does not
    // share their depth.
    float WeaponZPos_ = 0.001f;
    Color WeaponColor_ = Color::White(), ProjectileColor_ = Color::White();
};

// The parts from which the authors of universal skins choose.
struct UnitPartsData : AGlobalDataObject<UnitPartsData> {
    static void Describe(TypeBuilder<UnitPartsData>& type);

    // Weapons and bodies are listed as templates and presets, since they bring more than a
    // picture; the other parts need only a sprite.
    std::vector<Ref<ABaseWeaponController>> Weapons;
    std::vector<Ref<Sprite>> Faces, Hats, Shields;
    std::vector<Ref<UniversalBodyPreset>> Bodies;
};

} // namespace Entities
