/*
 * Puts the public functions in front of AssetStore and AssetCatalog and keeps no state of its own.
 * It adds the test for the wanted type to a load, reports failures at the asset's Location, and
 * names assets that have no file before the store adopts them.
 */
#include "engine/assets/Assets.h"

#include "engine/assets/AssetCatalog.h"
#include "engine/assets/AssetStore.h"
#include "engine/assets/Cloner.h"
#include "engine/assets/Location.h"
#include "engine/base/Format.h"
#include "engine/base/TypeName.h"
#include "engine/json/JsonValue.h"
#include "engine/reflection/Type.h"
#include "engine/scene/Component.h"

namespace Engine {
namespace {

Ref<DataAsset> Make(const Type& type) {
    // Must come before the cast, which checks nothing itself.
    if (!type.CanCreate() || !type.IsA(typeid(DataAsset)))
        throw ArgumentException(Format("{0} is no data asset that can be created.", type.Name()));
    return Share(static_cast<DataAsset*>(type.Create()));
}

// Returns the object itself if it fits, or else the first fitting component of a template's root.
// Components further down the tree are not searched.
Ref<Object> PartThatFits(const Ref<Object>& loaded, bool (*fits)(const Object&)) {
    if (!loaded || fits(*loaded)) return loaded;
    if (const Ref<SceneObject> root = loaded.As<SceneObject>())
        for (Component* component : root->Components())
            if (fits(*component)) return component;
    return nullptr;
}

} // namespace

Ref<Object> Assets::LoadObject(std::string_view id, const std::type_info& wanted, bool (*fits)(const Object&)) {
    Ref<Object> found;
    Location(id).Try([&] {
        found = PartThatFits(AssetStore::Load(id), fits);
        // Also reached when the store returns none. The exception ends in Try, and the caller gets
        // none.
        if (!found) throw InvalidCastException(Format("It is no {0}.", TypeName(wanted)));
    });
    return found;
}

bool Assets::Exists(std::string_view id) {
    return AssetCatalog::Contains(id);
}

std::vector<std::string> Assets::List(std::string_view folder) {
    // The added slash keeps "ui" from matching "uikit/star". An empty folder lists everything.
    return AssetCatalog::IDsStartingWith(std::string(folder) + (folder.empty() || folder.ends_with('/') ? "" : "/"));
}

std::vector<Ref<DataAsset>> Assets::AllLoadedAssets() {
    return AssetStore::LiveAssets();
}

Ref<DataAsset> Assets::Create(const Type& type, std::string name) {
    const Ref<DataAsset> asset = Make(type);
    Adopt(asset, std::move(name));
    return asset;
}

Ref<DataAsset> Assets::Clone(const DataAsset& original) {
    const Ref<DataAsset> copy = Make(Type::Of(original));
    // The fields are copied before adoption, because adoption may run OnCreate at once.
    Cloner().CopyFields(*copy, original);
    Adopt(copy, original.Name() + "(Clone)");
    return copy;
}

void Assets::Adopt(const Ref<DataAsset>& asset, std::string name) {
    // Named first for the same reason: the hooks can already read the name.
    asset->Name(std::move(name));
    AssetStore::Adopt(asset);
}

const JsonValue& Assets::Document(std::string_view id) {
    return AssetCatalog::Document(id);
}

void Assets::Define(std::string id, std::string_view json) {
    // Parsed here, so a broken text throws at its definition and not at the first load.
    AssetCatalog::Define(std::move(id), JsonValue::Parse(json));
}

int Assets::Check() {
    return AssetStore::Check();
}

bool Assets::IsChecking() {
    return AssetStore::IsChecking();
}

void Assets::UnloadAll() {
    AssetStore::UnloadAll();
    // Definitions go last, so closing hooks can still look them up.
    AssetCatalog::ForgetDefined();
}

} // namespace Engine
