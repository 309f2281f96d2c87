/*
 * Drives adverts through a booted game, from the ads service down to the windows on screen. Debug
 * commands and service modes bring about the failures, and taps click or close the adverts. The
 * checks then compare what listeners were told, what the journal holds and whether the game's time
 * stands still. Where a mode or the player's consent must count from the first call on, the test
 * halts the boot before its first scene, sets it, and only then starts the game.
 */
#include "engine/app/DebugCommands.h"
#include "engine/widgets/Button.h"
#include "framework/ads/IAds.h"
#include "framework/ads/mediation/ApplovinShowCMPButton.h"
#include "framework/startup/consent/ConsentManager.h"
#include "standins/Journal.h"
#include "testing/BootedGame.h"

#include <gmock/gmock.h>

namespace StandIns {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

// What the ads service has told of interstitials, with and without a reward, and of app-open adverts.
struct AdvertDiary {
    // The ads service is fetched by the initializer of the field, before this body runs, so the
    // game must be up when a diary is made. The listeners capture this: a diary must not be copied
    // or moved. Adverts with a reward are noted under their location, the others under a fixed
    // word, so an entry shows which group of signals told it.
    AdvertDiary() {
        ads->OnInterstitialVisibleChangeSignal().AddListener([this](bool isUp, auto&&) { Note("plain", isUp); });
        ads->OnInterstitialRevenuePaidSignal().AddListener([this](auto&&) { told.push_back("plain paid"); });
        ads->OnInterstitialFailedToDisplaySignal().AddListener([this](auto&&) { told.push_back("plain failed"); });
        ads->OnRewardedInterstitialVisibleChangeSignal().AddListener(
            [this](const std::string& location, auto&&, bool isUp) { Note(location, isUp); });
        ads->OnRewardedInterstitialRevenuePaidSignal().AddListener(Noting(" paid"));
        ads->OnRewardedInterstitialCompletedSignal().AddListener(Noting(" watched"));
        ads->OnRewardedInterstitialFailedToDisplaySignal().AddListener(Noting(" failed"));
        ads->OnAppOpenVisibleChangeSignal().AddListener([this](bool isUp) { Note("app-open", isUp); });
        ads->OnAppOpenFailedToDisplaySignal().AddListener([this](auto&&) { told.push_back("app-open failed"); });
    }
    void Note(const std::string& what, bool isUp) { told.push_back(what + (isUp ? " up" : " down")); }
    // The listener keeps the pointer, not a copy of the text, so pass a string literal.
    RewardedAdSignal::Listener Noting(const char* what) {
        return [this, what](const std::string& location, auto&&) { told.push_back(location + what); };
    }
    // Empties the diary too, so that each check sees only what was told since the one before.
    std::vector<std::string> Take() { return std::exchange(told, {}); }

