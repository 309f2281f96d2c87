/*
 * Stands in for an ad network with one built-in ad. Load puts the ad into nextAd_, ShowIfReady
 * hands it to the Play routine, and Play opens the window, waits, sends the signals and loads the
 * next ad. The window callbacks pass their result to Play through outcome_, which is shared state,
 * so a second showing must not start before the first has ended.
 */
#include "framework/ads/trailer/TrailerAdverts.h"

#include "engine/reflection/Describe.h"
#include "framework/view/windows/WindowManager.h"

namespace Qorv {
namespace {

class TrailerAdInfo : public AAdInfo {
public:
    std::string AdUnitIdentifier() const override { return "trailer"; }
    std::string CreativeIdentifier() const override { return "march-of-ages"; }
    std::string AdFormat() const override { return "RewardedVideo"; }
    std::string Placement() const override { return {}; }
    std::string NetworkName() const override { return "InHouse"; }
    std::string NetworkPlacement() const override { return {}; }
    double Revenue() const override { return 0; }
    std::string RevenuePrecision() const override { return "exact"; }
};

} // namespace

REGISTER_TYPE(TrailerAdverts);
REGISTER_TYPE(TrailerRewardedVideoAds);

void TrailerRewardedVideoAds::Describe(TypeBuilder<TrailerRewardedVideoAds>& type) {
    type.Base<Component>();
    type.Implements<IRewardedVideoAds>();
    type.Field("Window", &TrailerRewardedVideoAds::Window_);
}

void TrailerRewardedVideoAds::Load(const AdUnit&) {
    // During a showing this returns as well, since Play loads the next ad itself at its end.
    if (nextAd_ || isVisible_) return;
    nextAd_ = New<TrailerAdInfo>();
    OnLoadedChangeSignal().Dispatch(true);
}

bool TrailerRewardedVideoAds::ShowIfReady(const std::string& uniqueLocationID, const AdUnit&) {
    const auto windows = AGame::Service<WindowManager>();
    if (!nextAd_ || !windows) return false;
    // The exchange empties nextAd_ before the routine starts, so a second call finds no ad and
    // returns false.
    StartRoutine(Play(windows, uniqueLocationID, std::exchange(nextAd_, nullptr)));
    return true;
}

Routine TrailerRewardedVideoAds::Play(Ref<WindowManager> windows, std::string locationID, Ref<IAdInfo> adInfo) {
    isVisible_ = true;
    OnLoadedChangeSignal().Dispatch(false);
    OnVisibleChangeSignal().Dispatch(locationID, adInfo, true);

    // Failed stands until OnWindowOpened turns it into Closed, and a true result then makes it
    // Watched. A skipped or unopened window thus counts as a failure.
    outcome_ = Outcome::Failed;
    if (std::exchange(failsNext_, false))
        co_await Wait::NextFrame();
    else
        co_await ShowWindow(windows);

    if (outcome_ == Outcome::Watched) OnWatchCompletedSignal().Dispatch(locationID, adInfo);
    if (outcome_ == Outcome::Failed) OnFailedToDisplaySignal().Dispatch(locationID, adInfo);
    // Has to be cleared before Load, which would otherwise return early and leave no next ad.
    isVisible_ = false;
    OnVisibleChangeSignal().Dispatch(locationID, adInfo, false);
    Load({});
}

Routine TrailerRewardedVideoAds::ShowWindow(Ref<WindowManager> windows) {
    const Ref<WindowDetail> window =
        windows->OpenWindowOnRoot(Window_, {}, Bind<&TrailerRewardedVideoAds::OnWindowClosed>(this),
                                  Bind<&TrailerRewardedVideoAds::OnWindowOpened>(this));
    co_await Wait::Until([window] { return !window || !window->IsInUse(); });
}

void TrailerRewardedVideoAds::OnWindowClosed(const Ref<WindowReturnData>& returnData) {
    // Missing data, a result that isn't a bool, and false all leave outcome_ as it was, normally
    // Closed.
    if (returnData && returnData->Result().TryGet<bool>().value_or(false)) outcome_ = Outcome::Watched;
}

} // namespace Qorv
