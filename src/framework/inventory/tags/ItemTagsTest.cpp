/*
 * Tests item tags on a small inventory with two modules, one for items and one for stacks. Each
 * test builds a TaggedInventory and changes tags through the module itself, the helper functions
 * or a component in a shown view. The outcome is read back as text, either from the changes that
 * the listeners have written down in order or from the saved JSON. TakeHeard empties that text, so
 * a comparison covers just what has happened since the one before.
 */
#include "engine/widgets/Button.h"
#include "framework/inventory/tags/AItemTagAdderOnItemDisplayed.h"
#include "framework/inventory/tags/AItemTagRemoverOnClick.h"
#include "framework/inventory/tags/AMirrorItemWithDefinitionTagDisplay.h"
#include "framework/inventory/tags/StringTags.h"
#include "framework/viewtree/ParentViewBehaviour.h"
#include "testing/TestItems.h"
#include "testing/TestSaves.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using namespace std::string_literals;
using testing::ElementsAre;
using testing::HasSubstr;

// The behaviours under test are templates. These give them concrete classes, which have to be
// registered below so that Show can name them as a "$type" in its data.
class TextTagAdder : public AItemTagAdderOnItemDisplayed<std::string> {};
class TextTagRemover : public AItemTagRemoverOnClick<std::string> {};
class TextTagMirror : public AMirrorItemWithDefinitionTagDisplay<std::string> {};

REGISTER_TYPE(TextTagAdder);
REGISTER_TYPE(TextTagRemover);
REGISTER_TYPE(TextTagMirror);

// A change made with this flag isn't in the save at once, which is why Saved runs frames before it
// reads.
constexpr DirtyFlag Soon = DirtyFlag::OnEndOfFrame;

