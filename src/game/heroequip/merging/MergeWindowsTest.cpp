/*
 * Plays the merge window in a booted game as a player would, tapping list entries, slots and
 * buttons, and compares what the screen shows with plain strings. The fixture gives gear, opens a
 * window and turns the list and the slots into text for the tests to read. A tapped entry needs
 * game time to reach its slot, so the usual path is give, open, tap, wait and compare, while the
 * tests about quick taps leave the wait out. A second fixture puts its own merge patterns in place
 * before the game loads.
 */
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "framework/heroequip/gear/HeroEquipLinkedSlotDisplay.h"
#include "framework/heroequip/merging/MergeAllContext.h"
#include "framework/inventory/displays/AItemMasterDisplay.h"
#include "framework/ui/state/AMultiStateBehaviour.h"
#include "framework/view/windows/WindowManager.h"
#include "game/heroequip/merging/HeroEquipMergeWindowController.h"
#include "testing/BootedGame.h"
#include "testing/Gestures.h"
#include "testing/TestGear.h"

#include <gmock/gmock.h>

namespace Entities {
namespace {

// TapEntry waits this long unless told otherwise, so that a piece has landed before the slots are
// read.
constexpr double FlightSeconds = 0.7;
// Waited out after a merge has begun, before a test looks at the window with the result.
constexpr double ShowSeconds = 2.5;

struct MergeWindow : testing::Test {
    // A derived fixture can have the game stop at an earlier point and finish the start itself.
    explicit MergeWindow(BootedGame::Until until = BootedGame::Until::Loaded) : game(until) {}

    // Each round gives a piece of its own, so a count of 3 makes three entries: enough for a main
    // item and two components.
    static void Give(int count, std::string_view id, std::string_view rarity) {
        for (int given = 0; given < count; ++given)
            TestGear::GiveGear(id, rarity);
    }
    void Open(std::string_view window = "windows/merge", const Any& context = {}) {
        game.RunFrames();
        AGame::Service<WindowManager>()->OpenWindowOnRoot(Assets::Load<WindowDefinition>(window), context);
        game.RunSeconds(0.6);
    }

    // In the order of reading.
    std::vector<Ref<AItemMasterDisplay>> Entries() {
        auto entries = game.WaitFor("MergeWindow/ItemList")->GetComponentsInChildren<AItemMasterDisplay>();
        // The key is the negated height on screen, so the highest row comes first. The sort is
        // stable: with heights 900, 900 and 700, the two entries of the upper row keep the order
        // in which they were found.
        std::ranges::stable_sort(
            entries, {}, [](const Ref<AItemMasterDisplay>& entry) { return -ScreenPointOf(entry->GetObject()).y; });
        return entries;
    }
    // An entry that is in use stands in brackets.
    std::string Listed() {
        // Builds one line such as "star-lance:rare:4 [star-lance:rare:12]". The space goes before
        // an entry, outside its brackets, and the first entry gets none.
        std::string text;
        for (const Ref<AItemMasterDisplay>& entry : Entries()) {
            const bool isInUse = entry->GetComponent<AMultiStateBehaviour>()->CurrentState() == "InUse";
            text += Format(isInUse ? "{0}[{1}]" : "{0}{1}", text.empty() ? "" : " ", PrintItem(entry->Item()));
        }
        return text;
    }
    // The index counts in the list as it stands at this moment, and a tap can reorder it, so the
    // same index may mean another item next time. A wait of 0 goes on while the piece is still on
    // its way.
    void TapEntry(std::size_t index, double thenWait = FlightSeconds) {
        Tap(game, *Entries().at(index));
        game.RunSeconds(thenWait);
    }

