#pragma once
// The ads service: the one place through which the game shows adverts and learns about them. A Show… answers true only
// if an advert has started; the signals tell the rest. For a rewarded video, most callers want a VideoButton.

#include "framework/ads/AdsSignals.h"
#include "framework/ads/adapters/AAdverts.h"
#include "framework/core/services/IService.h"

namespace Qorv {

class IAds : public virtual IService, public AdsSignals {
public:
    virtual bool IsAppOpenReady() const = 0;
    virtual bool IsInterstitialReady() const = 0;
    virtual bool IsRewardedInterstitialReady() const = 0;
    virtual bool IsRewardedVideoReady() const = 0;
    virtual bool IsOfferWallReady() const = 0;
    virtual bool IsPopupReady() const = 0;
    virtual bool IsBannerReady(BannerPosition position, BannerSize size) const = 0;

    virtual bool IsAppOpenVisible() const = 0;
    virtual bool IsInterstitialVisible() const = 0;
    virtual bool IsRewardedInterstitialVisible() const = 0;
    virtual bool IsRewardedVideoVisible() const = 0;
    virtual bool IsOfferWallVisible() const = 0;
    virtual bool IsBannerSetToVisible() const = 0;

    virtual bool ShowAppOpenIfReady(const std::string& source) = 0;
    virtual bool ShowInterstitialIfReady(const std::string& source, bool ignoreRemoveAds = false) = 0;
    virtual bool ShowRewardedInterstitialIfReady(const std::string& locationID) = 0;
    virtual bool ShowRewardedVideoIfReady(const std::string& locationID) = 0;
    virtual bool ShowOfferWallIfReady(const std::string& placementID) = 0;
    virtual bool ShowPopupIfReady(const std::string& source) = 0;
    virtual bool ShowBannerIfReady(BannerPosition position, BannerSize size) = 0;
    virtual void HideBanner(BannerPosition position) = 0;
    // May be none without an offer wall.
    virtual Ref<OfferWallCurrencyPromise> GetOfferWallCurrencyUpdate() = 0;

    // Removing adverts, by purchase or by force, leaves those that the player asks for, unless they are turned off.
    virtual bool HasRemoveAds() const = 0;
    virtual void HasRemoveAds(bool hasRemoveAds) = 0;
    virtual bool ForceRemoveAds() const = 0;
    virtual void ForceRemoveAds(bool forceRemoveAds) = 0;
    virtual bool IsRewardedVideoTurnedOff() const = 0;
    virtual bool IsOfferWallTurnedOff() const = 0;
    // Adapters may then use their test units.
    virtual bool IsDeveloper() const = 0;
    virtual void IsDeveloper(bool isDeveloper) = 0;

    // These dispatch the readiness again: of rewarded videos; of all formats.
    virtual void UpdateRewardedVideoAvailability() = 0;
    virtual void ForceAdsAvailabilityUpdate() = 0;

    // The adapters, in the strategy's order.
    virtual std::vector<Ref<AAdverts>> GetAdverts() const = 0;
    template <class T> std::vector<Ref<T>> GetAdverts() const {
        std::vector<Ref<T>> found;
        for (const Ref<AAdverts>& adverts : GetAdverts())
            if (const Ref<T> typed = adverts.template As<T>()) found.push_back(typed);
        return found;
    }
    template <class T> Ref<T> GetFirstAdvert() const {
        const std::vector<Ref<T>> found = GetAdverts<T>();
        return found.empty() ? nullptr : found.front();
    }
    template <class T> bool TryGetAdvertImplementation(Ref<T>& adverts) const {
        return bool(adverts = GetFirstAdvert<T>());
    }
};

} // namespace Qorv
