/*
 * Runs item grids, long lists, their sections and a tab bar against a test inventory in a live
 * view tree. The fixture builds a parent view that is already shown, defines the view under test
 * as a JSON asset and instantiates it below that parent. The tests then change the inventory or
 * click buttons, run frames so that change listeners are called, and compare what is shown as
 * text.
 */
#include "engine/reflection/Describe.h"
#include "framework/inventory/displays/lists/ATabController.h"
#include "framework/inventory/displays/lists/GenericInventoryItemsRowViewController.h"
#include "framework/inventory/displays/lists/GenericInventoryItemsViewController.h"
#include "framework/view/windows/WindowController.h"
#include "testing/TestItems.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

// Makes the section public, so that a test can call it directly, and counts the callbacks of
// closed windows.
struct GearGridView : GenericInventoryItemsViewController<TestItem> {
    using GenericInventoryItemsViewController::InventorySection_;
    void OnItemDetailWindowClosed(const Ref<WindowReturnData>&) override { ++closedWindows; }
    int closedWindows = 0;
};
class GearRowView : public GenericInventoryItemsRowViewController<TestItem> {};
// Asks for a module of plain IItemInstance, which the test inventory does not offer, so its lookup
// fails.
class ModulelessGridView : public GenericInventoryItemsViewController<IItemInstance> {};
// The two windows differ in their context: a grid wraps the item, a row list passes the item
// itself.
class GridDetailsWindow : public WindowController<InventoryWindowContext<>> {};
class RowDetailsWindow : public WindowController<IItemInstance> {};

// Holds its sections as described fields, so they are read from JSON as in a real view. Their
// entries are plain numbers, which keeps items out of the test.
struct TwoItemSections : Component {
    static void Describe(TypeBuilder<TwoItemSections>& type) {
        type.Base<Component>();
        type.Field("Headed", &TwoItemSections::headed);
        type.Field("Plain", &TwoItemSections::plain);
        type.Field("Roomless", &TwoItemSections::roomless);
    }
    InventoryItemsSection<int> headed, plain, roomless;
};

// Gear has the value 0 and is thus the default of a tab. No tab is made for Unused.
enum class ShelfTab { Gear, Ore, Unused };
class ShelfTabButton : public ATabButton<ShelfTab> {};
class ShelfTabController : public ATabController<ShelfTab> {};

REGISTER_TYPE(GearGridView);
REGISTER_TYPE(GearRowView);
REGISTER_TYPE(ModulelessGridView);
REGISTER_TYPE(GridDetailsWindow);
REGISTER_TYPE(RowDetailsWindow);
REGISTER_TYPE(TwoItemSections);
REGISTER_ENUM(ShelfTab, Gear, Ore, Unused);
REGISTER_TYPE(ShelfTabButton);
REGISTER_TYPE(ShelfTabController);

// The items of the active displays in their order, with "none" for a placeholder.
std::string ShownItems(const Component& view) {
    ItemList items;
    for (const Ref<AItemMasterDisplay>& display : view.GetComponentsInChildren<AItemMasterDisplay>())
        items.push_back(display->Item());
    return PrintItems(items);
}

struct ItemLists : testing::Test, TestInventory {
    // Builds the object under a view that is shown already, on a canvas that scales it.
    template <class T> Ref<T> Show(const std::string& json) {
        root = Build(R"({"rect": {"size": [664, 400]}, "components": [{"$type": "ParentViewBehaviour"}]})")
                   ->GetComponent<ParentViewBehaviour>();
        // The grid test expects a local scale of 1 below this parent. A display that kept its
        // world scale of 1 would get 1 / 0.01 = 100 instead.
        root->GetTransform().LocalScale({0.01f, 0.01f, 0.01f});
        // Shown before the child exists, so the child is shown as soon as it is linked.
        root->OnShowView(nullptr);
        // A fresh id per call lets one test show several views.
        const std::string id = "view" + std::to_string(++viewCount);
        Assets::Define(id, json);
        return Instantiate(Assets::Load<SceneObject>(id), &root->GetTransform())->template GetComponent<T>();
    }

