/*
 * Takes a speed-up from its authored definition to a permanent unlock. The definition creates an
 * instance that holds the speed and can be saved, and the claimer passes that speed on to
 * SpeedupManager.
 */
#include "game/shop/offers/rewards/SpeedupReward.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"
#include "game/battle/campaign/speedup/SpeedupManager.h"

namespace Entities {

REGISTER_TYPE(SpeedupRewardDefinition);
REGISTER_TYPE(SpeedupRewardInstance);
REGISTER_TYPE(SpeedupRewardClaimer);

void SpeedupRewardDefinition::Describe(TypeBuilder<SpeedupRewardDefinition>& type) {
    type.Base<ARewardPreset>();
    type.Field("Type", &SpeedupRewardDefinition::Type_);
}

bool SpeedupRewardDefinition::TryGenerateReward(Simplify, const GeneratorContext&, Ref<IRewardInstance>& reward) const {
    reward = New<SpeedupRewardInstance>(Type_);
    return true;
}

void SpeedupRewardInstance::Describe(TypeBuilder<SpeedupRewardInstance>& type) {
    type.Base<ARewardInstance>();
    type.Field("SpeedupType", &SpeedupRewardInstance::speedupType_).Saved();
}

bool SpeedupRewardClaimer::TryClaim(const Ref<IRewardInstance>& reward, ClaimResultContext&) {
    Ref<SpeedupRewardInstance> speedup;
    // A reward of another type is refused without an error.
    if (!TryCastToTargetInstance(reward, speedup)) return false;
    const auto speedups = AGame::Service<SpeedupManager>();
    if (!speedups) {
        Debug::LogError("[SpeedupRewardClaimer] Speedup manager not found");
        // Returns before the reward is marked, so it remains unclaimed.
        return false;
    }
    // Marked whatever the manager then does with the speed: a lower one than the player has is
    // used up too.
    speedup->IsClaimed(true);
    speedups->UnlockPermSpeedup(speedup->SpeedupType());
    return true;
}

} // namespace Entities
