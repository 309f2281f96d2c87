/*
 * Checks the layout of whole objects built from JSON. The first test compares the places that
 * several kinds of group give their children, the second follows a fitted column through changes
 * from frame to frame, and the third calls for layout from within a rebuild.
 */
#include "engine/layout/Layout.h"

#include "engine/layout/LayoutElement.h"
#include "engine/layout/LinearLayout.h"
#include "engine/text/Text.h"
#include "testing/TestWorld.h"

#include <gmock/gmock.h>

namespace Engine {
namespace {

// Of each active child: left, top, width and height, from the group's upper left corner.
std::string PlacesIn(const Ref<SceneObject>& group) {
    const Rect whole = group->GetComponent<RectTransform>()->LocalRect();
    std::string places;
    for (Transform* child : group->GetTransform().Children()) {
        if (!child->GetObject().ActiveSelf()) continue;
        const Rect rect = RectTransform::Of(*child)->LocalRect();
        const Vector3 pivot = child->LocalPosition();
        // Positions are relative to the parent's pivot with y pointing up, so the top is measured
        // downwards from the group's upper edge.
        places += Format("({0} {1} {2} {3})", pivot.x + rect.x - whole.x, whole.YMax() - pivot.y - rect.YMax(),
                         rect.width, rect.height);
    }
    return places;
}

TEST(Layout, EachGroupPlacesItsChildren) {
    const std::string fixed = R"({"rect": {"size": [80, 20]}})";
    const std::string three = fixed + "," + fixed + "," + fixed;
    const auto asking = [](const std::string& wishes) {
        return R"({"rect": {}, "components": [{"$type": "LayoutElement", )" + wishes + "}]}";
    };
    // The groups are 200 by 100. In the first case two 80s and a gap of 10 leave 30, so the row
    // starts at 15. In the third, 120 spare units are shared 1 to 2 as 40 and 80, and the unsaid y
    // weight stretches both to the full height. In the fourth the minima are 100 and 0 and the
    // preferred sizes 200 and 100, so a room of 200 lies halfway: 150 and 50. In the last, only
    // two cells fit a line, and the third is centred on its own at 60.
    const struct {
        std::string group, children, places;
    } cases[] = {
        {R"("RowLayout", "spacing": 10)", fixed + "," + fixed, "(15 40 80 20)(105 40 80 20)"},
        {R"("ColumnLayout", "align": "BottomRight", "reverse": true, "padding": [0, 5, 10, 0])", fixed + "," + fixed,
         "(110 75 80 20)(110 55 80 20)"},
        {R"("RowLayout")", fixed + "," + asking(R"("flexible": [1, -1])") + "," + asking(R"("flexible": [2, -1])"),
         "(0 40 80 20)(80 0 40 100)(120 0 80 100)"},
        {R"("RowLayout")",
         asking(R"("min": [100, 0], "preferred": [200, 10])") + "," + asking(R"("preferred": [100, 10])"),
         "(0 45 150 10)(150 45 50 10)"},
        {R"("RowLayout")", asking(R"("ignore": true)") + "," + fixed, "(0 0 200 100)(60 40 80 20)"},
        {R"("GridLayout", "cell": [90, 30], "spacing": [20, 4], "align": "TopLeft")", three,
         "(0 0 90 30)(110 0 90 30)(0 34 90 30)"},
        {R"("FlowLayout", "spacing": [10, 6], "align": "Top")", three, "(15 0 80 20)(105 0 80 20)(60 26 80 20)"},
    };
    TestWorld world;
    for (const auto& [group, children, places] : cases) {
        // No frame runs: this is how the template was laid out when it was loaded.
        const Ref<SceneObject> object = world.Build(R"({"rect": {"size": [200, 100]}, "components": [{"$type": )" +
                                                    group + R"(}], "children": [)" + children + "]}");
        EXPECT_EQ(PlacesIn(object), places) << group << children;
    }
}

TEST(Layout, AFittedColumnFollowsEveryChangeWithinItsFrame) {
    TestWorld world;
    const Ref<SceneObject> column = world.Build(R"({"rect": {"size": [300, 0]},
        "components": [{"$type": "ColumnLayout"}, {"$type": "ContentSizeFitter", "height": true}], "children": [
        {"name": "Hidden", "rect": {"size": [10, 1]}}, {"name": "Destroyed", "rect": {"size": [10, 2]}},
        {"name": "Moved", "rect": {"size": [10, 4]}},
        {"rect": {}, "components": [{"$type": "RowLayout"}], "children": [
            {"rect": {}, "components": [{"$type": "Text", "text": "word", "size": 50, "lineHeight": 1}]}]}]})");
    const Ref<RectTransform> rect = column->GetComponent<RectTransform>();
    // The comma runs a frame first and then reads the height.
    const auto heightAfterAFrame = [&] { return world.RunFrames(), rect->Size().y; };
    // 1 + 2 + 4 from the fixed children and 50 for one line of text. Each step below takes one of
    // the small ones away.
    EXPECT_EQ(heightAfterAFrame(), 57);
    rect->Find("Hidden")->GetObject().SetActive(false);
    EXPECT_EQ(heightAfterAFrame(), 56);
    Destroy(&rect->Find("Destroyed")->GetObject());
    EXPECT_EQ(heightAfterAFrame(), 54);
    rect->Find("Moved")->SetParent(nullptr);
    EXPECT_EQ(heightAfterAFrame(), 50);
    // At a width of 300 the four words need two lines of 50. This works only if the width is
    // settled before the height is measured.
    column->GetComponentInChildren<Text>()->Content("word word word word");
    EXPECT_EQ(heightAfterAFrame(), 100);

    // At 900 the words fit on one line. The fitter replaces the height of 100 given here, and no
    // frame runs before the check.
    rect->Size({900, 100});
    Layout::RebuildNow(*rect);
    EXPECT_EQ(rect->Size().y, 50);
}

// As a component does that scrolls a list whenever its own rectangle changes.
struct Impatient : UiComponent {
    // Being placed by a group changes the rectangle, so this runs in the middle of a rebuild. The
    // mark is left for the next round, and the nested RebuildMarked returns at once.
    void OnRectChange() override {
        SetLayoutDirty();
        Layout::RebuildMarked();
    }
};

TEST(Layout, AHookMayAskForTheLayoutThatIsRunning) {
    TestWorld world;
    std::vector<Ref<SceneObject>> rows;
    // Several rows make several roots, so the hook fires while others are still waiting in the
    // list.
    for (int count = 0; count < 4; ++count) {
        rows.push_back(world.Build(R"({"rect": {"size": [200, 100]}, "components": [{"$type": "RowLayout"}],
            "children": [{"rect": {}, "components": [{"$type": "LayoutElement"}]}]})"));
        rows.back()->GetTransform().GetChild(0).GetObject().AddComponent<Impatient>();
    }
    for (const Ref<SceneObject>& row : rows)
        row->GetComponentInChildren<LayoutElement>()->PreferredSize({40, 20});
    world.RunFrames();
    // Every row must have had its turn: (200 - 40) / 2 = 80 and (100 - 20) / 2 = 40.
    for (const Ref<SceneObject>& row : rows)
        EXPECT_EQ(PlacesIn(row), "(80 40 40 20)");
}

} // namespace
} // namespace Engine
