/*
 * Checks what the equip controller saves and finds again, what it announces and in which order,
 * and what it refuses. SlotStory gathers the announcements in one string, and since Take empties
 * it, each comparison covers just what happened since the one before. The later tests start from a
 * handwritten save, to reach states such as a damaged entry or a slot that no longer exists.
 */
#include "framework/inventory/slots/EquipSlotsSaveDataNode.h"

#include "framework/inventory/slots/IEquipItem.h"
#include "testing/TestEquipment.h"
#include "testing/TestSaves.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::ElementsAre;
using testing::EndsWith;
using testing::HasSubstr;
using enum DirtyFlag;

// Writes down what a controller announces: "+axe" and "-axe" to its listeners, "axe(on)" and "axe(off)" to an item.
struct SlotStory : Object {
    explicit SlotStory(const Ref<TestSlotsNode>& controller) {
        controller->OnEquippedItemChangeEvent().AddListener(Bind<&SlotStory::Hear>(this));
        // The word "dirty" lands among the names, so one comparison also shows whether the set
        // became dirty before or after an announcement.
        controller->OnDirtyChangeEvent().Add(Bind(this, [](SlotStory& story, DirtyFlag) { story.text += "dirty "; }));
    }
    void Hear(const Ref<IEquipmentSlotDefinition>&, const Ref<IItemInstance>& item, bool isEquipped) {
        text += (isEquipped ? "+" : "-") + PrintItem(item) + " ";
    }
    std::string Take() { return std::exchange(text, ""); }

    std::string text;
};

// An item that writes to the same story as the controller's listeners, so that the order between
// the two can be compared. It never dispatches its signals.
struct TellingItem : TestItem, virtual IEquipItem {
    TellingItem(std::string_view id, SlotStory& story)
        : TestItem(TestDefinition(id), TestRarity("tin"), 1), story(&story) {}

    EquipSignal& OnItemEquippedEvent() override { return signal; }
    EquipSignal& OnItemUnEquippedEvent() override { return signal; }
    void HandleEquipStateChange(const Ref<IEquipController>&, const Ref<IEquipmentSlotDefinition>&,
                                bool isEquipped) override {
        story->text += PrintItem(this) + (isEquipped ? "(on) " : "(off) ");
    }

    Ref<SlotStory> story;
    EquipSignal signal;
};

// Doubled braces are the format's escape for single ones, so an entry X gives
// {"ESSD":{"EqpEnt":[X]}}.
std::string SavedSlots(std::string_view entries) {
    return Format(R"({{"ESSD":{{"EqpEnt":[{0}]}}}})", entries);
}

// The player owns an axe with the ID 1 and a cap with the ID 2.
std::map<std::string, std::string> SaveWithSlots(std::string slots) {
    return {{"lastItemID", "2"},
            {"testSlots", std::move(slots)},
            {"testItems", R"({"ItmsDat": {"Items": [{"Id": 1, "ItmDef": "axe", "Rrt": "tin"},
                                                    {"Id": 2, "ItmDef": "cap", "Rrt": "tin"}]}})"}};
}

// The items get the IDs 1 to 4 as they are given. The axe, 4, takes over the entry that "right"
// got first, so it stays ahead of the cap, 3, and clearing "left" removes the entry between them.
TEST(EquipSlotsSaveDataNode, SavesItsSlotsInTheOrderOfFillingAndFindsTheItemsAgain) {
    TestEquipment game;
    game.Equip("right", game.Give("stick"));
    game.Equip("left", game.Give("stick"));
    game.Equip("top", game.Give("cap"));
    game.Equip("right", game.Give("axe"));
    game.Clear("left");
    game.RunFrames(2);
    EXPECT_EQ(ReadEntry("testSlots"), SavedSlots(R"({"SD":"right","IID":4},{"SD":"top","IID":3})"));

    game.Reboot();
    const auto controller = game.Controller();
    EXPECT_EQ(PrintEquipped(controller), "right=axe top=cap");
    EXPECT_TRUE(controller->IsSlotFree(TestSlot("left")));

    Ref<TestItem> item;
    Ref<BaseTypeEquipmentSlotDefinition> slot;
    ASSERT_TRUE(controller->TryGetEquippedItem(TestSlot("top"), item));
    // Index 2 is the cap, the third item given. The controller has to find the inventory's own
    // instance.
    EXPECT_EQ(item, game.Items()->GetAllItems().at(2));
    EXPECT_TRUE(controller->TryGetSlotWithEquippedItem(item, slot));
    EXPECT_EQ(slot, TestSlot("top"));
    EXPECT_EQ(controller->GetAllEquipped().at(1).Item->Level(), 1);

    game.Clear("right");
    game.Reboot();
    EXPECT_EQ(PrintEquipped(game.Controller()), "top=cap") << "A change that was still unsaved is kept.";
}

