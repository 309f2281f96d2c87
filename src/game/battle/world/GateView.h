#pragma once
// The root of a base's look. It wears its team's colours, jolts and sheds splinters at each hit, and breaks when few
// hit points are left. The animator beside it plays the fall, and calls ShakeCamera at its blasts.

#include "game/battle/units/IAttackTarget.h"

namespace Engine {
class ParticleSystem;
}

namespace Qorv {
class AToggleableBehaviour;
}

namespace Entities {

class GateView : public Component {
public:
    static void Describe(TypeBuilder<GateView>& type);

    void ShakeCamera();

protected:
    void OnCreate() override;

private:
    void HandleHitPointsChanged(IAttackTarget& base, float change);

    Ref<ParticleSystem> Splinters_;
    Ref<AToggleableBehaviour> BrokenToggle_;
    float BrokenBelow_ = 0.5f; // A share of the hit points.
    float ShakeSeconds_ = 0.35f;
};

} // namespace Entities
