/*
 * Tests how a rewarded video request is served, from the choice of one advert up to a whole game
 * session. Most tests run on two scripted networks, whose adverts are set to loaded, refusing or
 * paying a given sum before a request is made. The last test boots the game and goes through the
 * video button and the store instead. Time passes only through RunSeconds and RunUntil, so the
 * waits can be checked just before and just after they end.
 */
#include "engine/device/CrashReport.h"
#include "framework/ads/optimized/MultiSourceECPMOptimizedAdsManager.h"
#include "framework/ads/optimized/ServiceMock.h"
#include "framework/ads/view/VideoButton.h"
#include "framework/data/json/JsonNetDataStorageUtils.h"
#include "framework/purchasing/IAPManager.h"
#include "testing/BootedGame.h"
#include "testing/ScriptedAds.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using Preference = InterstitialsAsRewardedVideoMode;
using Stamp = RewardedAdOptimizationType;

// The null between the two adapters checks that the manager skips an empty entry.
struct OptimizedNetworks : Networks {
    OptimizedNetworks()
        : Networks(R"("MultiSourceECPMOptimizedAdsManager", "Adverts": ["#A", null, "#B"],
                      "OptimizedAdManagerConfig": "test/optimized")",
                   [] { Assets::Define("test/optimized", R"({"$type": "OptimizedAdManagerConfig"})"); }) {}

    void SetAllLoaded(bool isLoaded) {
        for (const auto& format : formats)
            format->isLoaded = isLoaded;
    }

    // The order is that of the Served enum and of the revenue columns in the table below: video
    // then interstitial of A, then the same of B.
    std::array<Ref<ScriptedRewardedAd>, 4> formats = {videos[0], rewardedInterstitials[0], videos[1],
                                                      rewardedInterstitials[1]};
    Ref<MultiSourceECPMOptimizedAdsManager> manager = ads.As<MultiSourceECPMOptimizedAdsManager>();
};

TEST(OptimizedAds, ARequestForAVideoGetsTheAdvertThatPaysMostOrIsPreferred) {
    using enum Preference;
    // Each value but the last is an index into formats, so InterstitialOfB is 3. Nothing is 4, one
    // past the end, and must not be used as an index.
    enum Served { VideoOfA, InterstitialOfA, VideoOfB, InterstitialOfB, Nothing };
    // Marks a format without an advert. It differs from 0, which is a loaded advert that pays
    // nothing.
    constexpr double None = -1;
    const struct {
        Preference preference;
        std::array<double, 4> revenues;
        Served served;
        Stamp stamp = Stamp::Undefined;
    } cases[] = {
        {NotActive, {0.02, None, None, 0.05}, InterstitialOfB, Stamp::InterstitialBetterRevenue},
        {NotActive, {None, 0.05, 0.02, None}, InterstitialOfA, Stamp::InterstitialBetterRevenue},
        {NotActive, {None, 0, None, 0}, InterstitialOfA, Stamp::InterstitialFallback},
        {NotActive, {0.03, 0.03, None, None}, VideoOfA, Stamp::NoOptimization},
        {NotActive, {0.01, 0.02, 0.03, None}, VideoOfB, Stamp::NoOptimization},
        {NotActive, {None, None, None, None}, Nothing},
        {PreferInterstitial, {0.09, 0, None, 0.01}, InterstitialOfB, Stamp::InterstitialPreference},
        {PreferInterstitial, {0.01, None, 0.02, None}, VideoOfB, Stamp::VideoFallback},
        {PreferInterstitial, {0, None, None, None}, Nothing},
        {OnlyInterstitial, {0.09, None, None, None}, Nothing},
    };
    for (const auto& [preference, revenues, served, stamp] : cases) {
        // Names the failing row by its revenues.
        SCOPED_TRACE(testing::PrintToString(revenues));
        // A new game for each row, so that shows, stamps and settings don't carry over.
        OptimizedNetworks game;
        // The flag is on in every row, so the NotActive rows also prove that the flag alone
        // changes nothing.
        game.manager->PreferInterstitialAdsEnabled(true);
        game.manager->ForceShowInterstitials(preference);
        for (std::size_t index = 0; index < revenues.size(); ++index) {
            game.formats[index]->isLoaded = revenues[index] != None;
            game.formats[index]->info->revenue = revenues[index];
        }
        ASSERT_EQ(game.ads->ShowRewardedVideoIfReady("food"), served != Nothing);
        if (served == Nothing) continue;

        const ScriptedRewardedAd& format = *game.formats[served];
        // Has no initial value, so it is compared only after TryGetCustomData has returned true.
        Stamp stamped;
        EXPECT_EQ(format.shows, 1);
        EXPECT_TRUE(format.info->TryGetCustomData(stamped) && stamped == stamp);
        EXPECT_EQ(CrashReport::GetKey("AdInfo"), "unit:" + format.info->network);
    }
}

