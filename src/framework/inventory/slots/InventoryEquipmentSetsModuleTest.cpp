/*
 * Tests the sets module and the shared equip manager against the TestEquipment fixture. The module
 * tests cover the order of its signals, the search for an item across two sets and the typed
 * lookup of a controller. The last test drives a manager that passes calls on to a controller and
 * checks that the controller's content and events agree.
 */
#include "framework/inventory/slots/InventoryEquipmentSetsModule.h"

#include "framework/inventory/slots/ASharedEquipManager.h"
#include "testing/TestEquipment.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

using enum DirtyFlag;

// Returns whatever controller the test puts into its field, which gives the inherited calls
// something to act on.
struct BodyEquipManager : ASharedEquipManager {
    Ref<IEquipController> BaseEquipController() const override { return controller; }

    Ref<IEquipController> controller;
};

REGISTER_TYPE(BodyEquipManager);

TEST(InventoryEquipmentSetsModule, ARegistrationFirstRemovesTheOneBefore) {
    TestEquipment game;
    const auto sets = game.Sets();
    // Each signal adds a word, so the final string checks both the count and the order of the
    // events.
    std::string story;
    sets->OnEquipmentSetRegistered().AddListener([&](const auto&, const auto&) { story += "in "; });
    sets->OnEquipmentSetUnregistered().AddListener([&](const auto&, const Ref<IEquipController>& controller) {
        story += controller == game.Controller() ? "out " : "? ";
    });

    // The story starts with "out" because the fixture's set already has this controller.
    // Registering it again gives "out in ", and the null controller then adds the last "out ".
    sets->RegisterSetController(TestSet(), game.Controller());
    sets->RegisterSetController(TestSet(), nullptr);
    // The null registration has already removed the entry, so nothing is left to remove and no
    // further word is added.
    EXPECT_FALSE(sets->UnRegisterSetController(TestSet()));
    EXPECT_EQ(story, "out in out ");

    // Starts out filled, to show that a failed lookup empties it.
    Ref<IEquipController> controller = game.Controller();
    EXPECT_FALSE(sets->TryGetEquipmentSetController(TestSet(), controller));
    EXPECT_FALSE(controller);
    EXPECT_FALSE(sets->TrySetEquippedItem(TestSet(), TestSlot("left"), game.Give("axe"), Manual));
}

TEST(InventoryEquipmentSetsModule, FindsTheSetOfAnItemAndTheTypedFaceOfAController) {
    TestEquipment game;
    const auto sets = game.Sets();
    const auto spare = Assets::Create<BaseEquipmentSetDefinition>();
    sets->RegisterSetController(spare, MakeController());
    const auto axe = game.Give("axe");
    // The same axe goes into both sets, so the search has two possible answers and the order of
    // the sets decides.
    sets->TrySetEquippedItem(spare, TestSlot("right"), axe, Manual);
    sets->TrySetEquippedItem(TestSet(), TestSlot("left"), axe, Manual);

    Ref<IEquipmentSetDefinition> set;
    Ref<IEquipmentSlotDefinition> slot;
    EXPECT_TRUE(sets->TryGetBaseSlotWithEquippedItem(axe, set, slot) && set == TestSet() && slot == TestSlot("left"));
    // The axe is in the left slot of this set, so taking it from the right one has to fail and
    // leave it where it is.
    EXPECT_FALSE(sets->TryUnEquipItem(TestSet(), TestSlot("right"), axe, Manual));
    EXPECT_TRUE(sets->TryUnEquipItem(TestSet(), TestSlot("left"), axe, Manual));
    // With the axe gone from the first set, the search goes on to the spare one.
    EXPECT_TRUE(sets->TryGetBaseSlotWithEquippedItem(axe, set, slot) && set == spare && slot == TestSlot("right"));
    // No item has this ID, and the outputs filled by the search before must come back empty.
    EXPECT_FALSE(sets->TryGetBaseSlotWithEquippedItem(99, set, slot) || set || slot);

    Ref<IEquipControllerOf<TestItem>> ofItems;
    Ref<IEquipControllerOf<TestStack>> ofStacks;
    ASSERT_TRUE(sets->TryGetTypedEquipmentSetController(spare, ofItems));
    EXPECT_EQ(ofItems->GetAllEquipped().at(0).Item, axe);
    EXPECT_FALSE(sets->TryGetTypedEquipmentSetController(spare, ofStacks));
    EXPECT_EQ(game.Manager()->GetModules<IInventoryEquipmentSetsModule>(), std::vector{sets});
}

TEST(ASharedEquipManager, StandsInForItsController) {
    TestEquipment game;
    game.Add<BodyEquipManager>()->controller = game.Controller();
    const auto manager = AGame::Service<IGlobalEquipManager>();
    int changes = 0;
    manager->OnEquippedItemChangeEvent().AddListener([&](const auto&, const auto&, bool) { ++changes; });
    const auto axe = game.Give("axe");

    EXPECT_TRUE(manager->TrySetEquippedItem(TestSlot("left"), axe, Manual));
    EXPECT_EQ(PrintEquipped(manager), "left=axe");
    EXPECT_TRUE(manager->IsItemEquipped(axe) && !manager->IsSlotFree(TestSlot("left")));
    EXPECT_FALSE(manager->TryUnEquipItemFromSlot(TestSlot("right"), axe, Manual));
    EXPECT_TRUE(manager->TryUnEquipItem(axe, Manual));
    EXPECT_EQ(PrintEquipped(game.Controller()), "");
    // One change for equipping and one for unequipping. The refused attempt on the right slot
    // raises none.
    EXPECT_EQ(changes, 2);
}

} // namespace
} // namespace Qorv
