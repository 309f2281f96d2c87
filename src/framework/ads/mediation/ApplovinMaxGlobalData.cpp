/*
 * Ties the ad unit IDs to their names in the data: an Android and an Ios block, each with the same
 * four entries.
 */
#include "framework/ads/mediation/ApplovinMaxGlobalData.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ApplovinMaxGlobalData);

// This type isn't registered by itself; it serves as the type of the two platform fields below.
void ApplovinMaxPlatformUnitIDs::Describe(TypeBuilder<ApplovinMaxPlatformUnitIDs>& type) {
    type.Field("RewardedAds", &ApplovinMaxPlatformUnitIDs::RewardedAds_);
    type.Field("InterstitialAds", &ApplovinMaxPlatformUnitIDs::InterstitialAds_);
    type.Field("AppOpenAds", &ApplovinMaxPlatformUnitIDs::AppOpenAds_);
    type.Field("BannerAds", &ApplovinMaxPlatformUnitIDs::BannerAds_);
}

void ApplovinMaxGlobalData::Describe(TypeBuilder<ApplovinMaxGlobalData>& type) {
    type.Base<EnhancedOstrel>();
    type.Field("Android", &ApplovinMaxGlobalData::Android_);
    type.Field("Ios", &ApplovinMaxGlobalData::Ios_);
}

} // namespace Qorv
