/*
 * Checks when the world box is kept and when it is replaced, and that measuring leaves the
 * object's placement alone. Both tests turn their object, so that the boxes in the world and in
 * its own space differ.
 */
#include "framework/render/prerender/BoundsProvider.h"

#include "engine/rendering/MeshRenderer.h"
#include "testing/TestWorld.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

TEST(BoundsProvider, EnclosesItsBoxWhenThatIsSet) {
    TestWorld world;
    const Ref<BoundsProvider> provider = world.Add<BoundsProvider>();
    Transform& transform = provider->GetTransform();
    transform.Position({10, 0, 0});
    EXPECT_EQ(provider->GetBounds(), (Bounds{{10, 0, 0}, {1, 1, 1}}));
    transform.Position({20, 0, 0});
    transform.EulerAngles({0, 45, 0});
    // Neither the move nor the turn shows, since the first GetBounds kept its result.
    EXPECT_EQ(provider->GetBounds(), (Bounds{{10, 0, 0}, {1, 1, 1}}));

    int changes = 0;
    provider->BoundsChangedSignal().AddListener([&] { ++changes; });
    provider->LocalBounds({{}, {2, 2, 2}});
    // The box is worked out anew at the present place: 2 times the square root of 2, for a turn of
    // 45 degrees.
    EXPECT_NEAR(provider->GetBounds().size.x, 2.83, 0.01);
    EXPECT_NEAR(provider->GetBounds().center.x, 20, 0.01);
    const Bounds exact{{20, 1, 0}, {3, 4, 5}};
    provider->SetBounds(exact);
    EXPECT_EQ(provider->GetBounds(), exact);
    // Turned by 45 degrees, the sides of 3 and 5 along x and z add up to 8 / sqrt(2), about 5.66.
    EXPECT_NEAR(provider->LocalBounds().size.x, 8 / std::sqrt(2.0), 0.01);
    EXPECT_NEAR(provider->LocalBounds().center.y, 1, 0.01);
    EXPECT_EQ(changes, 2);
}

TEST(BoundsProvider, MeasuresItsObjectWithoutMovingIt) {
    TestWorld world;
    const Ref<SceneObject> parent =
        world.Build(R"({"transform": {"position": [5, 5, 0], "scale": [2, 2, 2]}, "children": [
        {"name": "It", "transform": {"position": [1, 2, 3], "rotation": [0, 0, 30], "scale": [3, 3, 3]},
         "components": [{"$type": "BoundsProvider"}],
         "children": [{"name": "Left", "transform": {"position": [-4, 0, 0]}},
                      {"name": "Right", "transform": {"position": [4, 0, 0]}}]},
        {"name": "Next"}]})");
    Transform& transform = *parent->GetTransform().Find("It");
    const Matrix4 placement = transform.LocalToWorld();
    const Ref<BoundsProvider> provider = transform.GetComponent<BoundsProvider>();
    provider->AutoDetectBounds();
    // Nothing is drawn yet, so the default box remains.
    EXPECT_EQ(provider->LocalBounds(), (Bounds{{}, {1, 1, 1}}));

    for (Transform* part : transform.Children())
        part->GetObject().AddComponent<MeshRenderer>()->GetComponent<MeshFilter>()->OwnMesh()->AddQuad({0, 0, 1, 2},
                                                                                                       {});
    provider->AutoDetectBounds();
    // The quads reach from -4 to -3 and from 4 to 5 along x, which is 9 wide around 0.5. The
    // scales of 3 and 2 don't count in the object's own space.
    EXPECT_EQ(provider->LocalBounds(), (Bounds{{0.5f, 1, 0}, {9, 2, 0}}));
    EXPECT_EQ(transform.LocalToWorld(), placement);
    // Attached again without its index, it would stand behind "Next".
    EXPECT_EQ(transform.SiblingIndex(), 0);
}

} // namespace
} // namespace Qorv
