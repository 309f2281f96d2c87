/*
 * Builds layouts from JSON, lets the world run and checks where things end up. The grid's cells
 * are compared as text. The wheel is checked by asking its layout which element lies under a fixed
 * pointer, and the course of a spin by its angle halfway through.
 */
#include "framework/ui/layouts/FlexibleGridLayout.h"
#include "framework/ui/layouts/RadialLayoutRotator.h"
#include "framework/utils/numbers/AngleUtils.h"
#include "testing/TestWorld.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace Qorv {
namespace {

// The places of a grid's children as "x,y widthxheight", from its upper left corner.
std::vector<std::string> Cells(int children, const std::string& settings) {
    TestWorld world;
    // The settings are spliced in right behind the type, so they have to begin with a comma unless
    // they are empty.
    std::string json = R"({"rect": {"size": [300, 200]}, "components": [{"$type": "FlexibleGridLayout")" + settings +
                       R"(}], "children": [)";
    for (int i = 0; i < children; ++i)
        json += std::string(i ? ", " : "") + R"({"rect": {"size": [1, 1]}})";
    const auto grid = world.Build(json + "]}");
    // The places are read after the layout has had a frame to run.
    world.RunFrames();
    std::vector<std::string> cells;
    for (const Ref<Transform>& child : grid->GetTransform().ChildrenCopy()) {
        const RectTransform& rect = *RectTransform::Of(*child);
        const Vector3 center = rect.LocalPosition();
        // Local positions count from the grid's middle with y upwards, so half of 300 by 200 is
        // added and y is turned over. A cell of 100 width whose middle is at -100 starts at 150 -
        // 100 - 50 = 0.
        cells.push_back(Format("{0:0.#},{1:0.#} {2:0.#}x{3:0.#}", 150 + center.x - rect.Size().x / 2,
                               100 - center.y - rect.Size().y / 2, rect.Size().x, rect.Size().y));
    }
    return cells;
}

TEST(FlexibleGridLayout, FollowsTheNumberOfItsChildren) {
    using testing::ElementsAre;
    // Three rows are reckoned with although five children fill two, hence a height of 200 / 3 =
    // 66.7.
    EXPECT_THAT(Cells(5, ""), ElementsAre("0,0 100x66.7", "100,0 100x66.7", "200,0 100x66.7", "0,66.7 100x66.7",
                                          "100,66.7 100x66.7"));
    // The second row starts at 50 + 20 = 70, and its single cell is centred by itself.
    EXPECT_THAT(
        Cells(3, R"(, "FitType": "FixedColumns", "Columns": 2, "CellWidth": 100, "CellHeight": 50, "align": "Top",
                              "Spacing": [10, 20])"),
        ElementsAre("40,0 100x50", "150,0 100x50", "95,70 100x50"));
    // Two rows for three children make two columns. The paddings of 20 and 40 leave 240 of the
    // width, so a cell is 120 wide and, by the ratio, 40 high.
    EXPECT_THAT(Cells(3, R"(, "FitType": "FixedRows", "Rows": 2, "ExpandToFitX": true, "UseAspectRatio": true,
                              "AspectRatio": 3, "align": "TopRight", "padding": [20, 0, 40, 10])"),
                ElementsAre("20,10 120x40", "140,10 120x40", "140,50 120x40"));
    // No column at all counts as one.
    EXPECT_THAT(Cells(1, R"(, "FitType": "FixedColumns", "CellWidth": 30, "CellHeight": 20)"),
                ElementsAre("0,0 30x20"));
}

TEST(RadialLayoutRotator, StopsInsideTheChosenSegment) {
    TestWorld world;
    const auto wheel = world.Build(R"({"rect": {}, "components": [
        {"$type": "EnhancedRadialLayout", "RotateElements": true, "Radius": 50},
        {"$type": "RadialLayoutRotator", "RotatingPart": "#", "RadialLayout": "#", "SpinDuration": 1}],
        "children": [{"rect": {}}, {"rect": {}}, {"rect": {}}, {"rect": {}}]})");
    const auto rotator = wheel->GetComponent<RadialLayoutRotator>();
    const auto layout = wheel->GetComponent<EnhancedRadialLayout>();
    // Game time stands still from here, so the spin has to get along without it.
    Time::Scale(0);
    for (int segment = 0; segment < 4; ++segment) {
        rotator->RotateToSegment(segment);
        world.RunSeconds(1.1);
        const float turn = wheel->GetTransform().LocalEulerAngles().z;
        // A wheel turned by 45 degrees has its own angle of -45 under a pointer that stays at the
        // top, hence the minus.
        EXPECT_EQ(layout->GetElementAtAngle(-turn), layout->Elements()[segment]);
    }
    // The four segments count from 0, so 4 is the first index out of range; it is expected to be
    // reported as an error, without a throw.
    rotator->RotateToSegment(4);
    EXPECT_THAT(world.TakeErrors(), testing::ElementsAre(testing::HasSubstr("Element index out of range!")));
}

TEST(RadialLayoutRotator, SlowsDownUnlessItIsToldOtherwise) {
    TestWorld world;
    const auto wheel = world.Build(R"({"rect": {}, "components": [
        {"$type": "RadialLayoutRotator", "RotatingPart": "#", "SpinDuration": 1, "SpinRotations": 0}]})");
    wheel->GetComponent<RadialLayoutRotator>()->RotateToAngle(100);
    world.RunSeconds(0.5);
    // A steady turn would be at 50 after half of the time. Being at 75 shows that the quicker part
    // comes first; the tolerance allows for the length of a frame.
    EXPECT_NEAR(wheel->GetTransform().LocalEulerAngles().z, 75, 3);
}

} // namespace
} // namespace Qorv
