#pragma once
// One of the two bases: where a team's units come out, and what the other team attacks. It is part of the world's
// template, facing right; the age gives it a look, and the game mode its numbers.

#include "game/battle/units/ABaseAttackTarget.h"

namespace Engine {
class Animator;
class Collider;
} // namespace Engine

namespace Entities {

class HitPointsDisplay;

class BaseController : public ABaseAttackTarget {
public:
    enum class Facing { Right, Left };

    static constexpr std::string_view DESTROY = "Destroy";
    static constexpr std::string_view EXPLOSION_SOUND = "Explosion";

    static void Describe(TypeBuilder<BaseController>& type);

    void Initialize(Ref<AttackTargetPreset> basePreset, int opponentLayer);
    // Facing left mirrors the whole base, but not its hit-point display.
    void CreateGraphic(const Ref<SceneObject>& graphicTembrel, Facing facing);

    // It can then be neither seen nor hit, but units still come out of it and make for it.
    void Conceal();

    const Ref<Transform>& SpawnPosition() const { return SpawnPosition_; }
    const Ref<Transform>& GraphicTransform() const { return GraphicTransform_; }
    const Ref<HitPointsDisplay>& GetHitPointsDisplay() const { return HitPointsDisplay_; }
    // What the other team's units run into.
    const Ref<Collider>& OpponentCollider2D() const { return OpponentCollider2D_; }
    const Ref<Transform>& BoundariesParent() const { return BoundariesParent_; }

    Ref<Transform> ProjectileTarget() const override { return ProjectileTarget_; }
    Ref<IAttackTargetPreset> GetAttackTargetPreset() const override { return basePreset_; }
    std::string DamageSound() const override { return "BaseDamaged"; }

protected:
    void HandleDepletedHitPoints() override;

private:
    Ref<Transform> SpawnPosition_;
    Ref<Transform> GraphicTransform_;
    Ref<HitPointsDisplay> HitPointsDisplay_;
    Ref<Collider> OpponentCollider2D_;
    Ref<Transform> ProjectileTarget_;
    Ref<Transform> BoundariesParent_;

    Ref<Animator> baseAnimator_;
    Ref<AttackTargetPreset> basePreset_;
    bool hasFallen_ = false;
};

} // namespace Entities
