/*
 * Builds item displays from JSON under a shown view, hands them items and compares what a player
 * would see: words, pictures, active parts and states. Show sets the fixture's root, from which
 * Part, IsSeen and Words read, so it has to come first, and a second call puts a new tree in place
 * of the last. What is passed to DisplayItemInstance is mostly checked at once, while changes made
 * on an item itself are checked only after some frames have run. Errors that a display is expected
 * to log are taken with TakeErrors and compared as well.
 */
#include "engine/canvas/Image.h"
#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "framework/inventory/displays/AItemSlotDisplay.h"
#include "framework/inventory/displays/ItemButtonDisplay.h"
#include "framework/inventory/displays/ItemDefinitionDisplays.h"
#include "framework/inventory/displays/ItemMasterDisplay.h"
#include "framework/inventory/displays/UniversalItemDisplay.h"
#include "framework/inventory/items/ItemRewardInstance.h"
#include "framework/rewards/display/RewardDisplayControllers.h"
#include "framework/ui/progress/AProgressBarController.h"
#include "framework/ui/sequencer/GlobalSequencer.h"
#include "framework/ui/state/AMultiStateBehaviour.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/viewtree/ParentViewBehaviour.h"
#include "testing/TestItems.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

// One narrows by class and the other by interface, so a TestItem and a stack find different
// masters, and none is accepted by neither.
class GearOnlyDisplay : public ItemMasterDisplay<TestItem> {};
class StackOnlyDisplay : public ItemMasterDisplay<IItemWithStack> {};
class ShelfSlotDisplay : public AItemSlotDisplay<AItemMasterDisplay> {};

// It doesn't follow the item by itself, so it counts only what its master hands it.
struct PushCounter : Component, virtual IItemInstanceDisplay {
    // Masters push to their children whatever this answers, as the counts in the tests show.
    bool CanDisplay(const Ref<IItemInstance>&) const override { return false; }
    void DisplayItemInstance(const Ref<IItemInstance>&) override { ++pushes; }
    int pushes = 0;
};

// Joins a stack, a level and a copy requirement in one object, the three casts that
// ItemLevelUpStackDisplay needs together. The level is fixed at 4 and both ways to change it
// refuse, so only the two constructor numbers differ between cases. With 0 of 0 copies it can
// level up, since the comparison includes equality.
struct CopiesCard : TestStack, virtual IItemWithLevelUp, virtual ILevelUpStackRequirements {
    CopiesCard(int copies, int required) : TestStack(TestDefinition("token"), copies), required(required) {}
    int Level() const override { return 4; }
    bool TrySetLevel(int) override { return false; }
    bool CanLevelUp() override { return StackCount() >= required; }
    bool TryLevelUp() override { return false; }
    int GetStackRequirement(const Ref<IItemWithLevel>&) const override { return required; }
    int required;
};

// The grade is a plain field, so changing it tells no display; a test has to hand over an item
// again to have it read.
struct GradedTestRarity : BaseRarityDefinition, virtual IRarityWithGrade {
    bool IsValid() const override { return true; }
    int Grade() const override { return grade; }
    int grade = 0;
};

// The JSON in the tests names these classes by "$type", so they need registering like the real
// displays.
REGISTER_TYPE(GearOnlyDisplay);
REGISTER_TYPE(StackOnlyDisplay);
REGISTER_TYPE(ShelfSlotDisplay);
REGISTER_TYPE(PushCounter);

struct ItemDisplays : testing::Test, TestInventory {
    // Builds the object under a view that is shown.
    template <class T = AItemMasterDisplay> Ref<T> Show(const std::string& json) {
        // The wrapper carries the view behaviour, and the JSON under test becomes its only child.
        root = Build(R"({"rect": {}, "components": [{"$type": "ParentViewBehaviour"}], "children": [)" + json + "]}")
                   ->GetComponent<ParentViewBehaviour>();
        // Without this the view would not count as shown, and a master would not follow changes of
        // its item.
        root->OnShowView(nullptr);
        return root->GetComponentInChildren<T>();
    }

    // Paths start at the built object, not at the wrapper around it.
    Ref<Transform> Part(std::string_view path) { return root->GetTransform().Children().front()->Find(path); }
    // A part that is itself on but lies under a parent that is off counts as unseen.
    bool IsSeen(std::string_view path) { return Part(path)->GetObject().ActiveInHierarchy(); }

