/*
 * Gathers the ads service's signals in one object, so that listeners need not know which adapter
 * is at work. It has no logic: each accessor hands out a reference to its own private signal,
 * through which callers can both listen and dispatch. The signals live inside this object, so a
 * reference to one must not outlive it.
 */
#pragma once
// All that the ads service tells, whichever adapter it came from.

#include "framework/ads/AdTypes.h"

namespace Qorv {

class AdsSignals {
public:
    // Rewarded videos. The completion comes before the close, as the adapter reported them.
    Signal<bool>& OnRewardedVideoAvailabilityChangeSignal() { return rewardedVideoAvailability_; }
    // Completion, failure and revenue share one signal type, so the compiler won't notice a
    // listener attached to the wrong one, such as a reward given on a failure.
    RewardedAdSignal& OnRewardedVideoCompletedSignal() { return rewardedVideoCompleted_; }
    RewardedAdVisibleSignal& OnRewardedVideoVisibleChangeSignal() { return rewardedVideoVisible_; }
    RewardedAdSignal& OnRewardedVideoFailedToDisplaySignal() { return rewardedVideoFailed_; }
    RewardedAdSignal& OnRewardedVideoRevenuePaidSignal() { return rewardedVideoRevenue_; }

    // Dispatched not by the service, but by whoever takes a token in place of a video.
    Signal<const std::string&>& RewardedVideoWatchSkippedSignal() { return rewardedVideoWatchSkipped_; }

    // These mirror the five signals of rewarded videos but are separate from them. Code that
    // treats both kinds alike must listen to both sets.
    Signal<bool>& OnRewardedInterstitialAvailabilityChangeSignal() { return rewardedInterstitialAvailability_; }
    RewardedAdSignal& OnRewardedInterstitialCompletedSignal() { return rewardedInterstitialCompleted_; }
    RewardedAdVisibleSignal& OnRewardedInterstitialVisibleChangeSignal() { return rewardedInterstitialVisible_; }
    RewardedAdSignal& OnRewardedInterstitialFailedToDisplaySignal() { return rewardedInterstitialFailed_; }
    RewardedAdSignal& OnRewardedInterstitialRevenuePaidSignal() { return rewardedInterstitialRevenue_; }

    Signal<bool>& OnInterstitialLoadedSignal() { return interstitialLoaded_; }
    // Here the flag comes before the advert, while the visibility signals of rewarded adverts
    // carry it last, after the location and the advert.
    AdVisibleSignal& OnInterstitialVisibleChangeSignal() { return interstitialVisible_; }
    AdSignal& OnInterstitialFailedToDisplaySignal() { return interstitialFailed_; }
    AdSignal& OnInterstitialRevenuePaidSignal() { return interstitialRevenue_; }

    Signal<bool>& OnPopupLoadedSignal() { return popupLoaded_; }
    // Carries no arguments, so a listener learns that a popup closed but not which advert it was.
    Signal<>& OnPopupClosedSignal() { return popupClosed_; }

    Signal<bool>& OnBannerBeforeVisibilityChangedSignal() { return bannerBeforeVisibility_; }
    Signal<bool>& OnBannerSetToVisibleChangeSignal() { return bannerSetToVisible_; }
    AdSignal& OnBannerRevenuePaidSignal() { return bannerRevenue_; }

    Signal<bool>& OnOfferWallLoadedChangeSignal() { return offerWallLoaded_; }
    Signal<bool>& OnOfferWallVisibleChangeSignal() { return offerWallVisible_; }
    OfferWallCurrencySignal& OnOfferWallCurrencyChangeSignal() { return offerWallCurrency_; }

    Signal<bool>& OnAppOpenLoadedSignal() { return appOpenLoaded_; }
    Signal<bool>& OnAppOpenVisibleChangeSignal() { return appOpenVisible_; }
    AdSignal& OnAppOpenFailedToDisplaySignal() { return appOpenFailed_; }

    // Two separate signals: a listener to one hears nothing of the other.
    Signal<bool>& HasRemoveAdsChangeSignal() { return hasRemoveAds_; }
    Signal<bool>& ForceRemoveAdsChangeSignal() { return forceRemoveAds_; }

private:
    // Grouped by signature rather than by kind of advert. A new signal needs a member of its own,
    // since accessors that shared one would mix their listeners.
    Signal<bool> rewardedVideoAvailability_, rewardedInterstitialAvailability_, interstitialLoaded_, popupLoaded_,
        bannerBeforeVisibility_, bannerSetToVisible_, offerWallLoaded_, offerWallVisible_, appOpenLoaded_,
        appOpenVisible_, hasRemoveAds_, forceRemoveAds_;
    RewardedAdSignal rewardedVideoCompleted_, rewardedVideoFailed_, rewardedVideoRevenue_,
        rewardedInterstitialCompleted_, rewardedInterstitialFailed_, rewardedInterstitialRevenue_;
    RewardedAdVisibleSignal rewardedVideoVisible_, rewardedInterstitialVisible_;
    Signal<const std::string&> rewardedVideoWatchSkipped_;
    AdVisibleSignal interstitialVisible_;
    AdSignal interstitialFailed_, interstitialRevenue_, bannerRevenue_, appOpenFailed_;
    Signal<> popupClosed_;
    OfferWallCurrencySignal offerWallCurrency_;
};

} // namespace Qorv
