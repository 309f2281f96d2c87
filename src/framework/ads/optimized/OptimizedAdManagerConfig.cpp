/*
 * Describes the config's fields to the reflection system, under the names used in asset data and,
 * for two of them, a second key for saved values.
 */
#include "framework/ads/optimized/OptimizedAdManagerConfig.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE_AS("OptAdMgrConfig", OptimizedAdManagerConfig);
REGISTER_ENUM(InterstitialsAsRewardedVideoMode, NotActive, PreferInterstitial, OnlyInterstitial);

void OptimizedAdManagerConfig::Describe(TypeBuilder<OptimizedAdManagerConfig>& type) {
    using Self = OptimizedAdManagerConfig;
    type.Base<DataAsset>();
    type.Field("UseRewardedInterstitialAsRewardedVideo", &Self::UseRewardedInterstitialAsRewardedVideo_)
        .Saved("inter_optim_enabled");
    type.Field("WaitForRewardedVideoTimeout", &Self::WaitForRewardedVideoTimeout_);
    type.Field("WaitForRewardedInterstitialTimeout", &Self::WaitForRewardedInterstitialTimeout_);
    // The saved value can be a number: {"forced_inter_mode": 2} gives OnlyInterstitial, so
    // reordering the enum would change what existing data means.
    type.Field("ForceShowInterstitials", &Self::ForceShowInterstitials_).Saved("forced_inter_mode");
}

} // namespace Qorv
