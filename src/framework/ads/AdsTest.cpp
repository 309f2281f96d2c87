/*
 * Checks the ads service and its video button from outside: a test asks for an advert, plays the
 * network's part through scripted adapters, runs game time and compares what was told. The first
 * tests look at how an adapter is chosen and what is withheld once adverts are removed, the next
 * at one button under late, repeated or missing signals, and the trailer tests at a whole booted
 * game. Time has to run before a verdict is read, because a closed video is settled only after a
 * short wait.
 */
#include "engine/app/DebugCommands.h"
#include "engine/app/Frame.h"
#include "engine/base/Clock.h"
#include "engine/canvas/RectTransform.h"
#include "engine/device/CrashReport.h"
#include "engine/device/Device.h"
#include "engine/reflection/Describe.h"
#include "framework/ads/managers/BaseAdsManager.h"
#include "framework/ads/view/VideoButton.h"
#include "framework/view/windows/WindowManager.h"
#include "testing/BootedGame.h"
#include "testing/ScriptedAds.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

using Texts = std::vector<std::string>;

// A video button in the real kit's look, and all that it has told.
struct WatchedButton {
    // The button answers for "food", so signals that carry another location are not its own. The
    // listeners hold this, so the object must not be copied or moved.
    explicit WatchedButton(const Ref<Transform>& parent = nullptr)
        : button(Instantiate(Assets::Load<VideoButton>("ui/kit/video-button"), parent)) {
        button->LocationID("food");
        button->SignalVideoNotAvailable().AddListener([this] { told.push_back("none"); });
        button->SignalVideoStarted().AddListener([this] { told.push_back("started"); });
        button->SignalVideoWatched().AddListener([this] { told.push_back("watched"); });
        button->SignalVideoCanceled().AddListener([this] { told.push_back("canceled"); });
        button->SignalVideoClosed().AddListener([this](bool paid) { told.push_back(paid ? "paid" : "unpaid"); });
    }
    // Leaves an empty list behind, so each call gives only what was told since the one before.
    Texts Take() { return std::exchange(told, {}); }

    Ref<VideoButton> button;
    Texts told;
};

TEST(Ads, TheFirstAdapterThatCanServesAndCrashReportsNameIt) {
    Networks game;
    game.videos[0]->refuses = true;
    // The first adapter refuses, so the request passes to the second, whose unit the crash keys
    // then name.
    ASSERT_TRUE(game.ads->ShowRewardedVideoIfReady("food"));
    EXPECT_EQ(CrashReport::GetKey("AdInfo"), "unit:B");
    EXPECT_EQ(CrashReport::GetKey("AdContext"), "RewardedVideo");
    game.videos[1]->Close("food");
    EXPECT_EQ(CrashReport::GetKey("AdInfo"), "None");
    EXPECT_EQ(CrashReport::GetKey("AdContext"), "None");

    game.videos[1]->Enabled(false);
    EXPECT_FALSE(game.ads->ShowRewardedVideoIfReady("food"));
    EXPECT_EQ(CrashReport::GetKey("AdContext"), "None");
}

