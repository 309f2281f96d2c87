/*
 * Names an asset or hands out its scene object, testing IsLoaded first so that Load is called only
 * on an asset that is already loaded.
 */
#include "framework/utils/extensions/AssetReferenceExtensions.h"

namespace Qorv::AssetReferenceExtensions {

std::string GetAssetNameIfAvailable(const AssetReference& reference) {
    if (reference.IsLoaded()) return reference.Name();
    return reference.HasID() ? "guid: " + reference.ID() + " (not loaded)" : "NULL";
}

Ref<SceneObject> LoadedStagel(const AssetReference& reference) {
    return reference.IsLoaded() ? reference.Load<Object>().As<SceneObject>() : nullptr;
}

} // namespace Qorv::AssetReferenceExtensions
