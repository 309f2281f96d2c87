/*
 * Registers the mock adapter and its formats for reflection, so that data can create them by type
 * name and fill in their settings. The settings AMockFormat lists reach the interstitial, both
 * rewarded formats and the banner through the base each of them names. MockAppOpenAds derives from
 * Component directly and lists its own. The one piece of behaviour here is the banner's visibility
 * switch.
 */
#include "framework/ads/placeholders/MockAdverts.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(MockAdverts);

void MockAdverts::Describe(TypeBuilder<MockAdverts>& type) {
    type.Base<AAdverts>();
}

REGISTER_TYPE(AMockFormat);

void AMockFormat::Describe(TypeBuilder<AMockFormat>& type) {
    type.Base<Component>();
    // The quoted names are the keys in the data. Renaming one cuts it off from data already
    // written, while the member behind it can be renamed freely.
    type.Field("AutoPreload", &AMockFormat::AutoPreload_);
    type.Field("AutoPreloadDelay", &AMockFormat::AutoPreloadDelay_);
    type.Field("ReloadAfterShown", &AMockFormat::ReloadAfterShown_);
    type.Field("VirtualLoadTime", &AMockFormat::VirtualLoadTime_);
    type.Field("SimulatedRevenueLimits", &AMockFormat::SimulatedRevenueLimits_);
}

REGISTER_TYPE(MockInterstitialAds);

void MockInterstitialAds::Describe(TypeBuilder<MockInterstitialAds>& type) {
    type.Base<AMockFormat>();
}

REGISTER_TYPE(MockRewardedInterstitialAds);

void MockRewardedInterstitialAds::Describe(TypeBuilder<MockRewardedInterstitialAds>& type) {
    type.Base<AMockFormat>();
}

REGISTER_TYPE(MockRewardedVideoAds);

void MockRewardedVideoAds::Describe(TypeBuilder<MockRewardedVideoAds>& type) {
    type.Base<AMockFormat>();
}

REGISTER_TYPE(MockAppOpenAds);

void MockAppOpenAds::Describe(TypeBuilder<MockAppOpenAds>& type) {
    type.Base<Component>();
    type.Field("AutoLoad", &MockAppOpenAds::AutoLoad_);
    type.Field("TryLoadOnFailedShowRequest", &MockAppOpenAds::TryLoadOnFailedShowRequest_);
    type.Field("VirtualLoadTime", &MockAppOpenAds::VirtualLoadTime_);
}

REGISTER_TYPE(MockBannerAds);

void MockBannerAds::Describe(TypeBuilder<MockBannerAds>& type) {
    type.Base<AMockFormat>();
    type.Field("AutoOpenOnPreloadFinish", &MockBannerAds::AutoOpenOnPreloadFinish_);
}

// Stores the new value before it signals, so a listener that reads IsSetToVisible() already sees
// it. Setting the same value again is silent: from false, the calls true, true, false signal
// twice.
void MockBannerAds::IsSetToVisible(bool isSetToVisible) {
    if (std::exchange(isSetToVisible_, isSetToVisible) != isSetToVisible) setToVisibleChange_.Dispatch(isSetToVisible);
}

} // namespace Qorv
