#pragma once
// One modified copy for each mesh, shared by all that show it. With a hash, one for each way of modifying it.
//
//     if (CachedMeshModifications::TrySetCachedModifiedMesh(wrapper)) return;
//     const Ref<Mesh> modified = wrapper.OriginalMesh()->Copy();
//     modification.Apply(*modified);
//     CachedMeshModifications::CacheModifiedMesh(wrapper.OriginalMesh(), modified);
//     wrapper.SetModifiedMesh(modified);

#include "framework/render/modification/MeshModificationWrapper.h"

namespace Qorv::CachedMeshModifications {

void CacheModifiedMesh(const Ref<Mesh>& sourceMesh, const Ref<Mesh>& modifiedMesh);
void CacheModifiedMeshAdvanced(const Ref<Mesh>& sourceMesh, const Ref<Mesh>& modifiedMesh, int hash);

// Shows the copy of the wrapper's original mesh. False if there is none.
bool TrySetCachedModifiedMesh(MeshModificationWrapper& wrapper);
bool TrySetCachedModifiedMeshAdvanced(MeshModificationWrapper& wrapper, int hash);

// Forgets the copies without a hash.
void ClearCache(bool destroyMeshes);

} // namespace Qorv::CachedMeshModifications
