#pragma once
// The modifications that there are. Several leave the place of a mesh, seen from above, in its second texture
// coordinates (`uv1`), so that one shader can give each of the merged meshes a look of its own. With New:
//
//     merger->EnqueueFilter(tree, New<MeshUV2Modification>());

#include "framework/render/modification/IMeshModification.h"

namespace Qorv {

class AMeshModification : public Object, public virtual IMeshModification {
public:
    using IMeshModification::Apply;

    int GetFinalVertexCount(const Mesh& mesh) const override { return int(mesh.vertices.size()); }
    int GetFinalIndexCount(const Mesh& mesh) const override { return int(mesh.SubMeshIndices(0).size()); }
    void Apply(const Mesh& mesh, SubMeshDetail& record, MeshArrays& arrays, const Matrix4& transform) const override;

protected:
    // At first, `uv` is that of the source. The place is x and z of the mesh's origin.
    virtual void Rewrite(Vertex& vertex, Vector2 place) const = 0;

    static Vector2 PlaceOf(const Matrix4& transform);
};

// Adds the place, and changes nothing else. It only works in a merge.
class MeshUV2Modification : public AMeshModification {
public:
    using AMeshModification::Apply;

    void Apply(const Mesh&, Mesh&, const std::optional<Matrix4>&) const override { ThrowNotImplemented(); }
    void Apply(MeshFilter&) const override { ThrowNotImplemented(); }
    void Reset(MeshFilter&) const override { ThrowNotImplemented(); }

protected:
    void Rewrite(Vertex& vertex, Vector2 place) const override { vertex.uv1 = {place, 0}; }

private:
    [[noreturn]] static void ThrowNotImplemented();
};

// The base of those that scale the texture, and also work without a merge.
class AMeshUVModification : public AMeshModification {
public:
    using AMeshModification::Apply;

    void Apply(const Mesh& source, Mesh& destination, const std::optional<Matrix4>& localToWorld = {}) const override;
    void Apply(MeshFilter& filter) const override;
    // Gives the texture coordinates of the source back; other channels stay as they are.
    void Reset(const Mesh& source, Mesh& destination) const;
    void Reset(MeshFilter& filter) const override;

    Vector2 UVScale;
    Vector2 UVOffset;

protected:
    AMeshUVModification(Vector2 uvScale, Vector2 uvOffset) : UVScale(uvScale), UVOffset(uvOffset) {}
};

// Shows another part of the texture.
class MeshUVModification : public AMeshUVModification {
public:
    MeshUVModification(Vector2 uvScale, Vector2 uvOffset, int offsetIndex)
        : AMeshUVModification(uvScale, uvOffset), OffsetIndex(offsetIndex) {}

    int OffsetIndex; // For the caller's use.

protected:
    void Rewrite(Vertex& vertex, Vector2 place) const override;
};

// Leaves the offset to the shader, in the third coordinates (`uv2`).
class MeshUVScaleModification : public AMeshUVModification {
public:
    MeshUVScaleModification(Vector2 uvScale, Vector2 uvOffset, int offsetIndex)
        : AMeshUVModification(uvScale, uvOffset), OffsetIndex(offsetIndex) {}

    int OffsetIndex; // For the caller's use.

protected:
    void Rewrite(Vertex& vertex, Vector2 place) const override;
};

// Shows another part of the texture, and adds the place.
class MeshUV1AndUV2Modification : public AMeshUVModification {
public:
    using AMeshUVModification::Apply;

    MeshUV1AndUV2Modification(Vector2 uvScale, Vector2 uvOffset) : AMeshUVModification(uvScale, uvOffset) {}

    void Apply(const Mesh& mesh, SubMeshDetail& record, MeshArrays& arrays, const Matrix4& transform) const override;

    bool ApplyOffset = true; // A merge always does.

protected:
    void Rewrite(Vertex& vertex, Vector2 place) const override;
};

// Scales, adds the place, and leaves an offset to the shader in `uv2`, of which the height is a number of its own.
class MeshUV123Modification : public AMeshUVModification {
public:
    MeshUV123Modification(Vector2 uvScale, Vector2 uvOffset, float yOffset)
        : AMeshUVModification(uvScale, uvOffset), YOffset(yOffset) {}

    Ref<MeshUV123Modification> CopyWithYOffset(float y) const {
        return New<MeshUV123Modification>(UVScale, UVOffset, y);
    }

    float YOffset;

protected:
    void Rewrite(Vertex& vertex, Vector2 place) const override;
};

} // namespace Qorv
