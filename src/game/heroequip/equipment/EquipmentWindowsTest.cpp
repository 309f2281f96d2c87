// The real game's equipment window, and the two windows that open from it, as a finger uses them.

#include "engine/widgets/Button.h"
#include "engine/widgets/RecyclingList.h"
#include "framework/heroequip/gear/HeroEquipLinkedSlotDisplay.h"
#include "framework/inventory/displays/ItemButtonDisplay.h"
#include "framework/rewards/claiming/IGlobalRewardClaimer.h"
#include "framework/ui/badges/GlobalNotificationHolder.h"
#include "framework/view/screens/ScreenManager.h"
#include "framework/view/windows/WindowManager.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/units/AUnitController.h"
#include "game/battle/world/LevelWorld.h"
#include "game/heroequip/equipment/AEquipmentWindowController.h"
#include "game/heroequip/equipment/EquipmentPanelInventoryRow.h"
#include "game/heroequip/equipment/HeroEquipItemDetailsWindowController.h"
#include "game/heroequip/equipment/ItemDowngradeLevelDownTabs.h"
#include "testing/BootedGame.h"
#include "testing/Gestures.h"
#include "testing/TestGear.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

using testing::HasSubstr;

constexpr int CastleAge = 2;

// Each step also runs the game for a while, so that a test reads the screen after windows and
// flights have had time to settle.
class EquipmentVisit : public BootedGame {
public:
    void Open(std::string_view window = "windows/equipment", const Any& context = {}) {
        AGame::Service<WindowManager>()->OpenWindowOnRoot(Assets::Load<WindowDefinition>(window), context);
        RunSeconds(0.6);
    }
    void OpenDetails(const Ref<IItemInstance>& item) {
        // No tile was tapped, hence the null. The set definition lets the window find out whether
        // the piece is worn, and so whether it can be taken off.
        Open("windows/gear", ItemDetailsWindowContext{item, nullptr, TestGear::Gear()->EquipmentSetDefinitions()[0]});
    }
    void Back() {
        PressBackKey(*this);
        RunSeconds(0.4);
    }

    Ref<RecyclingList> List() { return ComponentOf<RecyclingList>("EquipmentWindow/ItemList"); }
    // These are the tiles on the shelf, in reading order.
    std::vector<Ref<AItemMasterDisplay>> Tiles() {
        auto tiles = List()->GetComponentsInChildren<AItemMasterDisplay>();
        // The panel with the worn pieces is a row of the same list, so tiles that sit inside a
        // slot are dropped here.
        std::erase_if(tiles,
                      [](const auto& tile) { return bool(tile->template GetComponentInParent<IItemSlotDisplay>()); });
        // Cells are reused while scrolling, so their order under the list need not be that of the
        // rows. The sort goes by row, and being stable it keeps the order of the tiles within one.
        std::ranges::stable_sort(tiles, {}, [](const auto& tile) {
            return tile->template GetComponentInParent<ScrollCellView>()->DataIndex();
        });
        return tiles;
    }
    // Prints only what has a tile at the moment. In a long list, rows that are scrolled away would
    // be absent.
    std::string Listed() {
        ItemList items;
        for (const auto& tile : Tiles())
            items.push_back(tile->Item());
        return PrintItems(items);
    }
    // Taps nothing if the piece has no tile now, so a test with a long list must scroll to it
    // first.
    void TapTileOf(const Ref<IItemInstance>& item) {
        for (const auto& tile : Tiles())
            if (tile->Item() == item) Engine::Tap(*this, *tile);
        RunSeconds(0.6);
    }
    // The second of waiting covers the flight, since a piece is worn only when it lands.
    void Equip(const Ref<IItemInstance>& item) {
        TapTileOf(item);
        TapAndWait("GearWindow/Equip", 1);
    }
    bool CanPress(std::string_view path) { return ComponentOf<Button>(path)->Interactable(); }
    static std::string Worn() {
        const std::string all = PrintEquipped(TestGear::Gear()->EquipController());
        // Cuts off the hero's own entry, which comes first. The prefix ends in a space, so with
        // nothing else worn it is one longer than the text, and substr would throw without the
        // min.
        return all.substr(std::min(all.size(), std::string_view("hero=gatekeeper:legendary ").size()));
    }
};

