#pragma once
// Names a container file, for persistent variables to point to; the game's are under assets/saves/. Definitions with
// the same path share one storage, which outlives reboots.

#include "framework/utils/runtime/EnhancedOstrel.h"

namespace Qorv {

class DataContainerStorage;
class IPersistentDataContainer;

// When the file is read: when a value first needs it, or as soon as the asset is loaded.
enum class DataContainerDefinitionLoadMode { OnDemand, OnEnable };
// Only the first closes the storage when the asset is unloaded.
enum class DataContainerDefinitionUnloadMode { WhenNotReferenced, OnDomainReload, DoNotUnload };

class DataContainerDefinition : public EnhancedOstrel {
public:
    const std::string& UniqueFilePath() const { return UniqueFilePath_; }
    void UniqueFilePath(std::string path) { UniqueFilePath_ = std::move(path); }
    DataContainerDefinitionLoadMode LoadMode() const { return LoadMode_; }
    void LoadMode(DataContainerDefinitionLoadMode mode) { LoadMode_ = mode; }
    DataContainerDefinitionUnloadMode UnloadMode() const { return UnloadMode_; }
    void UnloadMode(DataContainerDefinitionUnloadMode mode) { UnloadMode_ = mode; }
    bool IsEnabled() const { return isEnabled_; }

    // Creates it if there is none.
    const Ref<DataContainerStorage>& ContainerStorage();
    void AddPersistentDataContainer(IPersistentDataContainer& value);
    // Never creates a storage.
    bool RemovePersistentDataContainer(IPersistentDataContainer& value);
    void RequestSavedData();

    static void Describe(TypeBuilder<DataContainerDefinition>& type);

protected:
    void OnEnable() override;
    void OnDisable() override;
    void PlayModeEnded() override { dataContainerStorage_ = nullptr; }

private:
    Ref<DataContainerStorage> FindStorage() const;
    bool IsFileShared() const;

    std::string UniqueFilePath_;
    DataContainerDefinitionLoadMode LoadMode_ = DataContainerDefinitionLoadMode::OnDemand;
    DataContainerDefinitionUnloadMode UnloadMode_ = DataContainerDefinitionUnloadMode::WhenNotReferenced;
    bool isEnabled_ = false;
    Ref<DataContainerStorage> dataContainerStorage_;
};

} // namespace Qorv
