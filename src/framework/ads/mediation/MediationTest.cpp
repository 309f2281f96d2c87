#include "engine/app/Frame.h"
#include "engine/reflection/Describe.h"
#include "framework/ads/mediation/ApplovinMaxWithMeticaAdverts.h"
#include "framework/ads/mediation/formats/ApplovinMaxBannerAds.h"
#include "framework/ads/mediation/tracking/AMediationTracking.h"
#include "standins/StandIns.h"
#include "testing/TestAnalytics.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

// The adapter with the given components, over the stand-in. There are no windows, so every show fails in the next
// frame, unless the test raises the network's callbacks itself before that.
struct MediatedGame : TestGame {
    explicit MediatedGame(std::string_view components, std::string_view adapter = R"("ApplovinMaxAdverts")") {
        Finish(GlobalData::Instance()->Load());
        Build(R"({"components": [{"$type": "TrailerPlayer"},
            {"$type": "BannerStandIn", "Strip": "stand-ins/adverts/banner"},
            {"$type": "MediationStandIn", "Banner": "#:BannerStandIn"}]})");
        // `adapter` is pasted in as raw JSON. It therefore carries its own quotes and can bring
        // further fields, as the first test does.
        adverts = Build(Format(R"({{"components": [{{"$type": {0}}}, {1}]}})", adapter, components))
                      ->GetComponent<ApplovinMaxAdverts>();
    }
    void Start() {
        adverts->Initialize();
        RunFrames(3);
    }
    // The component must be among those given to the constructor, or this dereferences null. T may
    // also be a base such as AFullScreenFormat.
    template <class T> T& Get() { return *adverts->GetComponent<T>(); }

    Ref<ApplovinMaxAdverts> adverts;
};

// Only the creative differs between adverts. The tracking test spells out the other values in its
// expected lines, so the two must change together.
Ref<MediatedAd> AdOf(std::string creative) {
    const auto ad = New<MediatedAd>();
    ad->CreativeIdentifier = std::move(creative);
    ad->AdUnitIdentifier = "unit";
    ad->AdFormat = "format";
    ad->NetworkName = "source";
    ad->Revenue = 0.0125;
    return ad;
}

// The adapter is set up under the field's former name, InitializeOnStart, so this also covers the
// renaming.
TEST(Mediation, TheNetworkStartsOnceAndAlsoDisabledFormatsWithIt) {
    MediatedGame game(R"({"$type": "ApplovinMaxInitializeWithConsent"},
                         {"$type": "ApplovinMaxWithMeticaRewardedVideoAds", "enabled": false},
                         {"$type": "ApplovinMaxInterstitialAds", "InitDelay": 3})",
                      R"("ApplovinMaxWithMeticaAdverts", "InitializeOnStart": true)");
    StandIns::Set("adverts=slow:1");
    int starts = 0;
    game.adverts->OnInitialized().Add([&] { ++starts; });
    game.adverts->IsVideoMuted(true);
    game.Finish(game.adverts->Load({}));
    // The first error comes from muting too early. The second arises because both Load and
    // ApplovinMaxInitializeWithConsent start the adapter, which must still report only one start.
    EXPECT_THAT(game.TakeErrors(), ElementsAre(HasSubstr("only after initialization"), HasSubstr("Already started")));
    EXPECT_TRUE(game.adverts->IsVideoMuted());

    // Short of the interstitial's InitDelay of 3 seconds; the 2 seconds further down take it past
    // that.
    game.RunSeconds(2.5);
    EXPECT_EQ(starts, 1);
    EXPECT_TRUE(game.Get<ApplovinMaxRewardedVideoAds>().IsLoaded());
    // A request before its delayed start must not keep the interstitial from loading.
    EXPECT_FALSE(game.Get<ApplovinMaxInterstitialAds>().ShowIfReady());
    game.RunSeconds(2);
    EXPECT_TRUE(game.Get<ApplovinMaxInterstitialAds>().IsLoaded());
}

