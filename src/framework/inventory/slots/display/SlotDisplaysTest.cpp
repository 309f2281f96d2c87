/*
 * Tests how slot displays, the states they link to and the overlay's item flights work together.
 * The fixture builds small view trees from JSON and shows them; a test then links a display to a
 * state, changes the equipment or starts a flight, and reads the result back from the state, the
 * display or the clone. Flight tests step the frames by hand, so their numbers follow from the
 * overlay's default durations, alphas and scales.
 */
#include "engine/canvas/CanvasGroup.h"
#include "engine/tween/Tweens.h"
#include "engine/widgets/Button.h"
#include "framework/inventory/displays/ItemMasterDisplay.h"
#include "framework/inventory/slots/display/ALinkedItemSlotDisplay.h"
#include "framework/inventory/slots/display/AutoUpdateItemSlotStateData.h"
#include "framework/inventory/slots/display/ItemTransitionOverlayController.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/viewtree/ParentViewBehaviour.h"
#include "testing/TestEquipment.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

class PegSlotDisplay : public ALinkedItemSlotDisplay<AItemMasterDisplay> {};
class FlyingGearDisplay : public ItemMasterDisplay<TestItem> {};
REGISTER_TYPE(PegSlotDisplay);
REGISTER_TYPE(FlyingGearDisplay);

struct SlotDisplays : testing::Test, TestEquipment {
    // The JSON goes into a child list, so it may hold several objects with commas between them.
    // Each call points `root` at the newest tree, and only that one can be hidden through it.
    template <class T> Ref<T> Show(const std::string& json) {
        root = Build(R"({"rect": {}, "components": [{"$type": "ParentViewBehaviour"}], "children": [)" + json + "]}")
                   ->GetComponent<ParentViewBehaviour>();
        root->OnShowView(nullptr);
        return root->GetComponentInChildren<T>();
    }

    Ref<PegSlotDisplay> ShowPeg() {
        return Show<PegSlotDisplay>(R"({"rect": {"position": [30, 0]}, "components": [
            {"$type": "Image"}, {"$type": "Button"}, {"$type": "ItemButtonDisplay", "Button": "#."},
            {"$type": "ItemMasterDisplay", "ChildDisplays": ["#.:ItemButtonDisplay"]},
            {"$type": "PegSlotDisplay", "ItemMasterDisplay": "#."}]})");
    }

    static auto FollowLeft() { return New<AutoUpdateItemSlotStateData>(TestSet(), TestSlot("left"), Vector3(), true); }

    Ref<ParentViewBehaviour> root;
    const Ref<ItemSlotStateData> state = New<ItemSlotStateData>(nullptr, Vector3(5, 0, 0));
};

TEST_F(SlotDisplays, ASilentItemIsHeldButNotShownYet) {
    const auto peg = ShowPeg();
    const auto axe = MakeItem("axe"), stick = MakeItem("stick");
    std::vector<Ref<IItemInstance>> shown;
    // This reads the item on the master display, not the one the state holds. A repeated entry is
    // thus a run in which the former item was still on display.
    state->InitializeDisplayAction(
        [&](const Ref<ALinkedItemSlotDisplay<>>& slot) { shown.push_back(slot->BaseItemMasterDisplay()->Item()); });
    state->ShowItem(axe);
    peg->LinkState(state);

    // The silent item becomes the actual one at once, but it enters the list only after ShowItem.
    peg->SetItemSilent(stick);
    EXPECT_EQ(peg->CurrentActualItem(), stick);
    peg->ShowItem(stick);
    peg->SetItemSilent(nullptr);
    EXPECT_FALSE(peg->IsOccupied());
    peg->SetEmpty();
    EXPECT_THAT(shown, testing::ElementsAre(axe, axe, stick, stick, nullptr));
}

TEST_F(SlotDisplays, AStateIsWhereItsLatestDisplayIs) {
    const auto first = ShowPeg(), second = ShowPeg();
    second->GetTransform().Position({70, 0, 0});
    first->LinkState(state);
    EXPECT_EQ(state->WorldPosition().x, 30);
    // The first display unlinks after the second has taken over, which must not cut the second's
    // link. Once the second is gone too, the state falls back to the 5 it was built with.
    second->LinkState(state);
    first->UnlinkState();
    EXPECT_EQ(state->WorldPosition().x, 70);
    second->UnlinkState();
    EXPECT_EQ(state->WorldPosition().x, 5);
    // An unlinked display must no longer get the state's items.
    state->ShowItem(MakeItem("axe"));
    EXPECT_FALSE(second->ItemMasterDisplay()->Item());
}

