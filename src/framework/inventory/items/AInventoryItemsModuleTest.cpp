/*
 * Checks what item modules write to their saves and what they make of the saves they find. The
 * tests put JSON under the keys testItems and testStacks or read it back, and compare the listed
 * items in printed form. Restarts are played by Reboot or by a second TestInventory, and RunFrames
 * lets pending saves be written. The last test follows the events through a reset.
 */
#include "framework/inventory/items/AInventoryItemsModule.h"

#include "testing/TestItems.h"
#include "testing/TestSaves.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// Saves are compared as whole strings, so the order of the keys and the lack of spaces matter.
std::string SavedList(std::string_view type, std::string_view items) {
    return Format(R"({{"ItmsDat":{{"$type":"{0}","Items":[{1}]}}}})", type, items);
}

TEST(AInventoryItemsModule, SavesEveryChangeAndFindsItAllAgain) {
    TestInventory game;
    game.Give("axe", "silver", 3);
    game.Stacks()->AddItem(MakeStack("ore", 5));
    // Changes are not written at once, so the entries are read after some frames.
    game.RunFrames(2);
    EXPECT_EQ(ReadEntry("testItems"), SavedList("TestItemsData", R"({"Id":1,"ItmDef":"axe","Rrt":"silver","Lvl":3})"));
    EXPECT_EQ(ReadEntry("testStacks"), SavedList("TestStacksData", R"({"Id":2,"ItmDef":"ore","StCnt":5})"));

    game.Reboot();
    // No frame runs between these changes and the next Reboot, so shutting down has to save them.
    game.Items()->GetAllItems().at(0)->TryLevelUp();
    game.Stacks()->GetAllItems().at(0)->StackCount(4);
    game.Reboot();
    EXPECT_EQ(PrintItems(game.Manager()->GetAllItems()), "axe:silver:4 4ore");
    // IDs 1 and 2 are taken, and the counter must have lasted through both restarts.
    EXPECT_EQ(MakeItem("cap")->UniqueID(), 3);
}

TEST(AInventoryItemsModule, LosesNothingWhenItGoesWithAChangeUnsaved) {
    // A weak reference, so that the test itself does not keep the item alive past the first game.
    WeakRef<TestItem> axe;
    {
        TestInventory game;
        axe = game.Give("axe");
        axe->TryLevelUp();
    }
    EXPECT_FALSE(axe) << "The item's own signal still holds it.";
    TestInventory game;
    EXPECT_EQ(PrintItems(game.Items()->GetAllItems()), "axe:2");
}

TEST(AInventoryItemsModule, KeepsARetiredItemOutOfSightButInTheSave) {
    const std::string retired = R"({"Id":7,"ItmDef":"bow","Rrt":"gold","Lvl":9})";
    const std::string axe = R"({"Id":8,"ItmDef":"axe","Rrt":"tin","Lvl":1})";
    TestInventory game({{"testItems", SavedList("TestItemsData", retired + "," + axe)}});
    // The unknown definition is reported once, and the axe behind it still loads.
    EXPECT_THAT(game.TakeErrors(), ElementsAre(HasSubstr("'bow' not found")));
    EXPECT_EQ(PrintItems(game.Manager()->GetAllItems()), "axe");
    EXPECT_FALSE(game.Manager()->HasItem(7));

    game.Items()->RemoveItem(8);
    game.RunFrames(2);
    // Removing the axe writes the list anew, and the retired entry must come back out unchanged.
    EXPECT_EQ(ReadEntry("testItems"), SavedList("TestItemsData", retired));
}

TEST(AInventoryItemsModule, ADamagedEntryCostsNothingElse) {
    const std::string ore = R"({"Id":1,"ItmDef":"ore","StCnt":3})";
    // The first three entries are lost altogether. The last has a sound definition and loses just
    // its count, so one wood remains.
    const std::pair<std::string, std::string> cases[] = {
        {"5", "3ore"},
        {R"({"$type":"Gone","Id":2})", "3ore"},
        {R"({"Id":2,"ItmDef":17})", "3ore"},
        {R"({"Id":2,"ItmDef":"wood","StCnt":"many"})", "1wood 3ore"},
    };
    for (const auto& [entry, left] : cases) {
        SCOPED_TRACE(entry);
        TestInventory game({{"testStacks", SavedList("TestStacksData", "null," + entry + "," + ore)}});
        // The null in front of each entry is dropped without a report, so the one error is that of
        // the damaged entry.
        EXPECT_EQ(game.TakeErrors().size(), 1u);
        EXPECT_EQ(PrintItems(game.Stacks()->GetAllItems()), left);
    }
}

TEST(AInventoryItemsModule, CompletesWhatASaveLeavesOpen) {
    // The first save has no item list, and the second names no type for its list. Its wood has
    // neither an ID nor a count, and ore stands in it twice.
    TestInventory game({{"testItems", "{}"},
                        {"lastItemID", "40"},
                        {"testStacks", R"({"ItmsDat": {"Items": [{"Id": 1, "ItmDef": "ore", "StCnt": 3},
                            {"ItmDef": "wood"}, {"Id": 3, "ItmDef": "ore", "StCnt": 4}]}})"}});
    EXPECT_EQ(game.Items()->ItemCount(), 0);
    game.RunFrames(2);
    // The two stacks of 3 and 4 ore are merged under the first one's ID. The wood gets a count of
    // 1, but is saved with ID 0 for as long as nobody asks for its ID.
    const std::string ore = R"({"Id":1,"ItmDef":"ore","StCnt":7},)";
    EXPECT_EQ(ReadEntry("testStacks"), SavedList("TestStacksData", ore + R"({"Id":0,"ItmDef":"wood","StCnt":1})"));

    // Searching by ID makes the wood take one: the counter stood at 40, so it gets 41, and the
    // next save has it.
    EXPECT_TRUE(game.Stacks()->HasItem(41));
    game.RunFrames(2);
    EXPECT_EQ(ReadEntry("testStacks"), SavedList("TestStacksData", ore + R"({"Id":41,"ItmDef":"wood","StCnt":1})"));
}

TEST(AInventoryItemsModule, AResetLetsGoOfTheItemsButNotOfTheListeners) {
    TestInventory game;
    const auto axe = game.Give("axe");
    game.RunFrames(2);
    std::string story;
    const Ref<IReadOnlyInventoryItemsModule<TestItem>> view = game.Items();
    view->ItemAddedEvent().AddListener([&](const auto&) { story += "added "; });
    view->ItemRemovedEvent().AddListener([&](const auto&) { story += "removed "; });
    view->InventoryChangedSignal().AddListener([&] { story += "changed "; });
    game.Manager()->ItemAddedEvent().AddListener([&](const auto&, const auto&) { story += "manager "; });

    game.Items()->ResetInventory(DirtyFlag::Immediate);
    EXPECT_EQ(ReadEntry("testItems"), SavedList("TestItemsData", ""));
    // The axe went with the reset, so its level-up must leave no trace in the story.
    axe->TryLevelUp();
    game.Give("cap");
    // The first word comes from the reset, the other three from the cap. The manager is heard
    // before the view's own listener, because the module hooked up its relay while loading.
    EXPECT_EQ(story, "changed manager added changed ");
}

} // namespace
} // namespace Qorv
