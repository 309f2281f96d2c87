#pragma once
// Our own adapter. It needs no network: its rewarded video is the game's trailer, which plays in a window.
//
//   watched   the countdown ran out: completed, then hidden
//   closed    the player left early: hidden
//   failed    the window never opened: failed to display, then hidden, so that nobody waits for it

#include "framework/ads/adapters/AAdverts.h"

namespace Qorv {

class WindowDefinition;
class WindowDetail;
class WindowManager;
class WindowReturnData;

class TrailerAdverts : public AAdverts {};

class TrailerRewardedVideoAds : public Component, public virtual IRewardedVideoAds {
public:
    static void Describe(TypeBuilder<TrailerRewardedVideoAds>& type);

    void Load(const AdUnit& adUnitId) override;
    bool IsLoaded(const AdUnit&) const override { return bool(nextAd_); }
    bool TryGetCurrentAdInfo(const AdUnit&, Ref<IAdInfo>& adInfo) const override { return bool(adInfo = nextAd_); }
    bool ShowIfReady(const std::string& uniqueLocationID, const AdUnit& adUnitId) override;
    bool IsVisible() const override { return isVisible_; }

    // For testers, who have no other way to see a failure.
    void FailNext() { failsNext_ = true; }

protected:
    void OnCreate() override { Load({}); }

private:
    enum class Outcome { Failed, Closed, Watched };

    Routine Play(Ref<WindowManager> windows, std::string locationID, Ref<IAdInfo> adInfo);
    Routine ShowWindow(Ref<WindowManager> windows);
    void OnWindowOpened(const Ref<WindowDetail>&) { outcome_ = Outcome::Closed; }
    void OnWindowClosed(const Ref<WindowReturnData>& returnData);

    Ref<WindowDefinition> Window_;

    Ref<IAdInfo> nextAd_;
    bool isVisible_ = false;
    bool failsNext_ = false;
    Outcome outcome_ = Outcome::Failed;
};

} // namespace Qorv
