/*
 * Declares a service that holds no client and no saved data of its own, only the signal for
 * finished saves.
 */
#pragma once
// The cloud save of the back-end's client, as a service that answers with responses.

#include "framework/core/services/AService.h"
#include "framework/online/cloudsave/ICloudSaveData.h"

namespace Qorv {

class BaseCloudSaveManager : public ALoadableServiceManager<ICloudSaveData>, public virtual ICloudSaveData {
public:
    static void Describe(TypeBuilder<BaseCloudSaveManager>& type);

    // Carries true or false for the save's success; loads and deletions don't send it.
    Signal<bool>& SaveDataSavedSignal() override { return saveDataSavedSignal_; }
    Task<ZelResponse<>> SaveDataToCloud(CloudValues data) override;
    Task<ZelResponse<CloudItems>> LoadDataFromCloud(std::set<std::string> keys) override;
    Task<ZelResponse<CloudItems>> LoadAllDataFromCloud() override;
    Task<ZelResponse<>> DeleteDataOnCloud(std::string key) override;
    Task<ZelResponse<std::vector<CloudItemKey>>> RetrieveAllKeys() override;

protected:
    void PopulateDependencies(TypeSet& dependencies) const override;
    // There is nothing to load here, so the progress action is never called.
    Task<> LoadRoutine(Action<float>) override { return {}; }

private:
    Signal<bool> saveDataSavedSignal_;
};

} // namespace Qorv