TEST(Mediation, FailedLoadsAreRetriedEverLaterUntilOneSucceeds) {
    for (const char* type : {"ApplovinMaxInterstitialAds", "ApplovinMaxRewardedVideoAds", "ApplovinMaxAppOpenAds"}) {
        SCOPED_TRACE(type);
        MediatedGame game(Format(R"({{"$type": "{0}"}})", type));
        StandIns::Set("adverts=fail:7");
        game.Start();
        // Seven failed loads give seven delays, which double from 2 and stay at 64.
        for (const int delay : {2, 4, 8, 16, 32, 64, 64}) {
            EXPECT_THAT(game.TakeWarnings(), ElementsAre(HasSubstr(Format("retry in {0} seconds", delay))));
            // Stops one step short of the retry: for a delay of 2 that is 7 steps of 0.25, or 1.75
            // seconds, without a warning. The 0.35 seconds below bring it to 2.1, past the retry.
            for (int step = 1; step < delay * 4; ++step)
                RunFrame(0.25);
            EXPECT_THAT(game.TakeWarnings(), IsEmpty());
            game.RunSeconds(0.35);
        }
        ASSERT_TRUE(game.Get<AFullScreenFormat>().IsLoaded());

        IMediationNetwork& network = MediationNetwork();
        // The failure is raised for all three kinds, whichever type is under test, yet just one
        // warning may follow. Its delay of 2 shows that the success has reset the doubling.
        for (IMediatedFullScreen* format : {&network.Interstitial(), &network.Rewarded(), &network.AppOpen()})
            format->OnLoadFailed.Invoke("", {MediationErrorCode::NoFill, "Empty"});
        EXPECT_THAT(game.TakeWarnings(), ElementsAre(testing::ContainsRegex("in 2 seconds. +Error: NoFill: Empty")));
    }
}

TEST(Mediation, ARefusedInterstitialLoadsOnlyIfItIsSetTo) {
    for (const bool loads : {true, false}) {
        MediatedGame game(Format(R"({{"$type": "ApplovinMaxInterstitialAds", "TryLoadOnFailedShowRequest": {0}}})",
                                 loads ? "true" : "false"));
        StandIns::Set("adverts=fail:1");
        game.Start();
        EXPECT_FALSE(game.Get<ApplovinMaxInterstitialAds>().ShowIfReady());
        // With the setting, 0.1 seconds must do, too soon for the 2-second retry. Without it, the
        // advert must still be missing after 3.
        game.RunSeconds(loads ? 0.1 : 3);
        EXPECT_EQ(game.Get<ApplovinMaxInterstitialAds>().IsLoaded(), loads);
    }
}

TEST(Mediation, ARewardJustAfterTheCloseKeepsItsLocationAlsoWhileTheGameIsPaused) {
    MediatedGame game(R"({"$type": "ApplovinMaxRewardedVideoAds"})");
    game.Start();
    // With game time standing still, a delay that counted scaled time would never end.
    Time::Scale(0);
    auto& videos = game.Get<ApplovinMaxRewardedVideoAds>();
    std::vector<std::pair<std::string, Ref<IAdInfo>>> rewards;
    videos.OnWatchCompletedSignal().AddListener(
        [&](const std::string& location, const Ref<IAdInfo>& info) { rewards.emplace_back(location, info); });
    Ref<IAdInfo> loaded;
    ASSERT_TRUE(videos.TryGetCurrentAdInfo({}, loaded));
    ASSERT_TRUE(videos.ShowIfReady("food"));

    IMediatedFullScreen& network = MediationNetwork().Rewarded();
    // Without windows the show would fail in the next frame; clearing the listeners keeps that
    // failure from the format, so the test can play out a normal close.
    network.OnDisplayFailed.Clear();
    network.OnHidden.Invoke("", AdOf(""));
    // This reward names the creative that was loaded, so the very same info object is expected.
    network.OnRewardReceived.Invoke("", {}, AdOf(loaded->CreativeIdentifier()));
    game.RunSeconds(0.2);
    // It arrives 0.2 seconds after the close with an unknown creative: the location is still
    // "food", but the info is made from the network's record.
    network.OnRewardReceived.Invoke("", {}, AdOf("another"));
    // An assertion rather than an expectation, since the lines below index into the list.
    ASSERT_EQ(rewards.size(), 2);
    EXPECT_EQ(rewards[0].second, loaded);
    EXPECT_EQ(rewards[1].first, "food");
    EXPECT_EQ(rewards[1].second->CreativeIdentifier(), "another");

    // The next show is refused 0.2 seconds after the close and accepted after 0.1 more.
    EXPECT_FALSE(videos.ShowIfReady("speed"));
    game.RunSeconds(0.1);
    EXPECT_TRUE(videos.ShowIfReady("speed"));
}

