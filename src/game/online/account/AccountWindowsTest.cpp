/*
 * Taps through the account windows of a booted game, and checks the texts on the screen together
 * with the account behind them. Failures come from setting the backend to fail, which lasts until
 * StandIns::Reset, so a test resets it before the step that should work. Errors logged on the way
 * are collected with TakeErrors.
 */
#include "engine/app/Application.h"
#include "engine/app/DebugCommands.h"
#include "engine/assets/Assets.h"
#include "engine/device/Device.h"
#include "engine/widgets/InputField.h"
#include "framework/online/auth/AuthenticationManager.h"
#include "framework/ui/state/AMultiStateBehaviour.h"
#include "framework/view/windows/WindowDefinition.h"
#include "framework/view/windows/WindowManager.h"
#include "game/online/account/ChangeNameWindowController.h"
#include "standins/StandIns.h"
#include "testing/BootedGame.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

class AccountWindowsTest : public testing::Test {
protected:
    // Opens a window by the name of its asset, past the buttons that lead there, and gives it a
    // second to appear.
    void Open(const std::string& window, const Any& context = {}) {
        AGame::Service<WindowManager>()->OpenWindowOnRoot(Assets::Load<WindowDefinition>("windows/" + window), context);
        game.RunSeconds(1);
    }

    Ref<InputField> NameField() { return game.ComponentOf<InputField>("ChangeNameWindow/Field"); }

    // Returns the state of the window's result display after the tap, such as InvalidName or
    // Success. The window has to be open and stay open for that.
    std::string ConfirmName(const std::string& name) {
        NameField()->Content(name);
        game.TapAndWait("Confirm");
        return game.ComponentOf<AMultiStateBehaviour>("ChangeNameWindow/Result")->CurrentState();
    }

    // The order of these two members matters: they are initialised from top to bottom, and the
    // account can be fetched only from a game that has booted.
    BootedGame game;
    Ref<AuthenticationManager> account = AGame::Service<AuthenticationManager>();
};

TEST_F(AccountWindowsTest, TheSettingsLeadToCopyingAndRenaming) {
    game.TapAndWait("Settings");
    game.TapAndWait("SettingsWindow/Account");
    game.Tap("AccountWindow/PlayerId");
    EXPECT_EQ(Device::Clipboard(), account->PlayerId());

    game.TapAndWait("Rename");
    const std::string first = account->PlayerName();
    EXPECT_EQ(NameField()->Content(), first);
    EXPECT_EQ(ConfirmName("ab"), "InvalidName");
    // The refused name comes back masked in the field: "Oh" stays, and the eight letters after it
    // become eight stars.
    EXPECT_EQ(ConfirmName("OhFUCKfuck"), "ProfaneName");
    EXPECT_EQ(NameField()->Content(), "Oh********");
    EXPECT_EQ(ConfirmName("Sir Knight"), "InvalidName");
    StandIns::Set("backend=fail");
    EXPECT_EQ(ConfirmName("Knight"), "ServerError");
    EXPECT_EQ(ConfirmName(first), "Success") << "The same name needs no request.";
    StandIns::Reset();
    game.TakeErrors();

    EXPECT_EQ(ConfirmName("Knight"), "Success");
    game.TapAndWait("ChangeNameWindow/Close");
    EXPECT_EQ(game.TextOf("AccountWindow/PlayerName"), "Knight");
}

TEST_F(AccountWindowsTest, ARandomNameIsTakenAndClosesTheWindowOfTheLeaderboards) {
    const std::string first = account->PlayerName();
    // The context is what makes the window close by itself after the new name is taken. In the
    // test above, the window stays open until it is closed by a tap.
    Open("change-name", ChangeNameWindowContext{.OpenedInLeaderboards = true});
    game.TapAndWait("Random");
    const std::string proposed = NameField()->Content();
    EXPECT_NE(proposed, first);
    game.TapAndWait("Confirm", 1);
    EXPECT_EQ(account->PlayerName(), proposed);
    EXPECT_FALSE(game.Find("ChangeNameWindow"));
}

TEST_F(AccountWindowsTest, AWindowThatOffersTheLinkClosesOnlyOnceItIsMade) {
    for (const std::string window : {"sign-up", "link-invitation"}) {
        // The first pass ends with a linked account, so the link has to be undone before the
        // second window can offer it again.
        game.Finish(account->CurrentPlatformAdapter()->UnlinkAccount());
        Open(window);
        StandIns::Set("backend=fail");
        game.TapAndWait("LinkButton", 1);
        if (window == "sign-up") EXPECT_NE(game.TextOf("SignUpWindow/Error"), "");
        StandIns::Reset();
        // The same button is tapped again without reopening the window, so this also shows that
        // the failure left it open.
        game.TapAndWait("LinkButton", 1);
        EXPECT_TRUE(account->IsLinkedToPlatform());
        EXPECT_FALSE(game.Find("Link"));
        game.TakeErrors();
    }
}

TEST_F(AccountWindowsTest, OnlyAConfirmedDeletionThatWorksEndsTheAccount) {
    Open("account");
    game.TapAndWait("Delete");
    game.TapAndWait("ConfirmationWindow/Left", 1);
    EXPECT_TRUE(account->IsSignedIn());

    // The failing case comes first, because the deletion that works leaves no account to try again
    // with.
    for (const bool works : {false, true}) {
        if (!works) StandIns::Set("backend=fail");
        game.TapAndWait("Delete");
        game.TapAndWait("ConfirmationWindow/Right", 2);
        EXPECT_THAT(game.TextOf("Question"), testing::HasSubstr(works ? "is deleted" : "didn't work"));
        EXPECT_EQ(account->IsSignedIn(), !works);
        StandIns::Reset();
        // The report is still on the screen here, and the game may not quit until the next tap has
        // answered it.
        EXPECT_FALSE(Application::IsQuitRequested());
        game.TapAndWait("ConfirmationWindow/Right", 1);
        EXPECT_EQ(Application::IsQuitRequested(), works);
    }
}

TEST_F(AccountWindowsTest, AFailedMigrationLeavesThePlayerSignedIn) {
    const auto id = account->PlayerId();
    Open("migration");
    // Parse returns the command, and the second pair of brackets runs it.
    DebugCommands::Parse("platform-user:stranger")();
    game.TapAndWait("Recover", 2);
    EXPECT_THAT(game.TakeErrors(), testing::Contains(testing::HasSubstr("SignIn to platform failed")));
    EXPECT_TRUE(account->IsSignedIn());
    EXPECT_EQ(account->PlayerId(), id);

    DebugCommands::Parse("platform-user:player")();
    game.TapAndWait("Recover", 2);
    // The recovery that works signs the player out but leaves a session token, so being signed out
    // here doesn't mean that no session is stored.
    EXPECT_FALSE(account->IsSignedIn());
    EXPECT_TRUE(account->SessionTokenExists());
}

} // namespace
} // namespace Entities
