/*
 * Checks sprites made from short SVG texts: how their attributes are read, how they are laid out
 * and when they are painted. The tests share the one atlas, and asking a sprite for its place
 * there queues its drawing, so the order of calls within a test matters. Tests that look at pixels
 * or at the visible part finish the painting first.
 */
#include "engine/graphics/Sprite.h"

#include "engine/base/Exceptions.h"
#include "engine/graphics/SpriteAtlas.h"
#include "engine/graphics/SpriteGeometry.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace Engine {
namespace {

using testing::FloatNear;
using testing::Pointwise;

Ref<Sprite> Drawing(const std::string& attributes, const std::string& shapes = {}) {
    return New<Sprite>(SvgPicture::Parse("<svg " + attributes + ">" + shapes + "</svg>"));
}

TEST(Sprite, ReadsItsDataFromTheSvgElement) {
    const Ref<Sprite> panel = Drawing("viewBox='0 0 100,50' data-edges='1 2 3 4'");
    EXPECT_EQ(panel->Size(), Vector2(100, 50));
    EXPECT_EQ(panel->Pivot(), Vector2(0.5f, 0.5f));
    // The attribute goes clockwise from the left: left, top, right, bottom.
    EXPECT_EQ(panel->GetEdges(), (Edges{.left = 1, .bottom = 4, .right = 3, .top = 2}));

    // The pivot is the drawing's own origin here. At 10 pixels per unit, x starts at -10 / 10 =
    // -1. SVG counts y downwards, so -30 to -10 becomes 1 to 3 upwards.
    EXPECT_EQ(Drawing("viewBox='-10 -30 40 20' data-pixels-per-unit='10'")->LocalRect(), Rect(-1, 1, 4, 2));
    EXPECT_EQ(Drawing("viewBox='0 0 120 240' data-pivot='0.5 0'")->LocalRect(), Rect(-0.5f, 0, 1, 2));

    // Each text has one fault: no view box, a number missing from it, edges that take 6 of 4
    // pixels, a number too many, an unknown word, and a zoom of zero.
    for (const char* faulty : {"width='4' height='4'", "viewBox='0 0 4'", "viewBox='0 0 4 4' data-edges='3 0 3 0'",
                               "viewBox='0 0 4 4' data-pivot='0 0 0'", "viewBox='0 0 4 4' data-texture='own'",
                               "viewBox='0 0 4 4' data-zoom='0'"})
        EXPECT_THROW(Drawing(faulty), FormatException) << faulty;
}

TEST(Sprite, AZoomMakesItFinerButNoLarger) {
    const Ref<Sprite> plain = Drawing("viewBox='0 0 40 40'"), fine = Drawing("viewBox='0 0 40 40' data-zoom='2'");
    EXPECT_EQ(fine->LocalRect(), plain->LocalRect());
    // At a screen scale of 1, oversampling by 1.5 gives sides of 60 and 120 pixels. The factor is
    // exact only while neither side has to be rounded up.
    EXPECT_EQ(fine->TextureRect().Size(), plain->TextureRect().Size() * 2);
}

TEST(Sprite, IsLaidOutInColumns) {
    // 10 pixels of edge, 20 of middle, 10 of edge.
    const Ref<Sprite> sprite = Drawing("viewBox='0 0 40 40' data-edges='10 0 10 0' data-texture='clamp'");
    // A texture of its own makes the expected us run from 0 to 1; in a shared page they would be
    // shifted and scaled. There are no edges above or below, and the areas are 40 high like the
    // sprite, so even the tiled case has a single row and each column appears once.
    const struct {
        const char* what;
        SpriteLayout layout;
        std::vector<float> xs, us; // The left and the right side of each quad.
    } cases[] = {
        {"simple", {{0, 0, 80, 40}}, {0, 80}, {0, 1}},
        {"sliced", {{0, 0, 80, 40}, SpriteMode::Sliced, 2}, {0, 20, 20, 60, 60, 80}, {0, .25f, .25f, .75f, .75f, 1}},
        {"too narrow", {{0, 0, 10, 40}, SpriteMode::Sliced}, {0, 5, 5, 10}, {0, .25f, .75f, 1}},
        {"tiled",
         {{0, 0, 50, 40}, SpriteMode::Tiled},
         {0, 10, 10, 30, 30, 40, 40, 50},
         {0, .25f, .25f, .75f, .25f, .5f, .75f, 1}},
        {"cut",
         {.area{0, 0, 100, 40}, .mode = SpriteMode::Sliced, .part{0, 0, .5f, 1}},
         {0, 10, 10, 50},
         {0, .25f, .25f, .5f}},
        {"hollow",
         {.area{0, 0, 100, 40}, .mode = SpriteMode::Sliced, .fillCenter = false},
         {0, 10, 90, 100},
         {0, .25f, .75f, 1}},
        {"inside out", {{0, 0, -10, 40}, SpriteMode::Tiled}, {}, {}},
    };
    for (const auto& [what, layout, expectedXs, expectedUs] : cases) {
        Geometry geometry;
        AddSprite(geometry, *sprite, layout);
        std::vector<float> xs, us;
        // Of a quad's four corners, the first is the lower left and the third the upper right, so
        // steps of two give its left and then its right side.
        for (std::size_t corner = 0; corner < geometry.vertices.size(); corner += 2) {
            xs.push_back(geometry.vertices[corner].position.x);
            us.push_back(geometry.vertices[corner].uv.x);
        }
        EXPECT_THAT(xs, Pointwise(FloatNear(1e-4f), expectedXs)) << what;
        EXPECT_THAT(us, Pointwise(FloatNear(1e-4f), expectedUs)) << what;
    }
}

TEST(Sprite, ALargePictureHasNoSeamsBetweenItsBands) {
    // The gradient changes over the whole height and the circle spans most of it, so a band that
    // is shifted or scaled wrongly shows up as a large difference. Width and height match the size
    // passed to Rasterise below.
    const std::string text = R"(<svg viewBox='-50 20 100 70' width='701' height='701' preserveAspectRatio='none'>
        <linearGradient id='g' x2='0%' y2='100%'>
            <stop stop-color='#f00'/><stop offset='1' stop-color='#00f'/></linearGradient>
        <rect x='-50' y='20' width='100' height='70' fill='url(#g)'/><circle cy='50' r='25' fill='#0f0'/></svg>)";
    const Bitmap banded = SvgPicture::Parse(text).Rasterise(701, 701).value(), whole = Bitmap::FromSvg(text).value();
    // The loop reads both bitmaps by the same index, so it must not run when their sizes differ.
    ASSERT_EQ(banded.bytes.size(), whole.bytes.size());
    int largestDifference = 0;
    for (std::size_t index = 0; index < whole.bytes.size(); ++index)
        largestDifference = std::max(largestDifference, std::abs(banded.bytes[index] - whole.bytes[index]));
    EXPECT_LT(largestDifference, 16);
}