TEST(Mediation, TheBannerShowsWhenItIsBothWishedAndLoaded) {
    MediatedGame game(R"({"$type": "ApplovinMaxBannerAds", "AutoRefresh": false})");
    const auto stripHeight = [] { // Above the foot of the screen, or -1 while it isn't shown.
        for (const Ref<Transform>& transform : Scene::FindAllComponents<Transform>())
            if (transform->Name() == "Content" && transform->GetObject().ActiveInHierarchy())
                return int(std::lround(transform->Position().y));
        return -1;
    };
    StandIns::Set("adverts=fail:1");
    game.Start();
    auto& banner = game.Get<ApplovinMaxBannerAds>();
    EXPECT_TRUE(banner.ShowIfReady(BannerPosition::Bottom, BannerSize::Normal));
    game.RunSeconds(11);
    EXPECT_THAT(game.TakeWarnings(), ElementsAre(HasSubstr("FailedToReceiveAd NoFill")));
    // The banner is wished for, but its load failed, so nothing may show yet.
    EXPECT_EQ(stripHeight(), -1);

    // The wish from ShowIfReady above still stands, so the strip appears once this load succeeds,
    // without another show.
    banner.Preload(BannerPosition::Top, BannerSize::Normal);
    EXPECT_FALSE(banner.Load(BannerPosition::Top, BannerSize::Normal));
    game.RunFrames(2);
    EXPECT_GT(stripHeight(), 1100);

    banner.DestroyBanner();
    // Destroying the banner has ended the earlier wish. This one is loaded but not wished for, so
    // it must stay hidden even when the network shows it by itself.
    banner.Preload(BannerPosition::Center, BannerSize::Normal);
    game.RunFrames(2);
    MediationNetwork().Banner().Show(""); // As a network may, right after the load.
    game.RunFrames(6);
    EXPECT_EQ(stripHeight(), -1);
    banner.ShowIfReady(BannerPosition::Top, BannerSize::Normal);
    // 100 is near the foot, where Top gave more than 1100: the Center passed to Preload decides
    // here, not the Top passed to the show.
    EXPECT_EQ(stripHeight(), 100);
    // 9 is no BannerPosition, so it must be refused with an exception.
    EXPECT_THROW(banner.Preload(BannerPosition(9), BannerSize::Normal), ArgumentOutOfRangeException);
}

TEST(MediationTracking, EachComponentLogsWhatItIsSetTo) {
    // The expected events stand in the order in which the test raises their causes: display,
    // revenue, click.
    const struct {
        const char* component;
        std::vector<std::string> events;
        bool areConversions;
    } cases[] = {
        {R"({"$type": "ApplovinMaxAdsTracking"})", {"ad_view", "ad_impression", "ad_click"}, true},
        {R"({"$type": "ApplovinMaxAdsTracking", "TrackAdViews": false, "TrackAdClicks": false})",
         {"ad_impression"},
         true},
        {R"({"$type": "ApplovinMaxAppsflyerAdvertisementTracking"})", {"ad_impression", "ad_click"}, false},
    };
    for (const auto& [component, events, areConversions] : cases) {
        SCOPED_TRACE(component);
        MediatedGame game(component);
        game.Finish(game.Get<AMediationTracking>().Load({}));
        IMediationNetwork& network = MediationNetwork();
        // Raised while there is no analytics service, this must neither fail nor turn up in the
        // log later.
        network.Rewarded().OnRevenuePaid.Invoke("", AdOf("before the analytics service"));

        TestAnalytics analytics(game);
        std::size_t conversions = 0;
        analytics.service->OnConversionEvent().Add([&](auto&&...) { ++conversions; });
        network.Interstitial().OnDisplayed.Invoke("", AdOf(""));
        network.Rewarded().OnRevenuePaid.Invoke("", AdOf(""));
        network.Banner().OnClicked.Invoke("", AdOf(""));
        // Neither this nor the banner's revenue without a record appears in the expected events;
        // the single ad_impression belongs to the rewarded video.
        network.AppOpen().OnRevenuePaid.Invoke("", AdOf(""));
        network.Banner().OnRevenuePaid.Invoke("", nullptr);

        std::vector<std::string> expected = events;
        for (std::string& line : expected)
            line += " ad_platform=applovinMax ad_source=source ad_unit_name=unit ad_format=format currency=USD "
                    "value=0.0125";
        EXPECT_EQ(analytics.Take(), expected);
        // For the first case that makes 3 conversions, for the second 1, and for the Appsflyer
        // component none.
        EXPECT_EQ(conversions, areConversions ? events.size() : 0);

        // After this the same revenue event that was logged above must leave no trace.
        game.Get<AMediationTracking>().UnregisterImpressionListener();
        network.Rewarded().OnRevenuePaid.Invoke("", AdOf(""));
        EXPECT_THAT(analytics.Take(), IsEmpty());
    }
}

} // namespace
} // namespace Qorv