Ref<GlobalNotificationHolder> EquipmentBadge(const std::string& name) {
    return Assets::Load<GlobalNotificationHolder>("badges/equipment/" + name);
}

// Follows one number through the whole game: the bonus in the gear window, the total on the panel,
// and the hit points that an enemy loses.
TEST(EquipmentWindow, WhatIsTappedOnHurtsTheEnemyByTheShownNumber) {
    EquipmentVisit game;
    CurrentCampaign().CurrentPlayerAgeIndex(CastleAge);
    CurrentCampaign().CurrentSelectedEnemyAgeIndex(CastleAge);
    const auto sword = TestGear::GiveGear("gatekeepers-sword");
    // One blueprint is the price of the first level, so LevelUp can be pressed exactly once.
    TestGear::SetBalance("weapon-blueprints", 1);

    game.RunSeconds(0.6);
    game.TapAndWait("ArmouryTab", 1);
    game.TapAndWait("HeroBanner", 0.6);
    EXPECT_EQ(game.TextOf("Panel/Attack/Value"), "100%");
    game.TapTileOf(sword);
    // This is the value after the next level, which is why the level is bought before the panel is
    // compared: 100% + 11% = 111%.
    EXPECT_EQ(game.TextOf("Attribute/Next"), "+11%");
    game.TapAndWait("GearWindow/LevelUp");
    game.TapAndWait("GearWindow/Equip", 1);
    EXPECT_EQ(game.TextOf("Panel/Attack/Value"), "111%");
    game.Back();
    game.TapAndWait("BattleTab", 1);
    game.TapAndWait("Play");
    game.Tap("Units/Hero");

    const Ref<LevelWorld> world = game.ComponentOf<LevelWorld>("MainScreen");
    float wound = 0;
    // Stops in the first frame in which an enemy has lost hit points, so that later hits do not
    // add to the wound.
    ASSERT_TRUE(game.RunUntil([&] {
        for (const auto& unit : world->ActiveUnits())
            if (unit->Team() != Teams::Player) wound = std::max(wound, unit->MaxHitPoints() - unit->HitPoints());
        return wound > 0;
    }));
    const UnitStats bare = CurrentCampaign().Definition()->UnitStatsForTimelines().GetStatsForUnit(
        0, CastleAge, UnitType::Unit1, /*isRanged=*/true, /*isPlayer=*/true);
    // The 111% of the panel must come back as a factor of 1.11 on the damage without gear.
    EXPECT_NEAR(wound, bare.Damage() * 1.11f, 0.01);
}

TEST(EquipmentWindow, ListsWhatIsNotWornInTheChosenOrder) {
    EquipmentVisit game;
    game.Open();
    EXPECT_TRUE(game.Find("NoItems"));

    // The club is worn, so it must be missing from every order below.
    TestGear::Wear(TestGear::GiveGear("mammoth-club"));
    TestGear::GiveGear("star-lance", "rare");
    TestGear::GiveGear("fur-vest");
    TestGear::GiveGear("wolf-pelt", "fine", 5);
    // The pieces came while the window was open, so it has to notice them without being opened
    // again.
    EXPECT_FALSE(game.Find("NoItems"));
    // Each tap moves on to the next order, and the fourth round proves that the third tap leads
    // back to Type. By level, the pelt with its 5 comes first, and the rarer lance goes before the
    // vest.
    for (const auto& [order, listed] : {std::pair{"Type", "fur-vest:common wolf-pelt:fine:5 star-lance:rare"},
                                        {"Rarity", "star-lance:rare wolf-pelt:fine:5 fur-vest:common"},
                                        {"Level", "wolf-pelt:fine:5 star-lance:rare fur-vest:common"},
                                        {"Type", "fur-vest:common wolf-pelt:fine:5 star-lance:rare"}}) {
        EXPECT_EQ(game.TextOf("Sort"), order);
        EXPECT_EQ(game.Listed(), listed);
        game.Tap("Sort");
    }
}

