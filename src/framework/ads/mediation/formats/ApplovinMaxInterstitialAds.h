/*
 * Declares an interstitial format that supplies its network format and ad unit to the self-loading
 * base. Its show events can be paused while load events go on being heard, so it still knows of
 * new adverts when another format handles the display.
 */
#pragma once
// The mediation adapter's interstitials.

#include "framework/ads/mediation/formats/ASelfLoadingFormat.h"

namespace Qorv {

class ApplovinMaxInterstitialAds : public ASelfLoadingFormat, public virtual IInterstitialAds {
public:
    static void Describe(TypeBuilder<ApplovinMaxInterstitialAds>& type);

    void Load(const AdUnit& = {}) override;
    // With reload protection off this is false even during a load, and Load then lets a repeated
    // request through.
    bool IsLoading() const { return ReloadProtection_ && IsLoadRunning(); }
    // Gives false and a null adInfo when no advert is ready, even if an earlier one is still kept.
    bool TryGetCurrentAdInfo(const AdUnit&, Ref<IAdInfo>& adInfo) const override { return TryGetLoadedAdInfo(adInfo); }
    bool ShowIfReady(const AdUnit& = {}) override;
    // Not supported: it throws.
    void LoadAndShow(const AdUnit& = {}) override;

    // For the time in which the rewarded interstitial shows this format's advert.
    virtual void PauseNonLoadEvents() { showListeners_.RemoveAll(); }
    // Has to follow a pause, or the format won't hear its adverts being hidden and won't load the
    // next one.
    virtual void UnPauseNonLoadEvents();

protected:
    IMediatedFullScreen& NetworkFormat() const override { return MediationNetwork().Interstitial(); }
    UnitGetter OwnUnit() const override { return &ApplovinMaxPlatformUnitIDs::InterstitialAds; }
    void RegisterEvents() override;

    virtual void ShowInterstitial_Internal() { NetworkFormat().Show(ADUnitId()); }
    virtual void OnInterstitialLoadedEvent(Unit, Ad ad);
    virtual void OnInterstitialLoadFailedEvent(Unit, const MediationError& error);
    virtual void OnInterstitialAdRevenuePaidEvent(Unit, Ad ad) { OnRevenuePaidSignal().Dispatch(CachedAdInfo(ad)); }

private:
    void OnDisplayed(Unit, Ad) { SetVisible(true); }
    void OnHidden(Unit, Ad);
    void OnDisplayFailed(Unit, const MediationError& error, Ad ad);
    void SetVisible(bool isVisible);

    bool ReloadProtection_ = true;
};

} // namespace Qorv
