/*
 * Draws small pictures on a 16 by 16 screen and checks both their pixels and the materials behind
 * them. The first test follows a paint material from one animation to the next, so its steps
 * depend on each other and on their order. The second checks how the colorize effect treats grey
 * and white.
 */
#include "engine/canvas/Canvas.h"
#include "framework/core/game/DefaultGame.h"
#include "framework/render/paint/PaintAnims.h"
#include "framework/render/paint/PaintMaterialsManager.h"
#include "framework/render/paint/UIColorizedEffect.h"
#include "testing/DrawingWorld.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

// Two pixels with nearest filtering give two flat halves, so a sample at x = 2 sees only the left
// colour and one at x = 13 only the right.
Ref<Texture> TextureOf(Color left, Color right) {
    const Ref<Texture> texture = New<Texture>(2, 1);
    texture->Filter(TextureFilter::Nearest);
    texture->SetPixel(0, 0, left);
    texture->SetPixel(1, 0, right);
    return texture;
}

template <class T> Ref<T> AddToPicture(TestWorld& world) {
    const Ref<SceneObject> canvas = world.Build(
        R"({"rect": {}, "components": [{"$type": "Canvas"}], "children": [{"name": "Picture", "rect": {}}]})");
    return canvas->GetTransform().Find("Picture")->GetObject().AddComponent<T>();
}

TEST(PaintAnim, SpreadsColorAndSharesTheMaterialsOfAll) {
    DrawingWorld world({16, 16});
    world.Add<DefaultGame>("Game");
    const Ref<PaintAnim> anim = AddToPicture<PaintAnim>(world);
    const Ref<Image> image = anim->GetImage();
    image->SetSprite(New<Sprite>(TextureOf(Color::Red(), Color::Red())));
    world.RunFrames();
    // There is no manager yet, so the animation leaves the image without a material and the plain
    // sprite is drawn.
    EXPECT_FALSE(image->GetMaterial());
    EXPECT_EQ(world.Screenshot()->GetPixel(2, 8), Color::Red());

    const Ref<PaintMaterialsManager> materials =
        Instantiate(Assets::Load<SceneObject>("services/paint-materials"))->GetComponent<PaintMaterialsManager>();
    anim->PaintMap(TextureOf(Color::Black(), Color::White()));
    // The manager is looked up in OnEnable, so the component has to be enabled again to find the
    // one just made. The parameter has not been set yet, and the finished material shows that it
    // starts at 1 or more.
    anim->Enabled(false);
    anim->Enabled(true);
    EXPECT_EQ(image->GetMaterial(), materials->GetUIColorizedMaterial());

    const auto isRed = [&](int x) {
        const Color color = world.Screenshot()->GetPixel(x, 8);
        // Grey and white have equal red and green, so only a clearly coloured pixel passes.
        return color.r > color.g + 0.5f;
    };
    anim->PaintParameter(0);
    world.RunFrames();
    // Kept in order to recognise this copy when the next animation borrows it.
    const Ref<Material> own = image->GetMaterial();
    EXPECT_FALSE(isRed(2));
    anim->PaintParameter(0.5f);
    world.RunFrames();
    // At 0.5 the colour has covered the black half of the map but has not reached the white one.
    EXPECT_TRUE(isRed(2));
    EXPECT_FALSE(isRed(13));
    anim->PaintParameter(1);
    world.RunFrames();
    EXPECT_EQ(image->GetMaterial(), materials->GetUIColorizedMaterial());

    // One that is linked takes the copy that has become free.
    const Ref<LinkedPaintAnim> linked = AddToPicture<LinkedPaintAnim>(world);
    EXPECT_EQ(linked->GetImage()->GetMaterial(), own);
    linked->Link(anim);
    // Linking takes over the finished state of the first animation, so the borrowed copy is free
    // again.
    EXPECT_EQ(linked->GetImage()->GetMaterial(), materials->GetUIColorizedMaterial());
    linked->PaintParameter(0.3f);
    world.RunFrames();
    // The parameter was set on the linked animation alone, yet it reaches both images, each
    // through a copy of its own.
    EXPECT_EQ(image->GetMaterial()->GetFloat("_BlendParam"), 0.3f);
    EXPECT_EQ(linked->GetImage()->GetMaterial()->GetFloat("_BlendParam"), 0.3f);
    EXPECT_NE(linked->GetImage()->GetMaterial(), image->GetMaterial());

    const Ref<LinkedPaintAnim> linkedHalfway = AddToPicture<LinkedPaintAnim>(world);
    linkedHalfway->Link(anim);
    // This one is linked while the parameter is 0.3, so it needs a copy at once, with the map and
    // radius of the animation it follows.
    EXPECT_EQ(linkedHalfway->GetImage()->GetMaterial()->GetTexture("_BlendMap"), anim->PaintMap());
    EXPECT_EQ(linkedHalfway->GetImage()->GetMaterial()->GetFloat("_BlendRadius"), anim->PaintRadius());

    const Ref<Material> returned = image->GetMaterial();
    // Destroying the component takes its copy off the image, which itself lives on.
    DestroyNow(anim);
    EXPECT_FALSE(image->GetMaterial());
    // The copy just given back is the next to be handed out, which shows that it was returned and
    // not lost.
    EXPECT_EQ(materials->GetPaintMaterialInstance(), returned);
}

TEST(UIColorizedEffect, GivesAGreyPictureColorShineAndBrighterMiddleTones) {
    DrawingWorld world({16, 16});
    const Ref<Image> image = AddToPicture<Image>(world);
    image->SetSprite(New<Sprite>(TextureOf(Color::Gray(), Color::White())));
    image->SetMaterial(Assets::Load<Material>("materials/colorize"));
    image->SetColor(Color::Red());
    const auto colorAt = [&](int x) { return Color(world.Screenshot()->GetPixel(x, 8)); };
    const Ref<UIColorizedEffect> effect = image->GetObject().AddComponent<UIColorizedEffect>();
    // Before any values are applied the image colour simply multiplies the sprite: white becomes
    // full red, and grey a red of about 0.5.
    EXPECT_EQ(colorAt(13), Color::Red());
    EXPECT_NEAR(colorAt(2).r, 0.5, 0.01);

    effect->ApplyMaterial({.Shininess = 1, .Glossiness = 0.5f, .MidtoneBoost = 0.4f});
    image->SetVerticesDirty();
    // Shine turns the brightest half from red to white.
    EXPECT_EQ(colorAt(13), Color::White());
    // The boost lifts the grey half from about 0.5 to above 0.8, while the low green shows that it
    // stays red and does not shine.
    EXPECT_GT(colorAt(2).r, 0.8);
    EXPECT_LT(colorAt(2).g, 0.1);
}

} // namespace
} // namespace Qorv
