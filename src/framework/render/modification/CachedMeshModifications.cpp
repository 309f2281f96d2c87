/*
 * Keeps modified meshes in two maps, one by source alone and one by source and hash. A caller
 * first tries to show a stored copy through its wrapper, and makes and stores one if that fails.
 * The maps belong to no wrapper and are emptied on reboot.
 */
#include "framework/render/modification/CachedMeshModifications.h"

#include "engine/reflection/RebootSteps.h"

#include <unordered_map>

namespace Qorv {
namespace {

std::unordered_map<Ref<Mesh>, Ref<Mesh>> modifiedMeshes;
std::unordered_map<Ref<Mesh>, std::unordered_map<int, Ref<Mesh>>> modifiedMeshesAdvanced;

void ClearOnDomainReload() {
    CachedMeshModifications::ClearCache(/*destroyMeshes=*/true);
    // ClearCache does not touch this map, so it needs a step of its own.
    modifiedMeshesAdvanced.clear();
}
EXECUTE_ON_REBOOT(0, &ClearOnDomainReload);

// A copy that somebody destroyed counts as none.
template <class Key>
bool TrySet(MeshModificationWrapper& wrapper, const std::unordered_map<Key, Ref<Mesh>>& copies, const Key& key) {
    const auto found = copies.find(key);
    if (found == copies.end() || !found->second) return false;
    wrapper.SetModifiedMesh(found->second);
    return true;
}

} // namespace

void CachedMeshModifications::CacheModifiedMesh(const Ref<Mesh>& sourceMesh, const Ref<Mesh>& modifiedMesh) {
    // A second copy for the same source replaces the first in the map, but does not destroy it.
    modifiedMeshes[sourceMesh] = modifiedMesh;
}

void CachedMeshModifications::CacheModifiedMeshAdvanced(const Ref<Mesh>& sourceMesh, const Ref<Mesh>& modifiedMesh,
                                                        int hash) {
    modifiedMeshesAdvanced[sourceMesh][hash] = modifiedMesh;
}

bool CachedMeshModifications::TrySetCachedModifiedMesh(MeshModificationWrapper& wrapper) {
    return TrySet(wrapper, modifiedMeshes, wrapper.OriginalMesh());
}

bool CachedMeshModifications::TrySetCachedModifiedMeshAdvanced(MeshModificationWrapper& wrapper, int hash) {
    const auto found = modifiedMeshesAdvanced.find(wrapper.OriginalMesh());
    // The hash is compared only among copies of this source, so two sources may use the same one.
    return found != modifiedMeshesAdvanced.end() && TrySet(wrapper, found->second, hash);
}

void CachedMeshModifications::ClearCache(bool destroyMeshes) {
    // The map is emptied before the first copy is destroyed, so no lookup during the loop can find
    // an old entry.
    for (const auto& [source, modified] : std::exchange(modifiedMeshes, {}))
        if (destroyMeshes && modified) Destroy(modified);
}

} // namespace Qorv
