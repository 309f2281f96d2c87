/*
 * Tests the connection check at start-up and on resume, along with what the player sees meanwhile.
 * The first tests drive NetworkConnectivityManager alone, with NetworkStandIn or a local handler
 * behind its requests, and some measure unscaled time. The later ones boot the game and act
 * through its screens and windows. The mode of the network is set before the step that should meet
 * it, since checks go on in the background.
 */
#include "engine/app/Application.h"
#include "engine/device/Device.h"
#include "engine/device/WebRequest.h"
#include "framework/startup/connectivity/NetworkConnectivityManager.h"
#include "framework/startup/connectivity/NetworkLoadingOverlay.h"
#include "standins/network/NetworkStandIn.h"
#include "testing/BootedGame.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

TEST(Connectivity, ACheckMakesThreePassesAndEndsAtTheFirstAnswer) {
    struct Case {
        std::string mode;
        bool isConnected;
        std::size_t errors;
        int seconds;
    };
    // Three passes over three addresses make nine requests. With fail:8 the ninth one answers
    // after two full passes, each followed by a wait of one second, hence 8 errors and 2 seconds;
    // fail:9 uses up the third pass too. With plain fail no request gets as far as logging an
    // error, but the waits remain.
    const Case cases[] = {
        {"ok", true, 0, 0},      {"fail:1", true, 1, 0}, {"fail:8", true, 8, 2},
        {"fail:9", false, 9, 3}, {"fail", false, 0, 3},
    };
    // Also a required connection lets start-up go on, if there is no window to ask for it.
    for (const char* settings : {R"("RequireConnection": false)", R"("RequireConnection": true)"}) {
        for (const Case& each : cases) {
            SCOPED_TRACE(each.mode + " " + settings);
            TestGame game;
            game.Add<StandIns::NetworkStandIn>();
            StandIns::Set("network=" + each.mode);
            // The waits must go on while the game's time stands still.
            Time::Scale(0);
            const auto manager = game.Build(std::string(R"({"components": [{"$type": "NetworkConnectivityManager", )") +
                                            settings + "}]}")
                                     ->GetComponent<NetworkConnectivityManager>();

            const double start = Time::UnscaledNow();
            game.Finish(manager->Load({}));
            EXPECT_NEAR(Time::UnscaledNow() - start, each.seconds, 0.4);
            EXPECT_EQ(manager->IsConnected(), each.isConnected);
            EXPECT_EQ(game.TakeErrors().size(), each.errors);
        }
    }
}

TEST(Connectivity, AnAddressThatIsSilentNeitherHidesTheOthersNorHoldsThemUp) {
    TestGame game;
    Device::OverrideReachability(NetworkReachability::ReachableViaLocalAreaNetwork);
    const TaskSource<WebResponse> silence;
    Web::Serve(".test", [&](const WebRequest& request) {
        // This request is never answered, so the next address is tried after 0.2 seconds, which
        // leaves room under the limit of 0.3.
        if (request.url.starts_with("https://search")) return silence.GetTask();
        const TaskSource<WebResponse> answer;
        answer.TrySetResult(WebResponse{.result = WebResult::Success});
        return answer.GetTask();
    });
    const auto manager = game.Add<NetworkConnectivityManager>();
    const double start = Time::UnscaledNow();
    game.Finish(manager->Load({}));
    EXPECT_LT(Time::UnscaledNow() - start, 0.3);
    EXPECT_TRUE(manager->IsConnected());
    // The request left hanging must not turn the result around later.
    game.RunSeconds(40);
    EXPECT_TRUE(manager->IsConnected());
    // The handler refers to locals of this test, so it must not outlive them.
    Web::Serve(".test", {});
}

TEST(Connectivity, AnAnswerCountsThoughAnotherAddressFailsInThatFrame) {
    TestGame game;
    Device::OverrideReachability(NetworkReachability::ReachableViaLocalAreaNetwork);
    const TaskSource<WebResponse> answer, failure;
    Web::Serve(".test", [&](const WebRequest& request) {
        return (request.url.starts_with("https://search") ? answer : failure).GetTask();
    });
    const auto manager = game.Add<NetworkConnectivityManager>();
    const Task<> start = manager->Load({});
    // By 0.3 seconds two requests are out, sent at about 0 and 0.2; a third would follow at 0.4.
    // Hence the single error expected below.
    game.RunSeconds(0.3);
    answer.TrySetResult(WebResponse{.result = WebResult::Success});
    // Comes after the answer and sets isConnected_ to false, which the check has to put right.
    failure.TrySetResult(WebResponse{.result = WebResult::ConnectionError});
    game.Finish(start);
    EXPECT_TRUE(manager->IsConnected());
    EXPECT_THAT(game.TakeErrors(), testing::SizeIs(1));
    Web::Serve(".test", {});
}

TEST(Connectivity, StartUpAndAResumeWaitBehindTheWindowUntilTheNetworkIsBack) {
    StandIns::Set("network=fail");
    BootedGame game(BootedGame::Until::FirstFrame);
    // The first Retry fails again and must bring the window back; the second gets through.
    for (const char* mode : {"network=fail", "network=ok"}) {
        game.WaitFor("NoConnectionWindow");
        game.RunSeconds(0.5);
        EXPECT_FALSE(AGame::IsLoaded());
        StandIns::Set(mode);
        game.TapAndWait("Retry");
    }
    game.FinishLoading();

    StandIns::Set("network=fail");
    // Each resume starts its own check, and all of them must share one window, so that one Retry
    // is enough.
    for (int resume = 0; resume < 3; ++resume) {
        Application::NotifyPause(true);
        Application::NotifyPause(false);
    }
    game.WaitFor("NoConnectionWindow");
    game.RunSeconds(1);
    StandIns::Set("network=ok");
    game.TapAndWait("Retry");
    EXPECT_FALSE(game.Find("NoConnectionWindow"));
}

TEST(Connectivity, TheLoadingScreenSaysWhichServiceItWaitsFor) {
    StandIns::Set("network=silent");
    StandIns::Set("consent=silent");
    BootedGame game(BootedGame::Until::FirstFrame);
    game.RunSeconds(3);
    EXPECT_THAT(game.TextOf("Status"), testing::HasSubstr("network"));
    StandIns::Set("network=ok");
    game.RunSeconds(3);
    EXPECT_THAT(game.TextOf("Status"), testing::HasSubstr("privacy"));
    StandIns::Set("consent=ok");
    game.FinishLoading();
}

TEST(Connectivity, TheOverlayTakesTheTapsOnlyWhileItShows) {
    BootedGame game;
    const auto overlay = AGame::Service<NetworkLoadingOverlay>();
    // Showing comes first: once the settings window is open, its absence could no longer be
    // tested.
    for (const bool shows : {true, false}) {
        game.Finish(overlay->SetStateAsync(shows));
        game.TapAndWait("Settings");
        EXPECT_EQ(!game.Find("SettingsWindow"), shows);
    }
}

} // namespace
} // namespace Qorv