    // Looked up anew on each call, because the number of slots follows from the main item.
    std::vector<Ref<MergeComponentSlot>> ComponentSlots() {
        return game.WaitFor("Needs/Components")->GetComponentsInChildren<MergeComponentSlot>();
    }
    // Writes main item, preview and components as "main > preview | first second". An empty slot
    // reads "none"; without a main item there are no component slots, and the text ends at the
    // bar.
    std::string Slots() {
        const auto shown = [&](std::string_view slot) {
            return PrintItem(game.ComponentOf<HeroEquipLinkedSlotDisplay>(slot)->VisualItem());
        };
        std::string text = shown("MainSlot") + " > " + shown("PreviewSlot") + " |";
        for (const Ref<MergeComponentSlot>& slot : ComponentSlots())
            text += " " + PrintItem(slot->VisualItem());
        return text;
    }
    bool CanTap(std::string_view button) { return game.ComponentOf<Button>(button)->Interactable(); }

    BootedGame game;
};

TEST_F(MergeWindow, TapsFillAndEmptyTheSlotsAndTheListOffersOnlyWhatFits) {
    TestGear::GiveGear("star-lance", "rare", 12);
    TestGear::GiveGear("star-lance", "rare", 4);
    TestGear::GiveGear("star-lance", "rare", 2);
    TestGear::GiveGear("mammoth-club", "rare");
    TestGear::GiveGear("star-lance", "legendary");
    TestGear::Materials()->TryAddItem(MakeMaterial("weapon-ingot"));
    Open();
    // The legendary lance and the ingot were given too, but neither is listed while no main item
    // is chosen.
    const std::string all = "star-lance:rare:12 star-lance:rare:4 star-lance:rare:2 mammoth-club:rare";
    EXPECT_EQ(Listed(), all);

    // The level 12 lance becomes the main item. The club doesn't fit it and leaves the list, and
    // the lance itself moves to the end as an entry in use.
    TapEntry(0);
    EXPECT_EQ(Slots(), "star-lance:rare:12 > star-lance:epic:12 | none none");
    EXPECT_EQ(Listed(), "star-lance:rare:4 star-lance:rare:2 [star-lance:rare:12]");
    EXPECT_EQ(game.TextOf("Words/Amount") + game.TextOf("Words/RarityName") + game.TextOf("Words/ItemName"),
              "2xRareStar Lance");
    EXPECT_EQ(game.TextOf("MaxLevel/Now") + ">" + game.TextOf("MaxLevel/Next"), "30>40");
    EXPECT_NE(game.TextOf("Attribute/Now"), game.TextOf("Attribute/Next"));
    EXPECT_EQ(game.TextOf("Ability/Next"), "Army attack +10%");

    // Entry 1 is the level 2 lance. Once used it moves behind the free ones, so entry 0 is then
    // the level 4 lance. The slots fill in the order of the taps, hence 2 before 4, and one filled
    // slot of two isn't enough to merge.
    TapEntry(1);
    EXPECT_FALSE(CanTap("Buttons/Merge"));
    TapEntry(0);
    EXPECT_EQ(Slots(), "star-lance:rare:12 > star-lance:epic:12 | star-lance:rare:2 star-lance:rare:4");
    EXPECT_TRUE(CanTap("Buttons/Merge"));

    // Emptying the first slot frees only the level 2 lance. Entry 2 is then the level 4 one, still
    // in use, and tapping a used entry takes it out of its slot.
    Tap(game, *ComponentSlots().at(0));
    EXPECT_EQ(Listed(), "star-lance:rare:2 [star-lance:rare:12] [star-lance:rare:4]");
    EXPECT_FALSE(CanTap("Buttons/Merge"));
    TapEntry(2);
    EXPECT_EQ(Slots(), "star-lance:rare:12 > star-lance:epic:12 | none none");

    // Taking out the main item clears the whole merge, and the list returns to its first contents
    // and order.
    game.Tap("MainSlot");
    EXPECT_EQ(Slots(), "none > none |");
    EXPECT_EQ(Listed(), all);
}

TEST_F(MergeWindow, OpensFromTheEquipmentWindowWhichThenShowsTheMergedPieceWorn) {
    TestGear::Wear(TestGear::GiveGear("star-lance"));
    Give(2, "star-lance", "common");
    Open("windows/equipment");
    game.TapAndWait("EquipmentWindow/Merge", 1);
    // The third entry has to be the worn lance, since the merge raises the main item and the worn
    // slot is expected to show the result. The two spare lances then come up at index 0 one after
    // the other.
    TapEntry(2);
    TapEntry(0);
    TapEntry(0);
    game.TapAndWait("Buttons/Merge", ShowSeconds);
    game.TapAndWait("MergeCompleteWindow/TapToClose");
    game.TapAndWait("MergeWindow/Close");

    ItemList worn;
    for (const auto& slot : game.WaitFor("EquipmentWindow")->GetComponentsInChildren<HeroEquipLinkedSlotDisplay>())
        if (slot->VisualItem()) worn.push_back(slot->VisualItem());
    EXPECT_THAT(PrintItems(worn), testing::HasSubstr("star-lance:fine"));
}

TEST_F(MergeWindow, AFlightThatIsUnderWayDoesNotLandInTheNextMerge) {
    Give(3, "star-lance", "common");
    Open();
    TapEntry(0);
    // The second lance is still in the air when the main slot is emptied. The last tap chooses a
    // new main item and waits a full flight, long enough for a stray landing to show up in the
    // component slots.
    TapEntry(0, 0);
    game.Tap("MainSlot");
    TapEntry(1);
    EXPECT_EQ(Slots(), "star-lance:common > star-lance:fine | none none");
}

TEST_F(MergeWindow, QuickTapsInOnePlaceFillOneSlotAfterTheOther) {
    Give(3, "star-lance", "common");
    Open();
    // The list has to change at the tap and not at the landing: otherwise the second tap at index
    // 0 would meet the same lance again. The three taps give the main item, the first slot and the
    // second slot.
    TapEntry(0, 0);
    TapEntry(0, 0);
    TapEntry(0);
    EXPECT_EQ(Slots(), "star-lance:common > star-lance:fine | star-lance:common star-lance:common");
}

TEST_F(MergeWindow, ListsWhatIsReadyFirstAndThenInTheChosenOrder) {
    TestGear::GiveGear("wolf-pelt", "epic-plus", 2);
    TestGear::GiveGear("star-lance", "fine", 9);
    Give(2, "horned-cap", "common");
    Open();
    // Two common caps are one short of a merge. The third arrives while the window is open, and
    // the button has to follow.
    EXPECT_FALSE(CanTap("MergeAll"));
    Give(1, "horned-cap", "common");
    ASSERT_TRUE(game.RunUntil([] { return TestGear::Merging()->IsMergeAllAvailable(); }, 1));
    EXPECT_TRUE(CanTap("MergeAll"));

    // The caps lead in both orders although they are the lowest in rarity. Behind them the order
    // decides: by rarity epic-plus precedes fine, by level 9 precedes 2.
    const std::string ready = "horned-cap:common horned-cap:common horned-cap:common ";
    EXPECT_EQ(game.TextOf("Sort"), "Type");
    game.Tap("Sort");
    EXPECT_EQ(game.TextOf("Sort") + " " + Listed(), "Rarity " + ready + "wolf-pelt:epic-plus:2 star-lance:fine:9");
    game.Tap("Sort");
    EXPECT_EQ(game.TextOf("Sort") + " " + Listed(), "Level " + ready + "star-lance:fine:9 wolf-pelt:epic-plus:2");
    game.Tap("Sort");
    EXPECT_EQ(game.TextOf("Sort"), "Type");
}

TEST_F(MergeWindow, RefundsAreGrantedWithTheMergeAndShownAfterItsResult) {
    const auto best = TestGear::GiveGear("star-lance", "rare", 12);
    TestGear::GiveGear("star-lance", "rare", 4);
    TestGear::GiveGear("star-lance", "rare");
    Open();
    // Used entries move to the back, so index 0 gives the level 12 lance as main item and then the
    // other two as components.
    for (int tap = 0; tap < 3; ++tap)
        TapEntry(0);

    game.Tap("Buttons/Merge");
    // The merge changes the given instance itself, at the tap and before the show, and keeps its
    // level of 12. The texts still give the old maximum of 30.
    EXPECT_EQ(PrintItem(best), "star-lance:epic:12");
    EXPECT_EQ(game.TextOf("Gains/MaxLevel/Now"), "30");
    // The refund is in the balance by now. It is compared again at the end, to prove that the
    // claim window only shows it and doesn't grant it twice.
    const int refund = TestGear::Balance("weapon-blueprints");
    EXPECT_GT(refund, 0);

    game.RunSeconds(ShowSeconds);
    EXPECT_EQ(game.TextOf("NewItem/RarityName"), "Epic");
    EXPECT_EQ(game.TextOf("Paper/MaxLevel/Now"), "30");
    EXPECT_EQ(Slots(), "none > none |");
    EXPECT_FALSE(game.Find("ClaimWindow"));

    game.TapAndWait("MergeCompleteWindow/TapToClose", 1);
    EXPECT_TRUE(game.Find("ClaimWindow"));
    // With a refund to show, the merge window gives way to the claim window; the next test covers
    // a merge without one, where it stays.
    EXPECT_FALSE(game.Find("MergeWindow"));
    EXPECT_EQ(TestGear::Balance("weapon-blueprints"), refund);
}

TEST_F(MergeWindow, ASameTypeSlotTakesAnIngotAndTheWindowStaysWithoutRefunds) {
    const auto helm = TestGear::GiveGear("plumed-helm", "epic");
    TestGear::Materials()->TryAddItem(MakeMaterial("helmet-ingot", 2));
    Open();
    TapEntry(0);
    EXPECT_TRUE(game.Find("ComponentSlot/SameType"));
    EXPECT_EQ(game.TextOf("Words/TypeName"), "Helmet");
    EXPECT_FALSE(game.Find("Gains/Ability"));
    // The helm in use stands before the materials, so entry 1 is the stack of ingots.
    TapEntry(1);

    game.TapAndWait("Buttons/Merge", ShowSeconds);
    game.TapAndWait("MergeCompleteWindow/TapToClose");
    // The merge took one ingot of two. The other is still owned but not listed, as no main item is
    // chosen any more.
    EXPECT_EQ(Listed(), "plumed-helm:epic-plus");
    EXPECT_EQ(TestGear::Materials()->GetAllItems().at(0)->StackCount(), 1);
}

// Here both steps above Epic take two ingots, so that one stack fills two slots and would fit the next merge as well.
struct MergeWindowWithIngots : MergeWindow {
    // The start stops early because the patterns have to be defined before the game loads them;
    // only then does the constructor start the game and finish loading.
    MergeWindowWithIngots() : MergeWindow(BootedGame::Until::BeforeTheBootScene) {
        Assets::Define("inventory/merging/gear",
                       R"({"$type": "MergePatternSetDefinition", "UniqueID": "gear", "Patterns": [
            {"CurrentRarity": "inventory/rarities/epic",
             "Components": [{"$type": "SameTypeMergeComponent"}, {"$type": "SameTypeMergeComponent"}]},
            {"CurrentRarity": "inventory/rarities/epic-plus",
             "Components": [{"$type": "SameTypeMergeComponent"}, {"$type": "SameTypeMergeComponent"}]}]})");
        game.Start();
        game.FinishLoading();
    }
    // Leaves the helm as main item at entry 0 and the free ingots at entry 1, which the tests
    // below count on.
    void ChooseAHelmetWith(int ingots) {
        helm = TestGear::GiveGear("plumed-helm", "epic");
        TestGear::Materials()->TryAddItem(MakeMaterial("helmet-ingot", ingots));
        Open();
        TapEntry(0);
    }

