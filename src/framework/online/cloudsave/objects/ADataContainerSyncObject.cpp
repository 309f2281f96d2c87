#include "framework/online/cloudsave/objects/ADataContainerSyncObject.h"

#include "framework/online/cloudsave/CloudSaveSO.h"

namespace Qorv {

void ADataContainerSyncObject::IsDirty(bool isDirty) {
    isDirty_ = isDirty;
    onDirtyChanged_.Dispatch(*this);
    if (isDirty && cloudSaveSO_) cloudSaveSO_->TrySetLocalSaveTimestamp(SaveId());
}

} // namespace Qorv
