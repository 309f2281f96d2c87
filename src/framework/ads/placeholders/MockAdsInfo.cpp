/*
 * Makes advert infos with a given unit and revenue, one factory for each format. The factories
 * differ only in the format name, which is fixed here so that callers can't mistype it.
 */
#include "framework/ads/placeholders/MockAdsInfo.h"

namespace Qorv {

Ref<MockAdsInfo> MockAdsInfo::CreateRewardedVideoInfo(const std::string& unit, double revenue) {
    return New<MockAdsInfo>(unit, "RewardedVideo", revenue);
}

Ref<MockAdsInfo> MockAdsInfo::CreateRewardedInterstitialInfo(const std::string& unit, double revenue) {
    return New<MockAdsInfo>(unit, "RewardedInterstitial", revenue);
}

Ref<MockAdsInfo> MockAdsInfo::CreateInterstitialInfo(const std::string& unit, double revenue) {
    return New<MockAdsInfo>(unit, "Interstitial", revenue);
}

Ref<MockAdsInfo> MockAdsInfo::CreateBannerInfo(const std::string& unit, double revenue) {
    return New<MockAdsInfo>(unit, "Banner", revenue);
}

// Sets both together, so a new revenue never keeps the precision of the old one.
void MockAdsInfo::SetRevenue(double revenue, std::string precision) {
    revenue_ = revenue;
    precision_ = std::move(precision);
}

} // namespace Qorv
