#pragma once
// The base of the mediated formats that fill the screen: what they listen to, and what they know of the loaded advert.

#include "framework/ads/mediation/ApplovinMaxAdInfo.h"
#include "framework/ads/mediation/MediationListeners.h"
#include "framework/ads/mediation/formats/AMediationFormat.h"

namespace Qorv {

class AFullScreenFormat : public AMediationFormat, public virtual ILoadedAd, public virtual IAd {
public:
    bool Initialized() const { return isInitialized_; }
    bool IsLoaded(const AdUnit& = {}) const override { return isInitialized_ && IsLoaded_Internal(); }
    bool IsVisible() const override { return isVisible_; }

protected:
    virtual bool IsLoaded_Internal() const = 0;
    virtual void RegisterEvents() = 0;
    virtual void UnregisterEvents();

    void StartListening();
    void DispatchLoadedChange() { OnLoadedChangeSignal().Dispatch(IsLoaded()); }
    // False if it was so already.
    bool TryChangeVisibility(bool isVisible) { return std::exchange(isVisible_, isVisible) != isVisible; }

    void KeepLoadedAd(Ad ad) { loadedAdInfo_ = New<ApplovinMaxAdInfo>(ad); }
    bool TryGetLoadedAdInfo(Ref<IAdInfo>& adInfo) const;
    // Never none, since a change of visibility has to carry one.
    Ref<IAdInfo> ShownAdInfo() const;
    // The one that was kept at the load, if that is the same creative: it carries what others have noted on it since.
    Ref<IAdInfo> CachedAdInfo(Ad ad) const;
    std::string DescribeLoadedAd() const;

    MediationListeners loadListeners_;
    MediationListeners showListeners_;

private:
    bool isInitialized_ = false;
    bool isVisible_ = false;
    Ref<ApplovinMaxAdInfo> loadedAdInfo_;
};

} // namespace Qorv
