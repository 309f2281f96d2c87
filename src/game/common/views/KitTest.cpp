/*
 * Builds a full-screen window from the kit's templates, opens it in a booted game and follows it
 * through a change of tab to its closing. What Find returns at each stage shows which page is up
 * and whether the currency bar has an entry.
 */
#include "framework/view/windows/WindowDefinition.h"
#include "framework/view/windows/WindowManager.h"
#include "testing/BootedGame.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

TEST(KitTest, AWindowThatFillsTheScreenTurnsItsPagesAndKeepsTheCurrencyBarAway) {
    BootedGame game;
    Assets::Define("test/window", R"({"$type": "WindowDefinition", "ID": "test", "TembrelReference": "test/view"})");
    // Each tab names the page it switches on, A the rows and B the items. A is the default, so the
    // rows must be there first.
    Assets::Define("test/view", R"({"base": "ui/kit/full-window", "name": "Test",
      "components": [{"$type": "BaseWindowController"}],
      "set": {"#Body": {"children": [
        {"template": "ui/kit/tab-row", "set": {"#:TabGroupController": {"Tabs": ["#A", "#B"], "DefaultTab": "#A"}},
         "children": [
           {"template": "ui/kit/inner-tab", "name": "A", "set": {"#:ToggleStagel": {"OnStagel": "#Rows"}}},
           {"template": "ui/kit/folder-tab", "name": "B", "set": {"#:ToggleStagel": {"OnStagel": "#Items"}},
            "children": [{"template": "ui/kit/badge"}]}]},
        {"template": "ui/kit/list", "name": "Rows", "set": {"#Content": {"children": [{"template": "ui/kit/info-row"}]}}},
        {"template": "ui/kit/grid", "name": "Items",
         "set": {"#Content": {"children": [{"template": "ui/kit/card-tile"}]}}}]}}})");
    game.RunSeconds(1);
    // The entry has to be there before the window opens, or its absence later would prove nothing.
    EXPECT_TRUE(game.Find("CurrencyBar/Upper/Entry"));

    AGame::Service<WindowManager>()->OpenWindowOnRoot(Assets::Load<WindowDefinition>("test/window"));
    game.RunSeconds(1);
    EXPECT_FALSE(game.Find("CurrencyBar/Upper/Entry"));
    EXPECT_TRUE(game.Find("Rows") && !game.Find("Items"));
    game.TapAndWait("Tabs/B");
    EXPECT_TRUE(game.Find("Items") && !game.Find("Rows"));
    game.TapAndWait("Test/Close");
    // The bar gets an extra second to return after the window has closed.
    game.RunSeconds(1);
    EXPECT_TRUE(game.Find("CurrencyBar/Upper/Entry"));
}

} // namespace
} // namespace Entities