TEST(EquipSlotsSaveDataNode, AnnouncesWhoLeavesAndWhoComesInAFixedOrder) {
    TestEquipment game;
    const auto controller = MakeController();
    const auto story = New<SlotStory>(controller);
    const Ref<TestItem> axe = New<TellingItem>("axe", *story), stick = New<TellingItem>("stick", *story);
    const auto left = TestSlot("left");

    controller->TrySetEquippedItem(left, axe, Manual);
    EXPECT_EQ(story->Take(), "dirty axe(on) +axe ");
    // Equipping the worn item again isn't skipped: it leaves and comes back, with a full set of
    // announcements.
    controller->TrySetEquippedItem(left, axe, Manual);
    EXPECT_EQ(story->Take(), "-axe axe(off) dirty axe(on) +axe ");
    EXPECT_TRUE(controller->IsItemEquipped(axe));

    controller->TrySetEquippedItem(left, stick, Manual);
    EXPECT_EQ(story->Take(), "-axe axe(off) dirty stick(on) +stick ");
    EXPECT_FALSE(controller->IsItemEquipped(axe));

    // Clearing has another order than replacing: the set is dirty before the leaving is announced.
    // In both, the listeners hear of the leaving before the item does.
    EXPECT_TRUE(controller->TryUnEquipItem(stick, Manual));
    EXPECT_EQ(story->Take(), "dirty -stick stick(off) ");
    EXPECT_FALSE(controller->IsItemEquipped(stick));
    // The typed overload turns a missing item into TryUnEquipSlot, which is true for a slot that
    // is already empty and announces nothing.
    EXPECT_TRUE(controller->TrySetEquippedItem(left, nullptr, Manual));
    EXPECT_EQ(story->Take(), "");
}

TEST(EquipSlotsSaveDataNode, AListenerMayEmptyTheReferenceThatTheCallerPassed) {
    TestEquipment game;
    game.Equip("left", game.Give("stick"));
    Ref<IItemInstance> shown = game.Give("axe");
    // The stick's leaving sets shown to null while the axe is still being equipped. The axe
    // arrives all the same because Equip holds references of its own, and its coming then puts it
    // back into shown.
    game.Controller()->OnEquippedItemChangeEvent().AddListener(
        [&](const auto&, const Ref<IItemInstance>& item, bool isEquipped) { shown = isEquipped ? item : nullptr; });
    game.Equip("left", shown);
    EXPECT_EQ(PrintItem(shown), "axe");
}

TEST(EquipSlotsSaveDataNode, RefusesWhatDoesNotFitAndChangesNothing) {
    TestEquipment game;
    const auto axe = game.Give("axe");
    const auto cap = game.Give("cap");
    game.Equip("left", axe);
    game.Equip("top", cap);
    const auto story = New<SlotStory>(game.Controller());
    const Ref<IEquipController> controller = game.Controller();
    const auto foreignSlot = Assets::Create<BaseEquipmentSlotDefinition>();

    EXPECT_FALSE(game.Equip("left", cap));
    EXPECT_THAT(game.TakeWarnings(),
                ElementsAre("[BaseTypeEquipmentSlotDefinition].IsItemEquippable() item not equippable: head != hand",
                            EndsWith("].TrySetEquippedItem() Item is not equippable!")));
    EXPECT_FALSE(game.Equip("left", MakeItem("ore"))) << "It has no type.";
    EXPECT_FALSE(game.Equip("left", MakeStack("axe"))) << "It is of another class.";
    EXPECT_FALSE(game.Equip("left", nullptr));
    EXPECT_FALSE(controller->TrySetEquippedItem(foreignSlot, axe, Manual));
    // Not free doesn't mean occupied here, since a slot of a foreign class gets false for every
    // question.
    EXPECT_FALSE(controller->IsSlotFree(foreignSlot));
    EXPECT_FALSE(controller->TryUnEquipSlot(foreignSlot, Manual));
    EXPECT_FALSE(controller->TryUnEquipItemFromSlot(TestSlot("left"), cap, Manual));
    EXPECT_FALSE(controller->TryUnEquipItem(MakeItem("axe"), Manual));
    EXPECT_EQ(story->Take(), "");
    EXPECT_EQ(PrintEquipped(controller), "left=axe top=cap");

    game.TakeWarnings();
    EXPECT_FALSE(TestSlot("left")->IsItemEquippable(MakeStack("axe")));
    EXPECT_THAT(game.TakeWarnings(), ElementsAre(EndsWith("(TestStack) is not of target type 'IItemWithType'")));
}

