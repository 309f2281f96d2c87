/*
 * Tests two shared views. The first test stacks windows in a booted game to see who decides on the
 * top panel, and the second feeds scroll positions to a small view built without booting.
 */
#include "engine/widgets/ScrollView.h"
#include "framework/persistence/variables/PersistentVariables.h"
#include "framework/view/windows/WindowDefinition.h"
#include "framework/view/windows/WindowManager.h"
#include "testing/BootedGame.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

TEST(SharedViewsTest, WhateverHasTheFocusDecidesOnTheTopPanel) {
    BootedGame game;
    Assets::Define("test/hiding", R"({"base": "ui/kit/window", "name": "Hiding",
        "components": [{"$type": "BaseWindowController"}, {"$type": "WindowAttachedBehaviour", "HideTopPanel": true}]})");
    Assets::Define("test/window",
                   R"({"$type": "WindowDefinition", "ID": "hiding", "TembrelReference": "test/hiding"})");
    // Waits half a second before it looks, so that an opening or closing window has time to take
    // effect.
    const auto showsPanel = [&] {
        game.RunSeconds(0.5);
        return bool(game.Find("TopPanel/Settings"));
    };
    const auto open = [](const char* id) {
        AGame::Service<WindowManager>()->OpenWindowOnRoot(Assets::Load<WindowDefinition>(id));
    };

    open("test/window");
    EXPECT_FALSE(showsPanel());
    // This window does not hide the panel, so covering the first one brings the panel back.
    // Showing it also sets the variable that notes it as seen.
    open("windows/upgrades-tutorial");
    EXPECT_TRUE(showsPanel());
    EXPECT_TRUE(Assets::Load<PersistentBoolVariable>("menu/upgrades-tutorial-seen")->GetValue());
    game.Tap("UpgradesTutorialWindow/Close");
    // The hiding window is uncovered and has the focus again, so its wish counts once more.
    EXPECT_FALSE(showsPanel());
    game.Tap("Hiding/Close");
    EXPECT_TRUE(showsPanel());
}

TEST(SharedViewsTest, ScrollIndicatorsShowWhereThereIsMore) {
    TestGame game;
    const Ref<ScrollView> view = game.Build(R"({"rect": {"size": [100, 100]},
        "components": [{"$type": "ScrollView"}, {"$type": "ScrollVisualizationDisplay", "ScrollRect": "#",
                        "BeginningScrollIndicator": "#Above", "EndScrollIndicator": "#Below"}],
        "children": [{"name": "Content", "rect": {"anchor": "top"}}, {"name": "Above"}, {"name": "Below"}]})")
                                     ->GetComponent<ScrollView>();

    // The view is 100 high. Content of 500 has more above at position 0, more on both sides at 0.5
    // and more below at 1, while content of 80 fits and needs no mark.
    const struct {
        float height, position;
        bool above, below;
    } cases[] = {{500, 0, true, false}, {500, 0.5f, true, true}, {500, 1, false, true}, {80, 0.5f, false, false}};
    for (const auto& [height, position, above, below] : cases) {
        view->Content()->Size({100, height});
        // The position is reported by hand, so the marks are tested without any real scrolling.
        view->OnValueChanged().Invoke(Vector2{0, position});
        EXPECT_EQ(view->GetTransform().Find("Above")->GetObject().ActiveSelf(), above) << height << " at " << position;
        EXPECT_EQ(view->GetTransform().Find("Below")->GetObject().ActiveSelf(), below) << height << " at " << position;
    }
}

} // namespace
} // namespace Entities
