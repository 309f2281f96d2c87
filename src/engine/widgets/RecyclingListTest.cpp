/*
 * Drives a list of 1000 entries through jumps, reloads, taps and presses, and checks which cells
 * serve it. The source notes an entry in bound when asked for its cell, and the fixture's listener
 * strikes it out when that cell is recycled, so bound should match the cells on show. An entry
 * asked for twice without a recycling in between fails at once.
 */
#include "engine/widgets/RecyclingList.h"

#include "engine/widgets/Button.h"
#include "engine/widgets/ScrollView.h"
#include "testing/Gestures.h"

#include <gtest/gtest.h>

#include <set>

namespace Engine {
namespace {

// A header of 300, then rows of 100.
struct Source : Component, virtual IRecyclingListSource {
    int GetNumberOfCells(RecyclingList&) override { return count; }
    float GetCellViewSize(RecyclingList&, int index) override { return index == 0 ? 300 : 100; }
    Ref<ScrollCellView> GetCellView(RecyclingList& list, int index) override {
        EXPECT_TRUE(bound.insert(index).second) << index << " is shown twice";
        return list.GetCellView(Assets::Load<ScrollCellView>(index == 0 ? "header" : "row"));
    }

    int count = 1000;
    std::set<int> bound;
};

struct RecyclingListTest : testing::Test, TestWorld {
    RecyclingListTest() {
        Assets::Define("header", R"({"rect": {}, "components": [{"$type": "ScrollCellView"}]})");
        Assets::Define("row", R"({"base": "header", "components": [{"$type": "Image"}, {"$type": "Button"}]})");
        list->OnCellWillRecycle().Add([&](ScrollCellView& cell) { source->bound.erase(cell.DataIndex()); });
        list->DataSource(source);
        // The source is only marked for loading until a late frame runs, so this gives each test a
        // filled list.
        RunFrames();
    }

    Ref<ScrollCellView> CellOf(int index) {
        // Spare cells keep their last index but are inactive, and this search passes over them.
        for (const Ref<ScrollCellView>& cell : list->GetComponentsInChildren<ScrollCellView>())
            if (cell->DataIndex() == index) return cell;
        return nullptr;
    }

    // The empty child becomes the scrolled content. The ScrollView isn't listed, since the list's
    // description requires one.
    Ref<RecyclingList> list = Build(R"({"rect": {}, "children": [{}],
        "components": [{"$type": "Canvas"}, {"$type": "RecyclingList", "spacing": 10}]})")
                                  ->GetComponent<RecyclingList>();
    Ref<Source> source = Add<Source>();
};

TEST_F(RecyclingListTest, AScreenfulOfCellsServesTheWholeList) {
    int completed = 0;
    list->JumpToDataIndex(
        500, {.viewportOffset = 0.5f, .cellOffset = 0.5f, .seconds = 1, .onCompleted = [&] { ++completed; }});
    RunSeconds(1.1);
    EXPECT_EQ(completed, 1);
    EXPECT_EQ(list->CurrentIndex(), 500);
    EXPECT_NEAR(ScreenPointOf(CellOf(500)->GetObject()).y, 640, 0.1f);
    EXPECT_EQ(source->bound.size(), list->GetComponentsInChildren<ScrollCellView>().size());
    // The viewport of 1280 and 32 on either side make 1344, which touches at most 14 rows at a
    // pitch of 110. The header's cell comes on top, as rows use another template.
    EXPECT_LE(list->GetComponentsInChildren<ScrollCellView>(Search::IncludeInactive).size(), 15u);

    source->count = 3;
    list->ReloadData(list->NormalizedScrollPosition());
    EXPECT_EQ(source->bound, (std::set{0, 1, 2}));
    // Three entries take 520 and fit the viewport, so the list is back at its top and the header's
    // middle lies 150 below it.
    EXPECT_NEAR(ScreenPointOf(CellOf(0)->GetObject()).y, 1280 - 150, 0.1f);
    list->Clear();
    EXPECT_FALSE(list->GetComponentInChildren<ScrollCellView>());
}

TEST_F(RecyclingListTest, AButtonInACellMayReloadTheList) {
    list->ScrollPosition(700);
    const Ref<ScrollCellView> cell = CellOf(9);
    cell->GetComponent<Button>()->OnClick().Add([&] { list->ReloadData(list->NormalizedScrollPosition()); });
    Tap(*this, *cell);
    EXPECT_EQ(CellOf(9), cell);
    // The selection survives because the cell goes back to its own entry without being deactivated
    // in between.
    EXPECT_EQ(cell->GetComponent<Button>()->State(), SelectionState::Selected);
    EXPECT_EQ(list->ScrollPosition(), 700);
}

TEST_F(RecyclingListTest, AFingerInterruptsAJump) {
    std::string ending;
    list->JumpToDataIndex(
        20, {.seconds = 1, .onCompleted = [&] { ending += "done"; }, .onInterrupted = [&] { ending += "stopped"; }});
    RunSeconds(0.2);
    Press(*this, ScreenPointOf(CellOf(list->CurrentIndex())->GetObject()));
    const float position = list->ScrollPosition();
    RunSeconds(1);
    EXPECT_EQ(ending, "stopped");
    EXPECT_EQ(list->ScrollPosition(), position);
}

} // namespace
} // namespace Engine
