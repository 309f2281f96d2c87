/*
 * Draws small scenes with OpenGL into a 16 × 16 render texture and compares single pixels, read
 * back as hex colours. The fixture's constructor begins the draw list, a test adds pieces to it,
 * and Draw hands the list to the current device. Drawing does not use the list up: a test may
 * change a texture and draw the same pieces again, while the tests that loop over cases begin the
 * list anew each time. The last tests leave the list for blurring, and for saving and decoding a
 * picture.
 */
#include "engine/graphics/GraphicsDevice.h"

#include "engine/async/Time.h"
#include "engine/device/Files.h"
#include "engine/device/Folders.h"
#include "engine/graphics/Blit.h"
#include "engine/graphics/SpriteAtlas.h"
#include "engine/graphics/SpriteGeometry.h"
#include "testing/DrawingWorld.h"

#include <gtest/gtest.h>

namespace Engine {
namespace {

// Draws into 16 × 16 pixels, one world unit each.
class GraphicsDeviceTest : public testing::Test {
protected:
    GraphicsDeviceTest() { Begin(); }

    void Begin() { list.Begin({Matrix4::Orthographic(0, 16, 0, 16, -1, 1), target.Area(), Color::Black()}); }
    void Fill(Rect area, const DrawStyle& style) { list.Add(Quad(area), {}, style); }
    void Draw() { GraphicsDevice::Current()->Draw(list, target); }
    std::string At(int x, int y) const { return target.GetPixel(x, y).ToHexRgb(); }

    static Geometry Quad(Rect area) {
        Geometry quad;
        quad.AddQuad(area, {0, 0, 1, 1});
        return quad;
    }

