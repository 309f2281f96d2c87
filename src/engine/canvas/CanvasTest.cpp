/*
 * Checks the canvas system from the outside: where rectangles lie, what a screenshot shows and
 * what a point on the screen hits. Most scenes are built from short JSON forms, and the expected
 * numbers follow from the anchors and sizes written there. Tests that look at pixels or painted
 * pictures use a DrawingWorld, mostly with a screen of 72 by 128, on which one pixel stands for
 * ten reference pixels. Seeing and hitting are compared on the same scene, since both have to
 * follow the same rules for masks and groups.
 */
#include "engine/canvas/Canvas.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Raycaster.h"
#include "engine/canvas/SlicedFillImage.h"
#include "engine/graphics/SvgPicture.h"
#include "engine/rendering/Camera.h"
#include "testing/DrawingWorld.h"

#include <gmock/gmock.h>

#include <set>

namespace Engine {
namespace {

using testing::ElementsAre;
using testing::ElementsAreArray;
using testing::IsEmpty;

// The path must lead to an object with a RectTransform, as the result is used without a check.
RectTransform& RectOf(const Ref<SceneObject>& root, std::string_view path) {
    return *root->GetTransform().Find(path).As<RectTransform>();
}

// Corners 0 and 2 are taken as the lower left and upper right, which describes the whole rectangle
// only while it is not rotated.
Rect WorldRectOf(const RectTransform& rect) {
    return Rect::MinMax(rect.WorldCorners()[0].XY(), rect.WorldCorners()[2].XY());
}

// The names keep the order of the hits, frontmost first, so the tests can check the order as well.
std::vector<std::string> HitsAt(Vector2 screenPoint) {
    std::vector<CanvasHit> hits;
    Raycaster::RaycastAll(screenPoint, hits);
    std::vector<std::string> names;
    for (const CanvasHit& hit : hits)
        names.push_back(hit.graphic->GetObject().Name());
    return names;
}

TEST(RectTransform, LiesWhereItsShortFormSays) {
    // Without an anchor, a form with a size is centred, while the empty form fills the parent. An
    // anchor in a corner also moves the pivot there unless one is given: the right edge lies at
    // 720 - 20 = 700 and the left at 600. With a centred pivot half of the rectangle hangs
    // outside. Margins run left, bottom, right, top, so in the last case x goes from 360 + 1 to
    // 720 - 3, a width of 356.
    const struct {
        std::string form;
        Rect expected;
    } cases[] = {
        {R"({})", {0, 0, 720, 1280}},
        {R"({"size": [100, 40], "position": [10, 20]})", {320, 640, 100, 40}},
        {R"({"anchor": "top-right", "position": [-20, -30], "size": [100, 40]})", {600, 1210, 100, 40}},
        {R"({"anchor": "top-right", "pivot": "center", "size": [100, 40]})", {670, 1260, 100, 40}},
        {R"({"anchor": "fill-bottom", "size": [0, 134], "margins": [20, 5, 40, 0]})", {20, 5, 660, 134}},
        {R"({"anchor": [0.5, 0, 1, 0.25], "margins": [1, 2, 3, 4]})", {361, 2, 356, 314}},
    };
    TestWorld world;
    for (const auto& [form, expected] : cases) {
        const Ref<SceneObject> canvas = world.Build(
            R"({"rect": {}, "components": [{"$type": "Canvas"}], "children": [{"name": "It", "rect": )" + form + "}]}");
        EXPECT_EQ(WorldRectOf(RectOf(canvas, "It")), expected) << form;
    }
}

TEST(RectTransform, ItsValuesStayConsistentAndFollowTheParent) {
    TestWorld world;
    const Ref<SceneObject> parent = world.Build(R"({"rect": {"size": [200, 100]}, "children": [
        {"name": "It", "rect": {"margins": [10, 10, 10, 10]}, "children": [
            {"name": "Corner", "rect": {"anchor": "top-right", "size": [8, 8]}}]}]})");
    RectTransform& rect = RectOf(parent, "It");
    // The parent reaches from -100 to 100, so the right edge moves to 100 - 50 = 50 while the left
    // stays at -90. The middle, where the pivot is, lies at -20.
    rect.OffsetMax({-50, -10});
    EXPECT_EQ(WorldRectOf(rect), Rect(-90, -40, 140, 80));
    EXPECT_EQ(rect.AnchoredPosition(), Vector2(-20, 0));
    EXPECT_EQ(RectOf(parent, "It/Corner").Position(), Vector3(50, 40, 0));

