#pragma once
// A save file that is synced as a whole. Every save of it counts as a change.

#include "framework/online/cloudsave/objects/ADataContainerSyncObject.h"

namespace Qorv {

class AJsonNetDataStorage;
class IDataStorageDirty;

class DataStorageSyncObject : public ADataContainerSyncObject {
public:
    DataStorageSyncObject(Ref<IDataStorageDirty> dataStorage, Ref<Qorv::CloudSaveSO> metadata);

    std::string SaveId() const override;
    std::string GetData() override;
    void LoadData(const std::string& data) override;
    bool ReadsWhole() override;
    void RegisterOnChangedHandler() override;
    void Dispose() override;

private:
    // None for a storage that has no file.
    Ref<AJsonNetDataStorage> LoadedStorage() const;

    Ref<IDataStorageDirty> dataStorage_;
};

} // namespace Qorv
