#pragma once
// What a battle pays. It may be granted while the player still thinks about the multiplier, which then adds the rest.
// Grants are silent, and the player sees all of them arrive at the end.

#include "engine/Engine.h"

namespace Qorv {
class ClaimResultContext;
class IGlobalRewardClaimer;
class IRewardInstance;
} // namespace Qorv

namespace Entities {

class BattlePayout {
public:
    BattlePayout() = default;
    explicit BattlePayout(Ref<IRewardInstance> reward);

    // All of it, granted or not.
    const Ref<IRewardInstance>& Reward() const { return reward_; }
    Ref<IRewardInstance> RewardTimes(float factor) const;
    void Multiply(float factor);

    // What the player doesn't have yet, if anything.
    void Grant(IGlobalRewardClaimer& claimer);
    void ShowArrival();

private:
    Ref<IRewardInstance> reward_, owed_;
    std::vector<Ref<ClaimResultContext>> granted_; // And not seen to arrive.
};

} // namespace Entities
