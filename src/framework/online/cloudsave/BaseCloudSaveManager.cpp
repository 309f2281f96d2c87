/*
 * Passes each cloud save call to the BackendClient service and turns the outcome into a
 * ZelResponse. All five calls go through ResponseTo; only a save also sends a signal.
 */
#include "framework/online/cloudsave/BaseCloudSaveManager.h"

#include "engine/reflection/Describe.h"
#include "framework/online/backend/BackendClient.h"
#include "framework/online/core/OrmunGameServicesManager.h"

namespace Qorv {
namespace {

// Takes the task by value, so that the coroutine keeps it while it waits. Void needs a branch of
// its own, having no value to pass on.
template <class T> Task<ZelResponse<T>> ResponseTo(Task<T> call) {
    try {
        if constexpr (std::is_void_v<T>) {
            co_await call;
            co_return ZelResponse<>::GetValidResponse();
        } else {
            co_return ZelResponse<T>::GetValidResponse(co_await call);
        }
    } catch (const CloudSaveException&) {
        // Only a CloudSaveException becomes a response. Any other exception leaves through the
        // returned task, so callers must still expect one.
        co_return ZelResponse<T>::GetInvalidResponse(std::current_exception());
    }
}

} // namespace

REGISTER_TYPE(BaseCloudSaveManager);

void BaseCloudSaveManager::Describe(TypeBuilder<BaseCloudSaveManager>& type) {
    type.Base<ABaseLoadableServiceManager>();
    type.Implements<ICloudSaveData>();
}

void BaseCloudSaveManager::PopulateDependencies(TypeSet& dependencies) const {
    dependencies.Add<OrmunGameServicesManager>();
}

Task<ZelResponse<>> BaseCloudSaveManager::SaveDataToCloud(CloudValues data) {
    const ZelResponse<> response = co_await ResponseTo(AGame::Service<BackendClient>()->Save(std::move(data)));
    // Sent before the caller gets the response, with false for a failed save. An exception that
    // ResponseTo lets through skips it.
    saveDataSavedSignal_.Dispatch(response.Sucessfull());
    co_return response;
}

Task<ZelResponse<CloudItems>> BaseCloudSaveManager::LoadDataFromCloud(std::set<std::string> keys) {
    return ResponseTo(AGame::Service<BackendClient>()->Load(std::move(keys)));
}

Task<ZelResponse<CloudItems>> BaseCloudSaveManager::LoadAllDataFromCloud() {
    return ResponseTo(AGame::Service<BackendClient>()->LoadAll());
}

Task<ZelResponse<>> BaseCloudSaveManager::DeleteDataOnCloud(std::string key) {
    return ResponseTo(AGame::Service<BackendClient>()->Delete(std::move(key)));
}

Task<ZelResponse<std::vector<CloudItemKey>>> BaseCloudSaveManager::RetrieveAllKeys() {
    return ResponseTo(AGame::Service<BackendClient>()->ListAllKeys());
}

} // namespace Qorv
