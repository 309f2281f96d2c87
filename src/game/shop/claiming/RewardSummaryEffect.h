#pragma once
// The sparkle on one reward of a summary. It comes from a pool, and goes back there by itself.

#include "engine/Engine.h"

namespace Engine {
class ParticleSystem;
}

namespace Entities {

class RewardSummaryEffect : public Component {
public:
    static constexpr const char* POOL_NAME = "RewardEffectPool";

    static void Describe(TypeBuilder<RewardSummaryEffect>& type);

    // In seconds.
    float Duration() const;

    // The first stays where it is; the second follows the target.
    void Play() { PlayOn(nullptr); }
    void PlayOn(const Ref<Transform>& target);
    void ReturnToPool();

protected:
    void OnFrame() override;

private:
    Ref<ParticleSystem> Effect_;
    float MinDuration_ = 2;
    Ref<Transform> attachTarget_;
    RoutineHandle lifetime_;
};

} // namespace Entities
