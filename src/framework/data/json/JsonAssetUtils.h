#pragma once
// Moves the saved members of data assets to and from JSON objects that hold them under a key each. Providers export
// their definitions with it, and remote data creates and overwrites them.

#include "engine/Engine.h"
#include "engine/serialization/JsonSerializer.h"

namespace Qorv::JsonAssetUtils {

// Both give nothing where there is none.
using AssetGetter = std::function<Ref<DataAsset>(const std::string& key)>;
using AssetKeyGetter = std::function<std::optional<std::string>(const Ref<DataAsset>& asset)>;
using CreatedCallback = std::function<void(const std::string& key, const JsonValue& item, const Ref<DataAsset>& asset)>;

// Always the asset in full, also for a definition that saves would write as its ID.
JsonValue SerializeAsset(JsonSerializer& serializer, const Ref<DataAsset>& asset, const Type* baseType);
// An array.
JsonValue SerializeAssets(JsonSerializer& serializer, const std::vector<Ref<DataAsset>>& assets, const Type* baseType);
// An object. An asset that cannot be written is logged and left out.
JsonValue SerializeAssets(JsonSerializer& serializer, const std::vector<Ref<DataAsset>>& assets,
                          const AssetKeyGetter& assetKeyGetter, const Type* baseType);

// JSON that doesn't fit throws, and leaves the asset as it was.
void PopulateAsset(JsonSerializer& serializer, const JsonSource& json, const Ref<DataAsset>& asset);
void PopulateAssets(JsonSerializer& serializer, const JsonValue& itemsJson, const AssetGetter& getDefinition);

// Makes an empty asset for each item whose key doesn't exist yet; a later populate pass fills it.
void CreateMissingAssets(JsonSerializer& serializer, const JsonValue& itemsJson, const Type& assetType,
                         const std::function<bool(const std::string& key)>& exists, const CreatedCallback& onCreated);
// Of the class that the item's "$type" names, if it has one; none if that is no `assetType`. An unknown name throws.
Ref<DataAsset> CreateEmptyAsset(JsonSerializer& serializer, const JsonValue& item, const Type& assetType);

} // namespace Qorv::JsonAssetUtils
