#pragma once
// One interface for each kind of advert. An adapter implements them with components that stand beside its AAdverts.
//
// Signals belong to the main thread: an adapter whose network calls back on another raises them through
// AGame::CallOnMainThread, which keeps their order. A change of visibility always carries an ad info. The value of a
// loaded signal is only a hint, since the service asks again.

#include "framework/ads/AdTypes.h"

namespace Qorv {

// A network's ad unit or tag. None stands for the one with which the adapter is set up.
using AdUnit = std::optional<std::string>;

class IAd {
public:
    virtual ~IAd() = default;
    virtual bool IsVisible() const = 0;
};

// What is loaded before it can be shown.
class ILoadedAd {
public:
    virtual ~ILoadedAd() = default;
    virtual void Load(const AdUnit& adUnitId) = 0;
    virtual bool IsLoaded(const AdUnit& adUnitId) const = 0;
    Signal<bool>& OnLoadedChangeSignal() { return loadedChange_; }

private:
    Signal<bool> loadedChange_;
};

class IRewardedAds : public virtual ILoadedAd {
public:
    // True if it starts to show. All signals of this advert then carry the location.
    virtual bool ShowIfReady(const std::string& uniqueLocationID, const AdUnit& adUnitId) = 0;
    // Of the advert that would be shown now.
    virtual bool TryGetCurrentAdInfo(const AdUnit& adUnitId, Ref<IAdInfo>& adInfo) const = 0;

    RewardedAdSignal& OnWatchCompletedSignal() { return watchCompleted_; }
    RewardedAdVisibleSignal& OnVisibleChangeSignal() { return visibleChange_; }
    RewardedAdSignal& OnFailedToDisplaySignal() { return failedToDisplay_; }
    RewardedAdSignal& OnRevenuePaidSignal() { return revenuePaid_; }

private:
    RewardedAdSignal watchCompleted_, failedToDisplay_, revenuePaid_;
    RewardedAdVisibleSignal visibleChange_;
};

class IRewardedVideoAds : public virtual IRewardedAds, public virtual IAd {};
class IRewardedInterstitialAds : public virtual IRewardedAds, public virtual IAd {};

class IInterstitialAds : public virtual ILoadedAd, public virtual IAd {
public:
    // May be given the caller's placement, and shows its own unit all the same.
    virtual bool ShowIfReady(const AdUnit& adUnitId) = 0;
    virtual void LoadAndShow(const AdUnit& adTag) = 0;
    virtual bool TryGetCurrentAdInfo(const AdUnit& adUnitId, Ref<IAdInfo>& adInfo) const = 0;

    AdVisibleSignal& OnVisibleChangeSignal() { return visibleChange_; }
    AdSignal& OnFailedToDisplaySignal() { return failedToDisplay_; }
    AdSignal& OnRevenuePaidSignal() { return revenuePaid_; }

private:
    AdVisibleSignal visibleChange_;
    AdSignal failedToDisplay_, revenuePaid_;
};

class IAppOpenAds : public virtual ILoadedAd, public virtual IAd {
public:
    // Is given the caller's placement, and shows its own unit all the same.
    virtual bool ShowIfReady(const AdUnit& adUnitId) = 0;

    Signal<bool>& OnVisibleChangeSignal() { return visibleChange_; }
    AdSignal& OnFailedToDisplaySignal() { return failedToDisplay_; }

private:
    Signal<bool> visibleChange_;
    AdSignal failedToDisplay_;
};

class IPopupAds : public virtual ILoadedAd {
public:
    virtual bool ShowIfReady(const std::optional<std::string>& source, const AdUnit& adTag) = 0;
    virtual void LoadAndShow(const std::optional<std::string>& source, const AdUnit& adTag) = 0;

    Signal<>& OnPopupClosedSignal() { return closed_; }

private:
    Signal<> closed_;
};

class IBannerAds {
public:
    virtual ~IBannerAds() = default;
    virtual bool ShowIfReady(BannerPosition position, BannerSize size) = 0;
    virtual void Hide(BannerPosition position) = 0;
    virtual bool IsLoaded(BannerPosition position, BannerSize size) const = 0;
    virtual void Preload(BannerPosition position, BannerSize size) = 0;
    virtual void DestroyBanner() = 0;
    // It was asked to show, and not hidden since.
    virtual bool IsSetToVisible() const = 0;

    Signal<bool>& OnSetToVisibleChangeSignal() { return setToVisibleChange_; }
    AdSignal& OnRevenuePaidSignal() { return revenuePaid_; }

private:
    Signal<bool> setToVisibleChange_;
    AdSignal revenuePaid_;
};

class IOfferWallAds : public virtual IAd {
public:
    // The one that was shown last.
    virtual std::string CurrentPlacementID() const = 0;
    virtual bool IsLoaded() const = 0;
    virtual bool ShowIfReady(const std::string& placementID) = 0;
    virtual Ref<OfferWallCurrencyPromise> GetCurrencyUpdate() = 0;

    Signal<bool>& OnLoadedChangeSignal() { return loadedChange_; }
    Signal<bool>& OnVisibleChangeSignal() { return visibleChange_; }
    OfferWallCurrencySignal& OnOfferWallCurrencyChangeSignal() { return currencyChange_; }

private:
    Signal<bool> loadedChange_, visibleChange_;
    OfferWallCurrencySignal currencyChange_;
};

// For a format that wants to hear when the priority strategy has shown an advert of its kind, from whichever adapter.
class IOnAdShownListener {
public:
    virtual ~IOnAdShownListener() = default;
    virtual void OnAdShown(const std::string& placementID) = 0;
};

} // namespace Qorv
