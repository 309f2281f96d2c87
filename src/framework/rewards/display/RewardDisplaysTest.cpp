/*
 * Runs reward displays in a booted game and checks what a player would see. Each test builds a
 * region from JSON, gives it rewards parsed from a short text and compares the result of Shown,
 * which reads the live hierarchy, so order, nesting and hidden objects all count. Tile counts
 * under the pool's object show whether displays are taken from the pool and come back to it. The
 * last test follows a click from a button through the view tree to a window.
 */
#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "framework/rewards/display/CurrencyRewardDisplays.h"
#include "framework/view/windows/WindowController.h"
#include "framework/view/windows/WindowManager.h"
#include "testing/BootedGame.h"
#include "testing/TestRewards.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

// What a region shows, as "5 [2 Gift]": the texts of its displays, and containers in brackets.
std::string Shown(const Transform& region) {
    std::string shown;
    for (const Transform* child : region.Children()) {
        // Slots without a reward stay in the hierarchy but inactive, so they must not add to the
        // text.
        if (!child->GetObject().ActiveSelf()) continue;
        if (!shown.empty()) shown += ' ';
        // A container puts its own children in brackets by recursion; any other active child must
        // have a Text below it, as the result is used unchecked.
        shown += child->GetComponent<MultiRewardInstanceDisplay>() ? "[" + Shown(*child) + "]"
                                                                   : child->GetComponentInChildren<Text>()->Content();
    }
    return shown;
}

struct RewardDisplays : testing::Test {
    Ref<ARewardInstanceDisplayController> Region(const std::string& json) {
        return game.Build(json)->GetComponent<ARewardInstanceDisplayController>();
    }
    Ref<ARewardInstanceDisplayController> Tiles() { return Region(R"({"base": "ui/rewards/tiles"})"); }
    // Counts by the start of the name among the direct children of the pool's object, so tiles in
    // use in a region are left out.
    int ParkedTiles() {
        const auto parked = game.Find("RewardDisplays")->GetTransform().Children();
        return int(std::ranges::count_if(parked, [](auto* root) { return root->Name().starts_with("CurrencyTile"); }));
    }

    // GoogleTest makes a new fixture for each test, so parked tiles from one test don't count in
    // the next.
    BootedGame game;
};

TEST_F(RewardDisplays, TilesShowEveryLeafAndComeFromThePool) {
    const auto tiles = Tiles();
    EXPECT_EQ(ParkedTiles(), 4);
    tiles->SetRewardInstance(ParseReward("[5c* [2g - item]]"));
    EXPECT_EQ(Shown(tiles->GetTransform()), "5 2 Gift");
    // The 5 and the 2 took a tile each, and the Gift uses another kind of display, so 4 - 2 = 2
    // remain.
    EXPECT_EQ(ParkedTiles(), 2);
    EXPECT_TRUE(game.Find("CurrencyTile/Claimed"));

    tiles->CleanDisplay();
    tiles->SetRewardInstance(ParseReward("[1c 2c 3c 4c 5c 6c 7c 8c 9c]"));
    // Reused tiles must not keep the claimed mark that the first filling gave one of them.
    EXPECT_FALSE(game.Find("CurrencyTile/Claimed"));
    tiles->Hide();
    // Nine tiles come back but eight stay parked: the one for which there is no room is discarded.
    EXPECT_EQ(ParkedTiles(), 8);
    EXPECT_EQ(tiles->GetTransform().ChildCount(), 0);
}

TEST_F(RewardDisplays, ADestroyedRegionLeavesNothingDeadInThePool) {
    for (int round = 0; round < 2; ++round) {
        const auto tiles = Tiles();
        tiles->SetRewardInstance(ParseReward("[5c 2g]"));
        EXPECT_EQ(Shown(tiles->GetTransform()), "5 2");
        // The region goes while its tiles are still in it. The second round then has to get live
        // tiles from the pool, after the frames in which the destruction takes effect.
        Destroy(&tiles->GetObject());
        game.RunFrames();
    }
}

TEST_F(RewardDisplays, AContainerHoldsItsChildrenAndChoosesTheirPresets) {
    Assets::Define("test/box", R"({"rect": {}, "components": [
        {"$type": "MultiRewardInstanceDisplay", "CustomParentTransform": "#"}]})");
    Assets::Define("test/box-preset", R"({"$type": "RewardInstanceDisplayPreset", "DisplayTembrel": "test/box",
        "DisplayListModification": "AddAndRemove", "RemoveDisplayPresets": ["test/box-preset"],
        "AddDisplayPresets": ["rewards/displays/currency-tile"]})");
    Assets::Define("test/list", R"({"$type": "AvailableRewardInstanceDisplays", "Displays": ["test/box-preset"]})");
    const auto region = Region(R"({"base": "ui/rewards/tiles",
        "set": {"#:RewardInstanceDisplayController": {"AvailableDisplays": "test/list"}}})");
    // Drops warnings from the setup, so that the count below covers just the two fillings.
    game.TakeWarnings();
    region->SetRewardInstance(ParseReward("[5c [item 2g]]"));
    region->SetRewardInstance(ParseReward("7c"));
    // Inside the box its own preset is removed and the currency tile added, so the inner list adds
    // no second pair of brackets and the item finds no preset. The 7c fits nothing in the region's
    // list, and the box stays as it was.
    EXPECT_EQ(Shown(region->GetTransform()), "[5 2]");
    EXPECT_EQ(game.TakeWarnings().size(), 2u);
    region->CleanDisplay();
    // Cleaning the region also brings back the two tiles inside the box: 2 + 2 = 4.
    EXPECT_EQ(ParkedTiles(), 4);
}