    // The margins of 10 and 50 stay as the parent widens: its right edge is now at 200, and the
    // corner follows to 150.
    parent->GetComponent<RectTransform>()->Size({400, 100});
    EXPECT_EQ(RectOf(parent, "It/Corner").Position(), Vector3(150, 40, 0));

    // Moving the pivot leaves the stored position and size difference alone, so it is the
    // rectangle that shifts. The -60 is the sum of both side margins.
    rect.Pivot({0, 0});
    EXPECT_EQ(rect.AnchoredPosition(), Vector2(-20, 0));
    EXPECT_EQ(rect.SizeDelta(), Vector2(-60, -20));
    rect.Position({1, 2, 0});
    EXPECT_EQ(WorldRectOf(rect), Rect(1, 2, 340, 80));
}

TEST(Canvas, FillsItsCameraInWorldUnitsOnAnyScreenAndThenRests) {
    DrawingWorld world({360, 640});
    const Ref<SceneObject> root = world.Build(R"({"children": [
        {"name": "Eye", "transform": {"position": [3, 0, -10]}, "components": [{"$type": "Camera", "size": 5}]},
        {"name": "Canvas", "rect": {}, "components": [{"$type": "Canvas", "camera": "#Eye"}, {"$type": "HitArea"}]}]})");
    RectTransform& canvas = RectOf(root, "Canvas");
    // All three screens scale by 0.5, the smaller ratio, so the canvas is twice the screen in
    // reference pixels and grows along one axis only.
    const std::pair<Vector2Int, Vector2> cases[] = {
        {{360, 640}, {720, 1280}}, {{360, 800}, {720, 1600}}, {{1280, 640}, {2560, 1280}}};
    for (const auto& [screen, size] : cases) {
        ShowPhoneOfSize(screen, Notch::Without);
        world.RunFrames();
        EXPECT_EQ(canvas.Size(), size);
        // The view of a camera of size 5 is 10 units high, whatever the shape of the screen.
        EXPECT_NEAR(WorldRectOf(canvas).height, 10, 1e-4f);
        EXPECT_NEAR(WorldRectOf(canvas).Center().x, 3, 1e-4f);
        // A point just inside the lower right corner is hit only if the canvas reaches that far.
        EXPECT_THAT(HitsAt({screen.x - 1.0f, 1}), ElementsAre("Canvas"));
    }
    // With the screen unchanged, another frame must not write to the transform; this is what the
    // comparisons in PlaceInWorld are for.
    canvas.HasChanged(false);
    world.RunFrames();
    EXPECT_FALSE(canvas.HasChanged());
}

