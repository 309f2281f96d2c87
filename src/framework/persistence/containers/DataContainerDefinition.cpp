#include "framework/persistence/containers/DataContainerDefinition.h"

#include "engine/reflection/Describe.h"
#include "framework/persistence/containers/DataContainerStorage.h"
#include "framework/persistence/storage/SaveKeys.h"
#include "framework/persistence/storage/SavingManager.h"

namespace Qorv {

REGISTER_ENUM(DataContainerDefinitionLoadMode, OnDemand, OnEnable);
REGISTER_ENUM(DataContainerDefinitionUnloadMode, WhenNotReferenced, OnDomainReload, DoNotUnload);
REGISTER_TYPE(DataContainerDefinition);

void DataContainerDefinition::Describe(TypeBuilder<DataContainerDefinition>& type) {
    type.Base<EnhancedOstrel>();
    type.Field("UniqueFilePath", &DataContainerDefinition::UniqueFilePath_);
    type.Field("LoadMode", &DataContainerDefinition::LoadMode_);
    type.Field("UnloadMode", &DataContainerDefinition::UnloadMode_);
}

void DataContainerDefinition::OnEnable() {
    isEnabled_ = true;
    if (LoadMode_ == DataContainerDefinitionLoadMode::OnEnable) ContainerStorage();
    EnhancedOstrel::OnEnable();
}

const Ref<DataContainerStorage>& DataContainerDefinition::ContainerStorage() {
    dataContainerStorage_ = FindStorage();
    if (!dataContainerStorage_)
        dataContainerStorage_ = DataContainerStorage::Create({
            .uniqueSaveID = UniqueFilePath_,
            .password = SaveKeys::Instance()->ContainerPassword(),
            .autoLoad = LoadMode_ != DataContainerDefinitionLoadMode::OnDemand,
        });
    return dataContainerStorage_;
}

// The saving manager holds every open storage, and hands those of containers on to its successor.
Ref<DataContainerStorage> DataContainerDefinition::FindStorage() const {
    if (dataContainerStorage_ || !SavingManager::HasInstance()) return dataContainerStorage_;
    for (const Ref<IDataStorageDirty>& storage : SavingManager::Instance()->DataStorages())
        if (storage.Is<DataContainerStorage>() && storage->SaveID() == UniqueFilePath_)
            return storage.As<DataContainerStorage>();
    return nullptr;
}

void DataContainerDefinition::AddPersistentDataContainer(IPersistentDataContainer& value) {
    ContainerStorage()->AddPersistentDataContainer(value);
}

bool DataContainerDefinition::RemovePersistentDataContainer(IPersistentDataContainer& value) {
    const Ref<DataContainerStorage> storage = FindStorage();
    return storage && storage->RemovePersistentDataContainer(value);
}

void DataContainerDefinition::RequestSavedData() {
    ContainerStorage()->RequestSavedData();
}

void DataContainerDefinition::OnDisable() {
    isEnabled_ = false;
    const Ref<DataContainerStorage> storage = FindStorage();
    if (storage && UnloadMode_ == DataContainerDefinitionUnloadMode::WhenNotReferenced && !IsFileShared())
        storage->Dispose();
    EnhancedOstrel::OnDisable();
}

bool DataContainerDefinition::IsFileShared() const {
    return std::ranges::any_of(Assets::AllLoaded<DataContainerDefinition>(), [&](const auto& other) {
        return other->isEnabled_ && other->UniqueFilePath_ == UniqueFilePath_;
    });
}

} // namespace Qorv