// The first half has the best advert refuse; the second turns the comparison off.
TEST(OptimizedAds, APlainVideoServesIfTheBestRefusesOrTheSwitchIsOff) {
    OptimizedNetworks game;
    ScriptedRewardedAd& best = *game.rewardedInterstitials[1];
    best.info->revenue = 1;
    best.refuses = true;
    EXPECT_TRUE(game.ads->ShowRewardedVideoIfReady("food"));
    // The key names A's network, so the info of the refusing interstitial did not stay behind.
    EXPECT_EQ(CrashReport::GetKey("AdInfo"), "unit:A");

    best.refuses = false;
    game.manager->UseRewardedInterstitialAsRewardedVideo(false);
    EXPECT_TRUE(game.ads->ShowRewardedVideoIfReady("food"));
    // One show came after the refusal, the other with the switch off.
    EXPECT_EQ(game.videos[0]->shows, 2);
    // With the switch off a loaded interstitial no longer makes a video ready, yet it can still be
    // requested by its own name.
    game.videos[0]->isLoaded = game.videos[1]->isLoaded = false;
    EXPECT_FALSE(game.ads->IsRewardedVideoReady());
    EXPECT_TRUE(game.ads->ShowRewardedInterstitialIfReady("chest"));
    // The earlier refusal was not counted as a show.
    EXPECT_EQ(best.shows, 1);
}

// Uses the default timeouts, 10 seconds after a video and 5 after a rewarded interstitial.
TEST(OptimizedAds, NothingIsServedForAWhileAfterAFormatHasRunOut) {
    OptimizedNetworks game;
    // Empty until the first signal, so a missing announcement can't pass for false.
    std::optional<bool> announced;
    game.ads->OnRewardedVideoAvailabilityChangeSignal().AddListener([&](bool isReady) { announced = isReady; });
    // Sets all four formats but signals the change on just the one given.
    const auto report = [&](ScriptedRewardedAd& format, bool isLoaded) {
        game.SetAllLoaded(isLoaded);
        format.OnLoadedChangeSignal().Dispatch(isLoaded);
    };

    // A video that loads meanwhile doesn't shorten the wait.
    report(*game.videos[0], false);
    // Half a second short of the 10, so the wait still runs when the video loads. The next second
    // takes the total to 10.5, past its end.
    game.RunSeconds(9.5);
    report(*game.videos[0], true);
    EXPECT_EQ(announced, false);
    EXPECT_FALSE(game.ads->ShowRewardedVideoIfReady("food"));
    game.RunSeconds(1);
    EXPECT_EQ(announced, true);

    // A rewarded interstitial does.
    report(*game.rewardedInterstitials[0], false);
    // Loaded without a signal, so only the interstitial's wait, at 4.5 of 5 seconds, keeps the
    // video from being ready.
    game.videos[0]->isLoaded = true;
    game.RunSeconds(4.5);
    EXPECT_FALSE(game.ads->IsRewardedVideoReady());
    report(*game.rewardedInterstitials[0], true);
    EXPECT_EQ(announced, true);
}