TEST(EquipmentWindow, LeadsToTheChestsWhileThereIsNothingToMerge) {
    EquipmentVisit game;
    CurrentCampaign().CurrentPlayerAgeIndex(CastleAge);
    game.Open();
    EXPECT_FALSE(game.Find("EquipmentWindow/Merge"));
    // The chests are in the shop, so the tap must change the screen and also take the window away.
    game.TapAndWait("EquipmentWindow/Chests", 1);
    EXPECT_EQ(AGame::Service<ScreenManager>()->CurrentScreenID(), "shop");
    EXPECT_FALSE(game.Find("EquipmentWindow"));

    // One piece on the shelf is enough for Merge to take the place of Chests.
    TestGear::GiveGear("gatekeepers-sword");
    game.Open();
    EXPECT_TRUE(game.Find("EquipmentWindow/Merge"));
    EXPECT_FALSE(game.Find("EquipmentWindow/Chests"));
}

TEST(EquipmentWindow, OffersToMergeWhatIsWornThoughTheShelfIsEmpty) {
    EquipmentVisit game;
    TestGear::Wear(TestGear::GiveGear("star-lance", "epic"));
    TestGear::Materials()->AddItem(MakeMaterial("weapon-ingot"));
    game.RunFrames(2);
    // Checked apart from the window, so that a missing dot below cannot be blamed on the merging
    // module.
    ASSERT_TRUE(TestGear::Merging()->IsMergeAnyAvailable());
    game.Open();
    // A worn piece is not listed, so the shelf counts as empty although the lance can be merged.
    EXPECT_TRUE(game.Find("NoItems"));
    EXPECT_TRUE(game.Find("EquipmentWindow/Merge/Dot"));
    EXPECT_FALSE(game.Find("EquipmentWindow/Chests"));
}

TEST(EquipmentWindow, MaterialsAndOwnedBlueprintsExplainThemselves) {
    EquipmentVisit game;
    // Only the cloak's currency has a balance at first, so its tile is the first and only one on
    // the blueprints tab.
    TestGear::SetBalance("cloak-blueprints", 7);
    game.Open();
    game.Tap("MaterialsTab");
    EXPECT_TRUE(game.Find("NoMaterials"));
    // The ingots arrive while the tab is open, and must replace the note that there are none.
    TestGear::Materials()->AddItem(MakeMaterial("weapon-ingot", 2));
    game.TapAndWait("MaterialRow/Item1");
    EXPECT_EQ(game.TextOf("UniversalBubble/Title"), MakeMaterial("weapon-ingot")->Definition()->NameText());

    game.TapAndWait("UniversalBubble");
    game.TapAndWait("BlueprintsTab");
    EXPECT_EQ(game.TextOf("BlueprintRow/Item1"), "×7");
    EXPECT_FALSE(game.Find("BlueprintRow/Item2"));
    // The first tile now shows another currency, and must have forgotten the cloak's.
    TestGear::SetBalance("weapon-blueprints", 3);
    game.TapAndWait("BlueprintRow/Item1");
    EXPECT_EQ(game.TextOf("UniversalBubble/Title"), "Weapon blueprints");
    // The cloak's blueprints have moved to the second tile, with their amount unchanged.
    EXPECT_EQ(game.TextOf("BlueprintRow/Item2"), "×7");
}