    static constexpr Rect Everywhere{0, 0, 16, 16};
    // Members are built in this order and destroyed in reverse, so the target and the list live
    // wholly within the world's lifetime.
    DrawingWorld world{{16, 16}};
    RenderTexture target{16, 16};
    DrawList list;
};

// Blue at alpha 0.2 over red leaves 0.8 of the red when blended normally, so CC0033, and all of it
// when added, so FF0033. Both pieces must still share one batch, which premultiplied colours make
// possible, as an added piece can carry an alpha of 0.
TEST_F(GraphicsDeviceTest, BlendsNormalAndAdditivePiecesInOneBatch) {
    Material additive;
    additive.Blend(BlendMode::Additive);
    Fill(Everywhere, {.tint = Color::Red()});
    Fill({0, 0, 8, 16}, {.tint = {0, 0, 1, 0.2f}});
    Fill({8, 0, 8, 16}, {.material = &additive, .tint = {0, 0, 1, 0.2f}});
    Draw();
    EXPECT_EQ(list.Batches().size(), 1u);
    EXPECT_EQ(At(0, 0), "CC0033");
    EXPECT_EQ(At(15, 0), "FF0033");
}

// The second mask counts only within the first, so green fills x and y from 0 to 8. The clip is
// moved up by 14 and leaves blue the rows 14 and 15, still only in the left half. The last mask
// lies outside the first, so white at (14, 2) proves that popped masks leave nothing behind.
TEST_F(GraphicsDeviceTest, ClipsAndMasksNestAndEnd) {
    list.PushMask(Quad({0, 0, 8, 16}), {}, nullptr);
    Fill(Everywhere, {.tint = Color::Red()});
    list.PushMask(Quad({0, 0, 16, 8}), {}, nullptr);
    Fill(Everywhere, {.tint = Color::Green()});
    list.PopMask();
    list.PushClip({0, 0, 16, 2}, Matrix4::Translate({0, 14}));
    Fill(Everywhere, {.tint = Color::Blue()});
    list.PopClip();
    list.PopMask();
    list.PushMask(Quad({12, 0, 4, 4}), {}, nullptr);
    Fill(Everywhere, {});
    list.PopMask();
    Draw();
    EXPECT_EQ(At(2, 2), "00FF00");
    EXPECT_EQ(At(2, 13), "FF0000");
    EXPECT_EQ(At(2, 14), "0000FF");
    EXPECT_EQ(At(10, 2), "000000");
    EXPECT_EQ(At(10, 14), "000000");
    EXPECT_EQ(At(14, 2), "FFFFFF");
}

TEST_F(GraphicsDeviceTest, ShadersFollowTheirProperties) {
    // Everything is drawn in red. A third of a turn in hue makes it green, and grey keeps red's
    // share of brightness, 0.299 × 255 = 76 or 4C. Spotlight's centre counts from the middle of
    // the picture: (-6, 4) from (8, 8) is (2, 12), the left sample.
    const struct {
        const char* shader;
        std::map<std::string, float> values;
        const char* left;  // At (2, 12).
        const char* right; // At (13, 12).
    } cases[] = {
        {"Sprite", {{"_HueShift", 1 / 3.0f}}, "00FF00", "00FF00"},
        {"Sprite", {{"_Grey", 1}}, "4C4C4C", "4C4C4C"},
        {"Sprite", {{"_StartTime", float(Time::Now())}}, "FF9999", "FF9999"},
        {"Sprite", {{"_StartTime", float(Time::Now() - 1)}}, "FF0000", "FF0000"},
        {"Custom/LinearFill", {{"_StartX", 0.7f}}, "000000", "FF0000"},
        {"Custom/RadialFill", {{"_Arc2", 270}}, "000000", "FF0000"},
        {"Custom/RadialFill", {{"_Arc1", 270}}, "FF0000", "000000"},
        {"Spotlight", {{"_CenterX", -6}, {"_CenterY", 4}, {"_Radius", 3}}, "000000", "FF0000"},
        {"Paint", {{"_BlendParam", 0}}, "4C4C4C", "4C4C4C"},
    };
    for (const auto& [shader, values, left, right] : cases) {
        const Material material(*Shader::Find(shader));
        // The values go into a property block and not into the material, so each case also checks
        // that a block's values come first.
        PropertyBlock properties;
        for (const auto& [name, value] : values)
            properties.SetFloat(name, value);
        Begin();
        Fill(Everywhere, {nullptr, &material, &properties, Color::Red()});
        Draw();
        // Every case has at least one value, so begin() is valid. The map sorts by name, so a
        // failure in Spotlight reports "_CenterX".
        EXPECT_EQ(At(2, 12), left) << shader << " " << values.begin()->first;
        EXPECT_EQ(At(13, 12), right) << shader << " " << values.begin()->first;
    }
}

TEST_F(GraphicsDeviceTest, ShadersReadWhatTheVerticesCarry) {
    // The ball is red on the left and blue on the right, so its colour tells which way a normal
    // was taken to point. Grey 0.4 is 66 in hex and darkens red to 660000; 29 is 0.16, or 0.4
    // times itself.
    const Ref<Texture> ball = New<Texture>(2, 1), grey = New<Texture>();
    ball->SetPixel(0, 0, Color::Red());
    ball->SetPixel(1, 0, Color::Blue());
    grey->SetPixel(0, 0, {0.4f, 0.4f, 0.4f});
    const struct {
        const char* shader;
        Vertex vertex;
        const char* seen;
    } cases[] = {
        {"MatCap", {.normal = {-3, 0, 0}}, "660000"},
        {"MatCap", {.normal = {1, 0, -0.1f}}, "000066"},
        {"Colorize", {.color = Color::Green(), .uv2 = {0, 1, 0, 0}}, "006600"},
        {"Colorize", {.color = Color::Green(), .uv2 = {0, 1, 0, 0}, .uv3 = {0, 0.5f, 0, 0}}, "00CC00"},
        {"Colorize", {.color = Color::Black(), .uv2 = {1, 1, 0, 0}}, "292929"},
    };
    for (const auto& [shader, vertex, seen] : cases) {
        Material material(*Shader::Find(shader));
        material.SetTexture("_MatCap", ball);
        Geometry quad = Quad(Everywhere);
        // Position and uv are kept so that the quad still covers the target. uv1 stays zero, as
        // that is where a shader that reads normals receives them.
        for (Vertex& corner : quad.vertices)
            corner = {corner.position, vertex.color, corner.uv, {}, vertex.uv2, vertex.uv3, vertex.normal};
        Begin();
        list.Add(quad, {}, {grey.Get(), &material});
        Draw();
        EXPECT_EQ(At(8, 8), seen) << shader;
    }
}

TEST_F(GraphicsDeviceTest, FetchesWhatWasWrittenAfterATextureWasFirstDrawn) {
    Texture glyphs(16, 16, TextureFormat::Alpha8);
    Fill(Everywhere, {&glyphs});
    Draw();
    // The first drawing has already taken over the blank texture, so the second must notice the
    // change. The area is one pixel wide and two high: 0xff lands at (3, 5) and 0x40 above it,
    // while (4, 5) just outside stays black.
    glyphs.Write({3, 5, 1, 2}, std::array<std::uint8_t, 2>{0xff, 0x40});
    Draw();
    EXPECT_EQ(At(3, 5), "FFFFFF");
    EXPECT_EQ(At(3, 6), "404040");
    EXPECT_EQ(At(4, 5), "000000");
}

TEST_F(GraphicsDeviceTest, ATextureCanGetMipmapsAfterItWasFirstDrawn) {
    // Eight columns shrink to two pixels. The first pixel's centre falls between columns 1 and 2,
    // so without mipmaps it misses the white column 0. The 2 × 2 mipmap averages four columns, one
    // of them white, to about 0.25, well above the limit of 0.05.
    Texture stripes(8, 8);
    for (int y = 0; y < 8; ++y)
        stripes.SetPixel(0, y, Color::White());
    Fill({0, 0, 2, 2}, {&stripes});
    Draw();
    EXPECT_EQ(At(0, 0), "000000");

    stripes.Filter(TextureFilter::Mipmapped);
    Draw();
    EXPECT_GT(target.GetPixel(0, 0).r, 0.05f);
}

TEST_F(GraphicsDeviceTest, NeighboursInTheAtlasDoNotBleedAtAnySize) {
    const auto square = [](const std::string& color) {
        return New<Sprite>(
            SvgPicture::Parse("<svg viewBox='0 0 13 13'><rect width='13' height='13' fill='" + color + "'/></svg>"));
    };
    const Ref<Sprite> sprites[] = {square("#f00"), square("#0f0"), square("#f00")};
    // Only sprites in one texture can bleed into each other; with separate textures the rest of
    // the test would prove nothing.
    for (const Ref<Sprite>& sprite : sprites)
        EXPECT_EQ(sprite->GetTexture(), sprites[0]->GetTexture());

    // The sizes go from strong enlargement of the 13 units to strong reduction, where a sample
    // reaches furthest beyond the sprite's edge.
    for (const int side : {200, 16, 8, 3}) {
        Geometry geometry;
        AddSprite(geometry, *sprites[1], {{0, 0, float(side), float(side)}});
        Begin();
        list.Add(geometry, {}, {sprites[1]->GetTexture().Get()});
        Draw();
        EXPECT_EQ(At(0, 0), "00FF00") << side;
        EXPECT_EQ(At(side - 1, side - 1), "00FF00") << side;
    }
}

TEST_F(GraphicsDeviceTest, BlurSpreadsBothWaysAndKeepsTheLight) {
    Fill({0, 0, 8, 8}, {});
    Draw();
    // Keywords hold for the whole process, so the test sets the one it depends on. With a gamma
    // curve the two values beside the edge need not add up to 1.
    Shader::Keyword("GAMMA_CORRECTION", false);
    Material blur(*Shader::Find("Blur"));
    Blur(target, blur, {.iterations = 1});
    EXPECT_EQ(At(0, 0), "FFFFFF");
    EXPECT_EQ(At(15, 15), "000000");
    EXPECT_GT(target.GetPixel(9, 0).r, 0.1f);
    EXPECT_EQ(At(9, 0), At(0, 9));
    // The edge runs between pixels 7 and 8. An even blur takes from one what it gives to the
    // other, so their sum stays 1 + 0.
    EXPECT_NEAR(target.GetPixel(7, 0).r + target.GetPixel(8, 0).r, 1, 0.01f);
}

TEST_F(GraphicsDeviceTest, APictureSurvivesBeingSavedAndDecoded) {
    Clear(target, {0, 1, 0, 0.4f});
    const Ref<Texture> picture = target.Copy();
    // Red marks the bottom row only. Were the rows turned over on the way through the file, it
    // would come back at (1, 15).
    picture->SetPixel(1, 0, Color::Red());
    picture->SavePng(Folders::Data() / "picture.png");

    const std::string file = Files::ReadBytes(Folders::Data() / "picture.png");
    const std::vector<std::uint8_t> bytes(file.begin(), file.end());
    const Ref<Texture> decoded = Texture::Decode(bytes);
    EXPECT_EQ(decoded->GetPixel(1, 0).ToHexRgba(), "FF0000FF");
    // Alpha 0.4 × 255 is 102, or 66 in hex. Green must come back as FF, not darkened by the alpha.
    EXPECT_EQ(decoded->GetPixel(1, 15).ToHexRgba(), "00FF0066");
    // A PNG's first 20 bytes end after the width in its header, so there is no picture to decode
    // and the result must be none.
    EXPECT_FALSE(Texture::Decode(std::span(bytes).first(20)));
}

} // namespace
} // namespace Engine
