/*
 * Checks navigation from the bar down to single tabs. Two tests tap the bar in a booted game and
 * compare the screen manager with the buttons. The other two build small scenes from JSON, one for
 * a group of tabs and one for the notifications of TabData. Page and PagedWindow serve only the
 * last of them, as the enumeration and the component that TabData needs around it.
 */
#include "engine/reflection/Describe.h"
#include "framework/view/screens/RuntimeScreenDefinitions.h"
#include "framework/view/screens/ScreenManager.h"
#include "game/common/navigation/NavigationButton.h"
#include "game/common/navigation/TabData.h"
#include "testing/BootedGame.h"
#include "testing/GameState.h"
#include "testing/Gestures.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

// Also checks that the bar agrees.
std::string ScreenAfterTap(BootedGame& game, std::string_view tab) {
    game.Tap(tab);
    // Leaves the screen change time to finish before the result is read.
    game.RunSeconds(1);
    const std::string screen = AGame::Service<ScreenManager>()->CurrentScreenID().value();
    // Each button must be selected exactly when its own screen is current, so on any other screen
    // both must be off.
    EXPECT_EQ(game.ComponentOf<NavigationButton>("BattleTab")->Selected(), screen == "main");
    EXPECT_EQ(game.ComponentOf<NavigationButton>("UpgradesTab")->Selected(), screen == "upgrades");
    return screen;
}

TEST(NavigationTest, TheBarLeadsToTheScreensThatAreUnlocked) {
    BootedGame game;
    game.RunSeconds(1);

    // Kept across the next two taps. The reference turns false if its object is destroyed, which
    // is how a needless reload would show.
    const Ref<SceneObject> menu = game.WaitFor("MainScreen");
    EXPECT_EQ(ScreenAfterTap(game, "BattleTab"), "main");
    // Upgrades are still locked, so this tap must leave the main screen up.
    EXPECT_EQ(ScreenAfterTap(game, "UpgradesTab"), "main");
    EXPECT_TRUE(menu) << "The screen was loaded again.";
    EXPECT_TRUE(game.Find("UpgradesTab/Lock"));
    EXPECT_EQ(game.TextOf("DungeonsTab/Condition"), "Castle Age");

    // The unlocking has to reach the button through the signal of its definition, so the lock and
    // the condition must be gone before the next tap.
    UnlockUpgrades();
    EXPECT_FALSE(game.Find("UpgradesTab/Lock") || game.Find("UpgradesTab/Condition"));
    EXPECT_EQ(ScreenAfterTap(game, "UpgradesTab"), "upgrades");
    EXPECT_EQ(ScreenAfterTap(game, "BattleTab"), "main");
    EXPECT_TRUE(game.Find("TopPanel/Settings"));
}

TEST(NavigationTest, TheBarLeadsBackFromAScreenThatFailedToLoad) {
    BootedGame game;
    // No screen can be loaded from "nowhere", so the change to it fails.
    const auto broken = New<LegacyRuntimeScreenDefinition>("broken", "nowhere", ScreenPreloadType::UnloadOnExit);
    game.Finish(AGame::Service<ScreenManager>()->ChangeScreenAsync(broken));
    EXPECT_FALSE(game.TakeErrors().empty());
    // The battle tab may still be selected from before the failure. Its tap gets through because
    // the bar ignores a selected button only while there is an active screen.
    EXPECT_EQ(ScreenAfterTap(game, "BattleTab"), "main");
}

TEST(NavigationTest, AGroupOfTabsShowsOnePageAtATime) {
    TestGame game;
    // The null between the two tabs checks that the group passes over empty entries, both when it
    // hooks up the clicks and when it selects.
    const Ref<SceneObject> root = game.Build(R"({"rect": {},
        "components": [{"$type": "Canvas", "mode": "Overlay"},
                       {"$type": "TabGroupController", "Tabs": ["#A", null, "#B"], "DefaultTab": "#A"}],
        "children": [
          {"name": "PageA"}, {"name": "PageB"},
          {"template": "ui/kit/button", "name": "A", "rect": {"anchor": "left"}, "components": [
            {"$type": "ToggleStagel", "OnStagel": "#PageA"}, {"$type": "TabController", "Button": "#.", "Toggles": ["#."]}]},
          {"template": "ui/kit/button", "name": "B", "rect": {"anchor": "right"}, "components": [
            {"$type": "ToggleStagel", "OnStagel": "#PageB"}, {"$type": "TabController", "Button": "#.", "Toggles": ["#."]}]}]})");
    const auto child = [&](std::string_view name) -> SceneObject& {
        return root->GetTransform().Find(name)->GetObject();
    };
    const auto shownPages = [&] { return std::pair(child("PageA").ActiveSelf(), child("PageB").ActiveSelf()); };

    // By now the group has started and selected its default tab, A.
    game.RunFrames(2);
    EXPECT_EQ(shownPages(), std::pair(true, false));
    Tap(game, child("B"));
    EXPECT_EQ(shownPages(), std::pair(false, true));
}

enum class Page { Week, Season };
REGISTER_ENUM(Page, Week, Season);

struct PagedWindow : Component {
    static void Describe(TypeBuilder<PagedWindow>& type) {
        type.Base<Component>();
        type.Field("Tab", &PagedWindow::tab);
    }
    TabData<Page> tab;
};
REGISTER_TYPE(PagedWindow);

TEST(NavigationTest, ATabKnowsOfNotificationsBelowItEvenOnceTheyAreSeen) {
    TestGame game;
    Assets::Define("prize", R"({"$type": "GlobalNotificationHolder"})");
    // The season holder has the prize as its child, so a notification on the prize must show up in
    // the season's total.
    Assets::Define("season", R"({"$type": "GlobalNotificationHolder", "GlobalChildHolders": ["prize"]})");
    const auto window = game.Build(R"({"components": [{"$type": "ToggleState"},
        {"$type": "PagedWindow", "Tab": {"Tab": "Season", "Toggle": "#", "NotificationHolder": "season"}}]})");
    const TabData<Page>& tab = window->GetComponent<PagedWindow>()->tab;
    EXPECT_FALSE(tab.HasActiveNotification());
    Assets::Load<GlobalNotificationHolder>("prize")->OwnNotificationEnabled(true);
    // The prize keeps its notification but no longer counts as unseen. The season's own flag was
    // never set, so the answer below has to come from its total count.
    Assets::Load<GlobalNotificationHolder>("prize")->OwnUnseenEnabled(false);
    EXPECT_TRUE(tab.HasActiveNotification());
    // This tab has no button, and none is needed: SetActive only sets the toggle.
    tab.SetActive(true);
    EXPECT_TRUE(window->GetComponent<AToggleableBehaviour>()->State());
}

} // namespace
} // namespace Entities