TEST_F(RewardDisplays, SlotsAreFilledInOrderAndTheRestIsHidden) {
    const std::string slot =
        R"("template": "ui/currency/price", "components": [{"$type": "ToggleStagel", "OnStagel": "#."}])";
    const auto slots =
        Region(R"({"rect": {}, "components": [{"$type": "CurrencyRIDisplayController", "RewardDisplays": [
        {"RootTransform": "#B", "CurrencyDisplay": "#B", "VisibilityToggle": "#B:ToggleStagel"},
        {"RootTransform": "#A", "CurrencyDisplay": "#A", "VisibilityToggle": "#A:ToggleStagel"}]}],
        "children": [{"name": "A", )" +
               slot + R"(}, {"name": "B", )" + slot + "}]}");
    game.TakeWarnings();
    slots->SetRewardInstance(ParseReward("[1c 2g 3c]"));
    // The slots fill in the order of the children, A before B, although RewardDisplays lists B
    // first. Two slots leave no place for the 3c.
    EXPECT_EQ(Shown(slots->GetTransform()), "1 2");
    EXPECT_EQ(game.TakeWarnings().size(), 3u);
    slots->SetRewardInstance(ParseReward("4g"));
    // One reward fills A, and B, which showed 2 before, has to be hidden again.
    EXPECT_EQ(Shown(slots->GetTransform()), "4");
}

TEST_F(RewardDisplays, EachFillingRestoresTheAuthoredState) {
    const auto tile = game.Build(R"({"base": "ui/rewards/displays/currency-tile", "components": [
        {"$type": "RewardDisplayUpdatedAction", "TargetDisplay": "RewardInstance",
         "StatePreset": {"ObjectPresets": {"#Glow": {"active": true}}}}],
        "children": [{"name": "Glow", "active": false}]})");
    const SceneObject& glow = tile->GetTransform().Find("Glow")->GetObject();
    EXPECT_FALSE(glow.ActiveSelf());
    // Filling the tile is what applies the StatePreset; until then Glow keeps its authored
    // inactive state.
    tile->GetComponent<CurrencyRewardInstanceDisplay>()->SetRewardInstance(ParseReward("5c"));
    EXPECT_TRUE(glow.ActiveSelf());
}

struct ListeningWindow : WindowController<> {
    void HandleGameEvent(std::string_view eventID, const Any& param, bool&) override {
        if (eventID == "RewardDisplayClicked") clicked.push_back(param.Get<Ref<IRewardInstance>>());
    }
    RewardList clicked;
};
// Lets the JSON of the window below name this type.
REGISTER_TYPE(ListeningWindow);

TEST_F(RewardDisplays, AClickSendsTheRewardUpToTheWindow) {
    Assets::Define("test/window", R"({"name": "Listener", "rect": {}, "components": [{"$type": "ListeningWindow"}],
        "children": [{"template": "ui/rewards/displays/currency-tile", "name": "Tile",
            "components": [{"$type": "Button"}, {"$type": "RewardInstanceButtonDisplay", "Button": "#."}],
            "set": {"#:CurrencyRewardInstanceDisplay": {"ChildDisplays":
                ["#Tile:CurrencyRewardInstanceDisplay", "#Tile:RewardInstanceButtonDisplay"]}}}]})");
    Assets::Define("test/listener",
                   R"({"$type": "WindowDefinition", "ID": "listener", "TembrelReference": "test/window"})");
    AGame::Service<WindowManager>()->OpenWindowOnRoot(Assets::Load<WindowDefinition>("test/listener"));
    // Gives the window time to open before its tile is looked up and clicked.
    game.RunSeconds(0.5);
    // ChildDisplays passes the reward on to the button display, which otherwise would have none to
    // send.
    game.ComponentOf<CurrencyRewardInstanceDisplay>("Listener/Tile")->SetRewardInstance(ParseReward("5c"));
    game.ComponentOf<Button>("Listener/Tile")->OnClick().Invoke();
    EXPECT_EQ(PrintRewards(game.ComponentOf<ListeningWindow>("Listener")->clicked), "5c");
}

} // namespace
} // namespace Qorv
