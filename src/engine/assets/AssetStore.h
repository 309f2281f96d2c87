#pragma once
// Owns what is loaded, behind the functions of Assets.h.
//
// An asset is entered before its fields are filled, so assets may refer to each other in a circle. Their hooks wait
// until the outermost load is over and then run for what was filled first, which is what the others depend on.

#include "engine/assets/DataAsset.h"
#include "engine/base/FunctionRef.h"

#include <string_view>
#include <vector>

namespace Engine {

class AssetStore {
public:
    // A data asset or the root of a template. Throws if there is no such ID, or nothing can be made of it.
    static Ref<Object> Load(std::string_view id);
    static bool IsLoaded(std::string_view id);
    // Whatever the work loads or adopts wakes when it is over.
    static void Batch(FunctionRef<void()> work);
    static void Adopt(const Ref<DataAsset>& asset);
    static std::vector<Ref<DataAsset>> LiveAssets();

    static void Destroy(DataAsset& asset);
    // Drops the pictures, sounds and their like to which nothing refers; they are read again when they are next wanted.
    // Data assets and templates stay, since they may have been changed in memory.
    static void ReleaseUnreferenced();
    static void UnloadAll();

    static int Check();
    static bool IsChecking();

private:
    static Ref<Object> Read(const std::string& id);
    static Ref<DataAsset> ReadDataAsset(const std::string& id);
    static void Enter(const std::string& id, const Ref<DataAsset>& asset);
    static void WakeBatch();
};

} // namespace Engine
