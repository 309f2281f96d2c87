/*
 * Follows meshes through enqueuing, applying and removal, and checks the result by pixels and by
 * the vertex counts of the containers. Some tests call Apply themselves, others run a frame and
 * let the merger do it. Others cover the limit of a container, a source that changes between
 * enqueuing and merging, the material settings, and the pool of records.
 */
#include "framework/render/merging/MeshMerger.h"
#include "engine/rendering/Camera.h"
#include "testing/DrawingWorld.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace Qorv {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// Vertices without triangles are enough where only counts matter.
Ref<Mesh> MeshOf(std::size_t vertexCount) {
    const Ref<Mesh> mesh = New<Mesh>();
    mesh->vertices.resize(vertexCount);
    return mesh;
}

// The counts come grouped by material, in the order the materials were first enqueued, and by
// container within each.
std::vector<std::size_t> VertexCounts(const MeshMerger& merger) {
    std::vector<std::size_t> counts;
    for (const Ref<MeshFilter>& container : merger.GetMergedMeshes())
        counts.push_back(container->SharedMesh()->vertices.size());
    return counts;
}

// The view is 4 units wide on 32 pixels, so the squares at -1.5, -0.5, 0.5 and 1.5 each fill 8
// pixels side by side.
TEST(MeshMerger, DrawsTheMeshesOfEachMaterialAsOneWhileTheyComeAndGo) {
    DrawingWorld world({32, 8});
    const Ref<Camera> camera = world.Add<Camera>();
    camera->GetTransform().Position({0, 0, -10});
    camera->OrthographicSize(0.5f);
    Assets::Define("square", R"({"$type": "Mesh", "indices": [0, 1, 2, 2, 3, 0], "vertices": [
        {"position": [-0.5, -0.5]}, {"position": [-0.5, 0.5]}, {"position": [0.5, 0.5]}, {"position": [0.5, -0.5]}]})");
    Assets::Define("red", R"({"$type": "Material", "colors": {"_Color": "#ff0000"}})");
    const Ref<MeshMerger> merger = world.Add<MeshMerger>();
    merger->GetTransform().Position({7, 7, 0}); // The merged meshes stay where they were all the same.
    // Off at first, so that the merge happens at the explicit Apply below and no earlier.
    merger->AutoApply = false;
    const auto enqueue = [&](float x, const char* material) {
        const Ref<MeshRenderer> square = world.Add<MeshRenderer>();
        square->GetTransform().Position({x, 0, 0});
        square->SharedMaterial(Assets::Load<Material>(material));
        square->GetComponent<MeshFilter>()->SharedMesh(Assets::Load<Mesh>("square"));
        return merger->EnqueueFilter(square->GetComponent<MeshFilter>());
    };
    const auto seen = [&] {
        const Ref<Texture> picture = world.Screenshot();
        std::string colors;
        // The middle columns of the four squares. A dot stands for a place where neither white nor
        // red is seen.
        for (const int x : {4, 12, 20, 28}) {
            const Color color = picture->GetPixel(x, 4);
            colors += color == Color::White() ? 'W' : color == Color::Red() ? 'R' : '.';
        }
        return colors;
    };

    const MergedMeshID first = enqueue(-1.5f, "materials/additive");
    enqueue(-0.5f, "red");
    const MergedMeshID third = enqueue(0.5f, "materials/additive");
    enqueue(1.5f, "materials/additive");
    // Enqueuing alone makes no container yet.
    EXPECT_THAT(VertexCounts(*merger), ElementsAre());
    merger->Apply(OnMergeAction::DeactivateParentGO);
    // Three additive squares of 4 vertices make 12, and the red one has a container of its own.
    // The sources are inactive now, so what is seen comes from the merged meshes.
    EXPECT_THAT(VertexCounts(*merger), ElementsAre(12, 4));
    EXPECT_EQ(seen(), "WRWW");

    merger->AutoApply = true;
    EXPECT_TRUE(merger->EnqueueMeshRemoval(first));
    // An id can be removed only once, even before the removal has been applied.
    EXPECT_FALSE(merger->EnqueueMeshRemoval(first));
    world.RunFrames();
    EXPECT_EQ(seen(), ".RWW");
    EXPECT_TRUE(merger->EnqueueMeshRemoval(third));
    // A removal and an addition for the same material in one frame: the place at 0.5 empties while
    // the one at -1.5 fills again.
    enqueue(-1.5f, "materials/additive");
    world.RunFrames();
    EXPECT_EQ(seen(), "WR.W");

    // One that goes before it was merged never shows.
    EXPECT_TRUE(merger->EnqueueMeshRemoval(enqueue(0.5f, "red")));
    world.RunFrames();
    // Two of the additive squares are left, the fourth and the one added last; the red container
    // is unchanged.
    EXPECT_THAT(VertexCounts(*merger), ElementsAre(8, 4));
    // The mesh of a container was made at run time, so its filter is refused.
    EXPECT_FALSE(merger->EnqueueFilter(merger->GetMergedMeshes()[0]).IsValid());
}

