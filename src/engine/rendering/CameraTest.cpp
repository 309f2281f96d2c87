/*
 * Draws small worlds and compares single pixels, found through the camera's own conversions, with
 * the expected colors. The helpers set up a camera that looks along z at the origin and plain
 * colored squares before it. Within a test the steps build on each other, so their order matters.
 * The last test does without a graphics device and counts events instead.
 */
#include "engine/rendering/Camera.h"

#include "engine/assets/Assets.h"
#include "engine/rendering/MeshRenderer.h"
#include "engine/rendering/SkinnedMeshRenderer.h"
#include "engine/rendering/SortingGroup.h"
#include "engine/rendering/SpriteRenderer.h"
#include "testing/DrawingWorld.h"

#include <gtest/gtest.h>

namespace Engine {
namespace {

Ref<Camera> AddCamera(TestWorld& world) {
    const Ref<Camera> camera = world.Add<Camera>();
    // Ten units before the origin, with a view four units high: on a square screen x and y run
    // from -2 to 2.
    camera->GetTransform().Position({0, 0, -10});
    camera->OrthographicSize(2);
    return camera;
}

// One unit wide.
Ref<SpriteRenderer> AddSquare(TestWorld& world, Color color, Vector3 position = {}) {
    const Ref<Texture> white = New<Texture>();
    // White, so that the tint shows unchanged and colors can be compared exactly.
    white->SetPixel(0, 0, Color::White());
    const Ref<SpriteRenderer> square = world.Add<SpriteRenderer>();
    square->SetSprite(New<Sprite>(white, Vector2(0.5f, 0.5f), 1));
    square->SetColor(color);
    square->GetTransform().Position(position);
    return square;
}

Color SeenAt(const Texture& picture, const Camera& camera, Vector3 point = {}) {
    const Vector3 pixel = camera.WorldToScreenPoint(point);
    // Cutting off the fraction gives the pixel that holds the point. The picture must be as large
    // as the camera's target.
    return picture.GetPixel(int(pixel.x), int(pixel.y));
}

TEST(Camera, DrawsPointsWhereItsConversionsSayTheyAre) {
    DrawingWorld world({64, 128});
    const Ref<Camera> camera = AddCamera(world);
    // The view is 2 by 4 units, as the aspect is 64 / 128. So x is 0.5 / 2 + 0.5 = 0.75 of 64
    // pixels, y is 1 / 4 + 0.5 = 0.75 of 128, and z is 2 + 10.
    EXPECT_EQ(camera->WorldToScreenPoint({0.5f, 1, 2}), Vector3(48, 96, 12));

    const Vector3 point{0.6f, 1, 2};
    // At half size the square doesn't reach the origin, which must stay black below.
    AddSquare(world, Color::Red(), point)->GetTransform().LocalScale({0.5f, 0.5f, 1});
    // The changes add up: the perspective view, for example, still has the smaller viewport and
    // the turned camera. The first one leaves the starting state as it is.
    const std::function<void()> changes[] = {
        [] {},
        [&] {
            camera->ViewportRect({0.25f, 0.5f, 0.75f, 0.5f});
        },
        [&] {
            camera->GetTransform().EulerAngles({0, 3, 90});
        },
        [&] { camera->Orthographic(false), camera->FieldOfView(20); },
        [&] {
            // Takes (x, y, z) to (x - 1, y, -z - 9), like an unturned camera at (1, 0, -9). From
            // here on the transform no longer counts.
            camera->WorldToCameraMatrix(Matrix4::Translate({-1, 0, -9}) * Matrix4::Scale({1, 1, -1}));
        },
    };
    for (const auto& change : changes) {
        change();
        EXPECT_LT(Distance(camera->ScreenToWorldPoint(camera->WorldToScreenPoint(point)), point), 1e-4f);
        EXPECT_EQ(SeenAt(*world.Screenshot(), *camera, point), Color::Red());
        EXPECT_EQ(SeenAt(*world.Screenshot(), *camera), Color::Black());
    }
}

TEST(Camera, SortsByLayerOrderAndDistanceAndKeepsGroupsTogether) {
    DrawingWorld world({16, 16});
    const Ref<Camera> camera = AddCamera(world);
    const auto top = [&] { return SeenAt(*world.Screenshot(), *camera); };

    const Ref<SpriteRenderer> red = AddSquare(world, Color::Red()), green = AddSquare(world, Color::Green());
    // Layer, order and distance are equal, so the one enabled later is on top.
    EXPECT_EQ(top(), Color::Green());
    green->GetTransform().Position({0, 0, 1});
    // Green is now one unit farther away.
    EXPECT_EQ(top(), Color::Red());
    green->SortingOrder(5);
    EXPECT_EQ(top(), Color::Green());

    const Ref<SortingGroup> figure = world.Add<SortingGroup>();
    figure->GetTransform().Position({0, 0, 1});
    green->GetTransform().SetParent(&figure->GetTransform());
    // Inside the group green's order 5 counts only among the members. Against red the group itself
    // competes, with order 0 and the greater distance.
    EXPECT_EQ(top(), Color::Red());
    figure->Enabled(false);
    // A disabled group holds nobody, so green's own order counts again.
    EXPECT_EQ(top(), Color::Green());
    figure->Enabled(true);
    EXPECT_EQ(top(), Color::Red());
    red->SortingOrder(9);
    figure->SortingLayer(1);
    // The higher layer wins although red has the higher order.
    EXPECT_EQ(top(), Color::Green());
    DestroyNow(figure);
    // Without the group, green is back in layer 0, where its order 5 loses to red's 9.
    EXPECT_EQ(top(), Color::Red());
}

TEST(Camera, AnOverlayDrawsOnlyThroughAStackAndIntoItsBasesTarget) {
    DrawingWorld world({16, 16});
    const Ref<Camera> base = AddCamera(world), overlay = AddCamera(world);
    base->CullingMask(LayerMask::Of(Layers::Default));
    overlay->CullingMask(LayerMask::Of(Layers::UI));
    overlay->Role(CameraRole::Overlay);
    AddSquare(world, Color::Green())->GetObject().Layer(Layers::UI);
    // Reaches from -1.5 to 1.5: it covers (1, 1), which the green square leaves free, but not the
    // corner of the view.
    AddSquare(world, Color::Red())->GetTransform().LocalScale({3, 3, 1});
    // The overlay is enabled, yet no stack holds it, so green is missing.
    EXPECT_EQ(SeenAt(*world.Screenshot(), *base), Color::Red());

    base->Stack().push_back(overlay);
    // Render must draw the disabled base all the same, while the overlay has to stay enabled.
    base->Enabled(false);
    base->BackgroundColor(Color::Clear());
    base->TargetTexture(New<RenderTexture>(32, 32));
    base->Render();
    const Ref<Texture> picture = base->TargetTexture()->Copy();
    EXPECT_EQ(SeenAt(*picture, *base), Color::Green());
    EXPECT_EQ(SeenAt(*picture, *base, {1, 1}), Color::Red());
    EXPECT_EQ(picture->GetPixel(0, 0), Color::Clear());
}

TEST(Camera, DrawsEachSubMeshWithItsMaterial) {
    DrawingWorld world({16, 16});
    const Ref<Camera> camera = AddCamera(world);
    const Ref<MeshRenderer> renderer = world.Add<MeshRenderer>();
    Mesh& mesh = *renderer->GetComponent<MeshFilter>()->OwnMesh();
    // The left half of the view; the next quad is the right half.
    mesh.AddQuad({-2, -2, 2, 4}, {});
    mesh.AddQuad({0, -2, 2, 4}, {});
    // A quad takes six indices, so the second sub-mesh starts at index 6.
    mesh.subMeshStarts = {6};
    renderer->OwnMaterial()->SetColor("_Color", Color::Red());
    renderer->FurtherMaterials().emplace_back(New<Material>())->SetColor("_Color", Color::Blue());
    EXPECT_EQ(SeenAt(*world.Screenshot(), *camera, {-1, 0}), Color::Red());
    EXPECT_EQ(SeenAt(*world.Screenshot(), *camera, {1, 0}), Color::Blue());
}

TEST(Camera, DrawsASkinnedMeshAsItsBonesBendIt) {
    DrawingWorld world({16, 16});
    const Ref<Camera> camera = AddCamera(world);
    const Ref<Mesh> mesh = New<Mesh>();
    mesh->AddQuad({0, 0, 1, 1}, {});
    // The left corners follow the first bone, the upper right one the second, and the lower right
    // one both by halves.
    mesh->boneWeights = {{{0}}, {{0}}, {{1}}, {{0, 1}, {0.5f, 0.5f, 0, 0}}};
    mesh->bindPoses = {{}, Matrix4::Translate({-1, 0, 0})};
    const Ref<SkinnedMeshRenderer> renderer = world.Add<SkinnedMeshRenderer>();
    renderer->SharedMesh(mesh);
    renderer->GetTransform().Position({-2, 0, 0});
    renderer->Bones() = {&renderer->GetTransform(), &SceneObject::Create("Hand")->GetTransform()};
    renderer->Bones()[1]->Position({2, 0, 0});

    Mesh baked;
    renderer->BakeMesh(baked);
    // The bind pose takes the corner (1, 1) to (0, 1), the bone at x 2 takes it to (2, 1) in the
    // world, and seen from the renderer at x -2 that is (4, 1).
    EXPECT_EQ(baked.vertices[2].position, Vector3(4, 1, 0));
    // Halfway between x 1 by the first bone and x 4 by the second.
    EXPECT_EQ(baked.vertices[3].position, Vector3(2.5f, 0, 0));
    EXPECT_EQ(renderer->WorldBounds().size, Vector3(4, 1, 0));
    // Unbent, the quad would end at x -1 in the world.
    EXPECT_EQ(SeenAt(*world.Screenshot(), *camera, {1, 0.8f}), Color::White());
}

TEST(Camera, DrawsAuthoredSpritesInsideAndOutsideAMask) {
    DrawingWorld world({64, 64});
    const Ref<Camera> camera = AddCamera(world);
    // Has to be defined before the tree that names it is built.
    Assets::Define("red", R"({"$type": "Material", "shader": "Sprite", "colors": {"_Color": "#ff0000"}})");
    world.Build(R"({"components": [{"$type": "SpriteMask", "sprite": "ui/button-round"}], "children": [
        {"components": [{"$type": "SpriteRenderer", "sprite": "ui/panel", "mode": "Sliced", "size": [4, 4],
                         "color": "#0000ff", "maskInteraction": "VisibleOutsideMask", "order": 1}]},
        {"components": [{"$type": "SpriteRenderer", "sprite": "ui/panel", "mode": "Sliced", "size": [4, 4],
                         "material": "red", "maskInteraction": "VisibleInsideMask", "order": 2}]}]})");
    const Ref<Texture> picture = world.Screenshot();
    const Color inside = SeenAt(*picture, *camera), outside = SeenAt(*picture, *camera, {1, 1});
    // A margin instead of exact colors, as the panel's own picture plays into them.
    EXPECT_GT(inside.r - inside.b, 0.7f);
    EXPECT_GT(outside.b - outside.r, 0.7f);
}

TEST(Camera, WithoutADeviceItStillAnnouncesItselfAndLeavesAnEmptyPicture) {
    TestWorld world;
    const Ref<Camera> camera = AddCamera(world);
    camera->TargetTexture(New<RenderTexture>(30, 20));
    int announced = 0;
    const Action<Camera&> count = [&announced](Camera&) { ++announced; };
    Camera::OnBeginRendering().Add(count);
    world.RunFrames(2);
    camera->Render();
    // The event outlives the test, but the counter it refers to doesn't.
    Camera::OnBeginRendering().Remove(count);

    // One for each of the two frames and one for the call of Render.
    EXPECT_EQ(announced, 3);
    EXPECT_EQ(camera->TargetTexture()->Copy()->Size(), Vector2(30, 20));
}

} // namespace
} // namespace Engine