TEST(Ads, TheMiddleTierTakesTurnsAndBackfillComesLast) {
    Networks game(R"("PriorityAdsManager", "MiddleRoundRobin": ["#A", "#B"], "BackFill": ["#C"])");
    const auto show = [&] { return game.ads->ShowRewardedVideoIfReady("") ? *CrashReport::GetKey("AdInfo") : ""; };
    // A braced list is evaluated from left to right, so the shows run in this order. The extra
    // parentheses keep the macro from splitting at the commas.
    EXPECT_EQ((Texts{show(), show(), show()}), (Texts{"unit:A", "unit:B", "unit:A"}));
    game.videos[0]->isLoaded = game.videos[1]->isLoaded = false;
    EXPECT_EQ(show(), "unit:C");
    EXPECT_EQ(game.ads->GetOfferWallCurrencyUpdate()->State(), PromiseState::Failed);
}

TEST(Ads, RemovingAdvertsLeavesThoseThatThePlayerAsksFor) {
    Networks game(R"("SingleAdsManager", "Adverts": "#A")");
    // Starts empty to tell a signal that never came from one that carried false.
    std::optional<bool> announced;
    game.ads->OnInterstitialLoadedSignal().AddListener([&](bool isReady) { announced = isReady; });
    game.ads->ForceRemoveAds(true);
    EXPECT_EQ(announced, false);
    EXPECT_FALSE(game.ads->ShowInterstitialIfReady("level"));
    EXPECT_TRUE(game.ads->ShowInterstitialIfReady("level", true));
    EXPECT_TRUE(game.ads->ShowRewardedVideoIfReady("food"));
}

TEST(Ads, AnAdvertIsTimedFromItsFirstShowInWholeSeconds) {
    TestWorld world;
    const auto info = New<NamedAdInfo>();
    EXPECT_EQ(info->GetCurrentAdDuration(), -1);
    Clock::StopAt(DateTime(2025, 1, 1, 0, 0, 0, DateTimeKind::Utc));
    info->OnAdShow();
    Clock::Advance(TimeSpan::FromSeconds(1.2));
    // A second show must not start the time again: the 1.2 seconds since the first are rounded up
    // to 2.
    info->OnAdShow();
    info->UpdateAdDuration();
    info->AddOrReplaceCustomData(RewardedAdOptimizationType::NoOptimization);
    info->AddOrReplaceCustomData(RewardedAdOptimizationType::VideoFallback);
    EXPECT_TRUE(
        info->PrintInfo(";").ends_with("AdDuration: 2;CustomData (1):\n[RewardedAdOptimizationType] VideoFallback;;"));
}

TEST(VideoButton, PaysOnceForItsOwnVideoAlsoJustAfterTheClose) {
    Networks game;
    WatchedButton video;
    video.button->ShowAd();
    video.button->ShowAd();
    game.videos[0]->Complete("speed");
    game.videos[0]->Close("food");
    // So soon after the close nothing is decided yet, and a reward that arrives now still pays.
    // The two completions below give one "watched" and one "paid".
    game.RunSeconds(0.2);
    EXPECT_EQ(video.Take(), Texts{"started"});
    game.videos[0]->Complete("food");
    game.videos[0]->Complete("food");
    game.RunSeconds(0.5);
    EXPECT_EQ(video.Take(), (Texts{"watched", "paid"}));
}

TEST(VideoButton, AQuickSecondTryIsNotCanceledByTheFirst) {
    Networks game;
    WatchedButton video;
    video.button->ShowAd();
    game.videos[0]->Close("food");
    // Comes before the first try is settled. That try is then settled ahead of the new "started",
    // and its wait must not run out on the second.
    video.button->ShowAd();
    game.RunSeconds(1);
    EXPECT_EQ(video.Take(), (Texts{"started", "canceled", "unpaid", "started"}));
}

TEST(VideoButton, WaitsForASlowVideoAndIsCanceledByOneThatNeverAppears) {
    Networks game;
    ScriptedVideo& network = *game.videos[0];
    // The network accepts the video but does not show it yet. Pressing again meanwhile asks for
    // nothing, which the count of 2 at the end proves.
    network.appearsAtOnce = false;
    WatchedButton video;
    video.button->ShowAd();
    video.button->ShowAd();
    network.OnFailedToDisplaySignal().Dispatch("food", network.info);
    game.RunSeconds(1);
    EXPECT_EQ(video.Take(), (Texts{"started", "canceled", "unpaid"}));
    video.button->ShowAd();
    EXPECT_EQ(network.shows, 2);
}

TEST(VideoButton, PlaysForANewLocationAtOnceAndLaterForTheFormerOneAgain) {
    Networks game;
    WatchedButton video;
    video.button->ShowAd();
    video.button->LocationID("speed");
    video.button->ShowAd();
    EXPECT_EQ(game.videos[0]->shows, 2);
    // The video for "speed" now closes while the button stands at "food". The close must still
    // free "speed", or the count would stay at 2.
    video.button->LocationID("food");
    game.videos[0]->Close("speed");
    video.button->LocationID("speed");
    video.button->ShowAd();
    EXPECT_EQ(game.videos[0]->shows, 3);
}

TEST(VideoButton, ShowsWhyItCannotPlay) {
    Networks game;
    WatchedButton video;
    video.button->OnShowView(nullptr);
    EXPECT_EQ(video.button->CurrentState(), AdvertState::Unavailable);
    Device::OverrideReachability(NetworkReachability::ReachableViaLocalAreaNetwork);
    game.videos[0]->isLoaded = false;
    // The signal says false, yet the second network still has a video: the button goes by the
    // service's answer, not by the value.
    game.videos[0]->OnLoadedChangeSignal().Dispatch(false);
    EXPECT_EQ(video.button->CurrentState(), AdvertState::Ready);
    game.videos[1]->isLoaded = false;
    video.button->ShowAd();
    EXPECT_EQ(video.Take(), Texts{"none"});
    EXPECT_EQ(video.button->CurrentState(), AdvertState::Loading);
    game.ads->ForceRemoveAds(true);
    EXPECT_EQ(video.button->CurrentState(), AdvertState::Disabled);
}

TEST(Trailer, HoldsTheGameAndPaysOnlyIfItRunsToItsEnd) {
    BootedGame game;
    WatchedButton video(AGame::Service<WindowManager>()->BottomUI());
    video.button->ShowAd();
    game.RunSeconds(1);
    EXPECT_EQ(Time::Scale(), 0);
    RunFrame(60); // Back from a minute in the background.
    // The long frame must not count as watching: 60 seconds are far more than the 6.5 that suffice
    // below, yet closing now brings no pay.
    game.TapAndWait("TrailerWindow/Close", 1);
    EXPECT_EQ(video.Take(), (Texts{"started", "canceled", "unpaid"}));

    video.button->ShowAd();
    game.RunSeconds(6.5);
    EXPECT_EQ(video.Take(), (Texts{"started", "watched", "paid"}));
    EXPECT_EQ(Time::Scale(), 1);
}

TEST(Trailer, ATesterCanLetOneVideoFail) {
    BootedGame game;
    WatchedButton video;
    DebugCommands::Parse("fail-video")();
    // The command spoils one video only. The next is still running after a second, so it has told
    // no more than its start.
    for (const Texts& expected : {Texts{"started", "canceled", "unpaid"}, Texts{"started"}}) {
        video.button->ShowAd();
        game.RunSeconds(1);
        EXPECT_EQ(video.Take(), expected);
    }
}

TEST(Trailer, AWindowThatFailsToOpenLeavesNobodyWaiting) {
    BootedGame game(BootedGame::Until::BeforeTheBootScene);
    Assets::Define("stand-ins/adverts/trailer", R"({"name": "NoWindow"})");
    game.Start();
    game.FinishLoading();
    int failures = 0;
    AGame::Service<IAds>()->OnRewardedVideoFailedToDisplaySignal().AddListener([&](auto&&...) { ++failures; });
    WatchedButton video;
    video.button->ShowAd();
    game.RunSeconds(1);
    EXPECT_FALSE(game.TakeErrors().empty());
    EXPECT_EQ(failures, 1);
    EXPECT_EQ(video.Take(), (Texts{"started", "canceled", "unpaid"}));
    EXPECT_EQ(Time::Scale(), 1);
}

} // namespace
} // namespace Qorv