// Only the module of the items has tags; that of the stacks has none.
struct TaggedInventory : TestInventory {
    // The saved text is put in place before the module is built, so a test can start from tags of
    // an earlier session. By default the list is empty.
    explicit TaggedInventory(const std::string& saved = R"({"L":[]})") : TestInventory({{"tags", saved}}) {
        CreatePersistent<StringItemTagsPersistentVariable>("tags");
        tags = Build(R"({"components": [
            {"$type": "StringItemTagsInventoryModule", "ModuleID": "test/modules/items", "SaveDataVariable": "test/tags"},
            {"$type": "StringNewItemTagging", "NewTag": "new"}, {"$type": "ItemTagsCleanerOnItemRemoveInt"}]})")
                   ->GetComponent<StringItemTagsInventoryModule>();
        // Writes the item's ID and its last tag, so adding "a" to item 1 gives "1:a ". An item
        // that has lost its last tag is reported with a null list and gives "1:none "; back()
        // relies on that, as it needs at least one tag.
        tags->OnTagsChangedEvent().AddListener([this](int itemID, const ItemTagList<std::string>& list) {
            heard += Format("{0}:{1} ", itemID, list ? list->back() : "none");
        });
        // The signal without arguments adds a mark of its own. It shows where one call ends, and
        // that a call which touches several items gives the signal once.
        tags->OnTagsChangedSignal().AddListener([this] { heard += "! "; });
        RunFrames();
    }

    std::string TakeHeard() { return std::exchange(heard, ""); }
    std::string Saved() {
        RunFrames(2);
        return ReadEntry("tags").value_or("");
    }

    // Builds one component with a toggle and a button beside it, under a view that is shown.
    template <class T> Ref<T> Show(const std::string& members, const std::string& module = "items") {
        // The toggle, the button and the tested component share one object, and "#." ties them
        // together. The view above them has to be shown by hand. Each call replaces the view, so
        // IsOn and later calls on it concern the component built last.
        view = Build(R"({"rect": {}, "components": [{"$type": "ParentViewBehaviour"}], "children": [{"name": "Tile",
            "rect": {}, "components": [{"$type": "ToggleActiveObjects"}, {"$type": "Button"},
                {"$type": "ItemButtonDisplay", "Button": "#."}, {"$type": ")" +
                     Engine::TypeName<T>() + R"(", "ModuleID": "test/modules/)" + module + "\", " + members + "}]}]}")
                   ->template GetComponent<ParentViewBehaviour>();
        view->OnShowView(nullptr);
        return view->GetComponentInChildren<T>();
    }
    bool IsOn() const { return view->GetComponentInChildren<AToggleableBehaviour>()->State(); }

    Ref<StringItemTagsInventoryModule> tags;
    Ref<ParentViewBehaviour> view;
    std::string heard;
};

// The members shared by the displays: they switch the toggle beside them, and it is on for the tag
// "new".
const std::string ShowsNew = R"("ToggleBehaviour": "#.", "TargetTag": "new")";

TEST(ItemTagsModule, ReportsAndSavesOnlyWhatChanges) {
    TaggedInventory game;
    // Removing from an item without tags answers false and leaves no text in what is heard below.
    EXPECT_FALSE(game.tags->RemoveTag(1, "a", Soon));
    // The second "a" changes nothing and is silent. "A" differs in case, so it counts as a tag of
    // its own.
    for (const char* tag : {"a", "a", "A"})
        game.tags->AddTag(1, tag, Soon);
    game.tags->AddTag(2, "a", Soon);
    game.tags->AddTag(3, "c", Soon);
    game.tags->RemoveTagFromAllItems("unknown", Soon);
    EXPECT_FALSE(game.tags->RemoveAllTagsFromItem(9, Soon));
    EXPECT_EQ(game.TakeHeard(), "1:a ! 1:A ! 2:a ! 3:c ! ");
    EXPECT_EQ(game.Saved(), R"({"L":[{"IID":1,"T":["a","A"]},{"IID":2,"T":["a"]},{"IID":3,"T":["c"]}]})");

    // Item 2 loses its only tag and item 1 keeps "A". The expected text has item 2 first, so the
    // entries are walked from the back, and a single mark closes the whole call.
    game.tags->RemoveTagFromAllItems("a", Soon);
    EXPECT_EQ(game.TakeHeard(), "2:none 1:A ! ");
    // Item 3 began at index 2 of the list, moved to 1 when the entry of item 2 went, and moves to
    // 0 now that item 1 is empty too. A lookup that kept an old index would miss it.
    EXPECT_TRUE(game.tags->RemoveTag(1, "A", Soon));
    EXPECT_TRUE(game.tags->HasTag(3, "c")) << "The entry that has moved twice is still found.";
    EXPECT_FALSE(game.tags->HasAnyItemTag("A"));
    EXPECT_EQ(game.Saved(), R"({"L":[{"IID":3,"T":["c"]}]})");
}

TEST(ItemTagsModule, OfTwoSavedEntriesTheLaterCountsAndListsAreLive) {
    // Item 1 is saved twice. Its later list, with "a", wins, and "old" must not turn up in
    // searches over all items either.
    TaggedInventory game(R"({"L":[{"IID":1,"T":["old"]},{"IID":2,"T":["b"]},{"IID":1,"T":["a"]}]})");
    ItemTagList<std::string> first, second;
    ASSERT_TRUE(game.tags->TryGetItemTags(1, first) && game.tags->TryGetItemTags(2, second));
    EXPECT_FALSE(game.tags->HasAnyItemTag("old"));

    game.tags->RemoveAllTagsFromItem(1, Soon);
    // Both saved entries of item 1 are gone, not just the one that counted.
    EXPECT_EQ(game.Saved(), R"({"L":[{"IID":2,"T":["b"]}]})");
    game.tags->RemoveAllTags(Soon);
    EXPECT_EQ(game.TakeHeard(), "1:none ! 2:none ! ");
    // Removing one item's tags lets go of its list without emptying it, so the list fetched before
    // still holds "a". RemoveAllTags empties the list itself, which whoever holds it sees at once.
    EXPECT_THAT(*first, ElementsAre("a"));
    EXPECT_TRUE(second->empty());
    EXPECT_EQ(game.Saved(), R"({"L":[]})");
}

TEST(ItemTagging, FollowsItemsInAndOutAndWarnsOfAModuleWithoutTags) {
    TaggedInventory game;
    const auto axe = game.Give("axe");
    // Nobody has tagged the axe here: StringNewItemTagging did so when the item was added.
    EXPECT_TRUE(ItemTags::HasTag(*axe, "new"s));
    EXPECT_FALSE(ItemTags::HasTag(*axe, "new"s, game.Stacks()->ModuleID()));
    // The cleaner takes the tags away along with the item, so no entry stays behind for an ID that
    // is gone.
    game.Items()->RemoveItem(axe);
    EXPECT_EQ(game.TakeHeard(), "1:new ! 1:none ! ");

    // The stacks' module has no tags. Adding makes the tagging warn and removing makes the cleaner
    // warn, once each and in that order. The question to that module above has added no warning.
    game.Stacks()->AddItem(MakeStack("ore"));
    game.Stacks()->RemoveAllItems();
    EXPECT_THAT(game.TakeWarnings(), ElementsAre(HasSubstr("[StringNewItemTagging] Inventory module with ID '"),
                                                 HasSubstr("[ItemTagsCleanerOnItemRemoveInt] Inventory module")));
}

TEST(ItemTagging, TheShortWaysComplainOfAMissingModule) {
    using Tags = ItemTagsExtensionMethods;
    TaggedInventory game;
    const auto axe = game.Give("axe");
    const auto items = game.Items()->ModuleID();
    Tags::AddTag(*axe, items, "loved"s);
    // The axe has carried "new" since it was added, so after this "loved" is the one tag left.
    EXPECT_TRUE(Tags::RemoveTag(*axe, items, "new"s));
    ItemTagList<std::string> list;
    ASSERT_TRUE(Tags::TryGetItemTags(*axe, items, list));
    EXPECT_THAT(*list, ElementsAre("loved"));

    // The answer is a plain false, but the error names the interface that could not be found for
    // the module.
    EXPECT_FALSE(Tags::HasTag(*axe, game.Stacks()->ModuleID(), "loved"s));
    EXPECT_THAT(game.TakeErrors(), ElementsAre(HasSubstr("Unable to find IBaseItemTagsInventoryModule<int, ")));
}

TEST(ItemTagging, ViewsTagWhatIsSeenAndUntagWhatIsTapped) {
    TaggedInventory game;
    const auto axe = game.Give("axe");
    const auto adder = game.Show<TextTagAdder>(R"("TagToAdd": "seen")");
    // An item displayed in a hidden view has not been seen yet. The tag has to wait for the view
    // to be shown, and is then added without displaying the item again.
    game.view->OnHideView(nullptr);
    adder->DisplayItemInstance(axe);
    EXPECT_FALSE(ItemTags::HasTag(*axe, "seen"s));
    game.view->OnShowView(nullptr);
    EXPECT_TRUE(ItemTags::HasTag(*axe, "seen"s));

    const auto remover = game.Show<TextTagRemover>(R"("TagToRemove": "new")");
    // A click before any item is displayed must do nothing; the text heard below has no trace of
    // it.
    remover->GetComponent<Button>()->OnClick().Invoke();
    remover->GetComponent<ItemButtonDisplay>()->DisplayItemInstance(axe);
    remover->GetComponent<Button>()->OnClick().Invoke();
    // The text gives the last tag left, not the one that changed. Removing "new" from "new",
    // "seen" leaves "seen", hence the second "1:seen".
    EXPECT_EQ(game.TakeHeard(), "1:new ! 1:seen ! 1:seen ! ");
    EXPECT_FALSE(ItemTags::HasTag(*axe, "new"s));
}

TEST(ItemTagDisplays, TheToggleFollowsItsOwnItemWhileShown) {
    TaggedInventory game;
    const auto axe = game.Give("axe"), cap = game.Give("cap");
    const auto display = game.Show<StringItemTagToggleDisplay>(ShowsNew);
    display->DisplayItemInstance(axe);
    // The cap loses its "new" too, and that change is reported for another ID. The toggle has to
    // ignore it.
    game.Items()->RemoveItem(cap);
    EXPECT_TRUE(game.IsOn());
    game.tags->RemoveTag(axe->UniqueID(), "new", Soon);
    EXPECT_FALSE(game.IsOn());

    // While hidden, the display doesn't follow the tag that comes back. Showing the view brings it
    // up to date.
    game.view->OnHideView(nullptr);
    game.tags->AddTag(axe->UniqueID(), "new", Soon);
    EXPECT_FALSE(game.IsOn());
    game.view->OnShowView(nullptr);
    EXPECT_TRUE(game.IsOn());
    // A new target takes effect at once, without another display call: the axe has no "loved".
    display->TargetTag("loved");
    EXPECT_FALSE(game.IsOn());

    // A module without tags gives one error that names the display and the interface it needs.
    game.Show<StringItemTagToggleDisplay>(ShowsNew, "stacks");
    EXPECT_THAT(game.TakeErrors(), ElementsAre(HasSubstr("StringItemTagToggleDisplay IItemTagsInventoryModule<")));
}

TEST(ItemTagDisplays, TheMirrorShowsTheFirstOwnedItemOfItsKind) {
    TaggedInventory game;
    const auto first = game.Give("axe"), second = game.Give("axe");
    const auto mirror = game.Show<TextTagMirror>(ShowsNew);
    // The displayed items come from MakeItem and are not in the inventory; they just tell the
    // mirror which kind to look for. No cap is owned, so the toggle is off. The first owned axe
    // has "new", so for an axe it is on.
    mirror->DisplayItemInstance(MakeItem("cap"));
    EXPECT_FALSE(game.IsOn());
    mirror->DisplayItemInstance(MakeItem("axe"));
    EXPECT_TRUE(game.IsOn());

    // The toggle stays on although the first axe has lost its tag, and changes at the next
    // display. Then it goes off even though the second axe is displayed and still has "new",
    // because the first owned one decides.
    game.tags->RemoveTag(first->UniqueID(), "new", Soon);
    EXPECT_TRUE(game.IsOn());
    mirror->DisplayItemInstance(second);
    EXPECT_FALSE(game.IsOn());
}

} // namespace
} // namespace Qorv