TEST(EquipmentWindow, APieceIsWornWhenItHasFlownUpTheListAndComesOffAtOnce) {
    EquipmentVisit game;
    TestGear::Wear(TestGear::GiveGear("mammoth-club"));
    // The vests make the list long enough that the lance can be tapped only after scrolling to the
    // end.
    for (int count = 0; count < 60; ++count)
        TestGear::GiveGear("fur-vest");
    const auto lance = TestGear::GiveGear("star-lance");
    game.Open();
    game.List()->ScrollPosition(game.List()->ScrollSize());
    game.TapTileOf(lance);
    game.Back();
    // Looking at a piece and going back must neither equip it nor move the list.
    EXPECT_EQ(game.Worn(), "weapon=mammoth-club:common");
    EXPECT_NEAR(game.List()->NormalizedScrollPosition(), 1, 0.001);

    game.TapTileOf(lance);
    game.Tap("GearWindow/Equip");
    // Holds on to the flying tile itself, so that its position can still be compared once it has
    // reached the slot.
    const Ref<Transform> flying = &game.WaitFor("Flights/ItemTile")->GetTransform();
    // The old weapon stays on while the new one is in the air. The change comes on landing, within
    // the second allowed below.
    EXPECT_EQ(game.Worn(), "weapon=mammoth-club:common");
    ASSERT_TRUE(game.RunUntil([&] { return game.Worn() == "weapon=star-lance:common"; }, 1));
    // The slots are in the first row, so the list has to be back at the top when the piece gets
    // there.
    EXPECT_EQ(game.List()->ScrollPosition(), 0);
    game.RunSeconds(0.27);
    const Transform& tile = game.WaitFor("WeaponSlot/Tile")->GetTransform();
    // The flown tile must end on the slot's tile in height and nearly in size, or the player would
    // see a jump when one replaces the other.
    EXPECT_NEAR(flying->Position().y, tile.Position().y, 0.001);
    EXPECT_NEAR(flying->LocalScale().x, tile.LocalScale().x, 0.05);

    // Nothing is worn on the head, and a tap on an empty slot opens no window.
    game.TapAndWait("HelmetSlot/Tile");
    EXPECT_FALSE(game.Find("GearWindow"));
    game.TapAndWait("WeaponSlot/Tile", 0.6);
    EXPECT_FALSE(game.Find("GearWindow/Equip"));
    game.Tap("GearWindow/Unequip");
    game.WaitFor("Flights/ItemTile");
    // Taking off works the other way round from putting on: the slot is empty while the piece is
    // still flying back.
    EXPECT_EQ(game.Worn(), "");
}

TEST(EquipmentWindow, ClosingEndsAFlightAndSetsTheDots) {
    EquipmentVisit game;
    const auto vest = TestGear::GiveGear("fur-vest");
    TestGear::Wear(TestGear::GiveGear("mammoth-club"));
    TestGear::SetBalance("armour-blueprints", 1);
    // A count left over from before, which the window has to clear by the time it closes.
    EquipmentBadge("new")->OwnNotificationsCount(2);
    game.Open();
    EXPECT_EQ(EquipmentBadge("level-up")->OwnNotificationsCount(), 0);

    // Goes straight to the controller and without a tile to fly from. No frame runs before the
    // window closes, so the flight cannot have landed by itself.
    game.ComponentOf<AEquipmentWindowController>("EquipmentWindow")->TryEquipItem(vest, nullptr);
    AGame::Service<WindowManager>()->CloseAllWindowsImmediately();
    // Closing must finish the change that was under way, not drop it.
    EXPECT_EQ(game.Worn(), "weapon=mammoth-club:common armour=fur-vest:common");
    // The one armour blueprint pays for a level of the vest, which is worn only now. There are
    // none for the club, so the count is 1 and not 2.
    EXPECT_EQ(EquipmentBadge("level-up")->OwnNotificationsCount(), 1);
    EXPECT_EQ(EquipmentBadge("new")->OwnNotificationsCount(), 0);
}

