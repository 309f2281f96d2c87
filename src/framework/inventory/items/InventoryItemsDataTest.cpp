/*
 * Checks the lists of items and of stacks by what they report: listeners turn each event, dirty
 * mark and signal into a word, and a test compares the words, in their order, with the story it
 * expects. Take empties the story, so an expectation covers only what has happened since the last
 * one. TestInventory is built before the items, because they draw their IDs from an inventory
 * manager. Logged errors are taken from it and compared apart from the story.
 */
#include "framework/inventory/items/InventoryStackItemsData.h"
#include "testing/TestItems.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::ElementsAre;

// Writes down what a list reports: "+" added, "-" removed, "~" changed, "save" a dirty mark, "!" the signal.
template <class TList> struct HeardList {
    // The listeners capture this object by reference, so it must stay where it was built.
    HeardList() {
        list.OnItemAddedEvent().AddListener([&](const auto& item) { Hear("+" + PrintItem(item)); });
        list.OnItemRemovedEvent().AddListener([&](const auto& item) { Hear("-" + PrintItem(item)); });
        list.OnItemChangeEvent().AddListener([&](const auto& item) { Hear("~" + PrintItem(item)); });
        list.OnDirtyChangeEvent().Add([&](DirtyFlag) { Hear("save"); });
        list.InventoryChangedSignal().AddListener([&] { Hear("!"); });
    }
    void Hear(const std::string& word) { story += (story.empty() ? "" : " ") + word; }
    std::string Take() { return std::exchange(story, ""); }

    TList list;
    std::string story;
};

TEST(InventoryItemsData, ReportsAndSavesEachChangeOnce) {
    TestInventory game;
    HeardList<InventoryItemsData<TestItem>> heard;
    auto& list = heard.list;
    const auto stick = MakeItem("stick"), axe = MakeItem("axe"), cap = MakeItem("cap");

    EXPECT_TRUE(list.AddItems({stick, axe, cap}));
    EXPECT_EQ(heard.Take(), "+stick +axe +cap save !");
    // The item marks the tree dirty before its change signal reaches the list, so "save" comes
    // first here, but last but one after an addition or removal.
    axe->TryLevelUp();
    EXPECT_EQ(heard.Take(), "save ~axe:2 !");

    EXPECT_TRUE(list.RemoveItem(axe->UniqueID()));
    EXPECT_FALSE(list.RemoveItem(axe));
    // The removal has detached the list from the axe, so a second level-up adds nothing to the
    // story.
    axe->TryLevelUp();
    EXPECT_EQ(heard.Take(), "-axe:2 save !");

    // This walks the list from its end, so the cap goes before the stick. RemoveItems below keeps
    // the order it is given.
    list.RemoveAllItems();
    EXPECT_EQ(heard.Take(), "-cap -stick save !");
    list.AddItems({stick, cap});
    heard.Take();
    // GetAllItems returns a reference to the list's own vector. RemoveItems takes its argument by
    // value, or the erasing would upset its loop.
    EXPECT_TRUE(list.RemoveItems(list.GetAllItems()));
    EXPECT_EQ(heard.Take(), "-stick -cap save !");
}

TEST(InventoryItemsData, RefusesInvalidItemsAndTakesACopyOfADuplicate) {
    TestInventory game;
    HeardList<InventoryItemsData<TestItem>> heard;
    auto& list = heard.list;

    EXPECT_FALSE(list.AddItem(nullptr));
    // True because the type fits, although the item is refused. The stack below has the wrong type
    // and fails without an error, hence two errors, not three.
    EXPECT_TRUE(list.TryAddItem(New<TestItem>()));
    EXPECT_FALSE(list.TryAddItem(MakeStack("ore")));
    EXPECT_EQ(heard.Take(), "");
    EXPECT_EQ(game.TakeErrors(), std::vector<std::string>(2, "[Inventory] Cannot add invalid item!"));

    const auto axe = MakeItem("axe", "gold", 4);
    list.AddItems({axe, axe});
    EXPECT_THAT(
        game.TakeErrors(),
        ElementsAre("[Inventory] Already contains an item with UniqueID 2! Equal? True. Will add copy instead."));
    EXPECT_EQ(PrintItems(list.GetAllItems()), "axe:gold:4 axe:gold:4");
    // The copy starts without an ID and draws the next one, 3 after the axe's 2.
    EXPECT_EQ(list.GetAllItems()[1]->UniqueID(), 3);

    heard.Take();
    axe->GetCopyAs<TestItem>()->TryLevelUp();
    EXPECT_EQ(heard.Take(), "") << "A copy has none of the original's listeners.";
}

