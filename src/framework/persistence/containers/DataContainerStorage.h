#pragma once
// One save file that many small values share: {"D": {"saveID": "entry text", ...}}. It is as dirty as the dirtiest of
// its values, and collects their texts when it is saved. Entries that no value claims are written back unchanged.

#include "framework/persistence/containers/IPersistentDataContainer.h"
#include "framework/persistence/storage/JsonNetDataStorageDirty.h"

namespace Qorv {

class DataContainerStorageSO : public ASaveObjectDirty {
public:
    void WriteDefaults() override { ItemSOs.clear(); }

    static void Describe(TypeBuilder<DataContainerStorageSO>& type);

    std::vector<Ref<DataContainerStorageItemSO>> ItemSOs;
};

class DataContainerStorage : public StorageOf<DataContainerStorageSO, AJsonNetDataStorageDirty, DataContainerStorage> {
public:
    // A second value with the same ID is logged and refused. No value is kept alive.
    void AddPersistentDataContainer(IPersistentDataContainer& value);
    // A dirty value leaves its text behind.
    bool RemovePersistentDataContainer(IPersistentDataContainer& value);
    // Reads the file, unless that has happened.
    void RequestSavedData();

    bool OutlivesReboot() const override { return true; }
    void DeleteData() override;
    void Dispose() override;

protected:
    void Open(const StorageOptions& options) override;
    void OnLoaded() override;
    std::string MakeText() override;

private:
    struct PersistentDataCouple {
        WeakRef<IPersistentDataContainer> container;
        std::string saveID;
    };

    void RequireSaveID(const IPersistentDataContainer& value, std::string_view verb) const;
    void DropVanishedValues(const std::string& logPrefix);
    void LogVanishedValue(const std::string& logPrefix, const PersistentDataCouple& couple) const;
    std::vector<Ref<IPersistentDataContainer>> LiveValues() const;
    Ref<DataContainerStorageItemSO> FindItem(const std::string& saveID) const;
    void HandOutEntries();
    void HandleContainerDirtyChangeEvent(IPersistentDataContainer& value, DirtyFlag previous);
    void SaveContainerEntry(IPersistentDataContainer& value);
    void Release(IPersistentDataContainer& value);

    std::vector<PersistentDataCouple> persistentDataCouples_;
};

} // namespace Qorv
