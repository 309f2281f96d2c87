/*
 * Splits each advert request into two layers: public methods that decide whether it is allowed,
 * and pure virtual "Live" methods that carry it out. App-open adverts, interstitials and banners
 * are barred whenever adverts are removed, save for an interstitial that asks to ignore this.
 * Rewarded adverts and offer walls are barred only if a subclass has also turned them off. Two
 * flags, one ordinary and one forced, together decide whether adverts count as removed.
 */
#pragma once
// The rules that all strategies share: what removing adverts switches off, and when the game is silenced. A request
// that they allow goes on to the live layer, which a strategy implements over its adapters.

#include "framework/ads/managers/AAdsManager.h"

namespace Qorv {

// A strategy supplies the adapters and the Live methods, and a game can override the sound methods
// and the …TurnedOff queries without touching the rules.
class BaseAdsManager : public AAdsManager {
public:
    // Has no value for banners, so methods that take an AdType cannot be used for them.
    enum class AdType { Interstitial, RewardedVideo, RewardedInterstitial, Popup, OfferWall, AppOpen };

    static void Describe(TypeBuilder<BaseAdsManager>& type);

    // Either flag is enough. The rules call this and not the field, so that a forced removal
    // counts as well.
    bool HasRemoveAds() const override { return hasRemoveAds_ || ForceRemoveAds(); }
    void HasRemoveAds(bool hasRemoveAds) override;
    bool ForceRemoveAds() const override { return forceRemoveAds_; }
    void ForceRemoveAds(bool forceRemoveAds) override;
    bool IsDeveloper() const override { return isDeveloper_; }
    void IsDeveloper(bool isDeveloper) override;

    // The rule comes first, so adapters are not asked at all while adverts are removed.
    bool IsAppOpenReady() const override { return !HasRemoveAds() && IsLiveAppOpenReady(); }
    bool IsInterstitialReady() const override { return !HasRemoveAds() && IsLiveInterstitialReady(); }
    bool IsRewardedInterstitialReady() const override;
    // Unlike the interstitial above, this can stay ready with adverts removed, because
    // AllowsRewardedVideo also needs the format to be turned off.
    bool IsRewardedVideoReady() const override { return AllowsRewardedVideo() && IsLiveRewardedVideoReady(); }
    bool IsOfferWallReady() const override { return AllowsOfferWall() && IsLiveOfferWallReady(); }
    bool IsBannerReady(BannerPosition position, BannerSize size) const override;

    // Visibility passes no rule: an advert already on screen when adverts are removed is still
    // reported as visible.
    bool IsAppOpenVisible() const override { return IsLiveAppOpenVisible(); }
    bool IsInterstitialVisible() const override { return IsLiveInterstitialVisible(); }
    bool IsRewardedInterstitialVisible() const override { return IsLiveRewardedInterstitialVisible(); }
    bool IsRewardedVideoVisible() const override { return IsLiveRewardedVideoVisible(); }
    bool IsOfferWallVisible() const override { return IsLiveOfferWallVisible(); }
    bool IsBannerSetToVisible() const override { return IsLiveBannerSetToVisible(); }

    bool ShowAppOpenIfReady(const std::string& placementID) override;
    bool ShowInterstitialIfReady(const std::string& placementID, bool ignoreRemoveAds = false) override;
    bool ShowRewardedInterstitialIfReady(const std::string& placementID) override;
    bool ShowRewardedVideoIfReady(const std::string& placementID) override;
    bool ShowOfferWallIfReady(const std::string& placementID) override;
    bool ShowBannerIfReady(BannerPosition position, BannerSize size) override;
    // Hiding and destroying are not barred by removed adverts, so a banner that was up at that
    // moment can still be taken down.
    void HideBanner(BannerPosition position) override { HideLiveBanner(position); }
    void DestroyBanner() override { DestroyLiveBanner(); }
    Ref<OfferWallCurrencyPromise> GetOfferWallCurrencyUpdate() override { return GetLiveOfferWallCurrencyUpdate(); }

    using IAds::GetAdverts;
    // Hands over the strategy's list, so callers outside and the ordered layer work on the same
    // adapters in the same order.
    std::vector<Ref<AAdverts>> GetAdverts() const override { return GetLiveAdverts(); }

    // Called around each full-screen advert whose MuteOn… is set, and by the in-scene network.
    virtual void MuteSoundsAndMusic() {}
    // Both do nothing by default, so an advert silences the game only where a subclass overrides
    // the pair.
    virtual void UnmuteSoundsAndMusic() {}

protected:
    // Entries may be null: linking and the ordered layer skip them.
    virtual std::vector<Ref<AAdverts>> GetLiveAdverts() const = 0;

