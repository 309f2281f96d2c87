/*
 * Checks the flat meshes by their geometry where order and counts matter, and by pixels of a small
 * screen where placement, light and colour do. AddGraphic puts the graphic under test on a canvas
 * of its own, and AddFace builds the models from squares of two units. Sizes and positions are
 * chosen so that the edges and sample points fall on known pixels, so changing one number mostly
 * means working out the others again.
 */
#include "engine/canvas/Canvas.h"
#include "framework/ui/meshes/CanvasMeshProviders.h"
#include "framework/ui/meshes/CanvasMeshRenderer.h"
#include "framework/ui/meshes/ImageWithOverriddenUvs.h"
#include "framework/ui/meshes/SmoothGradient.h"
#include "testing/DrawingWorld.h"

#include <gmock/gmock.h>

namespace Qorv {
namespace {

using testing::ElementsAre;

// Fills the screen.
template <class T> Ref<T> AddGraphic(TestWorld& world) {
    const Ref<SceneObject> canvas = world.Build(
        R"({"rect": {}, "components": [{"$type": "Canvas"}], "children": [{"name": "Graphic", "rect": {}}]})");
    return canvas->GetTransform().Find("Graphic")->GetObject().AddComponent<T>();
}

// A square that faces the viewer, seen from where the rotation turns it.
void AddFace(Mesh& mesh, Vector3 degrees, Vector3 middle) {
    // Only the vertices added by this call are turned, so faces already in the mesh stay where
    // they are.
    const std::size_t first = mesh.vertices.size();
    mesh.AddQuad({-1, -1, 2, 2}, {0, 0, 1, 1});
    const Matrix4 placement = Matrix4::TRS({}, Quaternion::Euler(degrees), Vector3::One());
    // The offset comes before the rotation: a square one unit in front of the centre is carried
    // round it, and six rotations close a cube.
    for (std::size_t index = first; index < mesh.vertices.size(); ++index)
        mesh.vertices[index].position = placement.MultiplyPoint(mesh.vertices[index].position + middle);
}

Ref<Material> MaterialOf(Color color) {
    const Ref<Material> material = New<Material>();
    material->SetColor(Material::ColorId, color);
    return material;
}

TEST(CanvasMeshRenderer, ShowsTheFrontOfAModelFromTheFarthestTriangleOn) {
    TestWorld world;
    const Ref<CanvasMeshRenderer> renderer = AddGraphic<CanvasMeshRenderer>(world);
    renderer->GetRectTransform().Size({100, 60});
    const Ref<CanvasMeshProvider> provider = world.Add<CanvasMeshProvider>();
    // The null entry has to be skipped, and the provider has no mesh yet, so nothing is drawn.
    renderer->MeshProviders() = {nullptr, provider};
    EXPECT_TRUE(renderer->GetGeometry().IsEmpty());

    const Ref<Mesh> cube = New<Mesh>();
    for (const Vector3 degrees : {Vector3(0, 0, 0), {0, 90, 0}, {0, 180, 0}, {0, 270, 0}, {90, 0, 0}, {270, 0, 0}})
        AddFace(*cube, degrees, {0, 0, -1});
    provider->SetMesh(cube);
    // Seen from an edge like this, three of the six faces look at the viewer. Culling takes away
    // indices but not vertices, so all 6 * 4 = 24 vertices stay, with 3 * 6 indices.
    renderer->EulerRotation({30, 30, 0});
    EXPECT_EQ(renderer->GetGeometry().vertices.size(), 24);
    EXPECT_EQ(renderer->GetGeometry().indices.size(), 3 * 6);

    // The second of two squares stands farther back. A radius of one reaches the nearer edges of the graphic.
    const Ref<Mesh> pair = New<Mesh>();
    // This square has the vertices 0 to 3 and the farther one 4 to 7. The farther is drawn first,
    // so the second six indices are those of the nearer.
    AddFace(*pair, {}, {0, 0, 1});
    AddFace(*pair, {}, {0, 0, 2});
    provider->SetMesh(pair);
    renderer->EulerRotation({});
    const Geometry& geometry = renderer->GetGeometry();
    EXPECT_THAT(std::vector(geometry.indices.begin() + 6, geometry.indices.end()), ElementsAre(0, 1, 2, 2, 3, 0));
    // The smaller side is 60, so one unit is 30 long and the corner at -1 lands on -30. Depth is
    // flattened to 0.
    EXPECT_EQ(geometry.vertices[0].position, Vector3(-30, -30, 0));
    renderer->ExplicitScale(0.5f);
    EXPECT_EQ(renderer->GetGeometry().vertices[0].position, Vector3(-15, -15, 0));
}

TEST(CanvasMeshRenderer, FollowsWhateverItsRootShows) {
    DrawingWorld world({32, 8});
    const Ref<CanvasMeshRenderer> renderer = AddGraphic<CanvasMeshRenderer>(world);
    renderer->SetColor(Color::Gray());
    // The smaller side is 8, so the scale is 8 * 0.5 * 8 = 32.
    renderer->ExplicitScale(8); // One unit of the world is 32 pixels.
    const Ref<Transform> root = &SceneObject::Create("Model")->GetTransform();
    // Far from the origin, so the model is seen only if its place is taken relative to the root.
    root->Position({50, 0, 0});
    const auto add = [&]<class T>(Ref<T> part, float x, Color color) {
        part->GetTransform().SetParent(root, Keep::LocalPlacement);
        part->GetTransform().LocalPosition({x, 0, 0});
        // Makes the square a quarter of a unit wide, which is 8 pixels or one of the four columns
        // read below.
        part->GetTransform().LocalScale({0.125f, 0.125f, 1});
        part->SharedMaterial(MaterialOf(color));
        part->Enabled(false); // No camera is to draw it.
        return part;
    };
    const Ref<MeshRenderer> plain = add(world.Add<MeshRenderer>(), -0.375f, Color::Red());
    const Ref<Mesh> square = New<Mesh>();
    AddFace(*square, {}, {});
    plain->GetComponent<MeshFilter>()->SharedMesh(square);

    const Ref<SkinnedMeshRenderer> skinned = add(world.Add<SkinnedMeshRenderer>(), 0, Color::Blue());
    const Ref<Mesh> skin = square->Copy();
    skin->boneWeights.resize(4);
    skin->bindPoses.resize(1);
    skinned->SharedMesh(skin);
    const Ref<Transform> bone = &SceneObject::Create("Bone")->GetTransform();
    bone->SetParent(root, Keep::LocalPlacement);
    // The skinned object's own scale is set to one by Reset when the root is taken over, so the
    // width of its square comes from the bone.
    bone->LocalScale({0.125f, 0.125f, 1});
    skinned->Bones() = {bone};

    const auto seen = [&] {
        world.RunFrames();
        const Ref<Texture> picture = world.Screenshot();
        std::string colors;
        // The middles of four columns of 8 pixels. The gray of the graphic halves the colours of
        // the parts, hence the range around 0.5.
        for (const int x : {4, 12, 20, 28}) {
            const Color color = picture->GetPixel(x, 4);
            colors += color.r > 0.4f && color.r < 0.6f ? 'r' : color.b > 0.4f && color.b < 0.6f ? 'b' : '.';
        }
        return colors;
    };
    renderer->RootTransform(root);
    // 0.125 * 32 = 4 pixels right of the middle at 16 gives 20, the third column. The plain part
    // at -0.375 lies at 16 - 12 = 4, the first.
    bone->LocalPosition({0.125f, 0, 0});
    EXPECT_EQ(seen(), "r.b.");
    plain->GetTransform().LocalPosition({-0.125f, 0, 0});
    bone->LocalPosition({0.375f, 0, 0});
    // The parts now lie at 12 and 28. Nothing told the renderer of the move: it builds its mesh
    // anew every frame.
    EXPECT_EQ(seen(), ".r.b");
}

TEST(CanvasMeshRenderer, LightsAllMeshesUnderAnObjectAsTheyAreTurned) {
    DrawingWorld world({64, 64});
    // Both parts stand in the same place. Turned by 60 degrees, the first is half as wide and
    // covers only the columns from 16 to 48, so the second shows at the sides.
    const Ref<SceneObject> source = world.Build(R"({"components": [
        {"$type": "CanvasMultiMeshProvider", "TembrelToRender": "#Parts"}], "children": [{"name": "Parts", "children": [
            {"name": "Left", "transform": {"rotation": [0, 60, 0]}, "components": [{"$type": "MeshFilter"}]},
            {"name": "Covered", "components": [{"$type": "MeshFilter"}]}]}]})");
    for (const Ref<MeshFilter>& filter : source->GetComponentsInChildren<MeshFilter>())
        AddFace(*filter->OwnMesh(), {}, {});

