// The debug commands that show adverts, and let happen to them what no tester could bring about.

#include "engine/app/DebugCommands.h"
#include "framework/ads/IAds.h"
#include "standins/adverts/MediationStandIn.h"
#include "standins/adverts/TrailerPlayer.h"

namespace StandIns {
namespace {

// False means that the format is known but no advert of it is ready. An unknown format throws
// instead, so that a typing error isn't taken for a missing advert.
bool TryShowAdvert(IAds& ads, const std::string& format) {
    if (format == "video") return ads.ShowRewardedVideoIfReady("debug");
    if (format == "interstitial") return ads.ShowInterstitialIfReady("debug");
    if (format == "app-open") return ads.ShowAppOpenIfReady("debug");
    if (format == "banner") return ads.ShowBannerIfReady(BannerPosition::Bottom, BannerSize::Normal);
    throw FormatException(Format("'{0}' is none of video, interstitial, app-open, banner.", format));
}

void ShowAdvert(const std::string& format) {
    const auto ads = AGame::Service<IAds>();
    if (!ads || !TryShowAdvert(*ads, format)) throw InvalidOperationException(Format("No {0} is ready.", format));
}

void ClickAdvert() {
    AGame::Service<TrailerPlayer>()->Click();
    AGame::Service<IMediationNetwork>().As<MediationStandIn>()->Banner().Click();
}

} // namespace

DEBUG_COMMAND("advert:FORMAT", "show a video, an interstitial, an app-open advert or the banner", ShowAdvert);
DEBUG_COMMAND("click-advert", "click the advert that is on screen", ClickAdvert);
// The failure is armed in the player that the full-screen formats share, so this command has to
// come before the one that shows the advert.
DEBUG_COMMAND("fail-video", "let the next full-screen advert fail to appear",
              [] { AGame::Service<TrailerPlayer>()->FailNext(); });

} // namespace StandIns