    // Kept so that a test can look at the same instance after the merge.
    Ref<HeroEquipItemInstance> helm;
};

TEST_F(MergeWindowWithIngots, AStackGivesOneUnitATapAndItsUsedEntryTakesTheLastBack) {
    ChooseAHelmetWith(5);
    // One unit of 5 goes into the first slot, and the stack is listed in two parts, 4 free and 1
    // in use.
    TapEntry(1);
    EXPECT_EQ(Listed(), "[plumed-helm:epic] 4helmet-ingot:epic [1helmet-ingot:epic]");
    // Both slots are full now, so the 3 units left over fit nowhere and aren't listed. Entry 1 is
    // thus the used part, and the next tap empties the last slot.
    TapEntry(1);
    EXPECT_EQ(Listed(), "[plumed-helm:epic] [2helmet-ingot:epic]");
    TapEntry(1);
    EXPECT_EQ(Slots(), "plumed-helm:epic > plumed-helm:epic-plus | 1helmet-ingot:epic none");
    // The list again reads helm, 4 free, 1 in use. Entry 2 is the used unit, and giving it back
    // makes the stack whole at 5.
    TapEntry(2);
    EXPECT_EQ(Listed(), "[plumed-helm:epic] 5helmet-ingot:epic");
}

TEST_F(MergeWindowWithIngots, QuickTapsUseNoUnitThatIsNotOwned) {
    ChooseAHelmetWith(1);
    // The only unit counts as used while it is still flying. The second tap therefore meets the
    // used entry and gives the unit back, where a free entry would have filled the second slot
    // with a unit nobody has.
    TapEntry(1, 0);
    EXPECT_EQ(Listed(), "[plumed-helm:epic] [1helmet-ingot:epic]");
    TapEntry(1);
    EXPECT_EQ(Listed(), "[plumed-helm:epic] 1helmet-ingot:epic");
}