TEST(EquipmentWindow, APieceTakesTheFirstFreeSlotOfItsTypeOrElseTheFirst) {
    EquipmentVisit game;
    // A second slot for weapons, derived from the first and told apart by its ID. The definitions
    // below put it in the cloak's place on a panel, and that panel in a window.
    Assets::Define("test/off-hand", R"({"$base": "inventory/slots/hero/weapon", "UniqueID": "off-hand"})");
    Assets::Define("test/panel", R"({"base": "ui/equipment/panel", "set": {
        "#CloakSlot:HeroEquipLinkedSlotDisplay": {"SlotDefinition": "test/off-hand"}}})");
    Assets::Define("test/two-hands", R"({"base": "ui/equipment/equipment-window", "name": "EquipmentWindow", "set": {
        "#:HeroEquipWindowController": {"EquipmentPanel": "test/panel"}}})");
    Assets::Define("test/window",
                   R"({"$type": "WindowDefinition", "ID": "test", "TembrelReference": "test/two-hands"})");
    TestGear::Wear(TestGear::GiveGear("mammoth-club"));
    game.Open("test/window");

    game.Equip(TestGear::GiveGear("star-lance"));
    // The first weapon slot is taken, so the lance goes to the free one and the club stays on.
    EXPECT_EQ(game.Worn(), "weapon=mammoth-club:common off-hand=star-lance:common");
    // Now both are taken, so the sword replaces the club in the first slot and sends it back to
    // the shelf.
    game.Equip(TestGear::GiveGear("gatekeepers-sword"));
    game.Equip(TestGear::GiveGear("wolf-pelt"));
    EXPECT_THAT(game.Worn(), HasSubstr("weapon=gatekeepers-sword"));
    // The pelt is still listed, since this panel has no slot left that takes it.
    EXPECT_EQ(game.Listed(), "wolf-pelt:common mammoth-club:common");
}

TEST(EquipmentPanelInventoryRow, KnowsWhereItsSlotsWillBeBeforeItHasACell) {
    TestGear game;
    Assets::Define("test/panel", R"({"rect": {"size": [600, 400], "scale": 3},
        "components": [{"$type": "EquipmentPanelInventoryRowController", "EquipSlotDisplays": ["#Slot"]}],
        "children": [{"template": "ui/items/slot", "rect": {"position": [100, 150]}}]})");
    const auto row = New<EquipmentPanelInventoryRow>(Assets::Load<EquipmentPanelInventoryRowController>("test/panel"));
    const auto list = game.Build(R"({"rect": {"size": [700, 1000], "position": [10, 20], "scale": 0.5}})");

    row->Initialize(*list->GetComponent<RectTransform>());
    const Vector3 position = row->EquipmentSlots().at(0)->WorldPosition();
    // The slot is 100 to the right of the panel's top centre and 200 - 150 = 50 below it. The
    // list's top edge is 500 above its middle, and its scale halves both distances, which gives 60
    // and 245. The panel's scale of 3 must leave no trace.
    EXPECT_NEAR(position.x, 10 + 0.5 * 100, 0.01);
    EXPECT_NEAR(position.y, 20 + 0.5 * (500 - 50), 0.01);
    // The states belong to the row and there is no window to close it, so the test disposes of
    // them.
    row->Dispose();
}

