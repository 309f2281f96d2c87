/*
 * Pays a reward once for rating the game. A variable holds whether that has happened:
 * TryClaimReward checks it, hands a generated reward to the global claimer and then sets it.
 * Callers get here through Find, which gives null if the registered rating service is of another
 * type.
 */
#include "game/progression/rating/RateAppWithRewardManager.h"

#include "engine/reflection/Describe.h"
#include "framework/data/variables/AVariable.h"
#include "framework/rewards/claiming/IGlobalRewardClaimer.h"
#include "framework/rewards/generators/ARewardGenerator.h"

namespace Entities {

REGISTER_TYPE(RateAppWithRewardManager);

void RateAppWithRewardManager::Describe(TypeBuilder<RateAppWithRewardManager>& type) {
    type.Base<RateAppManager>();
    type.Field("RewardForFirstRating", &RateAppWithRewardManager::RewardForFirstRating_).Required();
    type.Field("ClaimedRateRewardVariable", &RateAppWithRewardManager::ClaimedRateRewardVariable_).Required();
}

Ref<RateAppWithRewardManager> RateAppWithRewardManager::Find() {
    return AGame::Service<IRateAppManager>().As<RateAppWithRewardManager>();
}

Ref<IRewardInstance> RateAppWithRewardManager::GenerateReward() const {
    return RewardForFirstRating_->GenerateReward(Simplify::Yes);
}

bool RateAppWithRewardManager::ClaimedRateReward() const {
    return ClaimedRateRewardVariable_->GetValue();
}

void RateAppWithRewardManager::ClaimedRateReward(bool hasClaimed) {
    ClaimedRateRewardVariable_->SetValue(hasClaimed);
}

bool RateAppWithRewardManager::TryClaimReward(const Ref<IClaimMetaData>& metaData) {
    const auto claimer = AGame::Service<IGlobalRewardClaimer>();
    // A refused claim leaves before the flag is set, so a later rating can still earn the reward.
    if (!IsEligibleForRateReward() || !claimer || !claimer->TryClaim(GenerateReward(), metaData)) return false;
    ClaimedRateReward(true);
    return true;
}

void RateAppWithRewardManager::ResetState() {
    RateAppManager::ResetState();
    // Without this, the count of showings would start over while the reward stayed spent.
    ClaimedRateReward(false);
}

} // namespace Entities
