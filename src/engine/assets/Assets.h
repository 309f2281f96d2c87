#pragma once
// The way to everything under assets/. A file's path without its ending is its ID.
//
// An asset is loaded once, together with all that it refers to. A template is loaded as an inert tree of scene objects:
// ask for it as a SceneObject or as a component of its root. Every mistake is logged with its file and the path inside
// it, and loading goes on without the value.

#include "engine/assets/DataAsset.h"

#include <string_view>
#include <vector>

namespace Engine {

class JsonValue;
class Type;

namespace Assets {

// None, with a logged error, if there is no such asset or it is no T.
template <class T> Ref<T> Load(std::string_view id);
bool Exists(std::string_view id);
// The IDs in a folder and all below it, in name order.
std::vector<std::string> List(std::string_view folder);
template <class T> std::vector<Ref<T>> LoadAll(std::string_view folder);

// All live assets of a class or interface, in the order of loading.
template <class T> std::vector<Ref<T>> AllLoaded();

// An asset without a file. Its hooks run inside the call, and it lives until its last Ref is gone.
template <class T> Ref<T> Create(std::string name = {});
Ref<DataAsset> Create(const Type& type, std::string name = {});
// A new asset with the same stored fields.
Ref<DataAsset> Clone(const DataAsset& original);

// A JSON file as it stands, for those who read a format of their own. Throws if it is missing or broken.
const JsonValue& Document(std::string_view id);
// Lets a text stand in for a file until everything is unloaded. For tests.
void Define(std::string id, std::string_view json);

// Loads everything without running a hook, logs each mistake, unloads again and returns how many there were.
int Check();
bool IsChecking();
void UnloadAll();

// What the templates above stand on.
Ref<Object> LoadObject(std::string_view id, const std::type_info& wanted, bool (*fits)(const Object&));
std::vector<Ref<DataAsset>> AllLoadedAssets();
void Adopt(const Ref<DataAsset>& asset, std::string name);

template <class T> Ref<T> Load(std::string_view id) {
    const auto fits = [](const Object& object) { return dynamic_cast<const T*>(&object) != nullptr; };
    return LoadObject(id, typeid(T), fits).template As<T>();
}

template <class T> std::vector<Ref<T>> LoadAll(std::string_view folder) {
    std::vector<Ref<T>> loaded;
    for (const std::string& id : List(folder))
        if (Ref<T> asset = Load<T>(id)) loaded.push_back(std::move(asset));
    return loaded;
}

template <class T> std::vector<Ref<T>> AllLoaded() {
    std::vector<Ref<T>> found;
    for (const Ref<DataAsset>& asset : AllLoadedAssets())
        if (Ref<T> match = asset.As<T>()) found.push_back(std::move(match));
    return found;
}

template <class T> Ref<T> Create(std::string name) {
    const Ref<T> asset = New<T>();
    Adopt(asset, std::move(name));
    return asset;
}

} // namespace Assets
} // namespace Engine
