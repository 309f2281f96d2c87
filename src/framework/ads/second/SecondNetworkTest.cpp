/*
 * Drives both advert formats of the second network through game time: one test for the growing
 * pauses between failed loads, one for the order of a rewarded video's signals.
 */
#include "engine/app/DebugCommands.h"
#include "framework/ads/second/GoogleMobileAdverts.h"
#include "framework/ads/second/GoogleMobileInterstitialAds.h"
#include "framework/ads/second/GoogleMobileRewardedVideoAds.h"
#include "standins/StandIns.h"
#include "testing/BootedGame.h"

#include <gmock/gmock.h>

namespace Qorv {

namespace {

using testing::ElementsAre;
using testing::HasSubstr;

constexpr const char* SecondAdapter = R"({"components": [{"$type": "GoogleMobileAdverts", "InitializeOnStart": true},
    {"$type": "GoogleMobileInterstitialAds", "AdUnitId": "break"}, {"$type": "GoogleMobileRewardedVideoAds"}]})";

TEST(SecondNetwork, FailedLoadsAreRetriedEverLater) {
    TestGame game;
    game.Build(R"({"components": [{"$type": "SecondNetworkStandIn"}]})");
    // Both formats draw on the four failures. Two fail in the first round and two in the second,
    // so the interstitial's third load succeeds.
    StandIns::Set("adverts=fail:4");
    const auto interstitial = game.Build(SecondAdapter)->GetComponent<GoogleMobileInterstitialAds>();
    game.RunSeconds(1);
    EXPECT_THAT(game.TakeWarnings(), ElementsAre(HasSubstr("retry in 2 seconds"), HasSubstr("retry in 2 seconds")));
    game.RunSeconds(4);
    EXPECT_THAT(game.TakeWarnings(), ElementsAre(HasSubstr("retry in 4 seconds"), HasSubstr("retry in 4 seconds")));
    // Seven seconds have run after this, which is past the pauses of 2 and 4 seconds together.
    game.RunSeconds(2);

    Ref<IAdInfo> info;
    ASSERT_TRUE(interstitial->TryGetCurrentAdInfo({}, info));
    EXPECT_EQ(info->AdFormat(), "Interstitial");
    EXPECT_EQ(info->AdUnitIdentifier(), "break");
}

TEST(SecondNetwork, AVideoThatFailedIsReplacedAndAWatchedOneCountsOnce) {
    BootedGame game;
    const auto video = game.Build(SecondAdapter)->GetComponent<GoogleMobileRewardedVideoAds>();
    std::vector<std::string> told;
    video->OnWatchCompletedSignal().AddListener(
        [&](const std::string& at, auto&&) { told.push_back(at + " watched"); });
    video->OnFailedToDisplaySignal().AddListener(
        [&](const std::string& at, auto&&) { told.push_back(at + " failed"); });
    video->OnVisibleChangeSignal().AddListener([&](const std::string& at, const Ref<IAdInfo>& info, bool isUp) {
        // Holds for the video that never opened too, whose info comes from OnShowFailed().
        EXPECT_TRUE(info);
        told.push_back(at + (isUp ? " up" : " down"));
    });
    const auto isLoaded = [&] { return video->IsLoaded(); };
    ASSERT_TRUE(game.RunUntil(isLoaded));

    // Parse() gives a callable, which the second parentheses run. The next show, for "food", then
    // fails.
    DebugCommands::Parse("fail-video")();
    ASSERT_TRUE(video->ShowIfReady("food"));
    ASSERT_TRUE(game.RunUntil(isLoaded));
    ASSERT_TRUE(video->ShowIfReady("chest"));
    // A request before the video has opened must not dispose of it.
    EXPECT_FALSE(video->ShowIfReady("other"));
    ASSERT_TRUE(game.RunUntil(isLoaded));
    // "food" never opened, so it goes down without having gone up and isn't watched. "chest" is
    // watched once although its close follows, and the refused "other" appears nowhere.
    EXPECT_THAT(told, ElementsAre("food failed", "food down", "chest up", "chest watched", "chest down"));
}

} // namespace

} // namespace Qorv