TEST_F(SlotDisplays, ATapReachesTheStateOnceWhileTheSlotIsLinked) {
    const auto peg = ShowPeg();
    int taps = 0;
    state->SignalItemClicked().AddListener([&](const Ref<ALinkedItemSlotDisplay<>>& slot) { taps += slot == peg; });
    // This tap comes before the link and must not count.
    peg->GetComponent<Button>()->OnClick().Invoke();
    peg->LinkState(state);
    // Hiding and showing again must leave exactly one listener on the button: with none the count
    // would be 0, with two it would be 2.
    root->OnHideView(nullptr);
    root->OnShowView(nullptr);
    peg->GetComponent<Button>()->OnClick().Invoke();
    EXPECT_EQ(taps, 1);
}

TEST_F(SlotDisplays, AStateFollowsItsOwnSlotUntilItIsDisposed) {
    const auto axe = Give("axe"), stick = Give("stick");
    Equip("left", axe);
    const auto left = FollowLeft();
    // A change in another slot of the set must leave this state alone.
    Equip("right", Give("stick"));
    EXPECT_EQ(left->VisualItem(), axe);
    Equip("left", stick);
    EXPECT_EQ(left->VisualItem(), stick);
    // Even with auto update off, the state must notice that its slot is empty.
    left->AutoUpdate(false);
    Clear("left");
    EXPECT_FALSE(left->IsOccupied());
    left->Dispose();
    Equip("left", axe);
    EXPECT_FALSE(left->IsOccupied());
}

TEST_F(SlotDisplays, AStateMovesToEachNewControllerOfItsSet) {
    const auto axe = Give("axe");
    Equip("left", axe);
    Sets()->UnRegisterSetController(TestSet());
    const auto left = FollowLeft();
    EXPECT_FALSE(left->VisualItem());
    // The axe was equipped before the state existed, so the state has to read the slot when the
    // controller arrives, not wait for the next change.
    Sets()->RegisterSetController(TestSet(), Controller());
    EXPECT_EQ(left->VisualItem(), axe);

    Sets()->RegisterSetController(TestSet(), MakeController());
    Clear("left");
    EXPECT_EQ(left->VisualItem(), axe);
}

// This has no fixture, since that would bring the equipment sets along. Dispose must also work on
// a state that never found the module.
TEST(SlotState, WithoutTheSetsModuleItSaysSoAndStaysPlain) {
    TestInventory game;
    const auto state = New<AutoUpdateItemSlotStateData>(nullptr, nullptr, Vector3(), true);
    EXPECT_THAT(game.TakeErrors(), testing::ElementsAre("[IInventoryEquipmentSetsModule] Service not found"));
    state->ShowItem(MakeItem("axe"));
    EXPECT_TRUE(state->IsOccupied());
    state->Dispose();
}

TEST_F(SlotDisplays, TheEquippedMarkFollowsItsItemAndCatchesUpWhenItIsShown) {
    const auto display = Show<IItemInstanceDisplay>(R"({"components": [{"$type": "ToggleActiveObjects"},
        {"$type": "ItemEquippedStateDisplay", "EquipmentSetDefinition": "test/sets/body", "EquippedToggle": "#."}]})");
    const auto mark = root->GetComponentInChildren<AToggleableBehaviour>();
    const auto axe = Give("axe");
    display->DisplayItemInstance(axe);
    Equip("right", Give("stick"));
    EXPECT_FALSE(mark->State());
    Equip("left", axe);
    EXPECT_TRUE(mark->State());

    // While hidden, the mark keeps its old state. Showing it must read the equipment again, as the
    // change itself was missed.
    root->OnHideView(nullptr);
    Clear("left");
    EXPECT_TRUE(mark->State());
    root->OnShowView(nullptr);
    EXPECT_FALSE(mark->State());

    Sets()->UnRegisterSetController(TestSet());
    display->DisplayItemInstance(axe);
    EXPECT_THAT(TakeErrors(),
                testing::ElementsAre("[ItemEquippedStateDisplay] Unable to get EquipController for 'body'"));
}

