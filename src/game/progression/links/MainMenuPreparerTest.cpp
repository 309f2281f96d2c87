/*
 * Boots the game, sends it deep links by their action names and checks which screen and windows
 * the player ends up with. Follow sends a link, lets the game run for four seconds and returns
 * Sight, which puts the whole state into one string so that a test can compare it at once. The
 * tests start from different places: another screen, an open window, a pause, a battle or a menu
 * with a waiting pop-up.
 */
#include "engine/app/Application.h"
#include "engine/app/DebugCommands.h"
#include "engine/base/Clock.h"
#include "framework/taskqueue/TaskQueueDefinition.h"
#include "framework/taskqueue/WindowPopupTask.h"
#include "framework/view/screens/ScreenDefinition.h"
#include "framework/view/screens/ScreenManager.h"
#include "framework/view/windows/WindowManager.h"
#include "game/battle/campaign/ProgressManager.h"
#include "testing/BootedGame.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

constexpr int PowderAge = 3;

// The screen's ID comes first, then the ID of each opened window: "main pass" is the main screen
// with the pass window on it, and "shop" is a screen with no window open.
std::string Sight() {
    std::string sight = AGame::Service<ScreenManager>()->CurrentScreenID().value_or("none");
    for (const Ref<WindowDetail>& window : AGame::Service<WindowManager>()->OpenedWindows())
        sight += " " + window->GetWindowDefinition()->ID();
    return sight;
}

void SendLink(const std::string& action) {
    // Parse returns something callable, and the second pair of parentheses runs it.
    DebugCommands::Parse("link:act=" + action)();
}

// Past all gates that the links ask about.
void Advance() {
    CurrentCampaign().CurrentPlayerAgeIndex(PowderAge);
    CurrentCampaign().GamesPlayedCount(3);
}

class DeepLinksOfTheGame : public testing::Test {
protected:
    void GoTo(const std::string& screen) {
        AGame::Service<ScreenManager>()->ChangeScreen(Assets::Load<ScreenDefinition>("screens/" + screen));
        game.RunSeconds(2);
    }

    // What the player sees some seconds after the link.
    std::string Follow(const std::string& action) {
        SendLink(action);
        game.RunSeconds(4);
        return Sight();
    }

    BootedGame game;
};

TEST_F(DeepLinksOfTheGame, EachLeadsToItsPlaceFromWhereverThePlayerIs) {
    Advance();
    // Nothing is reset between the entries, so each link starts where the one before it ended.
    // "quests" has to get rid of the pass window, and the repeated "shop" starts on the very
    // screen it leads to.
    const std::pair<const char*, const char*> places[] = {
        {"dungeons", "dungeons"}, {"shop", "shop"}, {"pass", "main pass"}, {"quests", "main quests"},
        {"armoury", "armoury"},   {"shop", "shop"}, {"shop", "shop"},      {"daily", "main daily"}};
    for (const auto& [action, sight] : places)
        EXPECT_EQ(Follow(action), sight) << action;
}

TEST_F(DeepLinksOfTheGame, WhatIsLockedStaysClosedAndDisturbsNobody) {
    // The settings window is opened first because it would vanish if a refused link still cleared
    // the menu.
    game.TapAndWait("Settings");
    for (const char* action : {"shop", "armoury", "dungeons", "quests", "daily", "pass"})
        EXPECT_EQ(Follow(action), "main settings") << action;
}

TEST_F(DeepLinksOfTheGame, ThePassStaysClosedOnceTheGameHasSleptThroughItsSeasons) {
    Advance();
    Application::NotifyPause(true);
    Clock::Advance(TimeSpan::FromDays(60));
    Application::NotifyPause(false);
    game.RunSeconds(1);
    EXPECT_EQ(Follow("pass"), "main");
}

TEST_F(DeepLinksOfTheGame, ABattleGoesOn) {
    Advance();
    game.TapAndWait("Play");
    // The current screen is "main" during the battle too, so only the Hud below tells that the
    // battle still runs.
    EXPECT_EQ(Follow("shop"), "main");
    EXPECT_TRUE(game.Find("Hud"));
}

// Pops up whenever the menu shows, until the player closes it.
void GreetWithSettings() {
    Assets::Load<TaskQueueDefinition>("queues/main-menu")
        ->AddTask(New<WindowPopupTask>(0, Assets::Load<WindowDefinition>("windows/settings"), true, Any()), false);
}

TEST_F(DeepLinksOfTheGame, NoPopupOfTheMenuCoversWhatALinkOpens) {
    Advance();
    GreetWithSettings();
    GoTo("upgrades");
    EXPECT_EQ(Follow("pass"), "main pass");
    // The extra seconds give a late pop-up time to show itself.
    game.RunSeconds(3);
    EXPECT_EQ(Sight(), "main pass");

    // It is already open when the link comes.
    game.TapAndWait("PassWindow/Close");
    // Leaving the menu and coming back makes the greeting pop up. The link then arrives on the
    // main screen with a window open, whereas the first one came from another screen.
    GoTo("upgrades");
    GoTo("main");
    EXPECT_EQ(Sight(), "main settings");
    EXPECT_EQ(Follow("pass"), "main pass");
}

} // namespace
} // namespace Entities
