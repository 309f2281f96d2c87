#pragma once
// The mediation adapter's adverts for the moment at which the game is opened. One counts as visible from the request
// on, but is announced only when the network has displayed it.

#include "framework/ads/mediation/formats/ASelfLoadingFormat.h"

namespace Qorv {

class ApplovinMaxAppOpenAds final : public ASelfLoadingFormat, public virtual IAppOpenAds {
public:
    static void Describe(TypeBuilder<ApplovinMaxAppOpenAds>& type);

    void Load(const AdUnit& = {}) override;
    bool IsLoading() const { return ReloadProtection_ && IsLoadRunning(); }
    bool ShowIfReady(const AdUnit& = {}) override;
    // Not supported: it throws.
    void LoadAndShow(const AdUnit& = {});

    AdSignal& OnRevenuePayedSignal() { return revenuePaid_; }

private:
    IMediatedFullScreen& NetworkFormat() const override { return MediationNetwork().AppOpen(); }
    UnitGetter OwnUnit() const override { return &ApplovinMaxPlatformUnitIDs::AppOpenAds; }
    void RegisterEvents() override;

    void OnLoaded(Unit, Ad) { OnLoadSucceeded(); }
    void OnNotLoaded(Unit, const MediationError& error);
    void OnDisplayed(Unit, Ad) { Announce(/*isVisible=*/true); }
    void OnRevenuePaid(Unit, Ad ad) { revenuePaid_.Dispatch(New<ApplovinMaxAdInfo>(ad)); }
    void OnHidden(Unit, Ad);
    void OnDisplayFailed(Unit, const MediationError& error, Ad ad);
    void Announce(bool isVisible);

    bool ReloadProtection_ = true;

    AdSignal revenuePaid_;
};

} // namespace Qorv
