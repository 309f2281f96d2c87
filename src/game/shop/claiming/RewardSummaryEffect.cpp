/*
 * Plays a pooled particle effect that follows a target and goes back to its pool by itself. PlayOn
 * starts a timer routine that ends in ReturnToPool.
 */
#include "game/shop/claiming/RewardSummaryEffect.h"

#include "engine/effects/ParticleSystem.h"
#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"
#include "game/common/pools/PoolManager.h"

namespace Entities {
namespace {

Routine ReturnInTime(Ref<RewardSummaryEffect> effect) {
    // Real time keeps running while the game is paused. The effect may be destroyed during the
    // wait, hence the check after it.
    co_await Wait::RealSeconds(effect->Duration());
    if (effect) effect->ReturnToPool();
}

} // namespace

REGISTER_TYPE(RewardSummaryEffect);

void RewardSummaryEffect::Describe(TypeBuilder<RewardSummaryEffect>& type) {
    type.Base<Component>();
    type.Field("Effect", &RewardSummaryEffect::Effect_).Required();
    type.Field("MinDuration", &RewardSummaryEffect::MinDuration_);
}

float RewardSummaryEffect::Duration() const {
    // With a minimum of 2 and an effect of 0.5 seconds, this gives 2.
    return std::max(MinDuration_, Effect_->duration);
}

void RewardSummaryEffect::PlayOn(const Ref<Transform>& target) {
    attachTarget_ = target;
    Effect_->Play();
    // The game manager keeps the time, since a routine of its own would end if its window were put away.
    lifetime_.Stop();
    lifetime_ = AGame::Instance()->StartRoutine(ReturnInTime(this));
}

void RewardSummaryEffect::OnFrame() {
    // The effect copies the position each frame instead of becoming a child, so it isn't destroyed
    // along with its target.
    if (attachTarget_) GetTransform().Position(attachTarget_->Position());
}

void RewardSummaryEffect::ReturnToPool() {
    attachTarget_ = nullptr;
    lifetime_.Stop();
    const auto pools = AGame::Service<PoolManager>();
    // If the pool service or the pool is gone, nothing is despawned.
    if (Ref<SpawnPool> pool; pools && pools->TryGetPool(POOL_NAME, pool)) pool->Despawn(Ref(this));
}

} // namespace Entities