    // All words that can be seen.
    std::string Words() {
        std::string words;
        // Hidden and empty texts are skipped before the blank is added, so "3/5" and "4" give "3/5
        // 4" with no stray blanks.
        for (const Ref<Text>& text : root->GetComponentsInChildren<Text>())
            if (text->IsActiveAndEnabled() && !text->Content().empty())
                words += (words.empty() ? "" : " ") + text->Content();
        return words;
    }

    // The icon comes from the definition's sprite preset, while the rarity belongs to the item, so
    // a test can change the frame without touching the definition.
    Ref<TestItem> RareLance(int level) {
        Assets::Define("lance", R"({"$type": "TestItemDefinition", "NameLocalized": {"fallbackValue": "Lance"},
            "Type": "inventory/types/weapon",
            "SpritePreset": {"Elements": {"visuals/ids/item-icon": "ui/pictures/armoury/star-lance"}}})");
        return New<TestItem>(Assets::Load<TestItemDefinition>("lance"),
                             Assets::Load<BaseRarityDefinition>("inventory/rarities/rare"), level);
    }

    Ref<ParentViewBehaviour> root;
};

TEST_F(ItemDisplays, ATileShowsEachKindOfItemWithNothingLeftOfTheLastOne) {
    const auto tile = Show(R"({"template": "ui/items/tile"})");
    const auto picture = [&](const char* part) { return Part(part)->GetComponent<Image>(); };
    // Nothing has been displayed yet, so a fresh tile must already look vacant.
    EXPECT_TRUE(IsSeen("Vacant"));
    EXPECT_EQ(Words(), "");

    const auto lance = RareLance(12);
    tile->DisplayItemInstance(lance);
    EXPECT_EQ(Words(), "Lv 12");
    EXPECT_EQ(picture("Icon")->GetSprite(), Assets::Load<Sprite>("ui/pictures/armoury/star-lance"));
    EXPECT_EQ(picture("Rarity")->GetSprite(), Assets::Load<Sprite>("ui/pictures/armoury/frame-rare"));
    EXPECT_FALSE(IsSeen("Vacant") || IsSeen("Marks/Corner"));

    // Set before the item changes, so that the Tick check further down proves that a refresh
    // leaves the chosen state alone.
    tile->GetComponent<AMultiStateBehaviour>()->ApplyState("Chosen");
    lance->TrySetLevel(3);
    lance->TrySetRarity(Assets::Load<BaseRarityDefinition>("inventory/rarities/epic"));
    // Changes of the item reach the tile with the frames, not within the setters.
    RunFrames(2);
    EXPECT_EQ(Words(), "Lv 3");
    EXPECT_EQ(picture("Rarity")->GetSprite(), Assets::Load<Sprite>("ui/pictures/armoury/frame-epic"));
    EXPECT_TRUE(IsSeen("Tick"));

    // A stack has no level, so "Lv 3" must go as "×5" appears, and the epic frame must go too.
    tile->DisplayItemInstance(MakeStack("ore", 5));
    EXPECT_EQ(Words(), "×5");
    EXPECT_FALSE(picture("Rarity")->IsActiveAndEnabled() || IsSeen("Marks/Corner/Mark"));

    tile->DisplayItemInstance(nullptr);
    EXPECT_EQ(Words(), "");
    EXPECT_FALSE(IsSeen("Icon"));
    // The icon is hidden, yet the definition display still holds the ore, the last definition it
    // was given.
    EXPECT_EQ(tile->GetComponent<ItemDefinitionDisplay>()->ItemDefinition(), TestDefinition("ore"));
}

TEST_F(ItemDisplays, AMasterFollowsOnlyItsPresentItemAndOnlyWhileItIsShown) {
    // The Transform in the list is no item display, so the master has to get past it to reach the
    // counter.
    const auto master = Show(R"({"components": [{"$type": "PushCounter"},
        {"$type": "ItemMasterDisplay", "ChildDisplays": ["#.:Transform", "#.:PushCounter"]}]})");
    int& pushes = master->GetComponent<PushCounter>()->pushes;
    // Counting starts at zero, which leaves out the push made by DisplayItemInstance. Two changes
    // before the frames are expected to give one push, not two. Each call ends at level 3 and the
    // next starts with 2, so there is a real change every time.
    const auto pushesAfterChanging = [&](const Ref<TestItem>& item) {
        pushes = 0;
        item->TrySetLevel(2);
        item->TrySetLevel(3);
        RunFrames(2);
        return pushes;
    };
    const auto stick = MakeItem("stick"), axe = MakeItem("axe");
    master->DisplayItemInstance(stick);
    EXPECT_EQ(pushesAfterChanging(stick), 1);

    master->DisplayItemInstance(axe);
    // After the switch to the axe, the stick must no longer be listened to.
    EXPECT_EQ(pushesAfterChanging(stick), 0);
    master->AutoUpdateOnItemChangeEnabled(false);
    EXPECT_EQ(pushesAfterChanging(axe), 0);
    // Turned on again before the view hides, so that the next zero is due to hiding and not to
    // this switch.
    master->AutoUpdateOnItemChangeEnabled(true);

    root->OnHideView(nullptr);
    EXPECT_EQ(pushesAfterChanging(axe), 0);
    // An explicit call gets through even while hidden; only following the item is suspended.
    master->DisplayItemInstance(stick);
    EXPECT_EQ(pushes, 1);
    EXPECT_EQ(pushesAfterChanging(stick), 0);
    root->OnShowView(nullptr);
    // The helper has just reset the count to 0, so this one push comes from showing the view,
    // without any frame: the master catches up on what it missed.
    EXPECT_EQ(pushes, 1);
    EXPECT_EQ(pushesAfterChanging(stick), 1);
}

