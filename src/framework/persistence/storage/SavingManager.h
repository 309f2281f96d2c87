#pragma once
// Saves each dirty storage when its saving time has come: at the end of the frame, a second after its first change, or
// when the application pauses, quits or reboots. A storage that cannot be written is logged, stays pending and is tried
// again a few seconds later; the others are saved all the same. Only if the disk is full do they all wait.
//
// It needs no place in the load setup: the first storage creates it, and it enters itself as a service.

#include "framework/core/game/AEndOfFrameHandler.h"
#include "framework/persistence/storage/IDataStorageDirty.h"

namespace Qorv {

class SavingManager : public AEndOfFrameHandler,
                      public virtual IService,
                      public virtual IUpdateHandler,
                      public virtual IApplicationPauseHandler,
                      public virtual IApplicationQuitHandler {
public:
    using Storages = std::vector<Ref<IDataStorageDirty>>;

    static Ref<SavingManager> Instance();
    static bool HasInstance();
    static void AddDataStorage(const Ref<IDataStorageDirty>& storage);
    static void RemoveDataStorage(const Ref<IDataStorageDirty>& storage);

    // Whether all that was due at the end of the last frame is on the disk; a save that has failed stays due. Ask at
    // the start of a frame, before you tell an outside service that the player has got something.
    static bool HasSavedLastFrame();

    // In the order in which they were added.
    const Storages& DataStorages() const { return dataStorages_; }
    Event<Ref<IDataStorageDirty>>& OnDataStorageAdded() { return onDataStorageAdded_; }
    // At quit it is raised twice for each storage.
    Event<Ref<IDataStorageDirty>>& OnDataStorageRemoved() { return onDataStorageRemoved_; }

    // Deletes the file and the backup of every storage. No save file is written for the rest of the run, or the values
    // that are still in memory would bring them back. If it throws, saving goes on.
    void DeleteAllForGood();

    void OnUpdate() override;
    void OnEndOfFrame() override;
    void OnApplicationPause(bool paused) override;
    void OnApplicationQuit() override;

    static void Describe(TypeBuilder<SavingManager>& type);

private:
    // A save that has failed waits here too, whatever its time.
    struct OneSecondTimerStamp {
        double timeStamp;
        Ref<IDataStorageDirty> dataStorage;
    };

    static void JoinGame();
    static void SaveBeforeReboot();
    static void ReplaceInstance();

    void OnSavingTimeChanged(IDataStorageDirty& storage, SavingTime previous);
    void Schedule(const Ref<IDataStorageDirty>& storage);
    void Unschedule(const Ref<IDataStorageDirty>& storage);
    void SaveUnlessDiskIsFull(const Storages& storages, SavingTime occasion);
    // False if the disk is full. Then none is saved, and all are pending again.
    bool TrySaveTogether(const Storages& storages, SavingTime occasion);
    void SaveOrRetryLater(const Ref<IDataStorageDirty>& storage, SavingTime occasion);
    void SavePending();

    Storages dataStorages_;
    Storages endOfFrameDataStorages_;
    std::vector<OneSecondTimerStamp> oneSecondTimers_;
    double nextTryOnFullDisk_ = 0;
    Event<Ref<IDataStorageDirty>> onDataStorageAdded_;
    Event<Ref<IDataStorageDirty>> onDataStorageRemoved_;
};

} // namespace Qorv
