#pragma once
// What a pass tells the event bus. `SeasonName` is the ID of its season's identifier, and `BpType` its own ID.

#include "framework/core/events/EventAggregator.h"
#include "framework/liveops/pass/BattlePassTypes.h"
#include "framework/rewards/model/RewardInstances.h"

namespace Qorv {

// It also follows a claim that has failed. A claim on all tracks lists none.
struct BattlePassRewardClaimedEvent : IEvent {
    std::string SeasonName;
    std::string BpType;
    PassTrackList BpTrack;
    int Tier = 0;
    Ref<MultiRewardInstance> Reward;
    std::string ClaimType;
};

struct BattlePassTierSkippedEvent : IEvent {
    std::string SeasonName;
    std::string BpType;
    int TierOld = 0;
    int TierNew = 0;
};

// It comes before the reward is granted.
struct BattlePassBonusBankClaimedEvent : IEvent {
    std::string SeasonName;
    std::string BpType;
    Ref<MultiRewardInstance> Reward;
};

} // namespace Qorv
