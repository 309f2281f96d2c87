/*
 * Tests for the extension helpers and for the position classes built near them. All but the
 * parameter test start with a TestWorld, and most build a small tree from JSON in it. Work that
 * waits for a frame happens when the test calls RunFrames, so the checks before and after such a
 * call show what is immediate and what is delayed.
 */
#include "engine/canvas/Image.h"
#include "engine/device/Screen.h"
#include "engine/rendering/Camera.h"
#include "framework/utils/extensions/LayerExtensions.h"
#include "framework/utils/extensions/ParamsExtensions.h"
#include "framework/utils/extensions/QuindleExtensions.h"
#include "framework/utils/extensions/RectTransformExtensions.h"
#include "framework/utils/extensions/TransformExtensions.h"
#include "framework/utils/motion/PositionTranslators.h"
#include "framework/utils/motion/SyncObjectPosition.h"
#include "testing/TestWorld.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::ElementsAre;

// Joins the names in sibling order, so with one-letter names a single comparison checks both which
// children there are and their order.
std::string ChildNames(const Transform& transform) {
    std::string names;
    for (const Transform* child : transform.Children())
        names += child->Name();
    return names;
}

TEST(StagelExtensions, FindByWholePathAndOnlyTheTopOfEachBranch) {
    using namespace StagelExtensions;
    TestWorld world;
    // Two siblings are both named A. The first has an image with another below it; the second has
    // none itself, but an inactive child with one.
    const auto root = world.Build(R"({"rect": {}, "children": [
        {"name": "A", "components": [{"$type": "Image"}], "children": [{"name": "X", "components": [{"$type": "Image"}]}]},
        {"name": "A", "children": [{"name": "Y", "active": false, "components": [{"$type": "Image"}]}]}]})");
    root->Name("Root");
    // Y is found only if the search goes on to the second A after the first fails. A leading slash
    // is optional and backslashes split too, but a path has to start at a root and match to its
    // end.
    for (const auto& [path, found] :
         {std::pair{"/Root/A/Y", "/Root/A/Y"}, {"Root\\A\\X", "/Root/A/X"}, {"A/X", ""}, {"Root/A/X/Missing", ""}})
        EXPECT_EQ(TransformExtensions::GetPath(FindIncludingInactiveInAnyOpenedScene(path)), found);

    std::vector<std::string> tops;
    for (const Ref<Image>& image : GetTopComponentsInChildren<Image>(root))
        tops.push_back(TransformExtensions::GetFullPath(*image));
    // X is left out because its parent already has an image. Y is the first on its branch, and
    // counts although it is inactive.
    EXPECT_THAT(tops, ElementsAre("/Root/A C:Image", "/Root/A/Y C:Image"));
}

TEST(QuindleExtensions, CallLaterEachByItsOwnClock) {
    using namespace QuindleExtensions;
    TestWorld world;
    const Ref<Component> me = world.Add<Camera>();
    std::string calls;
    const auto note = [&](char letter) { return Action<>([&calls, letter] { calls += letter; }); };
    // Stops scaled time, so 's' has to wait while real time and frames go on.
    Time::Scale(0);
    InvokeAfterTime(me, note('s'), 0.1f);
    InvokeAfterTimeRealtime(me, note('r'), 0.1f);
    InvokeInFrames(me, note('2'), 2);
    InvokeOnEndOfFrame(me, note('e'));
    // Stopped before its frame comes, so 'x' must not turn up in any of the strings below.
    InvokeNextFrame(me, note('x')).Stop();
    InvokeInFrames(me, note('0'), 0);
    // Zero frames run the action inside the call, before the world has run a frame.
    EXPECT_EQ(calls, "0");
    world.RunFrames();
    EXPECT_EQ(calls, "0e");
    world.RunFrames(30);
    // Thirty frames are enough for the two-frame wait and the real 0.1 seconds, yet 's' has still
    // seen no time pass.
    EXPECT_EQ(calls, "0e2r");
    Time::Scale(1);
    world.RunFrames(30);
    EXPECT_EQ(calls, "0e2rs");
    // The exception comes from the call itself; no frame has to run.
    EXPECT_THROW(InvokeNextFrame(me, nullptr), ArgumentNullException);
}

TEST(ParamsExtensions, TellAnExactClassFromADerivedOne) {
    using namespace ParamsExtensions;
    const Ref<Object> derived = New<DataAsset>(), exact = New<Object>();
    // The order matters: a null and a number to pass over, then the derived object ahead of the
    // exact one.
    const std::vector<Any> arguments{nullptr, 3, derived, exact};
    Ref<Object> found;
    // A derived object counts here, so the search ends at the third argument.
    EXPECT_TRUE(TryGetParam(arguments, found) && found == derived);
    EXPECT_TRUE(TryGetExactParam(arguments, found) && found == exact);
    // Without the last argument no exact match is left. The result must be reset to null, although
    // it still held an object from the line before.
    EXPECT_TRUE(!TryGetExactParam(std::span(arguments).first(3), found) && !found);
}

