/*
 * Registers the components of the switched-off network and describes their settings, so that data
 * which names them can still be read. None of them loads or shows an advert here. The one thing
 * that happens at run time is a warning, logged when the adapter is called or when it is set to
 * initialize on start.
 */
#include "framework/ads/placeholders/DisabledAdverts.h"

#include "engine/reflection/Describe.h"
#include "framework/startup/consent/ConsentManager.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(IronSourceAdverts);

void IronSourceAdverts::Describe(TypeBuilder<IronSourceAdverts>& type) {
    type.Base<ANetworkAdverts>();
    type.Field("LoadIdsFromSettings", &IronSourceAdverts::LoadIdsFromSettings_);
    type.Field("AndroidAppKey", &IronSourceAdverts::AndroidAppKey_);
    type.Field("IOSAppKey", &IronSourceAdverts::IOSAppKey_);
    type.Field("InitializeOnStart", &IronSourceAdverts::InitializeOnStart_);
    type.Field("ShouldTrackNetworkState", &IronSourceAdverts::ShouldTrackNetworkState_);
}

void IronSourceAdverts::OnStart() {
    // Off by default, so an adapter with untouched settings starts without a warning.
    if (InitializeOnStart_) Initialize();
}

// The one place for the message, shared by all the calls that would have needed the network.
void IronSourceAdverts::WarnOfBeingDisabled() {
    Debug::LogWarning(R"([IronSourceAdverts] Ads are disabled, use "USE_IRONSOURCE_ADS" define to enable)");
}

REGISTER_TYPE(IronSourceInitializeWithConsent);

void IronSourceInitializeWithConsent::Describe(TypeBuilder<IronSourceInitializeWithConsent>& type) {
    type.Base<Component>();
    type.Implements<IDependencyOwner>();
    // This component and the ad quality one are declared as needing the adapter; the format
    // components below carry no such requirement.
    type.Requires<IronSourceAdverts>();
}

// Still names the consent manager as a dependency, though no initialization follows from it here.
TypeSet IronSourceInitializeWithConsent::GetDependencies() const {
    return TypeSet::Of<ConsentManager>();
}

REGISTER_TYPE(IronSourceAdvertsAdQuality);

void IronSourceAdvertsAdQuality::Describe(TypeBuilder<IronSourceAdvertsAdQuality>& type) {
    type.Base<Component>();
    type.Requires<IronSourceAdverts>();
}

REGISTER_TYPE(IronSourceInterstitialAds);

// The keys match the private fields, which nothing else in this class reads; they are kept as
// data.
void IronSourceInterstitialAds::Describe(TypeBuilder<IronSourceInterstitialAds>& type) {
    type.Base<Component>();
    type.Field("AutoPreload", &IronSourceInterstitialAds::AutoPreload_);
    type.Field("AutoPreloadDelay", &IronSourceInterstitialAds::AutoPreloadDelay_);
    type.Field("TryLoadOnFailedShowRequest", &IronSourceInterstitialAds::TryLoadOnFailedShowRequest_);
    type.Field("ReloadAfterShown", &IronSourceInterstitialAds::ReloadAfterShown_);
}

REGISTER_TYPE(IronSourceRewardedVideoAds);

void IronSourceRewardedVideoAds::Describe(TypeBuilder<IronSourceRewardedVideoAds>& type) {
    type.Base<Component>();
    type.Field("InitDelay", &IronSourceRewardedVideoAds::InitDelay_);
}

REGISTER_TYPE(IronSourceOfferWallAds);

void IronSourceOfferWallAds::Describe(TypeBuilder<IronSourceOfferWallAds>& type) {
    type.Base<Component>();
    type.Field("ClientSideCallbacks", &IronSourceOfferWallAds::ClientSideCallbacks_);
    type.Field("CustomWalletID", &IronSourceOfferWallAds::CustomWalletID_);
}

REGISTER_TYPE(IronSourceOfferWallAdsDeprecation);

// Has the same two keys as IronSourceOfferWallAds but shares no code with it, so a change to one
// doesn't reach the other.
void IronSourceOfferWallAdsDeprecation::Describe(TypeBuilder<IronSourceOfferWallAdsDeprecation>& type) {
    type.Base<Component>();
    type.Field("ClientSideCallbacks", &IronSourceOfferWallAdsDeprecation::ClientSideCallbacks_);
    type.Field("CustomWalletID", &IronSourceOfferWallAdsDeprecation::CustomWalletID_);
}

// Has no settings, hence no Describe.
REGISTER_TYPE(IronSourceBannerAds);

} // namespace Qorv
