/*
 * Checks that shader values set on one renderer leave another with the same material alone, and
 * that a property block replaces values set through RendererHelper. Two quads fill the left and
 * right halves of a small picture, and single pixels are read back from screenshots.
 */
#include "engine/rendering/Camera.h"
#include "engine/rendering/MeshRenderer.h"
#include "framework/render/APropertyBlockTweenHelper.h"
#include "framework/render/RendererHelper.h"
#include "testing/DrawingWorld.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

class Glow : public APropertyBlockTweenHelper {
public:
    using APropertyBlockTweenHelper::APropertyBlockTweenHelper;

private:
    void OnValueChanged(float value) override {
        for (AutoMatPropBlock& block : PropBlocks())
            block.SetVector("_Color", {0, 0, value, 1});
    }
};

TEST(RendererProperties, ChangeOneOfTwoRenderersWithTheSameMaterial) {
    DrawingWorld world({16, 16});
    world.Add<Camera>()->GetTransform().Position({0, 0, -10});
    const Ref<Material> material = New<Material>();
    const auto addHalf = [&](float left) {
        const Ref<MeshRenderer> half = world.Add<MeshRenderer>();
        // Each quad is 6 wide, so the halves cover x from -6 to 0 and from 0 to 6; pixel 2 falls
        // in the left one and pixel 13 in the right.
        half->GetComponent<MeshFilter>()->OwnMesh()->AddQuad({left, -6, 6, 12}, {});
        half->SharedMaterial(material);
        return half;
    };
    const Ref<MeshRenderer> changed = addHalf(-6);
    addHalf(0);
    const auto colorAt = [&](int x) { return world.Screenshot()->GetPixel(x, 8); };

    const Ref<Texture> yellow = New<Texture>(1, 1);
    yellow->SetPixel(0, 0, {1, 1, 0});
    RendererHelper::SetPerRendererTexture(*changed, yellow);
    RendererHelper::SetPerRendererColor(*changed, {0, 1, 1});
    // Texture and colour multiply: (1, 1, 0) times (0, 1, 1) leaves (0, 1, 0), so green proves
    // that both values arrived.
    EXPECT_EQ(colorAt(2), Color::Green());

    // A block replaces all those values, also the texture.
    Glow glow({AutoMatPropBlock(changed)});
    glow.SetValue(1);
    EXPECT_EQ(glow.GetValue(), 1);
    // Had the yellow texture stayed, its blue of 0 would have turned this pixel black.
    EXPECT_EQ(colorAt(2), Color::Blue());
    EXPECT_EQ(colorAt(13), Color::White());
}

} // namespace
} // namespace Qorv