    Ref<IAds> ads = AGame::Service<IAds>();
    std::vector<std::string> told;
};

std::vector<std::string> AdvertEventsInTheJournal() {
    std::vector<std::string> events;
    for (const JsonValue& line : Journal("analytics")) {
        const JsonValue& arguments = line["arguments"];
        // Other analytics calls have no advert platform among their parameters and are passed
        // over.
        if (arguments["parameters"]["ad_platform"].IsString())
            events.push_back(arguments["name"].AsString() + " " + arguments["parameters"]["ad_format"].AsString());
    }
    return events;
}

TEST(Adverts, EveryFullScreenFormatHoldsTheGameAndTellsOnlyItsOwnListeners) {
    // The order within each list is part of the check, and it differs by format: on a failure the
    // rewarded interstitial tells of it before it goes down, the plain one after, and the app-open
    // advert doesn't claim to have been up at all.
    const struct {
        bool (*show)(IAds&);
        std::vector<std::string> shown, failed;
    } cases[] = {
        {[](IAds& ads) { return ads.ShowRewardedInterstitialIfReady("chest"); },
         {"chest up", "chest paid", "chest down", "chest watched"},
         {"chest up", "chest failed", "chest down"}},
        {[](IAds& ads) { return ads.ShowInterstitialIfReady("level"); },
         {"plain up", "plain paid", "plain down"},
         {"plain up", "plain down", "plain failed"}},
        {[](IAds& ads) { return ads.ShowAppOpenIfReady("start"); },
         {"app-open up", "app-open down"},
         {"app-open failed"}},
    };
    BootedGame game;
    AdvertDiary diary;
    for (const auto& [show, shown, failed] : cases) {
        DebugCommands::Parse("fail-video")();
        // Showing succeeds even here, because the failure only comes out some frames later. The
        // same call must succeed again below, so a failed advert has to be replaced within these
        // four frames.
        ASSERT_TRUE(show(*diary.ads));
        game.RunFrames(4);
        EXPECT_EQ(diary.Take(), failed);

        ASSERT_TRUE(show(*diary.ads));
        game.RunSeconds(0.5);
        // The trailer goes on while the game's time is stopped, and closing it must set time going
        // again.
        EXPECT_EQ(Time::Scale(), 0);
        EXPECT_FALSE(game.Find("TrailerWindow/RewardIn"));
        game.TapAndWait("TrailerWindow/Close");
        EXPECT_EQ(diary.Take(), shown);
        EXPECT_EQ(Time::Scale(), 1);
    }
}

TEST(Adverts, TheBannerGivesWayToAVideoAndEachIsCountedOnce) {
    BootedGame game;
    DebugCommands::Parse("advert:banner")();
    game.TapAndWait("AdvertBanner/Advert", 0.1);
    DebugCommands::Parse("advert:video")();
    game.RunSeconds(0.5);
    EXPECT_FALSE(game.Find("AdvertBanner"));
    // The banner is hidden by now, so this click may count only for the video.
    DebugCommands::Parse("click-advert")();

    // A second advert fails, and leaves the first alone.
    DebugCommands::Parse("advert:interstitial")();
    game.RunFrames(3);
    // The failed interstitial must not end the pause that the video still needs.
    EXPECT_EQ(Time::Scale(), 0);
    game.TapAndWait("TrailerWindow/Close");
    EXPECT_TRUE(game.Find("AdvertBanner"));
    // The banner comes back after the video but has a single impression, as its advert pays only
    // once. The interstitial that failed leaves no entry.
    EXPECT_THAT(AdvertEventsInTheJournal(),
                ElementsAre("ad_impression Banner", "ad_click Banner", "ad_view RewardedVideo",
                            "ad_impression RewardedVideo", "ad_click RewardedVideo"));
}

TEST(Adverts, TheGameStartsWithoutThemAndGetsThemWhenTheServiceIsBack) {
    for (const std::string mode : {"fail", "silent", "slow:7"}) {
        SCOPED_TRACE(mode);
        BootedGame game(BootedGame::Until::BeforeTheBootScene);
        // Set before the start, so that the very first load meets this mode. A failure is an
        // answer and leads to a retry. Silence and a delay of 7 seconds both leave the call open,
        // hence the other warning.
        Set("adverts=" + mode);
        game.Start();
        game.FinishLoading();
        const auto ads = AGame::Service<IAds>();
        EXPECT_FALSE(ads->IsRewardedVideoReady());
        EXPECT_THAT(game.TakeWarnings(), Contains(HasSubstr(mode == "fail" ? "will retry" : "hasn't answered")));

        Set("adverts=ok");
        // An open call is answered soon after the change. After a failure the banner waits for its
        // next refresh, which comes every 10 seconds, so 11 are enough.
        EXPECT_TRUE(game.RunUntil([&] { return ads->IsRewardedVideoReady() && ads->IsBannerReady({}, {}); }, 11));
    }
}

TEST(Adverts, TheNetworkLearnsThePlayersAnswerAndCanAskAgain) {
    for (const bool consents : {false, true}) {
        BootedGame game(BootedGame::Until::BeforeTheBootScene);
        ConsentManager::PersonalizedAdsConsentDisplayed(true);
        ConsentManager::PersonalizedAdsConsentReceived(consents);
        game.Start();
        game.FinishLoading();
        // Reads the latest entry, so the journal must already hold one for adverts, and that one
        // must carry the answer.
        const auto lastAnswer = [] { return Journal("adverts").back()["arguments"]["consents"].AsBool(); };
        EXPECT_EQ(lastAnswer(), consents);

        game.Add<ApplovinShowCMPButton>()->GetComponent<Button>()->OnClick().Invoke();
        game.RunSeconds(0.5);
        // Gives the opposite of the first answer, so that an old entry can't pass for the new one.
        game.TapAndWait(consents ? "ConsentForm/Reject" : "ConsentForm/Accept");
        EXPECT_EQ(lastAnswer(), !consents);
    }
}

} // namespace
} // namespace StandIns