    // Should report only the adapters' state. The public methods have already applied the removal
    // rules by the time these are called.
    virtual bool IsLiveAppOpenReady() const = 0;
    virtual bool IsLiveInterstitialReady() const = 0;
    virtual bool IsLiveRewardedInterstitialReady() const = 0;
    virtual bool IsLiveRewardedVideoReady() const = 0;
    virtual bool IsLiveOfferWallReady() const = 0;
    virtual bool IsLiveBannerReady(BannerPosition position, BannerSize size) const = 0;

    virtual bool IsLiveAppOpenVisible() const = 0;
    virtual bool IsLiveInterstitialVisible() const = 0;
    virtual bool IsLiveRewardedInterstitialVisible() const = 0;
    virtual bool IsLiveRewardedVideoVisible() const = 0;
    virtual bool IsLiveOfferWallVisible() const = 0;
    virtual bool IsLiveBannerSetToVisible() const = 0;

    // For the four formats shown through ShowInContext, false must mean that nothing appeared, or
    // the context would be reset under a visible advert.
    virtual bool ShowLiveAppOpenIfReady(const std::string& placementID) = 0;
    virtual bool ShowLiveInterstitialIfReady(const std::string& placementID) = 0;
    virtual bool ShowLiveRewardedInterstitialIfReady(const std::string& placementID) = 0;
    virtual bool ShowLiveRewardedVideoIfReady(const std::string& placementID) = 0;
    virtual bool ShowLiveOfferWallIfReady(const std::string& placementID) = 0;
    virtual bool ShowLiveBannerIfReady(BannerPosition position, BannerSize size) = 0;
    virtual void HideLiveBanner(BannerPosition position) = 0;
    virtual void DestroyLiveBanner() = 0;
    virtual Ref<OfferWallCurrencyPromise> GetLiveOfferWallCurrencyUpdate() = 0;

    // A format that is disabled at this moment is never listened to.
    void LinkAdvertSignals(const Ref<AAdverts>& adverts);
    // The listener is bound to the address of the target signal, so the target must outlive its
    // use by the source. Both signals must carry the same argument types.
    template <class... Arguments> static void Forward(Signal<Arguments...>& from, Signal<Arguments...>& to) {
        from.AddListener(Bind<&Signal<Arguments...>::Dispatch>(&to));
    }
    static void NotifyListenerOnAdvertType(const Ref<AAdverts>& adverts, AdType adType, const std::string& placementID);

    // A subclass that overrides one of these has to call this version, or muting, timing and the
    // outgoing signal are lost.
    void OnAppOpenVisibleChange(bool visible) override;
    void OnInterstitialVisibleChange(bool visible, AdInfoRef adInfo) override;
    void OnRewardedVideoVisibleChange(const std::string& locationID, AdInfoRef adInfo, bool visible) override;
    void OnRewardedInterstitialVisibleChange(const std::string& locationID, AdInfoRef adInfo, bool visible) override;
    void OnOfferWallVisibleChange(bool visible) override;

private:
    using LiveShow = bool (BaseAdsManager::*)(const std::string&);

    // False only if both parts are true. With adverts removed and the format not turned off this
    // is !(true && false), so the advert is allowed. As IsRewardedVideoTurnedOff gives false by
    // default, rewarded videos survive the removal unless a subclass says otherwise.
    bool AllowsRewardedVideo() const { return !(HasRemoveAds() && IsRewardedVideoTurnedOff()); }
    bool AllowsRewardedInterstitial() const { return !(HasRemoveAds() && IsRewardedInterstitialTurnedOff()); }
    bool AllowsOfferWall() const { return !(HasRemoveAds() && IsOfferWallTurnedOff()); }
    bool ShowInContext(AdsContext context, LiveShow show, const std::string& placementID);
    // Keeps no count and no state; each visibility report leads to one call.
    void Mute(bool muted) { muted ? MuteSoundsAndMusic() : UnmuteSoundsAndMusic(); }

    // These five are set through reflection under the names given in Describe, and stay true where
    // no value is supplied.
    bool MuteOnRewardedVideo_ = true;
    bool MuteOnRewardedInterstitial_ = true;
    bool MuteOnAppOpen_ = true;
    bool MuteOnInterstitial_ = true;
    bool MuteOnOfferWall_ = true;

    // Kept apart from the forced flag, so that lifting the force does not undo an ordinary
    // removal.
    bool hasRemoveAds_ = false;
    bool forceRemoveAds_ = false;
    bool isDeveloper_ = false;
};

} // namespace Qorv
