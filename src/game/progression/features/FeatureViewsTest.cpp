/*
 * Tests the feature views on objects built from JSON. One test opens the fake feature window with
 * and without a feature and compares its title and picture. The other changes a requirement while
 * an UnlockableToggle is shown and again while it is hidden.
 */
#include "engine/canvas/Image.h"
#include "engine/widgets/Button.h"
#include "framework/data/logic/SharedRequirement.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "game/common/conditions/GameRequirements.h"
#include "game/progression/features/FakeFeatureWindowController.h"
#include "game/progression/features/UnlockableToggle.h"
#include "testing/BootedGame.h"

#include <gtest/gtest.h>

namespace Entities {
namespace {

TEST(FeatureViews, AnAnnouncedFeatureIsPresentedByItsNameAndIcon) {
    BootedGame game;
    Assets::Define("test/arena", R"({"$type": "FakeFeatureDefinition", "NameLocalized": "menu/shop-tab",
                                     "Icon": "ui/icon-swords"})");
    // Without a feature, the expected title and icon are those of the window's template.
    const std::tuple<const char*, const char*, const char*> cases[] = {
        {R"("Feature": "test/arena")", "Shop", "ui/icon-swords"},
        {R"("Feature": null)", "Coming soon", "ui/icon-hourglass"}};
    for (const auto& [feature, title, icon] : cases) {
        // Format turns the doubled braces into single ones, and {0} takes the case's Feature
        // entry.
        const auto opener = game.Build(Format(R"({{"rect": {{}}, "components": [{{"$type": "OpenWindowButton",
            "WindowDefinition": "windows/fake-feature",
            "Context": {{"$type": "FakeFeatureWindowContext", {0}}}}}]}})",
                                              feature));
        opener->GetComponent<Button>()->OnClick().Invoke();
        EXPECT_EQ(game.TextOf("FakeFeatureWindow/Title"), title);
        EXPECT_EQ(game.ComponentOf<Image>("FakeFeatureWindow/Picture")->GetSprite(), Assets::Load<Sprite>(icon));
        game.RunSeconds(0.5);
        game.TapAndWait("FakeFeatureWindow/Ok");
        EXPECT_FALSE(game.Find("FakeFeatureWindow"));
    }
}

TEST(FeatureViews, AnUnlockSwitchesTheToggleAtOnceOrWhenItIsNextSeen) {
    TestGame game;
    Assets::Define("test/gate", R"({"$type": "SharedRequirementDefinition", "UniqueID": "gate",
                                    "Requirement": {"$type": "ManualToggleRequirement"}})");
    // The unlocker below refers to the same definition, so switching this requirement changes what
    // the unlocker sees.
    const auto gate =
        Assets::Load<SharedRequirementDefinition>("test/gate")->Requirement().As<ManualToggleRequirement>();
    const auto view = game.Build(R"({"children": [{"name": "Door"}], "components": [
        {"$type": "ToggleStagel", "OnStagel": "#Door"},
        {"$type": "UnlockableToggle", "UnlockedToggle": "#",
         "Unlocker": {"$type": "BaseUnlocker", "UnlockRequirements": [
             {"Requirement": {"$type": "SharedRequirement", "RequirementDefinition": "test/gate"}}]}}]})");
    const auto toggle = view->GetComponent<UnlockableToggle>();
    const auto isOpen = [&] { return view->GetComponent<AToggleableBehaviour>()->State(); };

    toggle->OnShowView(nullptr);
    EXPECT_FALSE(isOpen());
    // While the view is shown, the change signal reaches the toggle without another call.
    gate->EnabledValue(true);
    EXPECT_TRUE(isOpen());

    toggle->OnHideView(nullptr);
    // Nothing listens while the view is hidden, so the toggle still says open although the gate is
    // shut. The next showing reads the state anew.
    gate->EnabledValue(false);
    EXPECT_TRUE(isOpen());
    toggle->OnShowView(nullptr);
    EXPECT_FALSE(isOpen());
}

} // namespace
} // namespace Entities