    // The fields are pasted in as raw JSON before others, so the text must end with a comma.
    Ref<GearGridView> ShowGrid(const std::string& fields = "") {
        return Show<GearGridView>(R"({"base": "ui/kit/grid", "components": [{"$type": "GearGridView", )" + fields + R"(
            "ContentSizeFitter": "#Content", "InventorySection": {"DisplayTembrel": "ui/items/tile", "PoolReserve": 5,
                "CollectionRoot": "#Content", "ToggleSectionActive": "#"}}, {"$type": "ToggleState"}]})");
    }

    Ref<GearRowView> ShowRows(const std::string& fields = "") {
        return Show<GearRowView>(R"({"base": "ui/items/list", "components": [{"$type": "GearRowView", )" + fields + R"(
            "Scroller": "#", "ItemsSection": {"RowDisplayTembrel": "ui/items/row"}}]})");
    }

    void GiveSticks(int count) {
        for (int given = 0; given < count; ++given)
            Give("stick");
        // Views listen with AddEOFListener, so frames have to pass before they show the gifts.
        RunFrames(2);
    }

    // Clicks the first button below the view, gives a window time to open, and returns the
    // controller of the top window, or null if there is no window.
    template <class TWindow> Ref<TWindow> TapFirstItem(const Component& view) {
        view.GetComponentInChildren<Button>()->OnClick().Invoke();
        RunSeconds(0.5);
        const auto detail = AGame::Service<WindowManager>()->GetTopWindow();
        return detail ? detail->GetWindowController().template As<TWindow>() : nullptr;
    }

    Ref<ParentViewBehaviour> root;
    int viewCount = 0;
};

TEST_F(ItemLists, AGridShowsItsModuleInOrderWhileItIsShown) {
    const auto grid = ShowGrid();
    // No entries need no placeholders either, because 0 is a multiple of the line length.
    EXPECT_EQ(ShownItems(*grid), "");
    EXPECT_FALSE(grid->GetComponent<AToggleableBehaviour>()->State());

    const auto cap = Give("cap", "gold");
    Give("stick");
    Give("axe", "silver");
    RunFrames(2);
    // The order is the sorter's, not that of the gifts. Three entries leave 5 - 3 = 2
    // placeholders.
    EXPECT_EQ(ShownItems(*grid), "axe:silver stick cap:gold none none");
    EXPECT_TRUE(grid->GetComponent<AToggleableBehaviour>()->State());

    // Hiding removes the change listener, so the grid keeps showing the cap after its removal.
    root->OnHideView(nullptr);
    Items()->RemoveItem(cap);
    RunFrames(2);
    EXPECT_EQ(ShownItems(*grid), "axe:silver stick cap:gold none none");
    root->OnShowView(nullptr);
    // No frame has to run here, since OnShow refreshes the grid itself.
    EXPECT_EQ(ShownItems(*grid), "axe:silver stick none none none");
}

TEST_F(ItemLists, AGridGrowsWithAReserveAndMakesNothingOnceItIsWarm) {
    const auto grid = ShowGrid();
    const auto objectCount = [&] { return grid->GetTransform().Find("Content")->ChildCount(); };
    GiveSticks(7);
    // Seven entries find no displays, so 7 + 5 = 12 are taken out, and 3 placeholders complete the
    // second line.
    EXPECT_EQ(objectCount(), 12 + 3);
    GiveSticks(3);
    // Ten entries fit the 12 displays and fill two lines. The 3 placeholders return to the pool
    // but remain children of Content, so the count stays.
    EXPECT_EQ(objectCount(), 12 + 3);
    EXPECT_THAT(ShownItems(*grid), testing::Not(testing::HasSubstr("none")));
    GiveSticks(3);
    grid->Refresh();
    // Thirteen entries exceed 12 displays, so there are now 13 + 5 = 18. Three of the 6 new ones
    // are the former placeholders. The extra Refresh must add nothing.
    EXPECT_EQ(objectCount(), 18 + 2);
    EXPECT_THAT(ShownItems(*grid), testing::MatchesRegex("(stick ){13}none none"));

    for (const auto& display : grid->GetComponentsInChildren<AItemMasterDisplay>()) {
        EXPECT_TRUE(display->IsVisible());
        EXPECT_FLOAT_EQ(display->GetTransform().LocalScale().x, 1);
    }
}

