/*
 * Runs debug commands the way the command line would and looks at the game afterwards: at texts,
 * at errors, at the screen and at whether a tap still gets through. One booted game serves all
 * steps of a test, so each step clears away what it has opened.
 */
#include "engine/app/Options.h"
#include "engine/device/Screen.h"
#include "framework/core/game/GameRebootUtility.h"
#include "framework/persistence/variables/PersistentVariables.h"
#include "framework/view/windows/WindowManager.h"
#include "testing/BootedGame.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

struct GameCommands : testing::Test {
    void Do(const std::string& command) {
        // The command is scheduled for second 1, and the script is then told that this second has
        // come.
        Options::Parse(std::vector<std::string>{"--do", "1:" + command}).script.Act(1);
        // Long enough for a window to open, yet shorter than the two seconds an overlay is held.
        game.RunSeconds(0.7);
    }

    // Whether a tap on the gear reaches it.
    bool OpensSettings() {
        game.Tap("TopPanel/Settings");
        game.RunSeconds(0.3);
        const bool isOpen = bool(game.Find("SettingsWindow"));
        // Closes the window again, so that the next call can't find the one from this call.
        AGame::Service<WindowManager>()->CloseAllWindowsImmediately();
        return isOpen;
    }

    BootedGame game;
};

TEST_F(GameCommands, OpenWindowsWithTheirContexts) {
    // The text of the error case has a colon of its own, which shows that only the first one
    // separates the command from its argument.
    const struct {
        const char *command, *label, *text;
    } cases[] = {{"ask:dialogs/quit", "Answers/Left", "Leave"},
                 {"ask:dialogs/choice", "DialogWindow/First", "Stay"},
                 {"error:Out of sheep: 0", "ErrorWindow/Message", "Out of sheep: 0"},
                 {"window:windows/settings", "SettingsWindow/Title", "Settings"}};
    for (const auto& [command, label, text] : cases) {
        Do(command);
        EXPECT_EQ(game.TextOf(label), text);
        AGame::Service<WindowManager>()->CloseAllWindowsImmediately();
    }
    Do("window:windows/nowhere");
    // An unknown window leaves a logged error, and taking it here accounts for it.
    EXPECT_THAT(game.TakeErrors(), testing::Contains(testing::HasSubstr("windows/nowhere")));
}

TEST_F(GameCommands, WhatCoversTheGameGoesAwayAgain) {
    for (const char* command : {"overlay-waiting", "overlay-travel", "overlay-gates"}) {
        Do(command);
        EXPECT_FALSE(OpensSettings()) << command;
        // By now 0.7 and 0.3 seconds have passed, so this makes 3: two for the hold and one for
        // the overlay to leave.
        game.RunSeconds(2);
        EXPECT_TRUE(OpensSettings()) << command;
    }
    Do("limit-taps:Play");
    EXPECT_FALSE(OpensSettings());
    // The gear was swallowed, but the named button gets its tap, and the battle begins.
    game.Tap("Play");
    game.WaitFor("Hud");
}

TEST_F(GameCommands, OnlyANewSaveBecomesAVeterans) {
    Do("veteran");
    // The command starts the game again, so the checks have to wait for the new start and its
    // loading.
    game.RunUntil([] { return !GameRebootUtility::IsRebooting(); });
    game.FinishLoading();
    EXPECT_TRUE(Assets::Load<PersistentBoolVariable>("menu/upgrades-tutorial-seen")->GetValue());
    game.TapAndWait("ArmouryTab", 1);
    EXPECT_THAT(game.TextOf("Found/Count"), testing::StartsWith("13 of "));

    // The save is no longer new, so the second attempt is refused with an error.
    Do("veteran");
    EXPECT_THAT(game.TakeErrors(), testing::Contains(testing::HasSubstr("another data folder")));
}

TEST_F(GameCommands, ThePhoneTurnsAndKeepsItsNotch) {
    Do("notch");
    Do("rotate");
    EXPECT_EQ(Screen::Orientation(), ScreenOrientation::LandscapeLeft);
    EXPECT_LT(Screen::SafeArea().height, Screen::Height());
    // Both commands are switches: given a second time, they bring back the default metrics.
    Do("rotate");
    Do("notch");
    EXPECT_EQ(Screen::Metrics(), ScreenMetrics());
}

} // namespace
} // namespace Entities
