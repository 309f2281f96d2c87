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

using Names = std::vector<std::string>;

// The game starts without the first. It needs the others, and asks for a new try instead.
const Names Dispensable = {"adverts",     "offer-wall", "posters", "analytics",
                           "attribution", "reminders",  "push",    "store"};
const Names Needed = {"platform", "network", "consent", "backend"};

Names Joined(Names first, const Names& second) {
    first.insert(first.end(), second.begin(), second.end());
    return first;
}

void SetAll(const Names& services, const std::string& mode) {
    for (const std::string& service : services)
        Set(service + "=" + mode);
}

// The panel or window that tells the player what to do; empty if there is none.
std::string WordToThePlayer(BootedGame& game) {
    if (game.Find("ErrorPanel")) return game.TextOf("ErrorPanel/Message");
    const auto windows = AGame::Service<WindowManager>();
    return windows && windows->GetTopWindow() ? windows->GetTopWindow()->GetWindowDefinition()->ID() : "";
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

// True if the game comes up although these services don't do their part. Otherwise it must say so in time, and come up
// once they do, if need be after a new start.
bool StartsWithout(const Names& services, const std::string& mode) {
    constexpr double LongestWait = 15;
    SetAll(services, mode);
    BootedGame game(BootedGame::Until::FirstFrame);
    EXPECT_TRUE(game.RunUntil([&] { return AGame::IsLoaded() || !WordToThePlayer(game).empty(); }, LongestWait));
    const bool hasStarted = AGame::IsLoaded();

    SetAll(services, "ok");
    const bool mustStartAnew = bool(game.Find("ErrorPanel"));
    if (!mustStartAnew) GoOn(game);
    game.TakeErrors();
    return hasStarted;
}

TEST(ServicesInTheGame, WhileOneFailsTheGameStartsOrSaysWhatToDo) {
    for (const std::string& service : Joined(Dispensable, Needed)) {
        SCOPED_TRACE(service);
        if (!StartsWithout({service}, "fail")) BootedGame next;
    }
}

TEST(ServicesInTheGame, NoSilenceHoldsTheStartForLong) {
    // The platform comes first: it isn't asked any more once the device has an account.
    for (const std::string& service : Needed)
        EXPECT_FALSE(StartsWithout({service}, "silent")) << service;
    for (const std::string& service : Dispensable)
        EXPECT_TRUE(StartsWithout({service}, "silent")) << service;
    EXPECT_TRUE(StartsWithout(Dispensable, "silent"));
    EXPECT_FALSE(StartsWithout(Joined(Dispensable, Needed), "silent"));
}

TEST(ServicesInTheGame, TheGameStartsWhileAllAreSlow) {
    SetAll(Joined(Dispensable, Needed), "slow:0.5");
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

TEST(ServicesInTheGame, SupportHasAPageAndTheStoreLinkSaysWhatAPhoneWouldDo) {
    BootedGame game;
    game.TapAndWait("TopPanel/Settings");
    game.TapAndWait("SettingsWindow/Support");
    EXPECT_TRUE(game.Find("SupportPage"));

    std::string toast;
    const Action<std::string, ToastLength> hear = [&](const std::string& text, ToastLength) { toast = text; };
    Device::OnToast().Add(hear);
    Device::OpenLink("market://details?id=game");
    Device::OnToast().Remove(hear);
    EXPECT_EQ(toast, "A phone would open its store here.");
}

} // namespace
} // namespace StandIns
