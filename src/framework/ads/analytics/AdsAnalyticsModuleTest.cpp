/*
 * Dispatches ad signals by hand and compares what the module logs, written out as lines of text.
 * Taking the lines also empties the list, so an expectation covers only what has happened since
 * the last one. The clock stands still unless a test moves it, which makes durations and cooldowns
 * exact. The watched counts are set by hand, since the module reads them and doesn't raise them.
 */
#include "framework/ads/analytics/AdsAnalyticsModule.h"

#include "engine/base/Clock.h"
#include "framework/persistence/variables/PersistentVariables.h"
#include "testing/ScriptedAds.h"
#include "testing/TestAnalytics.h"
#include "testing/TestGlobalData.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

// The service that may serve rewarded interstitials, beside a module with these settings.
struct TrackedNetworks : Networks {
    // The literal closes the ads service's object and begins the module's, so the settings must be
    // bare fields without braces around them.
    explicit TrackedNetworks(const std::string& settings)
        : Networks(R"("MultiSourceECPMOptimizedAdsManager", "Adverts": ["#A"]}, {"$type": "AdsAnalyticsModule", )" +
                   settings) {
        LoadGlobalData(*this, {});
        Clock::StopAt(DateTime(2025, 1, 1, 0, 0, 0, DateTimeKind::Utc));
        // Drops whatever start-up has logged, so that a test begins with an empty list.
        analytics.Take();
    }

    // Members are built after the base and before the constructor's body, so this exists when the
    // global data loads.
    TestAnalytics analytics{*this};
};

TEST(AdsAnalytics, AWatchedVideoIsLoggedWithTheCountAndItsMilestones) {
    TrackedNetworks game(R"("RewardedAdsWatched": "adverts/videos-watched",
                            "InterstitialAdsWatched": "adverts/interstitials-watched")");
    const auto watched = Assets::Load<PersistentIntVariable>("adverts/videos-watched");
    ScriptedVideo& video = *game.videos[0];
    // 5 is one of the module's milestones, so a third line, user_ads_watched_5, is expected below.
    watched->SetValue(5);
    game.ads->ShowRewardedVideoIfReady("food");
    // Impressions aren't asked for in these settings, so this must add no line.
    video.OnRevenuePaidSignal().Dispatch("food", video.info);
    // Comes back as ad_duration=7, the time from showing to completion.
    Clock::Advance(TimeSpan::FromSeconds(7));
    video.Complete("food");
    EXPECT_THAT(game.analytics.Take(),
                ElementsAre("property ad_rew_watched=5",
                            "video_ad_watched context=_food ad_duration=7 ad_network=A ad_unit_id=unit "
                            "ad_creative_id= ad_optimization=no_opt",
                            "user_ads_watched_5 value=1"));

    // 6 is no milestone, so the property and the watched event come alone.
    watched->SetValue(6);
    video.Complete("food");
    EXPECT_THAT(game.analytics.Take(), ElementsAre("property ad_rew_watched=6", HasSubstr("video_ad_watched")));

    // Opening and closing together must send the property once, not twice.
    Assets::Load<PersistentIntVariable>("adverts/interstitials-watched")->SetValue(2);
    for (const bool isVisible : {true, false})
        game.ads->OnInterstitialVisibleChangeSignal().Dispatch(isVisible, video.info);
    EXPECT_THAT(game.analytics.Take(), ElementsAre("property ad_inter_watched=2"));
}

TEST(AdsAnalytics, ViewsAndRevenueAreLoggedOnceEachIfAskedFor) {
    TrackedNetworks game(R"("TrackAdImpressions": true, "TrackAdViews": true)");
    game.analytics.service->SetCurrentScreen("main", "Menu");
    game.analytics.Take();
    // This advert comes from a rewarded interstitial, hence int_rev in its lines.
    ScriptedRewardedAd& served = *game.rewardedInterstitials[0];
    served.info->revenue = 0.5;
    game.ads->ShowRewardedVideoIfReady("food");
    served.OnRevenuePaidSignal().Dispatch("food", served.info);
    // Closed without being completed, it must not count as watched.
    served.Close("food");
    // Without an ad info nothing is logged: four lines are expected below, and none is for this
    // call.
    game.ads->OnInterstitialRevenuePaidSignal().Dispatch(nullptr);
    game.ads->OnInterstitialRevenuePaidSignal().Dispatch(game.videos[0]->info);
    game.ads->GetComponent<AdsAnalyticsModule>()->OnAdvertisementClicked(game.videos[0]->info, "");

    // The three kinds of event share these parameters. The value follows: 0.5 for the served
    // advert, 0 for the video, whose revenue isn't set.
    const std::string facts = " ad_platform=applovinMax ad_source=A ad_unit_name=unit ad_format= currency=USD value=";
    // The served advert was shown with the clock standing still, so its duration is 0. The video
    // wasn't shown in this test, and gives -1.
    EXPECT_THAT(game.analytics.Take(),
                ElementsAre("ad_view context=Menu_food" + facts + "0.5 ad_optimization=int_rev",
                            "ad_impression context=Menu_food" + facts + "0.5 ad_duration=0 ad_optimization=int_rev",
                            "ad_impression context=Menu" + facts + "0 ad_duration=-1",
                            "ad_click context=Menu" + facts + "0 ad_duration=-1"));

    // These settings name no counter, so completion yields the error instead of the watched event.
    served.Complete("food");
    EXPECT_THAT(game.TakeErrors(), ElementsAre("RewardedAdsWatched variable is not assigned."));
    EXPECT_THAT(game.analytics.Take(), IsEmpty());
}

TEST(AdsAnalytics, AFailingLocationIsReportedOnceInFifteenSeconds) {
    TrackedNetworks game(R"("TrackAdViews": false)");
    // Moves the clock on by that many seconds since the last call, not since the start of the
    // test.
    const auto failAfter = [&](double seconds, const std::string& location) {
        Clock::Advance(TimeSpan::FromSeconds(seconds));
        game.videos[0]->OnFailedToDisplaySignal().Dispatch(location, game.videos[0]->info);
        return game.analytics.Take();
    };
    EXPECT_THAT(failAfter(0, "food"), ElementsAre("video_ad_not_available context=food"));
    EXPECT_THAT(failAfter(10, "food"), IsEmpty());
    // Another location has a cooldown of its own, so it is reported while food is still silenced.
    EXPECT_THAT(failAfter(0, "speed"), ElementsAre("video_ad_not_available context=speed"));
    // This is 16 seconds after food's first report. The silenced failure at 10 didn't restart the
    // count, or only 6 would have passed.
    EXPECT_THAT(failAfter(6, "food"), ElementsAre("video_ad_not_available context=food"));
}

} // namespace
} // namespace Qorv
