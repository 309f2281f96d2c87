#pragma once
// The values that the back-end keeps for the signed-in player, by key. Its failures come back in the responses.
//
// This service is there before anything is synced. Whatever reads a save waits for loading/framework/cloud-sync.

#include "framework/core/services/IService.h"
#include "framework/online/backend/BackendRecords.h"
#include "framework/online/backend/ZelResponse.h"

#include <set>

namespace Qorv {

class ICloudSaveData : public virtual IService {
public:
    // After every attempt to save, with whether it has succeeded.
    virtual Signal<bool>& SaveDataSavedSignal() = 0;

    // Stores all of the values or none.
    virtual Task<ZelResponse<>> SaveDataToCloud(CloudValues data) = 0;
    virtual Task<ZelResponse<CloudItems>> LoadDataFromCloud(std::set<std::string> keys) = 0;
    virtual Task<ZelResponse<CloudItems>> LoadAllDataFromCloud() = 0;
    virtual Task<ZelResponse<>> DeleteDataOnCloud(std::string key) = 0;
    virtual Task<ZelResponse<std::vector<CloudItemKey>>> RetrieveAllKeys() = 0;
    // Forgets whatever the service has cached.
    virtual void InvalidateData() {}
};

} // namespace Qorv
