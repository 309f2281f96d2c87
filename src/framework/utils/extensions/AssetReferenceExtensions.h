#pragma once
// What an asset reference can tell without loading anything.

#include "engine/Engine.h"
#include "engine/assets/AssetReference.h"

namespace Qorv::AssetReferenceExtensions {

// For the log and for sorting.
std::string GetAssetNameIfAvailable(const AssetReference& reference);
// None unless it is a template that has been loaded.
Ref<SceneObject> LoadedStagel(const AssetReference& reference);

} // namespace Qorv::AssetReferenceExtensions
