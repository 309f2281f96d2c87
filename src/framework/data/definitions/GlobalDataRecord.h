#pragma once
// One entry of GlobalData: an asset that is not loaded yet, and the classes under which it is found. It is authored as
// the asset's ID alone; the class comes from the asset's file, and its bases from the class's description.

#include "engine/assets/AssetReference.h"
#include "framework/data/values/UType.h"

namespace Qorv {

class IGlobalDataRegisteredCallback {
public:
    virtual ~IGlobalDataRegisteredCallback() = default;
    // Called when start-up has loaded the asset.
    virtual void OnRegisteredInGlobalData() = 0;
};

class IGlobalDataUnregisteredCallback {
public:
    virtual ~IGlobalDataUnregisteredCallback() = default;
    virtual void OnUnregisteredFromGlobalData() = 0;
};

class GlobalDataRecord {
public:
    GlobalDataRecord() = default;
    GlobalDataRecord(UType type, Engine::AssetReference asset);

    // Null if the file names a class that doesn't exist.
    const Engine::Type* Type() const { return Type_.Value(); }
    const std::string& BackingTypeName() const { return Type_.ClassRef(); }
    std::vector<const Engine::Type*> BaseTypes() const;
    const Engine::AssetReference& AssetReference() const { return AssetReference_; }
    bool IsAssigned() const { return AssetReference_.HasID(); }

    // While it lives, it stands in for the asset in every look-up.
    Ref<DataAsset> RuntimeOverride() const { return runtimeOverride_; }
    void RuntimeOverride(Ref<DataAsset> asset) { runtimeOverride_ = std::move(asset); }

    Task<> Load();
    // Asked too early, it warns and loads the asset at once.
    Ref<DataAsset> RuntimeInstance();
    // Never loads.
    Ref<DataAsset> RuntimeInstancePreview() const { return runtimeOverride_ ? runtimeOverride_ : asset_; }

    std::string GetAssetName() const;
    std::string ToString() const;
    int CompareTo(const GlobalDataRecord& other) const { return GetAssetName().compare(other.GetAssetName()); }

    static void Describe(TypeBuilder<GlobalDataRecord>& type);

private:
    enum class LoadState { NotStarted, Running, Done };

    // The record stays in place, since the registry's own load holds the registry.
    static Task<> AwaitAsset(GlobalDataRecord* record);
    void FinishLoad();
    void LogLoadFailure(std::string_view reason) const;
    std::string ShortTypeName() const;

    UType Type_;
    Engine::AssetReference AssetReference_;
    Ref<DataAsset> runtimeOverride_;
    Ref<DataAsset> asset_;
    LoadState state_ = LoadState::NotStarted;
};

} // namespace Qorv