TEST_F(ItemLists, ASectionFindsItsDisplaysAndLeavesNoItemOnThoseThatItGivesBack) {
    const auto axe = Give("axe"), cap = Give("cap");
    const auto first = ShowGrid();
    auto& section = first->InventorySection_;
    Ref<AItemMasterDisplay> found;
    EXPECT_TRUE(section.TryGetDisplay(cap, found) && found->Item() == cap);
    EXPECT_TRUE(section.TryGetDisplay([](AItemMasterDisplay&) { return true; }, found) && found->Item() == axe);
    // This cap is not the one in the grid. A failed search also resets the result, which the
    // second operand checks.
    EXPECT_FALSE(section.TryGetDisplay(MakeItem("cap"), found) || found);

    // Two entries had made 2 + 5 = 7 displays, so 12 caps make the section grow to 17. All 17 then
    // go back to the pool, 12 of them last used for the cap.
    section.SetData(std::vector(12, cap), [](auto& display, const auto& item) { display.DisplayItemInstance(item); });
    section.Dispose();
    // The entries are still there, but no display is left to pair with them.
    EXPECT_FALSE(section.TryGetDisplay(cap, found));
    const auto second = ShowGrid();
    // This grid draws on the same pool, as its template has the same name. Its placeholders may be
    // displays that showed the cap, and must have been cleared.
    EXPECT_EQ(ShownItems(*second), "axe cap none none none");

    // OnDestroy disposes of both sections, for the first grid a second time. A third grid must
    // still be able to use the pool.
    Destroy(&first->GetObject());
    Destroy(&second->GetObject());
    RunFrames(2);
    EXPECT_EQ(ShownItems(*ShowGrid()), "axe cap none none none");
}

TEST_F(ItemLists, AGridWithoutItsModuleSaysSoAndStaysEmpty) {
    const auto grid = Show<ModulelessGridView>(R"({"rect": {}, "components": [{"$type": "ModulelessGridView",
        "InventorySection": {"DisplayTembrel": "ui/items/tile", "CollectionRoot": "#"}}]})");
    EXPECT_EQ(ShownItems(*grid), "");
    // The module's type name follows in the message, so just its beginning is compared.
    EXPECT_THAT(TakeErrors(), testing::ElementsAre(testing::StartsWith("[ModulelessGridView] Unable to find '")));
}

TEST_F(ItemLists, ATapOpensTheDetailsAndGoesNoFurther) {
    Finish(Build(R"({"base": "services/window-manager"})")->GetComponent<ILoadable>()->Load({}));
    // One name serves as the component type, the definition's id and part of the layout's id.
    // Doubled braces stand for single ones in Format.
    for (const std::string name : {"GridDetailsWindow", "RowDetailsWindow"}) {
        Assets::Define("ui/" + name, Format(R"({{"rect": {{}}, "components": [{{"$type": "{0}"}}]}})", name));
        Assets::Define(name,
                       Format(R"({{"$type": "WindowDefinition", "ID": "{0}", "TembrelReference": "ui/{0}"}})", name));
    }
    const auto axe = Give("axe");

    const auto plain = ShowGrid();
    int passedOn = 0;
    root->OnGameEvent().Add([&](std::string_view eventID, const Any&) { passedOn += eventID == "InvItemClicked"; });
    // Without a details window nothing opens, yet the event is stopped and does not reach the
    // root.
    EXPECT_FALSE(TapFirstItem<GridDetailsWindow>(*plain));
    EXPECT_EQ(passedOn, 0);
    // The number 7 is no item, so the view leaves the event to its parent class and the root hears
    // it.
    plain->SendGameEvent("InvItemClicked", 7);
    EXPECT_EQ(passedOn, 1);
    root->OnGameEvent().Clear();

    const auto grid = ShowGrid(R"("ItemDetailsWindow": "GridDetailsWindow",)");
    const auto window = TapFirstItem<GridDetailsWindow>(*grid);
    ASSERT_TRUE(window);
    EXPECT_TRUE(window->CurrentContext()->ItemInstance() == axe && window->CurrentContext()->ShowButtons());
    AGame::Service<WindowManager>()->CloseAllWindows();
    RunSeconds(0.5);
    // The grid hands a callback to OpenWindowOnRoot, which must run once for the one window
    // closed.
    EXPECT_EQ(grid->closedWindows, 1);

    const auto rows = ShowRows(R"("ItemDetailsWindow": "RowDetailsWindow",)");
    RunFrames(2);
    EXPECT_EQ(TapFirstItem<RowDetailsWindow>(*rows)->CurrentContext(), axe);
}

