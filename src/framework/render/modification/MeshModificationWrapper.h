#pragma once
// Remembers which mesh its filter had, so that a modified one can be shown for a while.

#include "engine/Engine.h"
#include "engine/rendering/MeshRenderer.h"

namespace Qorv {

class MeshModificationWrapper : public Component {
public:
    static void Describe(TypeBuilder<MeshModificationWrapper>& type);

    const Ref<Mesh>& OriginalMesh() const { return originalMesh_; }
    // Also shows it.
    void SetNewOriginalMesh(Ref<Mesh> mesh);
    void SetModifiedMesh(Ref<Mesh> mesh);
    // Destroy a modified mesh only if nothing else shows or keeps it.
    void RestoreOriginalMesh(bool destroyModifiedMesh);

protected:
    void OnCreate() override;

private:
    Ref<MeshFilter> meshFilter_;
    Ref<Mesh> originalMesh_;
};

} // namespace Qorv