TEST(MeshMerger, PutsEachMeshIntoTheFirstContainerWithRoom) {
    TestWorld world;
    const Ref<MeshMerger> merger = world.Add<MeshMerger>();
    const auto enqueue = [&](std::size_t vertexCount) {
        return merger->EnqueueMesh(nullptr, MeshOf(vertexCount), Matrix4::Identity());
    };
    // The first container takes 40,000 and 20,000. The 30,000 between them would exceed 65,535
    // there, and the last mesh needs a container to itself.
    const MergedMeshID first = enqueue(40'000);
    for (const std::size_t vertexCount : {30'000, 20'000, 65'535})
        enqueue(vertexCount);
    EXPECT_THROW(enqueue(65'536), ArgumentException);
    world.RunFrames();
    EXPECT_THAT(VertexCounts(*merger), ElementsAre(60'000, 30'000, 65'535));

    // What goes makes room in the same apply.
    merger->EnqueueMeshRemoval(first);
    // Without the 40,000 the first container holds 20,000, and 45,535 more fill it to exactly
    // 65,535. This works only if removals are carried out before places are given out.
    enqueue(45'535);
    world.RunFrames();
    EXPECT_THAT(VertexCounts(*merger), ElementsAre(65'535, 30'000, 65'535));
}

TEST(MeshMerger, LeavesOutASourceThatHasOutgrownItsPlace) {
    TestWorld world;
    const Ref<MeshMerger> merger = world.Add<MeshMerger>();
    const Ref<Mesh> growing = MeshOf(4);
    merger->EnqueueMesh(nullptr, growing, Matrix4::Identity());
    merger->EnqueueMesh(nullptr, MeshOf(3), Matrix4::Identity());
    // It passed the check with 4 vertices when enqueued, so the excess shows only when its mesh is
    // appended.
    growing->vertices.resize(70'000);
    // 4 is one past the last action. The throw comes before the dirty flag is cleared, so the
    // frame below still has both meshes to merge.
    EXPECT_THROW(merger->Apply(OnMergeAction(4)), ArgumentOutOfRangeException);
    world.RunFrames();
    // The failure is logged and costs only the mesh concerned; the other one is merged all the
    // same.
    EXPECT_THAT(VertexCounts(*merger), ElementsAre(3));
    EXPECT_THAT(world.TakeErrors(), ElementsAre(HasSubstr("Model is too large (>65,535)")));
}

TEST(MeshMerger, ShowsAMaterialsMeshesAsItsSettingsSay) {
    TestWorld world;
    const Ref<Material> plain = New<Material>(), glowing = New<Material>(), other = New<Material>();
    const Ref<MeshMerger> merger = world.Add<MeshMerger>();
    merger->CustomSettings.emplace_back(plain, RendererSettings(false, false, ShadowCastingMode::Off, false, glowing));
    merger->InitializeMaterialMergedMesh(plain);
    // The second call finds the group and adds nothing, hence two containers in all.
    merger->InitializeMaterialMergedMesh(plain);
    merger->InitializeMaterialMergedMesh(other);
    const std::vector<Ref<MeshFilter>> containers = merger->GetMergedMeshes();
    ASSERT_EQ(containers.size(), 2);
    EXPECT_EQ(containers[0]->GetComponent<MeshRenderer>()->SharedMaterial(), glowing);
    EXPECT_EQ(containers[1]->GetComponent<MeshRenderer>()->SharedMaterial(), other);
    // The list passed in is kept and the container found is added at its end, which gives both in
    // order.
    EXPECT_EQ(merger->GetMergedMeshForMaterial(other, {containers[0]}), containers);
    // Looking up a material that has a group logs four lines.
    EXPECT_EQ(world.TakeErrors().size(), 4);
}

TEST(SubMeshDetail, ComesOutOfThePoolAsIfItWereNew) {
    TestWorld world;
    const Ref<SubMeshDetail> record = SubMeshDetail::GetMergedSubMeshInfo();
    // Fills the record with values unlike those of a new one, so that a field left over would
    // show.
    record->SetValues({7, 1}, 4, 4, 6, 6, 1);
    record->MarkForDeletion();
    record->Dispose();
    EXPECT_TRUE(record->IsReleased);
    // The record just disposed of is handed out again, now cleared. The last call must then give
    // another, as this one is in use.
    EXPECT_EQ(SubMeshDetail::GetMergedSubMeshInfo(), record);
    EXPECT_EQ(record->PathID.ID, 0);
    EXPECT_FALSE(record->IsReleased || record->IsMarkedForDeletion);
    EXPECT_NE(SubMeshDetail::GetMergedSubMeshInfo(), record);
}

} // namespace
} // namespace Qorv
