#include "framework/persistence/storage/SavingManager.h"

#include "engine/app/Frame.h"
#include "engine/device/Files.h"
#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"
#include "framework/core/game/GameRebootUtility.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {
namespace {

constexpr double SecondsBetweenTries = 5;

Ref<SavingManager> instance;

void ForgetInstance() {
    instance = nullptr;
    SaveFile::IsWritingStopped(false);
}

} // namespace

REGISTER_TYPE(SavingManager);

void SavingManager::Describe(TypeBuilder<SavingManager>& type) {
    type.ExecuteOnReboot(static_cast<int>(RebootPhase::GameInstanceDestroy) - 1, &SavingManager::SaveBeforeReboot);
    type.ExecuteOnReboot(0, &SavingManager::ReplaceInstance);
}

Ref<SavingManager> SavingManager::Instance() {
    if (!instance) {
        instance = New<SavingManager>();
        instance->EndOfFrameCallbackEnabled(false);
        AGame::GameBootingStarted().AddListener(&SavingManager::JoinGame);
        OnEngineShutDown().AddUnique(&ForgetInstance);
    }
    JoinGame();
    return instance;
}

bool SavingManager::HasInstance() {
    return static_cast<bool>(instance);
}

bool SavingManager::HasSavedLastFrame() {
    return !instance || std::ranges::none_of(instance->dataStorages_, [](const Ref<IDataStorageDirty>& storage) {
        return storage->CurrentSavingTime() == SavingTime::EndOfFrame;
    });
}

void SavingManager::JoinGame() {
    if (instance && !AGame::IsServiceRegistered<SavingManager>()) AGame::RegisterService<SavingManager>(instance);
}

void SavingManager::AddDataStorage(const Ref<IDataStorageDirty>& storage) {
    const Ref<SavingManager> manager = Instance();
    manager->dataStorages_.push_back(storage);
    storage->OnSavingTimeChangeEvent().Add(Bind<&SavingManager::OnSavingTimeChanged>(manager).Weak());
    manager->Schedule(storage);
    manager->onDataStorageAdded_.Invoke(storage);
}

void SavingManager::RemoveDataStorage(const Ref<IDataStorageDirty>& storage) {
    if (!instance) return;
    std::erase(instance->dataStorages_, storage);
    storage->OnSavingTimeChangeEvent().Remove(Bind<&SavingManager::OnSavingTimeChanged>(instance));
    instance->Unschedule(storage);
    instance->onDataStorageRemoved_.Invoke(storage);
}

void SavingManager::DeleteAllForGood() {
    SaveFile::IsWritingStopped(true);
    try {
        for (const Ref<IDataStorageDirty>& each : Storages(dataStorages_)) {
            const auto storage = each.As<ADataStorage>();
            if (!storage) continue;
            storage->DeleteData();
            storage->DeleteBackup();
        }
    } catch (...) {
        SaveFile::IsWritingStopped(false);
        throw;
    }
}

void SavingManager::OnSavingTimeChanged(IDataStorageDirty& storage, SavingTime previous) {
    Unschedule(&storage);
    Schedule(&storage);
}

void SavingManager::Schedule(const Ref<IDataStorageDirty>& storage) {
    if (storage->CurrentSavingTime() == SavingTime::OneSecond)
        oneSecondTimers_.push_back({Time::UnscaledNow() + 1, storage});
    if (storage->CurrentSavingTime() != SavingTime::EndOfFrame) return;
    endOfFrameDataStorages_.push_back(storage);
    EndOfFrameCallbackEnabled(true);
}

void SavingManager::Unschedule(const Ref<IDataStorageDirty>& storage) {
    std::erase(endOfFrameDataStorages_, storage);
    std::erase_if(oneSecondTimers_, [&](const OneSecondTimerStamp& stamp) { return stamp.dataStorage == storage; });
}

