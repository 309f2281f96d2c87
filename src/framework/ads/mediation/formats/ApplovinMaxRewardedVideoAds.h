#pragma once
// The mediation adapter's rewarded videos. A reward may come just after the close, so the location is held a moment
// longer, and no other video starts meanwhile.

#include "framework/ads/mediation/formats/ASelfLoadingFormat.h"

namespace Qorv {

class ApplovinMaxRewardedVideoAds : public ASelfLoadingFormat, public virtual IRewardedVideoAds {
public:
    // In seconds of real time, because videos are offered while the game is paused too.
    static constexpr float CONFIRMATION_WAIT_TIME = 0.25f;

    static void Describe(TypeBuilder<ApplovinMaxRewardedVideoAds>& type);

    void Load(const AdUnit& = {}) override;
    bool TryGetCurrentAdInfo(const AdUnit&, Ref<IAdInfo>& adInfo) const override { return TryGetLoadedAdInfo(adInfo); }
    bool ShowIfReady(const std::string& uniqueLocationID, const AdUnit& = {}) override;

protected:
    IMediatedFullScreen& NetworkFormat() const override { return MediationNetwork().Rewarded(); }
    UnitGetter OwnUnit() const override { return &ApplovinMaxPlatformUnitIDs::RewardedAds; }
    void RegisterEvents() override;

    virtual void ShowRewardedVideo_Internal() { NetworkFormat().Show(ADUnitId()); }
    virtual void OnRewardedAdLoadedEvent(Unit, Ad ad);
    virtual void OnRewardedAdLoadFailedEvent(Unit, const MediationError& error);
    virtual void OnRewardedAdRevenuePaidEvent(Unit, Ad ad);

private:
    void OnDisplayed(Unit, Ad) { SetVisible(true); }
    void OnRewardReceived(Unit, const MediatedReward&, Ad ad);
    void OnHidden(Unit, Ad);
    void OnDisplayFailed(Unit, const MediationError& error, Ad ad);
    void SetVisible(bool isVisible);
    std::string Location() const { return watchingVideo_.value_or(""); }
    void ForgetLocation() { watchingVideo_.reset(); }

    std::optional<std::string> watchingVideo_;
};

} // namespace Qorv
