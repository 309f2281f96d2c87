#pragma once
// The rating service of a game that pays for the player's first rating, whatever it is.

#include "framework/rating/RateAppManager.h"

namespace Qorv {
class ARewardGenerator;
class IClaimMetaData;
class IRewardInstance;
} // namespace Qorv

namespace Entities {

class RateAppWithRewardManager : public RateAppManager {
public:
    static void Describe(TypeBuilder<RateAppWithRewardManager>& type);

    // The one that asks the player; none if that pays nothing.
    static Ref<RateAppWithRewardManager> Find();

    const Ref<ARewardGenerator>& RewardForFirstRating() const { return RewardForFirstRating_; }
    Ref<IRewardInstance> GenerateReward() const;
    bool IsEligibleForRateReward() const { return !ClaimedRateReward(); }
    bool ClaimedRateReward() const;
    void ClaimedRateReward(bool hasClaimed);

    // False if it has been paid before, or can't be paid now.
    bool TryClaimReward(const Ref<IClaimMetaData>& metaData);

    void ResetState() override;

private:
    Ref<ARewardGenerator> RewardForFirstRating_;
    Ref<AVariable<bool>> ClaimedRateRewardVariable_;
};

} // namespace Entities
