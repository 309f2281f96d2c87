#pragma once
// The second network's rewarded video. Every video that opened counts as watched, once: at its reward, or else at its
// close.

#include "framework/ads/second/ASecondNetworkFormat.h"

namespace Qorv {

class GoogleMobileRewardedVideoAds : public ASecondNetworkFormat, public virtual IRewardedVideoAds {
public:
    static void Describe(TypeBuilder<GoogleMobileRewardedVideoAds>& type);

    GoogleMobileRewardedVideoAds();

    bool ShowIfReady(const std::string& uniqueLocationID, const AdUnit& = {}) override;
    bool TryGetCurrentAdInfo(const AdUnit&, Ref<IAdInfo>& adInfo) const override;

    // The location of the video that is being shown.
    const std::optional<std::string>& WatchingVideo() const { return watchingVideo_; }
    const Ref<IAdInfo>& ShownAdInfo() const { return shownAdInfo_; }

private:
    void OnOpened() override;
    void OnClosed() override;
    void OnShowFailed(const SecondAdError& error) override;
    void OnPaid(const SecondAdValue& value) override;
    void OnRewardEarned() override { ReportCompletion(); }
    void ReportCompletion();
    void SetVisible(bool isVisible);
    std::string Location() const { return watchingVideo_.value_or(""); }

    std::optional<std::string> watchingVideo_;
    Ref<IAdInfo> shownAdInfo_;
    bool hasReportedCompletion_ = false;
};

} // namespace Qorv