TEST_F(ItemDisplays, ADestroyedTileLetsItsItemGo) {
    auto item = MakeItem("axe");
    const WeakRef<TestItem> watched = item;
    Show(R"({"template": "ui/items/tile"})")->DisplayItemInstance(item);
    root->OnHideView(nullptr);
    // The item is given once while shown and once more while hidden, so both ways of taking hold
    // of it must let go on destruction.
    root->GetComponentInChildren<AItemMasterDisplay>()->DisplayItemInstance(item);
    Destroy(&root->GetObject());
    // The exchange moves the test's last reference into a temporary that ends with this statement.
    // The level-up also makes the item announce a change after its tile was destroyed.
    std::exchange(item, nullptr)->TryLevelUp();
    // Lets any update still waiting run out before the weak reference is checked.
    RunFrames(2);
    EXPECT_FALSE(watched);
}

TEST_F(ItemDisplays, ACardShowsItsCopiesAndWhetherTheyAreEnough) {
    Finish(New<SequencerInitializer>()->Load({}));
    const auto card = Show(R"({"template": "ui/items/card"})");
    // 3 of 5 fills the bar to 0.6, and 7 of 5 would be 1.4 but is shown as 1. With 0 of 0 nothing
    // is required, which counts as full. The plain stack and none come between and after the
    // cards, so each must clear the words, bar and dot of the card before it. The trailing 4 is
    // the fixed level of CopiesCard.
    const struct {
        Ref<IItemInstance> item;
        const char* words;
        float progress;
        bool hasDot;
    } cases[] = {{New<CopiesCard>(3, 5), "3/5 4", 0.6f, false},
                 {New<CopiesCard>(7, 5), "7/5 4", 1, true},
                 {MakeStack("ore", 2), "", 0, false},
                 {New<CopiesCard>(0, 0), "0/0 4", 1, true},
                 {nullptr, "", 0, false}};
    for (const auto& [item, words, progress, hasDot] : cases) {
        card->DisplayItemInstance(item);
        // Gives the displayed progress time to arrive at its target before it is compared.
        RunSeconds(0.5);
        EXPECT_EQ(Words(), words);
        EXPECT_FLOAT_EQ(Part("Marks/Copies")->GetComponent<AProgressBarController>()->DisplayedProgress(), progress)
            << words;
        EXPECT_EQ(IsSeen("Marks/Dot"), hasDot) << words;
    }
}

TEST_F(ItemDisplays, TextsAreWrittenForTheItemsThatHaveThem) {
    // The first column is pasted in after "$type":, so it can carry further fields such as Prefix.
    // The text starts as "old", and a row that expects "old" proves that the display wrote
    // nothing. A stack of 0 gives no words because the text's object is switched off, unless
    // HideWhenZero is false.
    const struct {
        const char* display;
        Ref<IItemInstance> item;
        const char* words;
    } cases[] = {{R"("ItemLevelWithMaxDisplay")", MakeItem("axe", "tin", 7), "7/10"},
                 {R"("ItemLevelWithMaxDisplay")", MakeStack("ore"), "old"},
                 {R"("ItemMaxLevelDisplay")", MakeItem("axe"), "10"},
                 {R"("ItemMaxLevelDisplay")", nullptr, "old"},
                 {R"("ItemStackDisplay", "Prefix": "x", "Suffix": "!")", MakeStack("ore", 12), "x12!"},
                 {R"("ItemStackDisplay")", MakeStack("token", 0), ""},
                 {R"("ItemStackDisplay", "HideWhenZero": false)", MakeStack("token", 0), "0"},
                 {R"("ItemStackDisplay", "NumberFormatter": {"$type": "LargeNumberFormatterDefinition"})",
                  MakeStack("ore", 1200), "1,200"},
                 {R"("ItemLevelUpStackDisplay")", MakeItem("axe"), "N/A"}};
    for (const auto& [display, item, words] : cases) {
        // Doubled braces come out as single ones, and only {0} is replaced. Each row builds a new
        // display, so no text carries over from the row before.
        Show<IItemInstanceDisplay>(Format(R"({{"components": [{{"$type": {0}, "ValueText": "#Value"}}],
            "children": [{{"name": "Value", "components": [{{"$type": "Text", "text": "old"}}]}}]}})",
                                          display))
            ->DisplayItemInstance(item);
        EXPECT_EQ(Words(), words) << display;
    }
}

