/*
 * Checks merging by what a camera then sees and by the arrays of the merged mesh: where the
 * triangles land, what becomes of the sources, and how vertices are shared out among containers.
 * The sources use meshes defined as assets, because a mesh made at run time would be passed over.
 * A test may merge more than once with the same MergedMesh, and later merges add to the earlier
 * ones.
 */
#include "framework/render/merging/MergedMesh.h"
#include "engine/rendering/Camera.h"
#include "testing/DrawingWorld.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace Qorv {
namespace {

using testing::ElementsAre;

// The view is 2 units wide on 16 pixels, 8 to a unit. The first square covers x from 0 to 1 and
// the one moved by -1 covers -1 to 0, so together they fill the picture.
TEST(MergedMesh, AppendsWhatLiesBelowItAndLetsTheSourcesGo) {
    DrawingWorld world({16, 8});
    const Ref<Camera> camera = world.Add<Camera>();
    camera->GetTransform().Position({0, 0, -10});
    camera->OrthographicSize(0.5f);
    Assets::Define("square", R"({"$type": "Mesh", "indices": [0, 1, 2, 2, 3, 0], "vertices": [
        {"position": [0, -0.5]}, {"position": [0, 0.5]}, {"position": [1, 0.5]}, {"position": [1, -0.5]}]})");
    const Ref<MergedMesh> merged = world
                                       .Build(R"({"components": [{"$type": "MergedMesh"}], "children": [
        {"components": [{"$type": "MeshFilter", "mesh": "square"}, {"$type": "MeshRenderer"}]},
        {"transform": {"position": [-1, 0, 0]},
         "components": [{"$type": "MeshFilter", "mesh": "square"}, {"$type": "MeshRenderer"}]}]})")
                                       ->GetComponent<MergedMesh>();
    // Pixel 4 lies at about x = -0.5, inside the left square, and pixel 12 at about 0.5, inside
    // the right one.
    const auto seenLeftAndRight = [&] {
        const Ref<Texture> picture = world.Screenshot();
        return std::pair(picture->GetPixel(4, 4) == Color::White(), picture->GetPixel(12, 4) == Color::White());
    };

    // An unknown action is refused even when there are no filters to merge.
    EXPECT_THROW(merged->MergeCustomOldschool({}, OnMergeAction(-1)), ArgumentOutOfRangeException);
    merged->MergeChildrenAndDeactivate();
    EXPECT_EQ(seenLeftAndRight(), std::pair(true, true));
    const Ref<MeshFilter> container = merged->GetComponentInChildren<MeshFilter>();
    // Each source has a bind pose of its own. Vertices 0 to 3 come from the first square and
    // follow bone 0; vertex 4 is the first of the second square and follows bone 1.
    EXPECT_EQ(container->SharedMesh()->bindPoses.size(), 2);
    EXPECT_EQ(container->SharedMesh()->boneWeights[3].bones[0], 0);
    EXPECT_EQ(container->SharedMesh()->boneWeights[4].bones[0], 1);

    // Neither the inactive sources nor the container itself are merged again.
    merged->MergeChildren();
    EXPECT_EQ(container->SharedMesh()->vertices.size(), 8);
    merged->Clear();
    // The sources are still inactive after Clear, so nothing is left to draw on either side.
    world.RunFrames();
    EXPECT_EQ(seenLeftAndRight(), std::pair(false, false));
}

TEST(MergedMesh, LetsTheSourcesGoAsAsked) {
    TestWorld world;
    Assets::Define("mesh", R"({"$type": "Mesh"})");
    // The three flags tell what holds for the source a frame after the merge. Destroying takes
    // only the filter: the object stays active and the renderer enabled.
    const struct {
        void (MergedMesh::*merge)();
        bool isActive, isDrawn, hasFilter;
    } cases[] = {{&MergedMesh::MergeChildren, true, true, true},
                 {&MergedMesh::MergeChildrenAndDisableRenderer, true, false, true},
                 {&MergedMesh::MergeChildrenAndDeactivate, false, true, true},
                 {&MergedMesh::MergeChildrenAndDestroy, true, true, false}};
    for (const auto& [merge, isActive, isDrawn, hasFilter] : cases) {
        const Ref<MergedMesh> merged = world.Add<MergedMesh>();
        const Ref<MeshRenderer> source = world.Add<MeshRenderer>();
        source->GetTransform().SetParent(&merged->GetTransform());
        // The filter has come along with the renderer and only needs its mesh.
        source->GetComponent<MeshFilter>()->SharedMesh(Assets::Load<Mesh>("mesh"));
        ((*merged).*merge)();
        world.RunFrames();
        EXPECT_EQ(source->GetObject().ActiveSelf(), isActive);
        EXPECT_EQ(source->Enabled(), isDrawn);
        EXPECT_EQ(bool(source->GetComponent<MeshFilter>()), hasFilter);
    }
}

TEST(MergedMesh, PutsEachMeshIntoTheFirstContainerWithRoom) {
    TestWorld world;
    const Ref<MergedMesh> merged = world.Add<MergedMesh>();
    const auto enqueue = [&](int vertexCount) {
        const std::string id = Format("mesh-{0}", vertexCount);
        Assets::Define(id, R"({"$type": "Mesh"})");
        // The size is set on the loaded asset, which the filter below has to share. An id for each
        // count keeps one size from overwriting another.
        Assets::Load<Mesh>(id)->vertices.resize(vertexCount);
        const Ref<MeshRenderer> source = world.Add<MeshRenderer>();
        source->GetComponent<MeshFilter>()->SharedMesh(Assets::Load<Mesh>(id));
        merged->EnqueueFilter(&source->GetObject());
    };
    // 40,000 and 30,000 exceed 65,535 together, so the second mesh opens another container. The
    // 20,000 still fit into the first, which makes 60,000.
    for (const int vertexCount : {40'000, 30'000, 20'000})
        enqueue(vertexCount);
    EXPECT_THROW(enqueue(65'536), ArgumentException);
    // A null object is passed over without an error, and the chain goes on.
    merged->EnqueueFilter(Ref<SceneObject>()).MergeEnqueued(OnMergeAction::None);
    // Exactly 65,535 is allowed, but neither container has that much room left, so a third one
    // appears in the second merge.
    enqueue(65'535);
    merged->MergeEnqueued(OnMergeAction::None);
    std::vector<std::size_t> counts;
    for (const Ref<MeshFilter>& container : merged->GetComponentsInChildren<MeshFilter>())
        counts.push_back(container->SharedMesh()->vertices.size());
    EXPECT_THAT(counts, ElementsAre(60'000, 30'000, 65'535));
}

} // namespace
} // namespace Qorv