TEST(EquipSlotsSaveDataNode, DoesNothingBeforeItIsInitialized) {
    TestEquipment game;
    const auto controller = New<TestSlotsNode>();
    Ref<TestItem> item = game.Give("axe");
    EXPECT_FALSE(controller->TrySetEquippedItem(TestSlot("left"), item, Manual));
    EXPECT_FALSE(controller->IsItemEquipped(item));
    EXPECT_FALSE(controller->TryUnEquipItem(item, Manual));
    // This comes after the calls that need the axe, because the typed form overwrites item with
    // what it found, here nothing.
    EXPECT_FALSE(controller->TryGetEquippedItem(TestSlot("left"), item));
    EXPECT_TRUE(controller->IsSlotFree(TestSlot("left")));
    EXPECT_THAT(game.TakeErrors(), testing::AllOf(testing::SizeIs(4), testing::Each(EndsWith("() Not initialized!"))));
}

TEST(EquipSlotsSaveDataNode, ASlotWhoseItemIsGoneStaysOccupiedAndGivesNothing) {
    TestEquipment game(SaveWithSlots(SavedSlots(R"({"SD":"left","IID":1},{"SD":"top","IID":2})")));
    const auto controller = game.Controller();
    const auto story = New<SlotStory>(controller);
    game.Clear("top");
    EXPECT_EQ(story->Take(), "dirty ") << "Nobody has asked for the cap, so nobody hears of it.";

    // Printing looks the axe up, so the entry remembers it from here on, though only weakly.
    // Removing it from the inventory then leaves the entry with its ID alone.
    EXPECT_EQ(PrintEquipped(controller), "left=axe");
    game.Items()->RemoveItem(1);
    Ref<IItemInstance> item;
    int itemID = 0;
    EXPECT_EQ(PrintEquipped(controller), "");
    EXPECT_FALSE(controller->TryGetEquippedItem(TestSlot("left"), item));
    EXPECT_TRUE(controller->TryGetEquippedItemID(TestSlot("left"), itemID));
    EXPECT_EQ(itemID, 1);

    game.Equip("left", game.Give("stick"));
    // The axe had been looked up, so its leaving is announced, but the instance is gone by now,
    // and the listeners get none.
    EXPECT_EQ(story->Take(), "-none dirty +stick ");
}

TEST(EquipSlotsSaveDataNode, AnItemOfAnotherModuleWithTheSameIDDoesNotHideTheWornOne) {
    auto save = SaveWithSlots(SavedSlots(R"({"SD":"left","IID":1})"));
    save["testStacks"] = R"({"ItmsDat": {"Items": [{"Id": 1, "ItmDef": "ore"}]}})";
    TestEquipment game(save);
    const Ref<IInventoryModule> items = game.Items();
    game.Manager()->UnregisterModule(items); // The stacks are asked first.
    game.Manager()->RegisterModule(items);
    // Both modules have an item with the ID 1, and the search meets the ore first. It has to pass
    // over it by class and go on, or the slot would seem empty.
    EXPECT_EQ(PrintEquipped(game.Controller()), "left=axe");
}

TEST(EquipSlotsSaveDataNode, KeepsARetiredSlotInTheSaveAndFreesItsItem) {
    const std::string retired = R"({"SD":"belt","IID":1})";
    TestEquipment game(SaveWithSlots(SavedSlots(retired + R"(,{"SD":"top","IID":2})")));
    EXPECT_THAT(game.TakeErrors(), ElementsAre(HasSubstr("'belt' not found")));
    EXPECT_EQ(PrintEquipped(game.Controller()), "top=cap");
    EXPECT_FALSE(game.Controller()->IsItemEquipped(1));

    // This change makes the set be written again, so the comparison below sees a new save and not
    // the loaded text.
    game.Clear("top");
    game.RunFrames(2);
    EXPECT_EQ(ReadEntry("testSlots"), SavedSlots(retired));
}

TEST(EquipSlotsSaveDataNode, ADamagedSaveCostsOnlyWhatIsDamaged) {
    const std::string cap = R"(,{"SD":"top","IID":2})";
    const std::pair<std::string, std::string> cases[] = {
        {"{}", "right=stick"},
        {R"({"ESSD":null})", "right=stick"},
        {R"({"ESSD":{"EqpEnt":null}})", "right=stick"},
        {SavedSlots("null,5" + cap), "top=cap right=stick"},
        {SavedSlots(R"({"IID":1})" + cap), "top=cap right=stick"},
        {SavedSlots(R"({"SD":7,"IID":1})" + cap), "top=cap right=stick"},
        {SavedSlots(R"({"SD":"right","IID":"one"})" + cap), "right=stick top=cap"},
    };
    // The order in the expected text tells whether the damaged entry survived. A dropped one lets
    // the stick come after the cap. The one with the unreadable ID still holds "right", so the
    // stick takes over its place ahead of the cap.
    for (const auto& [save, equipped] : cases) {
        SCOPED_TRACE(save);
        TestEquipment game(SaveWithSlots(save));
        EXPECT_LE(game.TakeErrors().size(), 1u);
        game.Equip("right", game.Give("stick"));
        EXPECT_EQ(PrintEquipped(game.Controller()), equipped);
    }
}

} // namespace
} // namespace Qorv
