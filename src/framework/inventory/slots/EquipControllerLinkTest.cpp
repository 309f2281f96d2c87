/*
 * Tests when a link, and the behaviour that uses one, begins, switches and stops following a
 * controller. The listeners append each call to a string, so one comparison checks both what was
 * told and in what order. Every test declares that string before the game, so it outlives whatever
 * still writes to it while the game is torn down.
 */
#include "framework/inventory/slots/EquipControllerLink.h"

#include "framework/inventory/slots/AEquipControllerListenerBehaviour.h"
#include "testing/TestEquipment.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

using SetRef = Ref<IEquipmentSetDefinition>;
using SlotRef = Ref<IEquipmentSlotDefinition>;

// Writes a+ for linked, a- for unlinked and a:axe for a change in a slot. The flag is left out, so
// putting on and taking off read the same.
struct NamedListener : Object, virtual IEquipControllerListener {
    NamedListener(std::string name, std::string& story) : name(std::move(name)), story(story) {}

    void HandleEquipControllerLinked(const SetRef&, const Ref<IEquipController>&) override { story += name + "+ "; }
    void HandleEquipControllerUnlinked(const SetRef&, const Ref<IEquipController>&) override { story += name + "- "; }
    void HandleEquippedItemChanged(const SetRef&, const SlotRef&, const Ref<IItemInstance>& item, bool) override {
        story += name + ":" + PrintItem(item) + " ";
    }

    std::string name;
    std::string& story;
};

// Prints the slots through EquipController(), which shows that the controller can be used during
// both calls. The story has to be set before the first link, since the handlers write to it
// unchecked.
struct SetFollower : AEquipControllerListenerBehaviour {
    void HandleEquipControllerLinked(const Ref<IEquipController>&) override {
        *story += "linked(" + PrintEquipped(EquipController()) + ") ";
    }
    void HandleEquipControllerUnlinked(const Ref<IEquipController>&) override {
        *story += "unlinked(" + PrintEquipped(EquipController()) + ") ";
    }
    void HandleEquippedItemChanged(const SlotRef&, const Ref<IItemInstance>& item, bool) override {
        *story += PrintItem(item) + " ";
    }

    std::string* story = nullptr;
};

// Lets the JSON below name the component by its type.
REGISTER_TYPE(SetFollower);

TEST(EquipControllerLink, KeepsAControllerThatWasThereUntilItIsDisposed) {
    std::string story;
    TestEquipment game;
    const auto link = New<EquipControllerLink>(TestSet(), New<NamedListener>("a", story));
    link->RegisterListener(New<NamedListener>("b", story));
    // A listener that was never registered is told of an unlinking all the same, as long as the
    // list has others in it.
    link->UnregisterListener(New<NamedListener>("stranger", story));
    EXPECT_EQ(std::exchange(story, ""), "a+ b+ stranger- ");
    New<EquipControllerLink>(TestSet())->UnregisterListener(New<NamedListener>("early", story));
    EXPECT_EQ(story, "") << "Nobody has ever listened to that link.";

    // The set gets a second controller, but the link stays with the first, which is the one that
    // game.Equip works on.
    game.Sets()->RegisterSetController(TestSet(), MakeController());
    game.Equip("left", game.Give("axe"));
    link->Dispose();
    game.Clear("left");
    // Dispose goes from the back of the list, so b leaves before a. The clearing after it leaves
    // no trace.
    EXPECT_EQ(story, "a:axe b:axe b- a- ");
    EXPECT_FALSE(link->EquipController());
}

TEST(EquipControllerLink, WaitsForTheModuleAndThenFollowsItsOwnSet) {
    std::string story;
    TestEquipment game;
    AGame::UnregisterService<IInventoryEquipmentSetsModule>();
    auto link = New<EquipControllerLink>(TestSet(), New<NamedListener>("a", story));
    // This link is gone before the module arrives, so its listener must never be called.
    New<EquipControllerLink>(TestSet(), New<NamedListener>("dropped", story));
    game.AddSetsModule();
    // A controller for some other set must not be taken for the one awaited.
    game.Sets()->RegisterSetController(Assets::Create<BaseEquipmentSetDefinition>(), MakeController());
    EXPECT_EQ(story, "");

    game.Sets()->RegisterSetController(TestSet(), game.Controller());
    game.Equip("left", game.Give("axe"));
    game.Sets()->RegisterSetController(TestSet(), MakeController());
    // Clears a slot of the controller that has just been replaced, so the story ends with a+.
    game.Clear("left");
    EXPECT_EQ(story, "a+ a:axe a- a+ ");

    // The exchanged reference dies at the end of this statement, so the weak one is empty unless
    // somebody else holds the link.
    const WeakRef<EquipControllerLink> dropped = std::exchange(link, nullptr);
    EXPECT_FALSE(dropped) << "The module or the controller keeps it alive.";
}

TEST(AEquipControllerListenerBehaviour, FollowsEveryControllerFromItsStartUntilItIsDestroyed) {
    std::string story;
    TestEquipment game;
    game.Equip("left", game.Give("axe"));
    const auto object =
        game.Build(R"({"components": [{"$type": "SetFollower", "TargetEquipmentSet": "test/sets/body"}]})");
    const auto follower = object->GetComponent<SetFollower>();
    follower->story = &story;
    EXPECT_FALSE(follower->IsActive());

    game.RunFrames();
    // The controller was there from the start, yet its unregistration is followed, unlike with a
    // link that keeps it for good.
    game.Sets()->UnRegisterSetController(TestSet());
    EXPECT_FALSE(follower->IsActive());
    // Happens while nothing is linked: the axe's leaving isn't told, and the next link finds the
    // slots empty.
    game.Clear("left");
    game.Sets()->RegisterSetController(TestSet(), game.Controller());
    game.Equip("top", game.Give("cap"));
    Destroy(object);
    game.RunFrames();
    // The story already ended with the unlinking that came with the destruction, so this change
    // must not appear.
    game.Clear("top");
    EXPECT_EQ(story, "linked(left=axe) unlinked(left=axe) linked() cap unlinked(top=cap) ");
}

} // namespace
} // namespace Qorv