struct ItemFlights : SlotDisplays {
    // The empty template comes first, so every flight here also checks that such an entry is
    // passed over.
    ItemFlights() {
        Assets::Define("test/flyer", R"({"rect": {}, "components": [{"$type": "FlyingGearDisplay"}]})");
        overlay = Show<ItemTransitionOverlayController>(R"({"components": [
            {"$type": "ItemTransitionOverlayController", "DisplayTembrels": [null, "test/flyer"],
             "UnequipTweenTarget": "#Exit"}]}, {"name": "Exit", "rect": {"position": [0, -100]}})");
    }

    // `state` is both the target and the owner of the tween, so a second call completes the flight
    // of the first.
    Tween FlyIn(const Ref<IItemInstance>& item) {
        const auto show = [item](const Ref<IItemMasterDisplay>& clone) { clone->DisplayItemInstance(item); };
        return overlay->AnimateEquip(item, {-100, 0, 0}, state, show, countArrival, state, {2, 2, 2});
    }
    Ref<AItemMasterDisplay> Clone() const { return overlay->GetComponentInChildren<AItemMasterDisplay>(); }

    Ref<ItemTransitionOverlayController> overlay;
    int arrivals = 0;
    const Action<> countArrival = [this] { ++arrivals; };
};

TEST_F(ItemFlights, AnItemFliesToAMovingSlotAndPopsThereWhileGameTimeStandsStill) {
    Time::Scale(0);
    const auto peg = ShowPeg();
    peg->LinkState(state);
    FlyIn(MakeItem("axe"));
    const auto clone = Clone();
    EXPECT_EQ(clone->GetTransform().Position().x, -100);
    EXPECT_FLOAT_EQ(clone->GetComponent<CanvasGroup>()->Alpha(), 0.7f);

    // The flight takes 0.3 s, or 18 frames of 1/60 s: after 17 it is still under way, and the next
    // one lands it.
    RunFrames(17);
    EXPECT_EQ(arrivals, 0);
    // The slot moves just before the last frame. Landing at 80 and not at 30 shows that the target
    // is read during the flight, and the next move shows that the pop follows it too.
    peg->GetTransform().Position({80, 0, 0});
    RunFrames(1);
    EXPECT_EQ(arrivals, 1);
    EXPECT_FLOAT_EQ(clone->GetTransform().Position().x, 80);
    peg->GetTransform().Position({90, 0, 0});
    // Half the pop takes 0.15 s, or 9 frames, and brings the clone to 1.3 times its target scale
    // of 2, which is 2.6.
    RunFrames(9);
    EXPECT_FLOAT_EQ(clone->GetTransform().Position().x, 90);
    EXPECT_NEAR(clone->GetTransform().LocalScale().x, 2.6, 0.01);
    // Shrinking back takes 9 more frames, and one is to spare. The reference turns false once the
    // clone is destroyed.
    RunFrames(10);
    EXPECT_FALSE(clone);
    EXPECT_EQ(arrivals, 1);
}

TEST_F(ItemFlights, TheOwnersNextFlightCompletesOneAndAKilledOneNeverArrives) {
    FlyIn(MakeItem("axe"));
    const Tween second = FlyIn(MakeItem("stick"));
    EXPECT_EQ(arrivals, 1);
    // Clone() gives the first display it finds, so the completed flight's clone must be gone
    // before this can read the stick.
    RunFrames();
    EXPECT_EQ(PrintItem(Clone()->Item()), "stick");
    second.Kill();
    // A second outlasts the whole 0.6 s of flight and pop, so a late arrival would show.
    RunSeconds(1);
    EXPECT_EQ(arrivals, 1);
    EXPECT_FALSE(Clone());
}

TEST_F(ItemFlights, AnItemThatIsTakenOffFadesTowardsTheExitAndCallsBackTwice) {
    overlay->AnimateUnequip(MakeItem("axe"), {}, countArrival, state);
    // Completing the owner's tweens must not touch this flight, or the clone would not be halfway
    // below.
    Tweens::Complete(state);
    // Nine of 18 frames are half the time, where InOutQuad is also at one half: y goes from 0 to
    // -100 and is at -50, alpha goes from 0.4 to 0 and is at 0.2.
    RunFrames(9);
    EXPECT_EQ(PrintItem(Clone()->Item()), "axe");
    EXPECT_NEAR(Clone()->GetTransform().Position().y, -50, 1);
    EXPECT_NEAR(Clone()->GetComponent<CanvasGroup>()->Alpha(), 0.2, 0.01);
    RunFrames(10);
    EXPECT_EQ(arrivals, 2);
    EXPECT_FALSE(Clone());
}

TEST_F(ItemFlights, AnItemWithoutATemplateArrivesAtOnce) {
    // No frame runs here, so both callbacks must come from within the calls, one from each.
    EXPECT_FALSE(FlyIn(MakeStack("ore")));
    EXPECT_FALSE(overlay->AnimateUnequip(MakeStack("ore"), {}, countArrival, state));
    EXPECT_EQ(arrivals, 2);
}

} // namespace
} // namespace Qorv