TEST(Canvas, MasksAndGroupsHoldAlikeForWhatIsSeenAndWhatIsHit) {
    DrawingWorld world({72, 128});
    // The group and its mask take the left half, up to pixel 36. Both images are twice as wide as
    // the group and so span the screen, Free in the upper half and Masked over the full height.
    // Free is a nested canvas with its own sorting.
    const Ref<SceneObject> canvas = world.Build(R"({"rect": {}, "components": [{"$type": "Canvas"}], "children": [
        {"name": "Group", "rect": {"anchor": [0, 0, 0.5, 1]},
         "components": [{"$type": "CanvasGroup"}, {"$type": "RectMask"}], "children": [
            {"name": "Free", "rect": {"anchor": [0, 0.5, 2, 1]}, "components": [
                {"$type": "Canvas", "overrideSorting": true, "order": 1}, {"$type": "Image", "color": "#00ff00"}]},
            {"name": "Masked", "rect": {"anchor": [0, 0, 2, 1]}, "components": [{"$type": "Image", "color": "#ff0000"}]}
        ]}]})");
    // Takes a new screenshot for each call, so a change to the group shows in the next one.
    const auto seenAt = [&](int x, int y) { return world.Screenshot()->GetPixel(x, y).ToHexRgb(); };
    EXPECT_EQ(seenAt(30, 30), "FF0000");
    // Pixel 40 lies right of the mask, which cuts Masked but not Free.
    EXPECT_EQ(seenAt(40, 30), "000000");
    EXPECT_EQ(seenAt(30, 100), "00FF00");
    EXPECT_EQ(seenAt(40, 100), "00FF00");
    EXPECT_THAT(HitsAt({40, 30}), IsEmpty());
    // Free comes first because of its order of 1, although Masked is the later sibling.
    EXPECT_THAT(HitsAt({30, 100}), ElementsAre("Free", "Masked"));
    EXPECT_THAT(HitsAt({40, 100}), ElementsAre("Free"));

    const Ref<CanvasGroup> group = canvas->GetComponentInChildren<CanvasGroup>();
    // A fifth of 255 is 51, or 33 in hex. Free escapes the mask but not the fading, nor the
    // group's refusal of hits.
    group->Alpha(0.2f);
    group->BlocksRaycasts(false);
    EXPECT_EQ(seenAt(30, 30), "330000");
    EXPECT_EQ(seenAt(40, 100), "003300");
    EXPECT_THAT(HitsAt({30, 100}), IsEmpty());
}

TEST(Canvas, IsHitInTheOrderInWhichItsCameraDraws) {
    TestWorld world;
    // The canvas made here fills the camera's view, so a single point hits one for each camera.
    const auto addCamera = [&](const std::string& name, CameraRole role, float depth) {
        const Ref<Camera> camera = world.Add<Camera>();
        camera->Role(role);
        camera->Depth(depth);
        const Ref<SceneObject> canvas = SceneObject::Create<RectTransform>(name);
        canvas->AddComponent<Canvas>()->WorldCamera(camera);
        canvas->AddComponent<HitArea>();
        return camera;
    };
    addCamera("Cover", CameraRole::Base, 50);
    const Ref<Camera> base = addCamera("World", CameraRole::Base, 0);
    // The depths run against the order of the stack, to show that the stack decides among overlay
    // cameras. Hits come in reverse order of drawing, and Cover, with the greatest depth among the
    // base cameras, is in front.
    base->Stack() = {addCamera("First", CameraRole::Overlay, 9), addCamera("Second", CameraRole::Overlay, -9)};
    EXPECT_THAT(HitsAt({100, 100}), ElementsAre("Cover", "Second", "First", "World"));
}

TEST(Image, HasItsPicturePaintedWhenItComesIntoView) {
    DrawingWorld world({72, 128});
    // The page is the lower half of the canvas, so its mask ends at 640 in reference pixels and
    // the card rests with its centre at (360, 320).
    const Ref<SceneObject> canvas = world.Build(R"({"rect": {}, "components": [{"$type": "Canvas"}], "children": [
        {"name": "Page", "rect": {"anchor": [0, 0, 1, 0.5]}, "components": [{"$type": "RectMask"}], "children": [
            {"name": "Card", "rect": {"size": [100, 100]}, "components": [{"$type": "Image"}]}]}]})");
    const Ref<Image> card = canvas->GetComponentInChildren<Image>();
    // Each call sets a new sprite, so that a picture painted for one position cannot answer for
    // the next. The drawing fills just a corner of its view box, which makes the visible part
    // differ from the whole once it is known.
    const auto isPaintedAt = [&](Vector2 position) {
        card->SetSprite(
            New<Sprite>(SvgPicture::Parse("<svg viewBox='0 0 50 50'><rect width='10' height='10'/></svg>")));
        card->GetRectTransform().AnchoredPosition(position);
        world.Screenshot();
        return card->GetSprite()->VisiblePart() != Rect(0, 0, 1, 1); // Only a painted picture knows it.
    };
    // Moved up by 380, the card starts at 320 + 380 - 50 = 650, above the mask's edge at 640; by
    // 360 it starts at 630 and shows.
    EXPECT_FALSE(isPaintedAt({0, 380})) << "Above the mask.";
    EXPECT_TRUE(isPaintedAt({0, 360}));
    // Moved left by 420, its right edge is at 360 - 420 + 50 = -10; by 400 it is at 10.
    EXPECT_FALSE(isPaintedAt({-420, 0})) << "Left of the screen.";
    EXPECT_TRUE(isPaintedAt({-400, 0}));
}

