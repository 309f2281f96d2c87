#pragma once
// The storage that turns its save object's dirty flag into a saving time, at which the SavingManager then saves it.
//
//     const auto storage = JsonNetDataStorageDirty<Diary>::Create({.uniqueSaveID = "diary", .password = password});
//     storage->Data()->pages.push_back(page);
//     storage->SetDirty(DirtyFlag::OnEndOfFrame);
//
// Every write lowers the flag, whoever asked for it. After one that failed, a save stays pending.

#include "framework/persistence/storage/IDataStorageDirty.h"
#include "framework/persistence/storage/JsonNetDataStorage.h"

namespace Qorv {

class AJsonNetDataStorageDirty : public AJsonNetDataStorage,
                                 public virtual IDataStorageDirty,
                                 public virtual IDirtyFlag {
public:
    // These stand for the save object's.
    void SetDirty(DirtyFlag flag) override;
    void ClearDirty() override;
    DirtyFlag DirtyFlagValue() const override;
    void SetAsDirty() override { SetDirty(DirtyFlag::OnApplicationPause); }

    SavingTime CurrentSavingTime() const override { return currentSavingTime_; }
    Event<IDataStorageDirty&, SavingTime>& OnSavingTimeChangeEvent() override { return onSavingTimeChangeEvent_; }
    void SaveEventHandle(SavingTime) override { Save(); }
    void OnApplicationQuit() override { Dispose(); }
    bool ServerSync() const override { return serverSync_; }

    void Dispose() override;

protected:
    void Open(const StorageOptions& options) override;
    void OnSaveObjectCreated(ASaveObject& saveObject) override;
    void OnSaveObjectDisposed(ASaveObject& saveObject) override;
    void SaveData(const std::string& text) override;
    void OnAsyncSaveStarted() override;
    void OnAsyncSaveFailed() override;

private:
    Ref<ASaveObjectDirty> DirtyObject() const { return static_cast<ASaveObjectDirty*>(BaseSaveObject().Get()); }
    void OnDirtyFlagChanged(ASaveObjectDirty& saveObject, DirtyFlag previous);
    void SaveImmediately(ASaveObjectDirty& saveObject);
    void CurrentSavingTime(SavingTime savingTime);

    bool isInitialized_ = false;
    bool serverSync_ = false;
    SavingTime currentSavingTime_ = SavingTime::None;
    DirtyFlag flagBeforeAsyncSave_ = DirtyFlag::NoChange;
    Event<IDataStorageDirty&, SavingTime> onSavingTimeChangeEvent_;
};

template <class T>
class JsonNetDataStorageDirty : public StorageOf<T, AJsonNetDataStorageDirty, JsonNetDataStorageDirty<T>> {
    static_assert(std::is_base_of_v<ASaveObjectDirty, T>);
};

} // namespace Qorv
