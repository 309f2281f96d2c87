/*
 * Finds the reward for a place in two steps: TierOf turns the rank into a tier, and GeneratorOf
 * turns the tier into the generator that makes the reward. A caller that already knows the tier
 * skips the first step.
 */
#include "game/progression/leaderboards/view/LeaderboardRewardHolder.h"

#include "engine/reflection/Describe.h"

namespace Entities {
namespace {

// Each is the first rank of its tier: 1 to 9 are Big, 10 to 99 Medium, and 100 onwards Small.
constexpr int FirstMediumRank = 10;
constexpr int FirstSmallRank = 100;

LeaderboardRewardType TierOf(int rank) {
    if (rank < FirstMediumRank) return LeaderboardRewardType::Big;
    return rank < FirstSmallRank ? LeaderboardRewardType::Medium : LeaderboardRewardType::Small;
}

} // namespace

REGISTER_ENUM(LeaderboardRewardType, Small, Medium, Big);
REGISTER_TYPE(LeaderboardRewardHolder);

void LeaderboardRewardHolder::Describe(TypeBuilder<LeaderboardRewardHolder>& type) {
    type.Base<DataAsset>();
    type.Field("RewardGeneratorContextProvider", &LeaderboardRewardHolder::RewardGeneratorContextProvider_);
    type.Field("SmallReward", &LeaderboardRewardHolder::SmallReward_);
    type.Field("MediumReward", &LeaderboardRewardHolder::MediumReward_);
    type.Field("BigReward", &LeaderboardRewardHolder::BigReward_);
}

Ref<IRewardInstance> LeaderboardRewardHolder::GetRewardInstance(int rank) const {
    return GetRewardInstance(TierOf(rank));
}

Ref<IRewardInstance> LeaderboardRewardHolder::GetRewardInstance(LeaderboardRewardType tier) const {
    const Ref<ARewardGenerator> generator = GeneratorOf(tier);
    // A tier that has no generator set wins nothing.
    if (!generator) return nullptr;
    const auto& provider = RewardGeneratorContextProvider_;
    // The provider is optional, and without one the generator gets a null context.
    return generator->GenerateReward(Simplify::Yes, provider ? provider->GetContext() : nullptr);
}

Ref<ARewardGenerator> LeaderboardRewardHolder::GeneratorOf(LeaderboardRewardType tier) const {
    switch (tier) {
    case LeaderboardRewardType::Small: return SmallReward_;
    case LeaderboardRewardType::Medium: return MediumReward_;
    case LeaderboardRewardType::Big: return BigReward_;
    }
    // Reached only with a value outside the enum, such as one cast from a number.
    return nullptr;
}

} // namespace Entities