TEST(TransformExtensions, SortAndDestroyChildrenAndHearOfMoves) {
    using namespace TransformExtensions;
    TestWorld world;
    Transform& root = world.Build(R"({"children": [{"name": "C"}, {"name": "A"}, {"name": "B"}]})")->GetTransform();
    QuindleExtensions::SortChildren(root, [](Transform& a, Transform& b) { return a.Name().compare(b.Name()); });
    const Ref<Transform> kept[] = {root.Find("B")};
    DestroyChildren(root, kept);
    // The order shows the sort. All three are still there because the destroyed children leave
    // only when a frame runs.
    EXPECT_EQ(ChildNames(root), "ABC");
    world.RunFrames();
    EXPECT_EQ(ChildNames(root), "B");

    int moves = 0;
    RegisterChangeSignalListener(*kept[0], [&](Transform&) { ++moves; });
    world.RunFrames();
    // The frame before this lets reports of the setup arrive, so that only the move below is
    // counted.
    moves = 0;
    // Moves the parent: a child has to hear of it too, and once for the move, not once a frame.
    root.Position({1, 0});
    world.RunFrames(3);
    EXPECT_EQ(moves, 1);
}

TEST(SyncObjectPosition, FollowsATargetThatOthersWatchToo) {
    TestWorld world;
    const auto root = world.Build(R"({"children": [{"name": "Leader"}, {"name": "Follower"}]})");
    Transform& leader = *root->GetTransform().Find("Leader");
    // A second watcher on the leader. If hearing of a change used it up for others, the follower
    // would stay behind.
    TransformExtensions::RegisterChangeSignalListener(leader, [](Transform&) {});
    const auto follower = root->GetTransform().Find("Follower")->GetObject().AddComponent<SyncObjectPosition>();
    follower->TargetTransform = &leader;
    leader.Position({3, 4});
    world.RunFrames(2);
    EXPECT_EQ(follower->GetTransform().Position(), Vector3(3, 4));
}

TEST(RectTransformExtensions, MoveThePivotButNotTheRectangle) {
    using namespace RectTransformExtensions;
    TestWorld world;
    const auto root = world.Build(R"({"rect": {"size": [400, 200]}, "children": [{"rect": {"size": [40, 20]}}]})");
    const auto rect = root->GetTransform().GetChild(0).GetComponent<RectTransform>();
    SetAnchor(*rect, AnchorPresets::BottonCenter, 10, -20);
    rect->LocalScale({2, 2, 1});
    const Rect before = ToScreenSpaceRect(*rect);
    // The parent's bottom centre is (0, -100), so the pivot lies at (10, -120). Doubled, the size
    // is 80 by 40, and the upper left corner is 40 to the left and 20 up: x -30, and y 120 - 20
    // below the screen height.
    EXPECT_EQ(before, Rect(-30, Screen::Size().y + 100, 80, 40));

    // This is the upper right corner: 10 + 40 and -120 + 20. Hence the pivot (1, 1) while the
    // rectangle stays.
    SetPivotInWorldSpace(*rect, {50, -100});
    EXPECT_EQ(rect->Pivot(), Vector2(1, 1));
    EXPECT_EQ(ToScreenSpaceRect(*rect), before);
    SetToFillParent(rect);
    EXPECT_EQ(rect->Size(), Vector2(400, 200));
}

TEST(RectTransformExtensions, PointsCountFromTheLowerLeftWhereverThePivotIs) {
    using namespace RectTransformExtensions;
    TestWorld world;
    const auto rect = world.Build(R"({"rect": {"size": [40, 20]}})")->GetComponent<RectTransform>();
    for (const PivotPresets pivot : {PivotPresets::BottomLeft, PivotPresets::MiddleCenter, PivotPresets::TopRight}) {
        SetPivot(*rect, pivot);
        // Taken anew for each pivot, as the local rectangle is counted from the pivot.
        const Vector3 middle = rect->TransformPoint(rect->LocalRect().Center());
        EXPECT_EQ(PointRelativeLocalToWorldSpace(*rect, {0.5f, 0.5f}), middle);
        EXPECT_EQ(PointLocalToWorldSpace(*rect, {20, 10}), middle);
    }
}

TEST(LayerExtensions, ReadASharedMask) {
    TestWorld world;
    const LayerMask mask = Assets::Load<GlobalLayerMask>("layers/interface")->Mask();
    // Layer numbers wrap at 32, so this one means the UI layer itself.
    EXPECT_TRUE(LayerExtensions::ContainsLayer(mask, Layers::UI + 32));
    // Layer 3 has no name, and leaves an empty place between the commas.
    EXPECT_EQ(LayerExtensions::GetCommaSeparatedLayers(mask | LayerMask::Of(0) | LayerMask::Of(3)), "Default,,UI");
}

TEST(CanvasPositionTranslator, PutsPointsOnThePlaneOfItsCanvas) {
    TestWorld world;
    const auto root = world.Build(
        R"({"children": [{"name": "Eye", "transform": {"position": [0, 0, -10]}, "components": [{"$type": "Camera"}]},
        {"name": "Plane", "rect": {}, "components": [{"$type": "Canvas", "mode": "Camera", "camera": "#Eye"},
                                                     {"$type": "CanvasPositionTranslator"}]}]})");
    world.RunFrames();
    const auto translator = root->GetComponentInChildren<CanvasPositionTranslator>();
    // The depth of 77 must have no effect: the point lands on the canvas plane, as does the
    // viewport point below with the same depth.
    const Vector3 point = translator->ScreenToWorld({30, 40, 77});
    EXPECT_FLOAT_EQ(point.z, translator->GetTransform().Position().z);
    EXPECT_NEAR(translator->WorldToScreen(point).y, 40, 0.01);
    EXPECT_FLOAT_EQ(translator->ViewportToWorld({0.5f, 0.5f, 77}).z, point.z);
}

} // namespace
} // namespace Qorv
