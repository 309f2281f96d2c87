#pragma once
// Syncs with the back-end's cloud save. A text that is a JSON object is stored as one, and any other as a string;
// both come back as they went.

#include "game/online/cloudsave/ICloudSaveSyncProvider.h"

namespace Entities {

class ZelCloudSaveSyncProvider : public Object, public virtual ICloudSaveSyncProvider {
public:
    Task<> Initialize() override { return {}; }
    Task<bool> SaveDataToCloud(Texts texts) override;
    // After a failure it opens the error window and tries again; without a window manager it fails. Once it has
    // succeeded, it gives no more entries.
    Task<Entries> LoadDataFromServer() override;
    void RegisterSyncObject(ADataContainerSyncObject&) override {}
    void UnregisterSyncObject(ADataContainerSyncObject&) override {}

private:
    bool sucesfullyDownloadedServerData_ = false;
};

} // namespace Entities