TEST(GearWindow, ShowsWhatAPieceGivesAndWhatCanBeDoneWithIt) {
    EquipmentVisit game;
    const auto lance = TestGear::GiveGear("star-lance", "fine", 1);
    game.OpenDetails(lance);
    EXPECT_EQ(game.TextOf("GearWindow/Ribbon"), "Star Lance");
    EXPECT_THAT(game.TextOf("Bonus1/Words"), HasSubstr("<color"));
    EXPECT_THAT(game.TextOf("Bonus2/Words"), testing::Not(HasSubstr("<color")));
    // There are no blueprints to pay with yet, and a fine piece at level 1 has nothing to give
    // back.
    EXPECT_FALSE(game.CanPress("GearWindow/LevelUp"));
    EXPECT_FALSE(game.CanPress("GearWindow/Dismantle"));

    TestGear::SetBalance("weapon-blueprints", 50);
    // The balance stands before the price. The window is already open, so it must follow the
    // currency as well as the piece.
    EXPECT_EQ(game.TextOf("GearWindow/Cost"), "50/1");
    EXPECT_TRUE(game.CanPress("GearWindow/LevelUp"));
    // The new rarity alone makes dismantling possible, as the level is still 1.
    lance->TrySetRarity(GearRarity("epic-plus"));
    EXPECT_TRUE(game.CanPress("GearWindow/Dismantle"));

    lance->TrySetLevel(lance->MaxLevel());
    EXPECT_TRUE(game.Find("GearWindow/Highest"));
    EXPECT_FALSE(game.Find("Attribute/Next"));
    // Calls the handler directly, to show that it refuses by itself with a warning and does not
    // rely on the state of the button.
    game.ComponentOf<HeroEquipItemDetailsWindowController>("GearWindow")->OnLevelUpButtonClicked();
    EXPECT_THAT(game.TakeWarnings(), testing::Contains(HasSubstr("Controller] Level up is not available.]")));
    game.Back();

    game.OpenDetails(TestGear::Gear()->GetAllItems().front());
    EXPECT_FALSE(game.CanPress("GearWindow/Unequip")) << "The hero's slot cannot be empty.";
    // The hero's own piece has neither attributes nor bonuses, so their displays must be hidden,
    // not left blank.
    EXPECT_FALSE(game.Find("GearWindow/Attribute"));
    EXPECT_FALSE(game.Find("GearWindow/Bonus1"));
}

// Buying and showing are separate steps of one animation, so the test compares the piece's level
// with the number on the screen.
TEST(GearWindow, EachTapBuysItsOwnLevelsWhichAreShownAMomentLater) {
    EquipmentVisit game;
    const auto lance = TestGear::GiveGear("star-lance", "rare");
    // Six levels cost 18 of these, which takes the lance from 1 to 7. The last one does not pay
    // for an eighth.
    TestGear::SetBalance("weapon-blueprints", 19);
    game.OpenDetails(lance);
    const auto window = game.ComponentOf<HeroEquipItemDetailsWindowController>("GearWindow");
    EXPECT_EQ(lance->Level(), 1);

    window->OnLevelUpButtonClicked();
    game.RunFrames(3);
    // The level is bought within the first frames, while the screen still shows the old one until
    // the animation gets further.
    EXPECT_EQ(lance->Level(), 2);
    EXPECT_EQ(game.TextOf("LevelNumber"), "1/30");
    game.RunSeconds(0.2);
    EXPECT_EQ(game.TextOf("LevelNumber"), "2/30");

    window->OnLevelUpButtonClicked();
    window->OnMaxLevelButtonClicked();
    // The second tap ends the first animation, which buys its single level, 2 to 3. The levels of
    // the second tap are not bought yet.
    EXPECT_EQ(lance->Level(), 3);
    window->CloseWindowImmediately();
    // Closing ends the second animation too, so the tap for the highest level still counts.
    EXPECT_EQ(lance->Level(), 7);
    EXPECT_EQ(TestGear::Balance("weapon-blueprints"), 1);
}

TEST(GearWindow, ClosesOnceItsPieceIsUsedUpAboveIt) {
    EquipmentVisit game;
    const auto lance = TestGear::GiveGear("star-lance");
    game.OpenDetails(lance);
    game.Open("windows/merge");
    // The piece goes while its window is covered by another. The window finds out when it is shown
    // again.
    TestGear::Gear()->RemoveItem(lance);
    game.Back();
    EXPECT_FALSE(game.Find("GearWindow"));
}