TEST_F(MergeWindowWithIngots, ASecondTapBeforeTheResultHasOpenedMergesNothing) {
    ChooseAHelmetWith(2);
    TapEntry(1);
    TapEntry(1);
    const Ref<Button> merge = game.ComponentOf<Button>("Buttons/Merge");
    // Invoking the click directly lets no game time pass between the two. The helm must rise one
    // step only, to epic-plus, though that rarity has a pattern here as well.
    merge->OnClick().Invoke();
    merge->OnClick().Invoke();
    EXPECT_EQ(PrintItem(helm), "plumed-helm:epic-plus");
}

TEST_F(MergeWindow, MergingAllPlaysItsShowAndThenListsTheResults) {
    Give(3, "star-lance", "common");
    Give(3, "wolf-pelt", "rare");
    Open();
    // A main item is chosen first, to show that merging all clears it from the slots.
    TapEntry(0);
    game.TapAndWait("MergeAll", 1.5);
    // Six pieces make two merges, one of lances and one of pelts, and the show is still running
    // after 1.5 seconds.
    EXPECT_EQ(game.TextOf("Results"), "2");
    EXPECT_NE(game.ComponentOf<Text>("Results")->GetColor(), Color::White());

    game.RunSeconds(ShowSeconds);
    EXPECT_FALSE(game.Find("MergeAllWindow"));
    EXPECT_EQ(game.WaitFor("MergeAllCompleteWindow/Tiles")->GetTransform().ChildrenCopy().size(), 2u);
    game.TapAndWait("MergeAllCompleteWindow/List");
    EXPECT_FALSE(game.Find("MergeAllCompleteWindow"));
    EXPECT_EQ(Slots(), "none > none |");
    EXPECT_EQ(Listed(), "wolf-pelt:epic star-lance:fine");
    // One epic pelt and one fine lance are left, which can't be merged with each other.
    EXPECT_FALSE(CanTap("MergeAll"));
}

TEST_F(MergeWindow, TheShowOfMergingAllRepeatsItsPiecesAndNeedsNoRarity) {
    Open("windows/merge-all",
         New<MergeAllContext>(ItemList{MakeGear("star-lance"), MakeGear("wolf-pelt")}, RewardList{}));
    // Two pieces fill more places than that by starting over: the fifth place shows the first
    // piece again, after lance, pelt, lance, pelt.
    for (const auto& [display, piece] :
         {std::pair("Piece1", "star-lance:common"), {"Piece2", "wolf-pelt:common"}, {"Piece5", "star-lance:common"}})
        EXPECT_EQ(PrintItem(game.ComponentOf<AItemMasterDisplay>(display)->Item()), piece);
    game.RunSeconds(0.8);
    // The context was made without a rarity, and the number is white, unlike after the real merges
    // in the test above.
    EXPECT_EQ(game.ComponentOf<Text>("Results")->GetColor(), Color::White());
}

} // namespace
} // namespace Entities
