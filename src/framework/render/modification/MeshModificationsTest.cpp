/*
 * Checks the texture coordinates that each modification writes, and the sharing of modified
 * copies. The first test runs every case through a merge and then directly, since the two differ
 * in the place they store and sometimes in the offset. The others cover repeated use on one filter
 * and the cache together with its wrapper.
 */
#include "framework/render/modification/MeshModifications.h"
#include "framework/render/merging/MeshMerger.h"
#include "framework/render/modification/CachedMeshModifications.h"
#include "testing/TestWorld.h"

#include <gtest/gtest.h>

namespace Qorv {
namespace {

// One vertex at (0.25, 0.5) in the texture.
Ref<Mesh> OnePoint() {
    const Ref<Mesh> mesh = New<Mesh>();
    mesh->vertices.push_back({.uv = {0.25f, 0.5f}});
    return mesh;
}

// The point (0.25, 0.5) scaled by (2, 1) gives (0.5, 0.5), and the offset of (0.5, 0) moves it to
// (1, 0.5). A case that expects (0.5, 0.5) therefore has its offset left out or passed on in uv2.
TEST(MeshModifications, WriteTheirTextureCoordinatesDirectlyAndInAMerge) {
    TestWorld world;
    const Vector2 scale(2, 1), offset(0.5f, 0);
    const auto withoutOffset = New<MeshUV1AndUV2Modification>(scale, offset);
    // Direct use then leaves the offset out, while a merge still adds it, so the two expectations
    // for this case differ in uv.
    withoutOffset->ApplyOffset = false;
    struct Channels {
        Vector2 uv, uv1, uv2;
    };
    const struct {
        Ref<IMeshModification> modification;
        Channels direct, merged;
    } cases[] = {
        {New<MeshUVModification>(scale, offset, 0), {{1, 0.5f}}, {{1, 0.5f}}},
        {New<MeshUVScaleModification>(scale, offset, 0), {{0.5f, 0.5f}, {}, offset}, {{0.5f, 0.5f}, {}, offset}},
        {New<MeshUV1AndUV2Modification>(scale, offset), {{1, 0.5f}, {3, 5}}, {{1, 0.5f}, {2, 3}}},
        {withoutOffset, {{0.5f, 0.5f}, {3, 5}}, {{1, 0.5f}, {2, 3}}},
        {New<MeshUV123Modification>(scale, offset, 0)->CopyWithYOffset(9),
         {{0.5f, 0.5f}, {3, 5}, {0.5f, 9}},
         {{0.5f, 0.5f}, {2, 3}, {0.5f, 9}}},
        {New<MeshUV2Modification>(), {}, {{0.25f, 0.5f}, {2, 3}}},
    };
    // Directly, the place is x and z of this translation, (3, 5). In the merge the container's
    // position (1, 1, 2) is taken off first, which leaves (2, 3).
    const Matrix4 localToWorld = Matrix4::Translate({3, 7, 5});
    const auto expectChannels = [](const Mesh& mesh, const Channels& expected) {
        // All cases go into the same merger, so the mesh added last is found at the end of the
        // container.
        const Vertex& vertex = mesh.vertices.back();
        EXPECT_EQ(vertex.uv, expected.uv);
        EXPECT_EQ(vertex.uv1, Vector4(expected.uv1, 0));
        EXPECT_EQ(vertex.uv2, Vector4(expected.uv2, 0));
    };
    const Ref<MeshMerger> merger = world.Add<MeshMerger>();
    merger->GetTransform().Position({1, 1, 2});
    for (const auto& [modification, direct, merged] : cases) {
        SCOPED_TRACE(modification.AsObject()->TypeName());
        const Ref<Mesh> source = OnePoint();
        // The merge comes before the direct call, which changes the source itself.
        merger->EnqueueMesh(nullptr, source, localToWorld, modification);
        merger->Apply();
        const Mesh& container = *merger->GetMergedMeshes()[0]->SharedMesh();
        expectChannels(container, merged);
        // The vertex lies at the origin of its mesh, so its position is (3, 7, 5) less (1, 1, 2).
        EXPECT_EQ(container.vertices.back().position, Vector3(2, 6, 3));

        if (modification.Is<MeshUV2Modification>()) {
            EXPECT_THROW(modification->Apply(*source, localToWorld), NotImplementedException);
            continue;
        }
        modification->Apply(*source, localToWorld);
        expectChannels(*source, direct);
    }
}

TEST(MeshModifications, StartFromTheSharedMeshEachTime) {
    TestWorld world;
    const Ref<Mesh> shared = OnePoint();
    const Ref<MeshFilter> filter = world.Add<MeshFilter>();
    filter->SharedMesh(shared);
    const MeshUVModification modification({2, 1}, {0.5f, 0}, 0);
    modification.Apply(*filter);
    // If the second call began with the result of the first, u would be 1 * 2 + 0.5 = 2.5 and not
    // 1.
    modification.Apply(*filter);
    EXPECT_EQ(filter->SharedMesh()->vertices[0].uv, Vector2(1, 0.5f));
    modification.Reset(*filter);
    EXPECT_EQ(filter->SharedMesh()->vertices[0].uv, Vector2(0.25f, 0.5f));
    // Even after a reset the filter keeps a mesh of its own; only the coordinates return.
    EXPECT_NE(filter->SharedMesh(), shared);
}

TEST(CachedMeshModifications, ShareOneCopyForEachSourceAndHash) {
    TestWorld world;
    const Ref<Mesh> source = OnePoint(), copy = OnePoint(), hashed = OnePoint();
    const Ref<MeshFilter> filter = world.Add<MeshFilter>();
    filter->SharedMesh(source);
    MeshModificationWrapper& wrapper = *filter->GetObject().AddComponent<MeshModificationWrapper>();
    EXPECT_FALSE(CachedMeshModifications::TrySetCachedModifiedMesh(wrapper));

    CachedMeshModifications::CacheModifiedMesh(source, copy);
    CachedMeshModifications::CacheModifiedMeshAdvanced(source, hashed, 7);
    EXPECT_TRUE(CachedMeshModifications::TrySetCachedModifiedMesh(wrapper));
    EXPECT_EQ(filter->SharedMesh(), copy);
    EXPECT_TRUE(CachedMeshModifications::TrySetCachedModifiedMeshAdvanced(wrapper, 7));
    // A hash that is not found leaves the filter as it was, so the copy for 7 is still shown
    // below.
    EXPECT_FALSE(CachedMeshModifications::TrySetCachedModifiedMeshAdvanced(wrapper, 8));
    EXPECT_EQ(filter->SharedMesh(), hashed);

    // The first call destroys the hashed copy. The second finds the original shown and must not
    // destroy that.
    wrapper.RestoreOriginalMesh(/*destroyModifiedMesh=*/true);
    wrapper.RestoreOriginalMesh(/*destroyModifiedMesh=*/true);
    EXPECT_EQ(filter->SharedMesh(), source);
    EXPECT_TRUE(source);
    // The entry for 7 is still in the map, but its mesh has been destroyed and so counts as none.
    EXPECT_FALSE(CachedMeshModifications::TrySetCachedModifiedMeshAdvanced(wrapper, 7));
    CachedMeshModifications::ClearCache(/*destroyMeshes=*/true);
    // This copy was no longer shown, yet the cache still held it and destroyed it when cleared.
    EXPECT_FALSE(copy);
}

} // namespace
} // namespace Qorv
