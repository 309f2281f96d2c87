#pragma once
// What a place in a finished period wins, in three tiers.

#include "framework/rewards/generators/ARewardGenerator.h"

namespace Entities {

enum class LeaderboardRewardType { Small, Medium, Big };

class LeaderboardRewardHolder : public DataAsset {
public:
    static void Describe(TypeBuilder<LeaderboardRewardHolder>& type);

    // For a place from 1. Each call makes a new reward.
    Ref<IRewardInstance> GetRewardInstance(int rank) const;
    // None for any other value.
    Ref<IRewardInstance> GetRewardInstance(LeaderboardRewardType tier) const;

private:
    Ref<ARewardGenerator> GeneratorOf(LeaderboardRewardType tier) const;

    Ref<IRewardGeneratorContextProvider> RewardGeneratorContextProvider_;
    Ref<ARewardGenerator> SmallReward_, MediumReward_, BigReward_;
};

} // namespace Entities