TEST(DismantleWindow, EachTabRefundsOnceAndMakesWayForTheClaimWindow) {
    EquipmentVisit game;
    // Level 4 and a plus grade give both tabs something to undo, one after the other.
    const auto lance = TestGear::GiveGear("star-lance", "epic-plus", 4);
    game.OpenDetails(lance);
    for (const std::string tab : {"Level", "Rarity"}) {
        game.TapAndWait("GearWindow/Dismantle", 0.6);
        game.TapAndWait(tab + "Tab");
        game.Tap(tab + "Page/Execute");
        // The window closes by itself after the command. The step back further down then leaves
        // the claim window, not this one.
        EXPECT_TRUE(game.RunUntil([&] { return !game.Find("DismantleWindow"); }, 1));
        game.RunSeconds(1);
        game.Back();
        // The same 5 after both rounds: the level tab pays them, and the rarity tab must not pay
        // them again.
        EXPECT_EQ(TestGear::Balance("weapon-blueprints"), 5);
        // The level is 1 after the first round, and the highest level falls from 50 to 40 once the
        // rarity goes down.
        EXPECT_EQ(game.TextOf("GearWindow/LevelNumber"), tab == "Level" ? "1/50" : "1/40");
    }
    EXPECT_EQ(TestGear::Materials()->ItemCount(), 1);
}

TEST(DismantleWindow, AnIngotThatItWouldRefundExplainsItselfWithoutALevel) {
    EquipmentVisit game;
    game.Open("windows/dismantle", TestGear::GiveGear("star-lance", "epic-plus"));
    game.TapAndWait("RarityTab");
    // The ingot is the last of the rewards on this page.
    Tap(game, *game.WaitFor("RarityPage/Rewards")->GetComponentsInChildren<ItemButtonDisplay>().back());
    game.RunSeconds(0.6);
    EXPECT_EQ(game.TextOf("ItemInfoWindow/Title"), "Weapon Ingot");
    EXPECT_FALSE(game.Find("ItemInfoWindow/CardLevel") || game.Find("ItemInfoWindow/Stats"));
}

TEST(DismantleWindow, ATabFollowsItsPieceAndRunsNoCommandTwice) {
    EquipmentVisit game;
    // A rare piece at level 1 has no level and no grade to take back, so both tabs must refuse.
    const auto lance = TestGear::GiveGear("star-lance", "rare");
    game.Open("windows/dismantle", lance);
    const auto levels = game.ComponentOf<ItemLevelDownTab>("LevelTab");
    EXPECT_TRUE(game.Find("LevelPage/Impossible"));
    EXPECT_FALSE(levels->TryExecute());
    EXPECT_FALSE(game.ComponentOf<ItemDowngradeRarityTab>("RarityTab")->TryExecute());

    lance->TrySetLevel(3);
    // Two changes before the next frame: the page must show the refund for level 5, and one reward
    // tile, not one for each change.
    lance->TrySetLevel(5);
    game.RunFrames();
    EXPECT_EQ(game.TextOf("LevelPage/CurrencyTile"), "8");
    EXPECT_EQ(game.WaitFor("LevelPage/Rewards")->GetComponentsInChildren<AItemMasterDisplay>().size(), 1u);

    // Without the claimer the command fails, and the tab is ready for another try.
    const auto claimer = AGame::Service<IGlobalRewardClaimer>();
    AGame::UnregisterService<IGlobalRewardClaimer>(claimer);
    EXPECT_FALSE(levels->TryExecute());
    AGame::RegisterService<IGlobalRewardClaimer>(claimer);
    EXPECT_TRUE(levels->TryExecute());
    // The piece is back at level 1, so the command is refused and the 8 blueprints are paid only
    // once.
    EXPECT_FALSE(levels->TryExecute());
    EXPECT_EQ(TestGear::Balance("weapon-blueprints"), 8);
}

} // namespace
} // namespace Entities
