#include "framework/online/cloudsave/objects/ADataContainerSyncObject.h"

#include "framework/core/game/AGame.h"
#include "framework/online/cloudsave/CloudSaveSO.h"

namespace Qorv {

bool ADataContainerSyncObject::IsDirty() const {
    return cloudSaveSO_ && cloudSaveSO_->HasLocalChange(SaveId());
}

void ADataContainerSyncObject::SetDirty() {
    if (cloudSaveSO_) cloudSaveSO_->TrySetLocalSaveTimestamp(SaveId());
    onDirtyChanged_.Dispatch(*this);
}

void ADataContainerSyncObject::OnChanged() {
    if (AGame::IsLoaded()) SetDirty();
}

} // namespace Qorv
