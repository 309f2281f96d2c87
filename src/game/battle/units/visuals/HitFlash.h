#pragma once
// A hit makes a unit or a base flash. The sprites' shader draws that, from the moment that it is given here.

#include "game/battle/units/IAttackTarget.h"

namespace Engine {
class SpriteRenderer;
}

namespace Entities {

class ABaseAttackTarget;

class FlashMaterialController : public Component {
public:
    static void Describe(TypeBuilder<FlashMaterialController>& type);

    void Flash();
    // Lays a colour over the same sprites, until a transparent one is given.
    void Veil(Color color);

protected:
    void OnStart() override { StartRoutine(CollectRenderers()); }

private:
    Routine CollectRenderers();

    std::vector<Ref<SpriteRenderer>> RenderersToFlash_;
    std::vector<Ref<Transform>> ParentTransformsToCollect_;
    Color veil_{0, 0, 0, 0};
};

// Unless it is given a target, it takes the nearest on or above its object.
class FlashOnDamageController : public Component {
public:
    static void Describe(TypeBuilder<FlashOnDamageController>& type);

    void SetAttackTarget(const Ref<ABaseAttackTarget>& target);

protected:
    void OnStart() override;
    void OnDestroy() override { SetAttackTarget(nullptr); }

private:
    void HandleHitPointsChanged(IAttackTarget& target, float change);

    Ref<FlashMaterialController> FlashMaterialController_;
    Ref<ABaseAttackTarget> AttackTarget_;
};

} // namespace Entities