TEST(InventoryItemsData, FindsItemsThatCameInAnotherOrderThanTheirIDs) {
    TestInventory game;
    const std::vector items{MakeItem("stick"), MakeItem("axe"), MakeItem("cap")};
    // If the list holds the IDs 3, 1, 2, bisecting for 3 steps right twice and ends past the last
    // item. Only the linear search after it finds index 0.
    game.Items()->AddItems({items[2], items[0], items[1]});
    for (const Ref<TestItem>& item : items)
        EXPECT_TRUE(game.Items()->HasItem(item->UniqueID())) << PrintItem(item);
}

TEST(InventoryItemsData, KeepsAnItemAliveThroughItsRemovedEventAndNoLonger) {
    TestInventory game;
    // Held weakly, so that the test does not itself keep the axe alive. During the event only the
    // removal's local reference does.
    const WeakRef<TestItem> axe = game.Give("axe");
    bool wasAlive = false;
    game.Items()->ItemRemovedEvent().AddListener([&](const auto&) { wasAlive = bool(axe); });
    game.Items()->RemoveItem(1);
    EXPECT_TRUE(wasAlive);
    EXPECT_FALSE(axe);
}

TEST(InventoryStackItemsData, AddsToAndTakesFromOneStackForEachDefinition) {
    struct Case {
        const char* id;
        int change; // Of a stack of five.
        bool result;
        const char* story;
        const char* error;
    };
    // Taking 2 ore sets the count to 3, which the stack reports itself, and ChangeCount then
    // reports the change again, hence two "~3ore". Ore that is used up leaves the list before its
    // count drops to 0, so that drop is not heard. Token stays at 0, and its removal gives false.
    const Case cases[] = {
        {"ore", 2, true, "(2) save ~7ore ! ~7ore save !", nullptr},
        {"ore", -2, false, "(-2) save ~3ore ! ~3ore save !", nullptr},
        {"ore", -5, true, "-5ore save !", nullptr},
        {"ore", -7, true, "-5ore save !", "Attempting to remove more items (7) than owned (5 (item: ore)!)"},
        {"token", -7, false, "(-5) save ~0token ! ~0token save !",
         "Attempting to remove more items (7) than owned (5 (item: token)!)"},
        {"ore", 0, false, "", "[Inventory] Cannot add item with stack 0 when DeleteOnZeroStack == true !"},
        {"token", 0, true, "save ~5token ! ~5token save !", nullptr},
    };
    TestInventory game;
    for (const Case& each : cases) {
        SCOPED_TRACE(Format("{0} {1}", each.id, each.change));
        HeardList<InventoryStackItemsData<TestStack>> heard;
        auto& list = heard.list;
        list.OnItemStackChangeEvent().AddListener(
            [&](const auto&, int change) { heard.Hear(Format("({0})", change)); });
        list.AddItem(MakeStack(each.id, 5));
        EXPECT_EQ(heard.Take(), Format("+5{0} (5) save !", each.id));

        // Amounts are positive in both directions, since a negative count would be refused as
        // invalid.
        const auto amount = MakeStack(each.id, std::abs(each.change));
        EXPECT_EQ(each.change < 0 ? list.RemoveItem(amount) : list.AddItem(amount), each.result);
        EXPECT_EQ(heard.Take(), each.story);
        EXPECT_EQ(game.TakeErrors(), each.error ? std::vector<std::string>{each.error} : std::vector<std::string>{});
    }
}

TEST(InventoryStackItemsData, TakesTheHeldStackItselfAndNothingThatItLacks) {
    TestInventory game;
    const auto stacks = game.Stacks();
    stacks->AddItems({MakeStack("ore", 3), MakeStack("token", 1)});

    EXPECT_FALSE(stacks->RemoveItem(MakeStack("wood")));
    EXPECT_FALSE(stacks->AddItem(MakeStack("ore", -1)));
    EXPECT_THAT(game.TakeErrors(), ElementsAre("Attempting to remove item (wood [wood]) that isn't owned!",
                                               "[Inventory] Cannot add invalid item!"));

    // The test's own reference keeps the stack alive after the list has dropped it. Here the
    // amount and the held stack are one object, so its whole count of 3 is taken.
    const auto ore = stacks->GetAllItems().front();
    EXPECT_TRUE(stacks->RemoveItem(ore));
    EXPECT_EQ(ore->StackCount(), 0);
    EXPECT_EQ(PrintItems(stacks->GetAllItems()), "1token");
}

} // namespace
} // namespace Qorv
