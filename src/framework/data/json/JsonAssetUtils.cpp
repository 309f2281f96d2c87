/*
 * Turns data assets into JSON trees and writes such trees back into assets. The plural functions
 * loop over the single ones and decide what happens to nulls, bad keys and failures. Creating and
 * filling are two passes: CreateMissingAssets hands out empty assets through its callback, and
 * PopulateAssets later finds them by key, so that an asset can exist before any item is read into
 * it.
 */
#include "framework/data/json/JsonAssetUtils.h"

#include "engine/assets/Cloner.h"
#include "framework/data/json/JsonUtils.h"
#include "framework/data/json/SaveSerializer.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv::JsonAssetUtils {

// Tries the usual way first. If that yields no object, for instance a plain string because a
// converter wrote the definition as its ID, a second try runs with the definition converters
// switched off.
JsonValue SerializeAsset(JsonSerializer& serializer, const Ref<DataAsset>& asset, const Type* baseType) {
    const auto serialize = [&] { return JsonValue::Parse(serializer.SerializeObject(asset.Get(), baseType)); };
    if (JsonValue json = serialize(); json.IsObject()) return json;
    // Left set, the switch would put a whole definition into the next save.
    const Finally reset([] { DefinitionsConverterUtility::IsDisabled(false); });
    DefinitionsConverterUtility::DisableOnce();
    return serialize();
}

// Null assets are skipped, so positions can shift: {a, null, b} gives an array of two in which b
// has index 1.
JsonValue SerializeAssets(JsonSerializer& serializer, const std::vector<Ref<DataAsset>>& assets, const Type* baseType) {
    JsonValue items = JsonValue::Array();
    for (const Ref<DataAsset>& asset : assets)
        if (asset) items.Add(SerializeAsset(serializer, asset, baseType));
    return items;
}

// Without a key getter the result is a null JSON value, not an empty object.
JsonValue SerializeAssets(JsonSerializer& serializer, const std::vector<Ref<DataAsset>>& assets,
                          const AssetKeyGetter& assetKeyGetter, const Type* baseType) {
    if (!assetKeyGetter) {
        Debug::LogError("AssetKeyGetter parameter is null!");
        return nullptr;
    }
    JsonValue items = JsonValue::Object();
    for (const Ref<DataAsset>& asset : assets) {
        if (!asset) continue;
        // One guard for each asset, so that an exception from the key getter or the serializer
        // doesn't cost the others. An asset without a key is left out silently.
        Logger::Guard([&] {
            if (const auto key = assetKeyGetter(asset)) items.Set(*key, SerializeAsset(serializer, asset, baseType));
        });
    }
    return items;
}

// The asset must not be null, since its type is read at once.
void PopulateAsset(JsonSerializer& serializer, const JsonSource& json, const Ref<DataAsset>& asset) {
    // A rehearsal on a copy, so that a mistake doesn't leave the asset with half a table.
    if (Type::Of(*asset).CanCreate()) serializer.PopulateObject(json, *Cloner::CopyValue(*asset));
    serializer.PopulateObject(json, *asset);
}

// Items that are no objects and keys without an asset are skipped. An exception ends the loop, and
// the assets before it stay filled.
void PopulateAssets(JsonSerializer& serializer, const JsonValue& itemsJson, const AssetGetter& getDefinition) {
    for (const auto& [key, item] : itemsJson.Members())
        if (const Ref<DataAsset> asset = item.IsObject() ? getDefinition(key) : nullptr)
            PopulateAsset(serializer, item, asset);
}

// The callback must accept a null asset, which it gets when "$type" names a class outside
// `assetType`.
void CreateMissingAssets(JsonSerializer& serializer, const JsonValue& itemsJson, const Type& assetType,
                         const std::function<bool(const std::string& key)>& exists, const CreatedCallback& onCreated) {
    if (!exists || !onCreated) return;
    for (const auto& [key, item] : itemsJson.Members())
        if (item.IsObject() && !exists(key)) onCreated(key, item, CreateEmptyAsset(serializer, item, assetType));
}

Ref<DataAsset> CreateEmptyAsset(JsonSerializer& serializer, const JsonValue& item, const Type& assetType) {
    const JsonValue* name = item.Find("$type");
    const Type* type = name ? JsonUtils::ResolveJsonTypeName(name->AsString(), serializer) : &assetType;
    // `name` can be read here: without a "$type" the type is `assetType`, which is never null.
    if (!type) throw JsonSerializationException("No asset can be created for the type " + name->ToString() + ".");
    // Checked first, so that remote text cannot run the hooks of just any class.
    return type->IsA(assetType) ? Assets::Create(*type) : nullptr;
}

} // namespace Qorv::JsonAssetUtils
