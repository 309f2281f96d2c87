// How the whole game gets on with its outside services: when all is well, and when one of them isn't.

#include "engine/app/DebugCommands.h"
#include "engine/base/Strings.h"
#include "engine/device/Device.h"
#include "engine/input/Input.h"
#include "engine/text/Text.h"
#include "framework/view/windows/BaseWindowController.h"
#include "framework/view/windows/WindowManager.h"
#include "standins/StandIns.h"
#include "testing/BootedGame.h"

#include <gmock/gmock.h>

namespace StandIns {
namespace {

using testing::Contains;
using testing::HasSubstr;
using testing::Not;

constexpr const char* Services[] = {"network", "adverts",   "offer-wall", "posters", "analytics", "attribution",
                                    "consent", "reminders", "push",       "store",   "backend",   "platform"};

// What tells the player why the game doesn't start yet; empty if nothing does.
std::string ReasonOnScreen(BootedGame& game) {
    if (game.Find("ErrorPanel")) return game.TextOf("ErrorPanel/Message");
    if (const auto windows = AGame::Service<WindowManager>(); windows && windows->GetTopWindow())
        return windows->GetTopWindow()->GetWindowDefinition()->ID();
    const std::string status = game.TextOf("LoadingScreen/Status");
    return status.starts_with("Gathering") ? "" : status;
}

// Closes whatever asks for a new try, until the game is up.
void GoOn(BootedGame& game) {
    game.RunUntil([] {
        const auto windows = AGame::Service<WindowManager>();
        const auto window = windows ? windows->GetTopWindow() : nullptr;
        if (window && !AGame::IsLoaded()) window->GetWindowController()->CloseWindow();
        return AGame::IsLoaded();
    });
    game.FinishLoading();
}

// False if the player has to start anew.
bool StartsWhile(const std::string& service, const std::string& mode) {
    Set(service + "=" + mode);
    BootedGame game(BootedGame::Until::FirstFrame);
    game.RunUntil([] { return AGame::IsLoaded(); }, /*longestSeconds=*/8);
    if (!AGame::IsLoaded()) EXPECT_NE(ReasonOnScreen(game), "");
    Set(service + "=ok");
    const bool canGoOn = !game.Find("ErrorPanel");
    if (canGoOn) GoOn(game);
    game.TakeErrors();
    return canGoOn;
}

void StartWithEachServiceIn(const std::string& mode) {
    for (const std::string service : Services) {
        SCOPED_TRACE(service + "=" + mode);
        if (!StartsWhile(service, mode)) BootedGame next;
    }
}

TEST(ServicesInTheGame, WhileOneFailsTheGameStartsOrSaysWhatItWaitsFor) {
    StartWithEachServiceIn("fail");
}

TEST(ServicesInTheGame, WhileOneIsSilentTheGameStartsOrSaysWhatItWaitsFor) {
    StartWithEachServiceIn("silent");
}

TEST(ServicesInTheGame, TheGameStartsWhileAllAreSlow) {
    for (const std::string service : Services)
        Set(service + "=slow:0.5");
    BootedGame game;
}

// An error in the log would fail it.
TEST(ServicesInTheGame, AFirstStartAsksTwoQuestionsAndNoOutsideAddress) {
    DebugCommands::Parse("consent:ask")();
    BootedGame game(BootedGame::Until::FirstFrame);
    for (const char* question : {"TermsPopup", "AdvertsPopup"}) {
        game.WaitFor(question);
        game.RunSeconds(0.4);
        game.Tap(std::string(question) + "/Accept");
    }
    const double answeredAt = Time::UnscaledNow();
    game.FinishLoading();
    EXPECT_LT(Time::UnscaledNow() - answeredAt, 1);
    game.RunSeconds(15);
    EXPECT_THAT(game.TakeWarnings(), Not(Contains(HasSubstr("Kept a request"))));
}

TEST(ServicesInTheGame, TheBackKeyClosesAPageOfTheBrowserBeforeTheWindowUnderIt) {
    BootedGame game;
    const auto pressBack = [&] {
        Input::FeedBackPress();
        game.RunFrames();
        Input::FeedBackRelease();
        game.RunSeconds(0.5);
    };
    game.TapAndWait("TopPanel/Settings");
    Device::OpenLink("https://two-gates.test/privacy");
    game.WaitFor("PrivacyPage");
    pressBack();
    EXPECT_FALSE(game.Find("PrivacyPage"));
    EXPECT_TRUE(game.Find("SettingsWindow"));
    pressBack();
    EXPECT_FALSE(game.Find("SettingsWindow"));
}

} // namespace
} // namespace StandIns