TEST_F(ItemLists, ALongListHasCellsOnlyForWhatIsSeenAndKeepsItsPlace) {
    const auto rows = ShowRows();
    const auto list = rows->GetComponent<RecyclingList>();
    EXPECT_EQ(list->NumberOfCells(), 0);
    Give("cap");
    GiveSticks(200);
    // There are 201 items at 5 per row, and 201 / 5 = 40.2 makes 41 rows.
    EXPECT_EQ(list->NumberOfCells(), 41);

    list->ScrollPosition(list->ScrollSize());
    // One more stick makes 202 items, still 41 rows, and the refresh must leave the list at its
    // end.
    GiveSticks(1);
    EXPECT_FLOAT_EQ(list->NormalizedScrollPosition(), 1);
    // Far fewer cells than the 41 rows exist.
    EXPECT_LE(rows->GetTransform().Find("Content")->ChildCount(), 5);
    std::string lastRow;
    for (const auto& cell : rows->GetComponentsInChildren<ScrollCellView>())
        if (cell->DataIndex() == 40) lastRow = ShownItems(*cell);
    // Row 40 starts at entry 200. The 201 sticks take entries 0 to 200, and the cap is sorted
    // behind them as entry 201.
    EXPECT_EQ(lastRow, "stick cap");
}

TEST_F(ItemLists, SectionsAppendTheirHeadersAndRowsInTurn) {
    Assets::Define("header", R"({"rect": {"size": [100, 40]}, "components": [{"$type": "ScrollCellView"}]})");
    // A row cell without displays has room for 0 items.
    Assets::Define("roomless", R"({"rect": {}, "components": [{"$type": "InventoryItemsRowDisplay"}]})");
    // The header of Plain is there but has no template, so it must be left out like a missing one.
    const auto sections = Show<TwoItemSections>(R"({"components": [{"$type": "TwoItemSections",
        "Headed": {"Header": "header", "RowDisplayTembrel": "ui/items/row"},
        "Plain": {"Header": {}, "RowDisplayTembrel": "ui/items/row"},
        "Roomless": {"Header": "header", "RowDisplayTembrel": "roomless"}}]})");
    InventoryRows rows;
    std::string shown;
    const auto note = [&](AItemMasterDisplay&, int entry) { shown += std::to_string(entry); };
    // An empty section must not leave its header behind.
    sections->headed.PopulateRows({}, rows, note);
    sections->headed.PopulateRows({1, 2, 3, 4, 5, 6}, rows, note);
    sections->roomless.PopulateRows({7}, rows, note);
    sections->plain.PopulateRows({8, 9}, rows, note);

    for (const Ref<IInventoryRow>& row : rows) {
        row->InitializeRowDisplay(*Instantiate(row->Tembrel()));
        shown += "|";
    }
    // The last row gets a header's cell here. The cast in InitializeRowDisplay fails, so 8 and 9
    // are not noted again.
    rows.back()->InitializeRowDisplay(*Instantiate(rows.front()->Tembrel()));
    // The header notes nothing before its bar, 6 entries split into 5 and 1, and the roomless 7 is
    // absent.
    EXPECT_EQ(shown, "|12345|6|89|");
}

TEST_F(ItemLists, TabsAnnounceEveryTapBeforeTheyChange) {
    Assets::Define("tab", R"({"rect": {}, "components": [{"$type": "Button"}, {"$type": "ToggleState"},
        {"$type": "ShelfTabButton", "Button": "#", "SelectedToggle": "#"}]})");
    // Tab A names no TabType and so stands for Gear.
    const auto tabs =
        Show<ShelfTabController>(R"({"components": [{"$type": "ShelfTabController", "Tabs": ["#A", "#B"]}],
        "children": [{"template": "tab", "name": "A"},
                     {"template": "tab", "name": "B", "set": {"#:ShelfTabButton": {"TabType": "Ore"}}}]})");
    const auto selection = [&] {
        std::string selected;
        for (const auto& toggle : tabs->GetComponentsInChildren<AToggleableBehaviour>())
            selected += toggle->State() ? "x" : "-";
        return selected;
    };
    std::string heard;
    // Reads the selection inside the listener, which records how the tabs look before SetTab
    // changes them.
    tabs->OnTabSelected().Add([&](ShelfTab tab) { heard += Engine::ToString(tab) + selection() + " "; });

    for (const char* name : {"B", "B", "A"})
        tabs->GetTransform().Find(name)->GetComponent<Button>()->OnClick().Invoke();
    EXPECT_EQ(selection(), "x-");
    // No tab matches, so both are deselected. SetTab raises no event, and the text heard stays at
    // three taps.
    tabs->SetTab(ShelfTab::Unused);
    EXPECT_EQ(selection(), "--");
    // The first tap on B finds no tab selected, the second finds B, and the tap on A still finds
    // B.
    EXPECT_EQ(heard, "Ore-- Ore-x Gear-x ");
}

} // namespace
} // namespace Qorv
