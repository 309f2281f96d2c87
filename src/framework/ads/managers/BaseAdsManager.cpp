/*
 * Applies the shared rules around each request and each report. A show request is checked against
 * the removal flags, marked with its context and handed to the live layer; reports come back
 * through the listeners that LinkAdvertSignals adds, where sound is switched before the parent
 * class records and relays them. The context set by a successful show therefore lasts until the
 * advert reports that it has closed. Changing a flag sends readiness out again, because the
 * answers depend on it.
 */
#include "framework/ads/managers/BaseAdsManager.h"

#include "engine/reflection/Describe.h"

namespace Qorv {
namespace {

// Gives the format as a plain object, so that the caller can ask it for an interface that the
// format's own type does not promise.
Ref<Object> FormatOf(const AAdverts& adverts, BaseAdsManager::AdType adType) {
    using enum BaseAdsManager::AdType;
    switch (adType) {
    case Interstitial: return adverts.Interstitial().AsObject();
    case RewardedVideo: return adverts.RewardedVideo().AsObject();
    case RewardedInterstitial: return adverts.RewardedInterstitial().AsObject();
    case Popup: return adverts.Popup().AsObject();
    case OfferWall: return adverts.OfferWall().AsObject();
    case AppOpen: return adverts.AppOpen().AsObject();
    }
    // Reached only with a value outside the enum, since each enumerator returns above. A new
    // AdType needs its own case, or it ends here.
    throw ArgumentOutOfRangeException("adType");
}

} // namespace

void BaseAdsManager::Describe(TypeBuilder<BaseAdsManager>& type) {
    type.Base<AAdsManager>();
    // The name in quotes is what reflection knows the field by, and it differs from the member's
    // name. Data that uses it would no longer match if it were changed.
    type.Field("MuteOnRewardedVideo", &BaseAdsManager::MuteOnRewardedVideo_);
    type.Field("MuteOnRewardedInterstitial", &BaseAdsManager::MuteOnRewardedInterstitial_);
    type.Field("MuteOnAppOpen", &BaseAdsManager::MuteOnAppOpen_);
    type.Field("MuteOnInterstitial", &BaseAdsManager::MuteOnInterstitial_);
    type.Field("MuteOnOfferWall", &BaseAdsManager::MuteOnOfferWall_);
}

void BaseAdsManager::HasRemoveAds(bool hasRemoveAds) {
    // Stored before the signals go out, so a listener that asks HasRemoveAds() or any readiness
    // gets an answer based on the new value.
    hasRemoveAds_ = hasRemoveAds;
    HasRemoveAdsChangeSignal().Dispatch(hasRemoveAds);
    ForceAdsAvailabilityUpdate();
}

void BaseAdsManager::ForceRemoveAds(bool forceRemoveAds) {
    forceRemoveAds_ = forceRemoveAds;
    ForceRemoveAdsChangeSignal().Dispatch(forceRemoveAds);
    // Sends the combined answer, not the argument. If hasRemoveAds_ is true and the force is
    // lifted, the signal above says false and this one still says true.
    HasRemoveAdsChangeSignal().Dispatch(HasRemoveAds());
    ForceAdsAvailabilityUpdate();
}

void BaseAdsManager::IsDeveloper(bool isDeveloper) {
    isDeveloper_ = isDeveloper;
    // The rules in this class do not read the flag, but readiness is sent again for subclasses
    // whose answers depend on it.
    ForceAdsAvailabilityUpdate();
}

bool BaseAdsManager::IsRewardedInterstitialReady() const {
    return AllowsRewardedInterstitial() && IsLiveRewardedInterstitialReady();
}

bool BaseAdsManager::IsBannerReady(BannerPosition position, BannerSize size) const {
    return !HasRemoveAds() && IsLiveBannerReady(position, size);
}

bool BaseAdsManager::ShowAppOpenIfReady(const std::string& placementID) {
    // No context is set, as AdsContext has no value for app-open adverts.
    return !HasRemoveAds() && ShowLiveAppOpenIfReady(placementID);
}

bool BaseAdsManager::ShowInterstitialIfReady(const std::string& placementID, bool ignoreRemoveAds) {
    // With ignoreRemoveAds the advert may show even when adverts are removed. IsInterstitialReady
    // knows nothing of that choice and still says false then.
    if (HasRemoveAds() && !ignoreRemoveAds) return false;
    return ShowInContext(AdsContext::Interstitial, &BaseAdsManager::ShowLiveInterstitialIfReady, placementID);
}

bool BaseAdsManager::ShowRewardedInterstitialIfReady(const std::string& placementID) {
    // Removed adverts alone do not stop this one; the format must also be turned off by a
    // subclass.
    if (!AllowsRewardedInterstitial()) return false;
    return ShowInContext(AdsContext::RewardedInterstitial, &BaseAdsManager::ShowLiveRewardedInterstitialIfReady,
                         placementID);
}

bool BaseAdsManager::ShowRewardedVideoIfReady(const std::string& placementID) {
    if (!AllowsRewardedVideo()) return false;
    return ShowInContext(AdsContext::RewardedVideo, &BaseAdsManager::ShowLiveRewardedVideoIfReady, placementID);
}

bool BaseAdsManager::ShowOfferWallIfReady(const std::string& placementID) {
    if (!AllowsOfferWall()) return false;
    return ShowInContext(AdsContext::OfferWall, &BaseAdsManager::ShowLiveOfferWallIfReady, placementID);
}

bool BaseAdsManager::ShowBannerIfReady(BannerPosition position, BannerSize size) {
    return !HasRemoveAds() && ShowLiveBannerIfReady(position, size);
}

// The member pointer names a virtual method, so the call reaches the strategy's version. The live
// method must return false only if nothing was shown, because the context is then dropped.
bool BaseAdsManager::ShowInContext(AdsContext context, LiveShow show, const std::string& placementID) {
    // Set before the attempt, so a crash inside the network's code is reported with the right
    // context.
    SetAdsContext(context);
    if ((this->*show)(placementID)) return true;
    // Nothing will appear, so no closing report will come to reset the context. After a success
    // that report does it, through ForgetShownAd.
    SetAdsContext(AdsContext::None);
    return false;
}

// Connects one adapter to this service. Loading and visibility go through methods of this class,
// which apply the rules; failures, revenue and the like are forwarded unchanged. Nothing here
// looks for or removes earlier listeners, so call it once for each adapter, and before it loads.
void BaseAdsManager::LinkAdvertSignals(const Ref<AAdverts>& adverts) {
    using Self = BaseAdsManager;
    if (!adverts) return;
    if (const auto ads = adverts->AppOpen()) {
        // The relay ignores the reported value and asks IsAppOpenReady, so a loaded advert is
        // still announced as not ready while adverts are removed.
        ads->OnLoadedChangeSignal().AddListener(Bind<&Self::OnAppOpenLoaded>(this));
        ads->OnVisibleChangeSignal().AddListener(Bind<&Self::OnAppOpenVisibleChange>(this));
        Forward(ads->OnFailedToDisplaySignal(), OnAppOpenFailedToDisplaySignal());
    }
    if (const auto ads = adverts->Interstitial()) {
        ads->OnLoadedChangeSignal().AddListener(Bind<&Self::OnInterstitialLoaded>(this));
        // The method is virtual, so the override below runs and mutes the game before the parent
        // relays the change.
        ads->OnVisibleChangeSignal().AddListener(Bind<&Self::OnInterstitialVisibleChange>(this));
        Forward(ads->OnFailedToDisplaySignal(), OnInterstitialFailedToDisplaySignal());
        Forward(ads->OnRevenuePaidSignal(), OnInterstitialRevenuePaidSignal());
    }
    if (const auto ads = adverts->RewardedInterstitial()) {
        // Completion and visibility are separate reports, and each updates the duration of the
        // advert by itself.
        ads->OnWatchCompletedSignal().AddListener(Bind<&Self::OnRewardedInterstitialCompleted>(this));
        ads->OnLoadedChangeSignal().AddListener(Bind<&Self::OnRewardedInterstitialAvailabilityChange>(this));
        ads->OnVisibleChangeSignal().AddListener(Bind<&Self::OnRewardedInterstitialVisibleChange>(this));
        Forward(ads->OnFailedToDisplaySignal(), OnRewardedInterstitialFailedToDisplaySignal());
        Forward(ads->OnRevenuePaidSignal(), OnRewardedInterstitialRevenuePaidSignal());
    }
    if (const auto ads = adverts->RewardedVideo()) {
        ads->OnWatchCompletedSignal().AddListener(Bind<&Self::OnRewardedVideoCompleted>(this));
        ads->OnLoadedChangeSignal().AddListener(Bind<&Self::OnRewardedVideoAvailabilityChange>(this));
        ads->OnVisibleChangeSignal().AddListener(Bind<&Self::OnRewardedVideoVisibleChange>(this));
        Forward(ads->OnFailedToDisplaySignal(), OnRewardedVideoFailedToDisplaySignal());
        Forward(ads->OnRevenuePaidSignal(), OnRewardedVideoRevenuePaidSignal());
    }
    if (const auto ads = adverts->OfferWall()) {
        ads->OnLoadedChangeSignal().AddListener(Bind<&Self::OnOfferWallLoadedChange>(this));
        ads->OnVisibleChangeSignal().AddListener(Bind<&Self::OnOfferWallVisibleChange>(this));
        Forward(ads->OnOfferWallCurrencyChangeSignal(), OnOfferWallCurrencyChangeSignal());
    }
    if (const auto ads = adverts->Banner()) {
        // A banner's loading is not listened to. OnBannerVisibilityChangeSignal is not fed from
        // here either; the strategy sends it.
        Forward(ads->OnSetToVisibleChangeSignal(), OnBannerSetToVisibleChangeSignal());
        Forward(ads->OnRevenuePaidSignal(), OnBannerRevenuePaidSignal());
    }
    if (const auto ads = adverts->Popup()) {
        ads->OnLoadedChangeSignal().AddListener(Bind<&Self::OnPopupLoaded>(this));
        Forward(ads->OnPopupClosedSignal(), OnPopupClosedSignal());
    }
}

void BaseAdsManager::NotifyListenerOnAdvertType(const Ref<AAdverts>& adverts, AdType adType,
                                                const std::string& placementID) {
    if (!adverts) return;
    // A format that does not implement IOnAdShownListener is passed over quietly, whereas an
    // unknown adType throws.
    if (const auto listener = FormatOf(*adverts, adType).As<IOnAdShownListener>()) listener->OnAdShown(placementID);
}

void BaseAdsManager::OnAppOpenVisibleChange(bool visible) {
    // Sound is switched before the parent dispatches, so listeners find the game already silent
    // when the advert opens and audible again when it closes. The same order holds in the
    // overrides below.
    if (MuteOnAppOpen_) Mute(visible);
    AAdsManager::OnAppOpenVisibleChange(visible);
}

void BaseAdsManager::OnInterstitialVisibleChange(bool visible, AdInfoRef adInfo) {
    if (MuteOnInterstitial_) Mute(visible);
    // The parent call is not optional: it times the advert, clears the crash keys on closing and
    // sends the signal.
    AAdsManager::OnInterstitialVisibleChange(visible, adInfo);
}

void BaseAdsManager::OnRewardedVideoVisibleChange(const std::string& locationID, AdInfoRef adInfo, bool visible) {
    if (MuteOnRewardedVideo_) Mute(visible);
    AAdsManager::OnRewardedVideoVisibleChange(locationID, adInfo, visible);
}

void BaseAdsManager::OnRewardedInterstitialVisibleChange(const std::string& locationID, AdInfoRef adInfo,
                                                         bool visible) {
    if (MuteOnRewardedInterstitial_) Mute(visible);
    AAdsManager::OnRewardedInterstitialVisibleChange(locationID, adInfo, visible);
}

void BaseAdsManager::OnOfferWallVisibleChange(bool visible) {
    // True mutes and false unmutes, so both reports must arrive or the game stays silent.
    if (MuteOnOfferWall_) Mute(visible);
    AAdsManager::OnOfferWallVisibleChange(visible);
}

} // namespace Qorv
