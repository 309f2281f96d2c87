/*
 * Connects the save object's dirty flag to the SavingManager's schedule. A changed flag comes back
 * through OnDirtyFlagChanged, which either stores a saving time and raises the event the manager
 * listens to, or saves on the spot for Immediate. SaveData lowers the flag once the text is
 * written, while an asynchronous save lowers it at its start and raises it again on failure. Open
 * has to finish before the flag may change.
 */
#include "framework/persistence/storage/JsonNetDataStorageDirty.h"

#include "engine/device/Files.h"
#include "framework/persistence/storage/SavingManager.h"

namespace Qorv {
namespace {

// A save that follows from another one waits at least until the end of the frame, or the two might never end.
DirtyFlag Deferred(DirtyFlag flag) {
    // Immediate ranks above OnEndOfFrame and is brought down to it; a lower flag such as NoChange
    // passes unchanged.
    return std::min(flag, DirtyFlag::OnEndOfFrame);
}

} // namespace

void AJsonNetDataStorageDirty::Open(const StorageOptions& options) {
    AJsonNetDataStorage::Open(options);
    serverSync_ = options.serverSync;
    SavingManager::AddDataStorage(this);
    // Set last, so a flag change that reaches OnDirtyFlagChanged any earlier throws.
    isInitialized_ = true;
}

void AJsonNetDataStorageDirty::OnSaveObjectCreated(ASaveObject& saveObject) {
    AJsonNetDataStorage::OnSaveObjectCreated(saveObject);
    static_cast<ASaveObjectDirty&>(saveObject)
        .OnDirtyChangeEvent()
        .Add(Bind<&AJsonNetDataStorageDirty::OnDirtyFlagChanged>(this).Weak());
}

void AJsonNetDataStorageDirty::OnSaveObjectDisposed(ASaveObject& saveObject) {
    AJsonNetDataStorage::OnSaveObjectDisposed(saveObject);
    static_cast<ASaveObjectDirty&>(saveObject)
        .OnDirtyChangeEvent()
        .Remove(Bind<&AJsonNetDataStorageDirty::OnDirtyFlagChanged>(this));
    // If a save was still due, the event raised here makes the manager unschedule it.
    CurrentSavingTime(SavingTime::None);
}

void AJsonNetDataStorageDirty::SetDirty(DirtyFlag flag) {
    if (const auto saveObject = DirtyObject()) saveObject->SetDirty(flag);
}

void AJsonNetDataStorageDirty::ClearDirty() {
    if (const auto saveObject = DirtyObject()) saveObject->ClearDirty();
}

DirtyFlag AJsonNetDataStorageDirty::DirtyFlagValue() const {
    return BaseSaveObject() ? DirtyObject()->DirtyFlagValue() : DirtyFlag::NoChange;
}

void AJsonNetDataStorageDirty::OnDirtyFlagChanged(ASaveObjectDirty& saveObject, DirtyFlag previous) {
    if (!isInitialized_)
        throw InvalidOperationException(
            "[JsonNetDataStorageDirty] Setting dirty flag before data storage is fully "
            "initialized. Perhaps SetDirty was called in WriteDefaults() of the SaveObject?");
    switch (saveObject.DirtyFlagValue()) {
    case DirtyFlag::NoChange: return CurrentSavingTime(SavingTime::None);
    // Leaves the saving time alone: a save that is already scheduled still comes, but this change
    // schedules none.
    case DirtyFlag::Manual: return;
    case DirtyFlag::OnApplicationPause: return CurrentSavingTime(SavingTime::ApplicationPaused);
    case DirtyFlag::WithinOneSecond: return CurrentSavingTime(SavingTime::OneSecond);
    case DirtyFlag::OnEndOfFrame: return CurrentSavingTime(SavingTime::EndOfFrame);
    case DirtyFlag::Immediate: return SaveImmediately(saveObject);
    }
    throw ArgumentOutOfRangeException(Format("DirtyFlagValue: {0}", static_cast<int>(saveObject.DirtyFlagValue())));
}

void AJsonNetDataStorageDirty::SaveImmediately(ASaveObjectDirty& saveObject) {
    try {
        Save();
    } catch (...) {
        // Left at its top, the flag would swallow every later change.
        saveObject.ChangeFlag(DirtyFlag::OnEndOfFrame);
        throw;
    }
}

void AJsonNetDataStorageDirty::CurrentSavingTime(SavingTime savingTime) {
    // Stored before the event is raised, because the manager reads the new time from the storage
    // when it reschedules it.
    const SavingTime previous = std::exchange(currentSavingTime_, savingTime);
    if (previous != savingTime) onSavingTimeChangeEvent_.Invoke(*this, previous);
}

// The listeners of OnSaved run while the flag is still up, and what they change is not in the text.
void AJsonNetDataStorageDirty::SaveData(const std::string& text) {
    const Ref<ASaveObjectDirty> saveObject = DirtyObject();
    // Requests from before this write are covered by the text, so only those that come in during
    // it may lead to another save.
    saveObject->unwrittenRequest_ = DirtyFlag::NoChange;
    // Within a batch a write can still be dropped after SaveData has returned and the flag is
    // down, so this makes the save pending again. The reference is weak since the storage may be
    // gone by then.
    Files::Batch::OnDropped([storage = WeakRef(this)] {
        if (storage) storage->SetDirty(DirtyFlag::OnEndOfFrame);
    });
    AJsonNetDataStorage::SaveData(text);
    // Reached only if the write didn't throw; otherwise the flag stays up. Lowering it first lets
    // the next line schedule anew: an Immediate requested by a listener becomes a save at the end
    // of the frame.
    saveObject->ClearDirty();
    saveObject->SetDirty(Deferred(saveObject->unwrittenRequest_));
}

void AJsonNetDataStorageDirty::OnAsyncSaveStarted() {
    flagBeforeAsyncSave_ = DirtyFlagValue();
    // Lowered now rather than on completion, so that a change made while the save runs raises the
    // flag again.
    ClearDirty();
}

void AJsonNetDataStorageDirty::OnAsyncSaveFailed() {
    SetDirty(Deferred(flagBeforeAsyncSave_));
}

void AJsonNetDataStorageDirty::Dispose() {
    if (IsDisposed()) return;
    // The manager's list may hold the last reference, and erasing it would destroy this object
    // before the base class is disposed.
    const Ref<AJsonNetDataStorageDirty> staysAfterTheManagerLetsGo = this;
    SavingManager::RemoveDataStorage(this);
    AJsonNetDataStorage::Dispose();
}

} // namespace Qorv