TEST_F(ItemDisplays, AGradeLightsItsStarsAndComplainsOfTooFew) {
    const auto display = Show<IItemInstanceDisplay>(R"({"components": [{"$type": "ToggleState"},
            {"$type": "ItemRarityGradeDisplay", "Stars": ["#A", "#B"], "AvailableToggle": "#."}],
        "children": [{"name": "A", "components": [{"$type": "Text", "text": "a"}]},
                     {"name": "B", "components": [{"$type": "Text", "text": "b"}]}]})");
    const auto rarity = New<GradedTestRarity>();
    // The order makes stars go off as well as on: 1 lights A, -1 clears it, 5 lights both, 0
    // clears them and 2 lights both again.
    for (const auto& [grade, stars] : {std::pair(1, "a"), {-1, ""}, {5, "a b"}, {0, ""}, {2, "a b"}}) {
        rarity->grade = grade;
        display->DisplayItemInstance(New<TestItem>(TestDefinition("axe"), rarity, 1));
        EXPECT_EQ(Words(), stars);
        EXPECT_EQ(root->GetComponentInChildren<AToggleableBehaviour>()->State(), grade > 0);
    }
    // This item's rarity has no grade, so it must count as 0 and clear the two stars left by grade
    // 2.
    display->DisplayItemInstance(MakeItem("axe"));
    EXPECT_EQ(Words(), "");
    // Exactly one error: 5 exceeds the two stars, while 2 just fits.
    EXPECT_THAT(TakeErrors(), testing::ElementsAre(testing::HasSubstr("grade 5 but display supports maximum grade 2")));
}

TEST_F(ItemDisplays, AStateSaysWhetherThereIsAnItem) {
    // The state starts as "Enabled", so finding "Undefined" before any item is given proves that
    // the display applied it. Neither name is set on the display, which makes this a check of its
    // defaults too.
    const auto display = Show<IItemInstanceDisplay>(R"({"components": [
        {"$type": "MultiStateStagelBehaviour", "CurrentState": "Enabled", "StatePresets": {"Undefined": [], "Enabled": []}},
        {"$type": "ItemNullStateDisplay", "StateDisplay": "#."}]})");
    const auto state = root->GetComponentInChildren<AMultiStateBehaviour>();
    EXPECT_EQ(state->CurrentState(), "Undefined");
    display->DisplayItemInstance(MakeItem("axe"));
    EXPECT_EQ(state->CurrentState(), "Enabled");
}

TEST_F(ItemDisplays, ATapClimbsTheTreeAndThenReachesListenersWithTheItemThatWasTapped) {
    const auto tile = Show(R"({"template": "ui/items/tile"})");
    Ref<IItemButtonDisplay> button;
    // Asserted rather than expected, since the rest of the test uses the button.
    ASSERT_TRUE(tile->TryGetChildDisplay(button));
    std::string heard;
    root->OnGameEvent().Add([&](std::string_view eventID, const Any& item) {
        heard += Format("{0}:{1} ", eventID, PrintItem(item.As<IItemInstance>()));
        // Swaps the item in the middle of the tap. The click listener runs after this and must
        // still hear "axe", the item that was tapped.
        tile->DisplayItemInstance(MakeItem("cap"));
    });
    button->OnItemClickEvent().Add(
        [&](const Ref<IItemButtonDisplay>&, const Ref<IItemInstance>& item) { heard += PrintItem(item); });
    // Returns what was heard and empties it, so each tap is judged alone.
    const auto tap = [&] {
        tile->GetComponent<Button>()->OnClick().Invoke();
        return std::exchange(heard, "");
    };

    tile->DisplayItemInstance(MakeItem("axe"));
    EXPECT_EQ(tap(), "InvItemClicked:axe axe");
    root->OnHideView(nullptr);
    EXPECT_EQ(tap(), "");
    root->OnShowView(nullptr);
    button->IsClickedGameEventDispatchEnabled(false);
    // "cap" was left by the first tap. With the game event off only the click listener speaks, so
    // there is no "InvItemClicked" part.
    EXPECT_EQ(tap(), "cap");
    // The handler refers to locals of this test, while root belongs to the fixture and outlives
    // them.
    root->OnGameEvent().Clear();
}

