/*
 * Syncs a save file by turning its storage into text and back. Reading, loading and the check for
 * wholeness all go through LoadedStorage, so they work on a storage that has been read from its
 * file. Changes arrive through the storage's OnWritten signal once the handler is registered.
 */
#include "framework/online/cloudsave/objects/DataStorageSyncObject.h"

#include "framework/data/json/SaveSerializer.h"
#include "framework/online/cloudsave/CloudSaveSO.h"
#include "framework/persistence/storage/IDataStorageDirty.h"
#include "framework/persistence/storage/JsonNetDataStorage.h"

namespace Qorv {

DataStorageSyncObject::DataStorageSyncObject(Ref<IDataStorageDirty> dataStorage, Ref<Qorv::CloudSaveSO> metadata)
    : ADataContainerSyncObject(std::move(metadata)), dataStorage_(std::move(dataStorage)) {}

std::string DataStorageSyncObject::SaveId() const {
    return dataStorage_->SaveID();
}

std::string DataStorageSyncObject::GetData() {
    // LoadData must use the same encryption setting, since it reads what this wrote. A storage of
    // another type is serialized from its save object, though LoadData refuses it.
    if (const auto storage = LoadedStorage()) return storage->ExternalSaveData(Encryption::Disabled);
    return SaveSerializer::GlobalJsonSerializer().SerializeObject(&*dataStorage_->BaseSaveObject(), nullptr,
                                                                  JsonFormatting::Compact);
}

void DataStorageSyncObject::LoadData(const std::string& data) {
    const auto storage = LoadedStorage();
    if (!storage)
        return Debug::LogErrorFormat("Data storage is of invalid type {0}", dataStorage_.AsObject()->TypeName());

    // OnLoaded runs only after a successful read, when the object holds the new contents.
    if (storage->ExternalLoadData(data, LoadInto::ResetObject, Encryption::Disabled))
        storage->BaseSaveObject()->OnLoaded();
    else
        Debug::LogError("[DataStorageSyncObject] Couldn't deserialize data " + SaveId() + ", see exception above");
    storage->Save();
}

bool DataStorageSyncObject::ReadsWhole() {
    const auto storage = LoadedStorage();
    // A storage without a file has nothing that could be missing or damaged, so it counts as
    // whole.
    return !storage || storage->IsWhole();
}

Ref<AJsonNetDataStorage> DataStorageSyncObject::LoadedStorage() const {
    const auto storage = dataStorage_.As<AJsonNetDataStorage>();
    if (!storage) return nullptr;
    // Background work has to end first, or IsLoaded could be asked while a load is still under
    // way.
    storage->FinishAsyncWork();
    if (!storage->IsLoaded()) storage->Load(LoadInto::ExistingObject);
    return storage;
}

void DataStorageSyncObject::RegisterOnChangedHandler() {
    // Registering twice still gives one call per write, and the weak binding doesn't keep this
    // object alive.
    dataStorage_->OnWritten().AddUnique(Bind<&DataStorageSyncObject::OnChanged>(this).Weak());
}

void DataStorageSyncObject::Dispose() {
    dataStorage_->OnWritten().Remove(Bind<&DataStorageSyncObject::OnChanged>(this));
    ADataContainerSyncObject::Dispose();
}

} // namespace Qorv
