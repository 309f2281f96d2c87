/*
 * Makes the reward that removes adverts, from a definition or from a preset, and claims it by
 * setting a flag on the ads service. The reward has no amount, so each new one is alike and only
 * its claimed state changes.
 */
#include "framework/ads/removal/RemoveAdsReward.h"

#include "engine/reflection/Describe.h"
#include "framework/ads/IAds.h"
#include "framework/core/game/AGame.h"

namespace Qorv {

REGISTER_TYPE(RemoveAdsRewardDefinition);
// Data refers to the preset by this shorter name, not by the class name.
REGISTER_TYPE_AS("RemoveAdsRewPres", RemoveAdsRewardPreset);
REGISTER_TYPE(RemoveAdsRewardInstance);
REGISTER_TYPE(RemoveAdsRewardClaimer);

Ref<IRewardInstance> RemoveAdsRewardDefinition::GetRewardInstance() {
    return New<RemoveAdsRewardInstance>();
}

bool RemoveAdsRewardPreset::TryGenerateReward(Simplify, const GeneratorContext&, Ref<IRewardInstance>& reward) const {
    reward = New<RemoveAdsRewardInstance>();
    return true;
}

Ref<IRewardInstance> RemoveAdsRewardInstance::GetCopy(CopyDepth) const {
    // Copy construction carries the claimed state along, so a copy of a claimed reward cannot be
    // claimed again.
    return New<RemoveAdsRewardInstance>(*this);
}

void RemoveAdsRewardInstance::PopulateAnalyticsRewardData(std::vector<AnalyticsRewardData>& entries) const {
    entries.push_back({"RemoveAds", 1});
}

bool RemoveAdsRewardClaimer::TryClaim(const Ref<IRewardInstance>& reward, ClaimResultContext&) {
    const auto ads = AGame::Service<IAds>();
    // All checks come before the first change, so a refused claim leaves both the service and the
    // reward as they were.
    if (!IsFullyClaimable(reward) || reward->IsClaimed() || !ads) return false;
    ads->HasRemoveAds(true);
    reward->IsClaimed(true);
    return true;
}

} // namespace Qorv
