/*
 * Derives a unit's dirty state from the change time in the metadata instead of a flag of its own.
 * OnChanged filters the changes it is told of and hands the player's to SetDirty.
 */
#include "framework/online/cloudsave/objects/ADataContainerSyncObject.h"

#include "engine/input/Input.h"
#include "framework/core/game/AGame.h"
#include "framework/online/cloudsave/CloudSaveSO.h"
#include "framework/persistence/timers/LocalTimerManager.h"

namespace Qorv {

bool ADataContainerSyncObject::IsDirty() const {
    UDateTime changed;
    if (!cloudSaveSO_ || !cloudSaveSO_->TryGetLocalSaveTimestamp(SaveId(), changed)) return false;
    // Earlier versions noted that date for what the cloud lacked, though nobody had changed it.
    return changed.UTC() != DateTime::UnixEpoch;
}

void ADataContainerSyncObject::SetDirty() {
    // After Dispose no time is recorded, but listeners are still told.
    if (cloudSaveSO_) cloudSaveSO_->TrySetLocalSaveTimestamp(SaveId());
    onDirtyChanged_.Dispatch(*this);
}

void ADataContainerSyncObject::OnChanged() {
    const bool isByTimer = LocalTimerManager::HasAnyEndedInFrame() && Input::Touches().empty();
    if (AGame::IsLoaded() && !isByTimer) SetDirty();
}

} // namespace Qorv