// Both walk a copy, last to first, since a save changes the lists.
void SavingManager::OnUpdate() {
    Storages due;
    for (auto stamp = oneSecondTimers_.rbegin(); stamp != oneSecondTimers_.rend(); ++stamp)
        if (stamp->timeStamp < Time::UnscaledNow()) due.push_back(stamp->dataStorage);
    SaveUnlessDiskIsFull(due, SavingTime::OneSecond);
}

// What still waits for its second goes along, since it may belong to the rest, as a claimed quest to its reward. A save
// that has failed waits longer than that, and stays behind.
void SavingManager::OnEndOfFrame() {
    Storages due(endOfFrameDataStorages_.rbegin(), endOfFrameDataStorages_.rend());
    for (const OneSecondTimerStamp& stamp : oneSecondTimers_)
        if (stamp.timeStamp <= Time::UnscaledNow() + 1) due.push_back(stamp.dataStorage);
    SaveUnlessDiskIsFull(due, SavingTime::EndOfFrame);
    EndOfFrameCallbackEnabled(!endOfFrameDataStorages_.empty());
}

// Whatever changes while the disk is full waits too, since it may belong to what is waiting already.
void SavingManager::SaveUnlessDiskIsFull(const Storages& storages, SavingTime occasion) {
    if (Time::UnscaledNow() < nextTryOnFullDisk_) return;
    if (!TrySaveTogether(storages, occasion)) nextTryOnFullDisk_ = Time::UnscaledNow() + SecondsBetweenTries;
}

// What changed at one time belongs together, as a price and what it has bought.
bool SavingManager::TrySaveTogether(const Storages& storages, SavingTime occasion) {
    const Files::Batch batch;
    for (const Ref<IDataStorageDirty>& storage : storages) {
        storage->FinishAsyncWork();
        if (storage->CurrentSavingTime() != SavingTime::None) SaveOrRetryLater(storage, occasion);
    }
    return !Files::Batch::HasFoundNoRoom();
}

void SavingManager::SaveOrRetryLater(const Ref<IDataStorageDirty>& storage, SavingTime occasion) {
    const SavingTime savingTime = storage->CurrentSavingTime();
    try {
        storage->SaveEventHandle(occasion);
    } catch (...) {
        Debug::LogException(std::current_exception());
        if (Files::Batch::HasFoundNoRoom() || storage->CurrentSavingTime() != savingTime) return;
        Unschedule(storage);
        oneSecondTimers_.push_back({Time::UnscaledNow() + SecondsBetweenTries, storage});
    }
}

void SavingManager::OnApplicationPause(bool paused) {
    if (paused) SavePending();
}

void SavingManager::SavePending() {
    const bool hasFoundRoom = TrySaveTogether(Storages(dataStorages_), SavingTime::ApplicationPaused);
    nextTryOnFullDisk_ = 0; // While the game is away, the player may make room.
    // A save may have changed another file, such as the one that tells what the cloud lacks, and no frame may follow.
    if (hasFoundRoom) OnEndOfFrame();
}

void SavingManager::OnApplicationQuit() {
    const Files::Batch batch; // A storage may save once more as it is disposed.
    SavePending();
    for (const Ref<IDataStorageDirty>& storage : Storages(dataStorages_.rbegin(), dataStorages_.rend())) {
        Logger::Guard([&] {
            RemoveDataStorage(storage);
            storage->OnApplicationQuit();
        });
    }
}

// The next boot reads the files anew.
void SavingManager::SaveBeforeReboot() {
    if (instance) instance->SavePending();
}

void SavingManager::ReplaceInstance() {
    const Ref<SavingManager> old = std::exchange(instance, nullptr);
    if (!old) return;
    for (const Ref<IDataStorageDirty>& storage : std::exchange(old->dataStorages_, {})) {
        storage->OnSavingTimeChangeEvent().Remove(Bind<&SavingManager::OnSavingTimeChanged>(old));
        if (storage->OutlivesReboot()) AddDataStorage(storage);
    }
}

} // namespace Qorv