TEST(Image, IsCutToItsFill) {
    // The direction is the one in which the fill grows, so Up at one half covers the lower
    // quarters. The round fills start at the top: three quarters clockwise leave out just the
    // upper left.
    const struct {
        FillDirection direction;
        float amount;
        std::string quarters; // Upper left, upper right, lower left, lower right.
    } cases[] = {
        {FillDirection::Right, 0.5f, "#.#."},      {FillDirection::Left, 0.5f, ".#.#"},
        {FillDirection::Up, 0.5f, "..##"},         {FillDirection::Down, 0.5f, "##.."},
        {FillDirection::Clockwise, 0.75f, ".###"}, {FillDirection::CounterClockwise, 0.25f, "#..."},
    };
    DrawingWorld world({72, 128});
    const Ref<Image> image =
        world.Build(R"({"rect": {}, "components": [{"$type": "Canvas"}, {"$type": "Image", "sprite": "ui/panel"}]})")
            ->GetComponent<Image>();
    for (const auto& [direction, amount, quarters] : cases) {
        image->Fill(direction);
        image->FillAmount(amount);
        const Ref<Texture> picture = world.Screenshot();
        std::string seen;
        // Samples the middle of each quarter, upper row first to match the strings; y counts from
        // the bottom.
        for (const int y : {96, 32})
            for (const int x : {18, 54})
                seen += picture->GetPixel(x, y).r > 0.5f ? '#' : '.';
        EXPECT_EQ(seen, quarters);
    }
}

TEST(SlicedFillImage, KeepsItsEndWhileThereIsRoomForIt) {
    // The image is 200 long and the sprite's ends are 20 each. Filled to one half it ends at 100,
    // with the end piece from 80 to 100 and the middle stretched between. At 0.15 there are 30 in
    // all, so the start keeps its 20 and just 10 remain for the end. At zero there are no
    // vertices.
    const struct {
        FillDirection direction;
        float amount;
        std::vector<float> seams; // Where the start, the stretched middle and the end of the sprite meet.
    } cases[] = {
        {FillDirection::Right, 0.5f, {0, 20, 80, 100}}, {FillDirection::Left, 0.5f, {100, 120, 180, 200}},
        {FillDirection::Up, 0.3f, {0, 20, 40, 60}},     {FillDirection::Down, 1, {0, 20, 180, 200}},
        {FillDirection::Right, 0.15f, {0, 20, 30}},     {FillDirection::Up, 0, {}},
    };
    TestWorld world;
    const Ref<SlicedFillImage> image =
        world.Build(R"({"rect": {"size": [200, 200], "pivot": [0, 0]}, "components": [{"$type": "SlicedFillImage"}]})")
            ->GetComponent<SlicedFillImage>();
    image->SetSprite(New<Sprite>(SvgPicture::Parse("<svg viewBox='0 0 60 60' data-edges='20 20 20 20'/>")));
    for (const auto& [direction, amount, seams] : cases) {
        image->Fill(direction);
        image->FillAmount(amount);
        const bool isUpright = direction == FillDirection::Up || direction == FillDirection::Down;
        // The set sorts the coordinates and merges those that vertices share, which leaves one
        // entry per seam.
        std::set<float> found;
        for (const Vertex& vertex : image->GetGeometry().vertices)
            found.insert(std::round(isUpright ? vertex.position.y : vertex.position.x));
        EXPECT_THAT(found, ElementsAreArray(seams));
    }
}

} // namespace
} // namespace Engine