TEST_F(ItemDisplays, AUniversalDisplayActivatesTheFirstVariantThatAccepts) {
    // Both Gear and Spare accept the axe. Spare comes first among the children but last in the
    // variants, so Gear winning proves that the list decides. The null entry must be passed over.
    const auto universal = Show<UniversalItemDisplay>(R"({"components": [
            {"$type": "UniversalItemDisplay", "ItemDisplayVariants": [null, "#Gear", "#Stack", "#Spare"]}],
        "children": [{"name": "Spare", "components": [{"$type": "GearOnlyDisplay"}]},
            {"name": "Gear", "components": [{"$type": "GearOnlyDisplay"}]},
            {"name": "Stack", "components": [{"$type": "PushCounter"},
                                             {"$type": "StackOnlyDisplay", "ChildDisplays": ["#.:PushCounter"]}]}]})");
    const std::pair<Ref<IItemInstance>, std::string> cases[] = {
        {MakeItem("axe"), "Gear"}, {MakeStack("ore"), "Stack"}, {nullptr, ""}};
    for (const auto& [item, active] : cases) {
        universal->DisplayItemInstance(item);
        // The item is kept even when no variant accepts it.
        EXPECT_EQ(universal->Item(), item);
        EXPECT_EQ(universal->CanDisplay(item), !active.empty());
        for (const char* variant : {"Gear", "Stack", "Spare"})
            EXPECT_EQ(IsSeen(variant), variant == active) << variant;
        Ref<PushCounter> child;
        // The counter sits under Stack, so it may be found only while that variant is the active
        // one.
        EXPECT_EQ(universal->TryGetChildDisplay(child), active == "Stack");
    }
}

TEST_F(ItemDisplays, ASlotHoldsASilentItemUntilOneIsShown) {
    const auto slot = Show<ShelfSlotDisplay>(R"({"components": [
        {"$type": "ItemMasterDisplay"}, {"$type": "ToggleState"},
        {"$type": "ShelfSlotDisplay", "ItemMasterDisplay": "#.", "IsOccupiedToggleState": "#."}]})");
    const auto looksOccupied = [&] { return slot->GetComponent<AToggleableBehaviour>()->State(); };
    const auto axe = MakeItem("axe");
    // The slot counts as occupied, but neither its toggle nor its master has heard of the item.
    slot->SetItemSilent(axe);
    EXPECT_TRUE(slot->IsOccupied() && !looksOccupied() && !slot->BaseItemMasterDisplay()->Item());
    slot->ShowItem(axe);
    EXPECT_TRUE(slot->Item() == axe && looksOccupied());

    // The slot now holds the cap while its master still shows the axe. SetEmpty has to clear both
    // and log the mismatch once.
    slot->SetItemSilent(MakeItem("cap"));
    slot->SetEmpty();
    EXPECT_FALSE(slot->IsOccupied() || looksOccupied());
    EXPECT_THAT(TakeErrors(), testing::ElementsAre("[AItemSlotDisplay] Possible state desynchronization"));
}

TEST_F(ItemDisplays, EveryRewardRegionShowsItems) {
    const struct {
        // A std::string, because the template path below is joined with + from literals.
        std::string region;
        const char* words;
    } cases[] = {{"tiles", "×5"}, {"inline", "5"}, {"prize", "Lance Rare ×5 Lance"}};
    const auto lance = RareLance(1);
    for (const auto& [name, words] : cases) {
        const auto region = Show<ARewardInstanceDisplayController>(R"({"template": "ui/rewards/)" + name + R"("})");
        // Each region gets two rewards in turn, and the words are read only after the second, so a
        // text left over from the first, such as a level, would fail the comparison.
        region->SetRewardInstance(New<ItemRewardInstance>(lance));
        region->SetRewardInstance(New<ItemRewardInstance>(New<TestStack>(lance->Definition(), 5)));
        EXPECT_EQ(Words(), words);
    }
}

} // namespace
} // namespace Qorv