    // The ball is lit from its left.
    const Ref<Texture> ball = New<Texture>(2, 1);
    ball->Filter(TextureFilter::Nearest);
    ball->SetPixel(0, 0, Color::Green());
    ball->SetPixel(1, 0, Color::Red());
    const Ref<Material> lit = New<Material>(*Shader::Find("MatCap"));
    lit->SetTexture("_MatCap", ball);
    const Ref<ACanvasMeshProvider> provider = source->GetComponent<ACanvasMeshProvider>();
    provider->SetMaterial(lit);
    const Ref<CanvasMeshRenderer> renderer = AddGraphic<CanvasMeshRenderer>(world);
    // This material has no ball of its own, so the colours below appear only if the texture is
    // taken over from the provider's material.
    renderer->SetMaterial(New<Material>(*Shader::Find("MatCap")));
    renderer->MeshProviders() = {provider};
    EXPECT_EQ(world.Screenshot()->GetPixel(32, 32), Color::Green());
    EXPECT_EQ(world.Screenshot()->GetPixel(2, 32), Color::Red());
}

TEST(SmoothGradient, RunsFromCornerToCornerOfThePictureOrOfASprite) {
    DrawingWorld world({64, 64});
    const Ref<SmoothGradient> gradient = AddGraphic<SmoothGradient>(world);
    gradient->BottomLeftColor = Color::Red();
    gradient->BottomRightColor = Color::Green();
    gradient->TopLeftColor = Color::Blue();
    gradient->TopRightColor = Color::White();
    const auto colorAt = [&](int x, int y) {
        const Color32 color = world.Screenshot()->GetPixel(x, y);
        // Whole division puts 0 to 255 into four steps, 0 to 3. The middle of a corner pixel lies
        // slightly inside the corner, so its colour is not quite the full one.
        return std::array{color.r / 64, color.g / 64, color.b / 64};
    };
    const auto expectGradient = [&] {
        EXPECT_THAT(colorAt(0, 0), ElementsAre(3, 0, 0));
        EXPECT_THAT(colorAt(63, 0), ElementsAre(0, 3, 0));
        EXPECT_THAT(colorAt(0, 63), ElementsAre(0, 0, 3));
        EXPECT_THAT(colorAt(63, 63), ElementsAre(3, 3, 3));
    };
    expectGradient();

    const Ref<Texture> white = New<Texture>(1, 1);
    white->SetPixel(0, 0, Color::White());
    const Ref<Sprite> sprite = New<Sprite>(white);
    gradient->UpdateVertexSpriteColor(sprite);
    // Leaves the sprite as the only carrier of the gradient, shown by a plain image.
    DestroyNow(&gradient->GetObject());
    AddGraphic<Image>(world)->SetSprite(sprite);
    expectGradient();
}

TEST(ImageWithOverriddenUvs, StretchesAPartOfTheTexture) {
    DrawingWorld world({8, 8});
    const Ref<Texture> texture = New<Texture>(2, 2);
    texture->Filter(TextureFilter::Nearest);
    // The lower right pixel covers u from 0.5 to 1 and v from 0 to 0.5, which is the part chosen
    // below.
    texture->SetPixel(1, 0, Color::Green());
    const Ref<ImageWithOverriddenUvs> image = AddGraphic<ImageWithOverriddenUvs>(world);
    image->SetSprite(New<Sprite>(texture));
    image->MinU = 0.5f;
    image->MaxV = 0.5f;
    // Green in two opposite corners shows that this quarter fills the whole image.
    for (const int corner : {0, 7})
        EXPECT_EQ(world.Screenshot()->GetPixel(corner, corner), Color::Green());
}

} // namespace
} // namespace Qorv