TEST(OptimizedAds, WithoutAConfigItKeepsTheDefaults) {
    Networks game(R"("MultiSourceECPMOptimizedAdsManager")");
    const auto manager = game.ads.As<MultiSourceECPMOptimizedAdsManager>();
    // Without a config the value is dropped, so the getter still gives 10. Only the setter logs,
    // hence exactly one error.
    manager->WaitForRewardedVideoTimeout(1);
    EXPECT_EQ(manager->WaitForRewardedVideoTimeout(), 10);
    EXPECT_THAT(game.TakeErrors(),
                testing::ElementsAre("MultiSourceECPMOptimizedAdsManager OptimizedAdManagerConfig is null"));
    EXPECT_EQ(game.Add<ServiceMock>()->ServiceName(), "MockService");
}

// The real game, with this service over its adapter, and a remote rule of only interstitials for those who pay.
class OptimizedSession : public BootedGame {
public:
    // Boot stops before the boot scene, so that both assets are defined before Start goes on to
    // use them.
    OptimizedSession() : BootedGame(Until::BeforeTheBootScene) {
        Assets::Define("test/optimized", R"({"$type": "OptimizedAdManagerConfig"})");
        Assets::Define("services/ads", R"({"components": [
            {"$type": "MultiSourceECPMOptimizedAdsManager", "Adverts": ["#Network"],
             "OptimizedAdManagerConfig": "test/optimized"},
            {"$type": "AdsAnalyticsModule", "RewardedAdsWatched": "adverts/videos-watched"},
            {"$type": "InterstitialsForPayingUserController"}],
          "children": [{"name": "Network", "components": [{"$type": "ScriptedAdverts", "SetDontDestroyOnLoad": false},
            {"$type": "ScriptedVideo"}, {"$type": "ScriptedRewardedInterstitial"}]}]})");
        Start();
        FinishLoading();
        // The value 2 is OnlyInterstitial. It is set for all players, so what the test sees change
        // is only whether the player has paid.
        JsonNetDataStorageUtils::Populate(R"({"forced_inter_mode": 2})",
                                          *Assets::Load<OptimizedAdManagerConfig>("test/optimized"));
    }

    bool IsVideoServedByAnInterstitial() {
        const auto interstitial = ComponentOf<ScriptedRewardedInterstitial>("Network");
        const auto button = Instantiate(Assets::Load<VideoButton>("ui/kit/video-button"));
        // Shared with the listener, which keeps it alive even if the button outlives this call. It
        // starts as false.
        const auto paid = std::make_shared<bool>();
        button->SignalVideoClosed().AddListener([paid](bool isWatched) { *paid = isWatched; });
        button->LocationID("food");
        button->ShowAd();
        // These go to the interstitial even if a video was served, so the count of shows below is
        // what tells the two apart.
        interstitial->Close("food");
        interstitial->Complete("food");
        RunSeconds(1);
        // The count is reset as it is read, so a second call in the same session sees only its own
        // show.
        return std::exchange(interstitial->shows, 0) == 1 && *paid;
    }
};

TEST(OptimizedAds, APlayerWhoHasPaidGetsInterstitialsFromThenOn) {
    {
        // The block ends this session before the next one starts.
        OptimizedSession game;
        EXPECT_FALSE(game.IsVideoServedByAnInterstitial());
        const auto store = AGame::Service<IPurchasingManager>().As<IAPManager>();
        // The purchase below needs a store that has finished initializing, so a timeout ends the
        // test here.
        ASSERT_TRUE(game.RunUntil([&] { return store->Initialized(); }));
        store->RegisterProductPurchased("gems_1");
        store->OnPurchaseClaimedEvent().Invoke(store->GetProduct("gems_1"));
        EXPECT_TRUE(game.IsVideoServedByAnInterstitial());
    }
    // A new session without a purchase of its own: the fact that the player has paid must have
    // been kept.
    EXPECT_TRUE(OptimizedSession().IsVideoServedByAnInterstitial());
}

} // namespace
} // namespace Qorv
