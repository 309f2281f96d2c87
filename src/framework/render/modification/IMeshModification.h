#pragma once
// Rewrites the texture coordinates of a mesh, either directly or while it is merged into a larger one.

#include "engine/Engine.h"
#include "engine/rendering/MeshRenderer.h"
#include "framework/render/merging/MeshArrays.h"

#include <optional>

namespace Qorv {

class IMeshModification {
public:
    virtual ~IMeshModification() = default;

    // What the mesh will take up once it is merged.
    virtual int GetFinalVertexCount(const Mesh& mesh) const = 0;
    virtual int GetFinalIndexCount(const Mesh& mesh) const = 0;

    // The destination is a copy of the source, or the source itself.
    virtual void Apply(const Mesh& source, Mesh& destination,
                       const std::optional<Matrix4>& localToWorld = {}) const = 0;
    void Apply(Mesh& mesh, const std::optional<Matrix4>& localToWorld = {}) const { Apply(mesh, mesh, localToWorld); }
    // These change a mesh of the filter's own. Both start from the one that it shared, so they can be called again.
    virtual void Apply(MeshFilter& filter) const = 0;
    virtual void Reset(MeshFilter& filter) const = 0;

    // Appends the mesh to a merged one, in whose space the transform ends.
    virtual void Apply(const Mesh& mesh, SubMeshDetail& record, MeshArrays& arrays, const Matrix4& transform) const = 0;
    void Apply(const Mesh& mesh, SubMeshDetail& record, MeshArrays& arrays, const Matrix4& meshLocalToWorld,
               const Matrix4& containerWorldToLocal) const {
        Apply(mesh, record, arrays, containerWorldToLocal * meshLocalToWorld);
    }
};

} // namespace Qorv