TEST(Sprite, LeavesItsTransparentPartOutOnceItIsPainted) {
    const Ref<Sprite> ground = Drawing("viewBox='0 0 500 500'", "<rect y='400' width='500' height='100'/>");
    // The question also queues the drawing; without it PaintWaiting would have nothing to paint.
    // At 500 the side is beyond the limit for packing.
    EXPECT_FALSE(ground->IsPacked());
    SpriteAtlas::Instance().PaintWaiting();

    Geometry geometry;
    AddSprite(geometry, *ground, {{0, 0, 500, 500}});
    EXPECT_EQ(geometry.LocalBounds().Min(), Vector3::Zero());
    // The rectangle fills the lowest 100 units. The visible part reaches a margin of some pixels
    // further, for which the tolerance leaves room; at the other sides it is clipped to the
    // picture.
    EXPECT_NEAR(geometry.LocalBounds().Max().y, 103, 3);
    EXPECT_EQ(ground->GetTexture()->GetPixel(499, 0), Color::Black());
}

TEST(Sprite, IsPaintedAheadUnlessSomebodyDrawsItFirst) {
    SpriteAtlas& atlas = SpriteAtlas::Instance();
    const std::string corner = "<rect y='40' width='10' height='10'/>";
    const Ref<Sprite> early = Drawing("viewBox='0 0 50 50'", corner), late = Drawing("viewBox='0 0 50 50'", corner);

    atlas.PaintAhead(early);
    Ref<Texture> texture;
    // Until the other thread is done this returns null, so the loop waits for it.
    while (!texture)
        texture = atlas.TakePaintedAhead();
    EXPECT_LT(early->VisiblePart().width, 1);
    EXPECT_EQ(early->GetTexture(), texture);

    // Only one picture is painted ahead at a time, so this has an effect only because the first
    // has been taken.
    atlas.PaintAhead(late);
    // Asking for the rectangle takes over the job that was begun ahead and queues it. The pixels
    // are written only in PaintWaiting, which waits for the rest of the painting.
    const Rect place = late->TextureRect();
    EXPECT_FALSE(atlas.IsPaintingAhead());
    atlas.PaintWaiting();
    // The rectangle lies at the bottom left of the drawing, so the first pixel of its place is
    // black.
    EXPECT_EQ(late->GetTexture()->GetPixel(int(place.x), int(place.y)), Color::Black());

    atlas.PaintAhead(late);
    EXPECT_FALSE(atlas.IsPaintingAhead()) << "It has been painted.";
}

} // namespace
} // namespace Engine
