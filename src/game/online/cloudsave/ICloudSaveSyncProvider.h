#pragma once
// The cloud as the sync manager needs it: one download of everything, and uploads of texts by save ID.

#include "framework/data/values/UDateTime.h"

#include <map>

namespace Qorv {
class ADataContainerSyncObject;
}

namespace Entities {

struct CloudDataEntry {
    std::string Value;
    std::optional<UDateTime> Modified; // By the back-end's clock.
};

class ICloudSaveSyncProvider {
public:
    using Texts = std::map<std::string, std::string>;
    using Entries = std::map<std::string, CloudDataEntry>;

    virtual ~ICloudSaveSyncProvider() = default;
    virtual Task<> Initialize() = 0;
    // True once they are stored.
    virtual Task<bool> SaveDataToCloud(Texts texts) = 0;
    virtual Task<Entries> LoadDataFromServer() = 0;
    virtual void RegisterSyncObject(ADataContainerSyncObject& syncObject) = 0;
    virtual void UnregisterSyncObject(ADataContainerSyncObject& syncObject) = 0;
};

} // namespace Entities
