#pragma once
// Dresses the universal graphic from a skin: a body with face and hat, a weapon, a shield, and the clips that move
// them.

#include "engine/Engine.h"

namespace Engine {
class Animator;
class SpriteRenderer;
} // namespace Engine

namespace Entities {

class UnitGraphicController;
class UniversalUnitSkin;
struct UniversalUnitPart;

// On a body's template: where the skin's parts go.
class UniversalBodyConfigController : public Component {
public:
    static void Describe(TypeBuilder<UniversalBodyConfigController>& type);

    const Ref<SpriteRenderer>& BodyRenderer() const { return BodyRenderer_; }
    const Ref<SpriteRenderer>& FaceRenderer() const { return FaceRenderer_; }
    const Ref<SpriteRenderer>& HatRenderer() const { return HatRenderer_; }
    const Ref<Transform>& HpPosition() const { return HPPosition_; }

private:
    Ref<SpriteRenderer> BodyRenderer_, FaceRenderer_, HatRenderer_;
    Ref<Transform> HPPosition_;
};

class UniversalUnitSkinApplier : public Component {
public:
    static void Describe(TypeBuilder<UniversalUnitSkinApplier>& type);

    void ApplySkin(const Ref<UniversalUnitSkin>& skin);
    static void ApplyUnitPart(const Ref<SpriteRenderer>& renderer, const UniversalUnitPart& part);
    const Ref<UnitGraphicController>& GetUnitGraphicController() const { return UnitGraphicController_; }

private:
    void ReplaceBody(const UniversalUnitSkin& skin);
    void ReplaceWeapon(const UniversalUnitSkin& skin);

    Ref<Animator> Animator_;
    Ref<Transform> BodyParent_, WeaponParent_, HPTransform_;
    Ref<SpriteRenderer> ShieldRenderer_;
    Ref<UnitGraphicController> UnitGraphicController_;
};

} // namespace Entities
