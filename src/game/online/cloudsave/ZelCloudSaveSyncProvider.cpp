/*
 * Carries texts to the cloud save service and back. An upload turns each text into a JSON value
 * and reports failure by its result, while the one download repeats until it succeeds and then
 * marks itself as done for good.
 */
#include "game/online/cloudsave/ZelCloudSaveSyncProvider.h"

#include "framework/online/cloudsave/ICloudSaveData.h"
#include "framework/online/core/WaitForRetry.h"
#include "framework/utils/logging/Debug.h"
#include "framework/view/windows/WindowManager.h"

namespace Entities {
namespace {

JsonValue ToCloudValue(const std::string& text) {
    std::optional<JsonValue> parsed = JsonValue::TryParse(text);
    // "7" and "[1]" are JSON too, but stay strings, so they come back letter by letter.
    return parsed && parsed->IsObject() ? std::move(*parsed) : JsonValue(text);
}

ICloudSaveSyncProvider::Entries ToEntries(const CloudItems& items) {
    ICloudSaveSyncProvider::Entries entries;
    for (const auto& [key, item] : items)
        entries[key] = {item.value.IsString() ? item.value.AsString() : item.value.ToString(), item.modified};
    return entries;
}

[[noreturn]] void ThrowFailureOf(const ZelResponse<>& response) {
    if (response.Exception()) std::rethrow_exception(response.Exception());
    throw Exception("Couldn't load data from cloud");
}

} // namespace

Task<bool> ZelCloudSaveSyncProvider::SaveDataToCloud(Texts texts) {
    CloudValues values;
    for (const auto& [saveID, text] : texts)
        values[saveID] = ToCloudValue(text);
    const ZelResponse<> response = co_await AGame::Service<ICloudSaveData>()->SaveDataToCloud(std::move(values));
    if (!response.Sucessfull())
        Debug::LogError("Failed to save data to cloud: " + response.FailureReason().value_or(""));
    co_return response.Sucessfull();
}

Task<ICloudSaveSyncProvider::Entries> ZelCloudSaveSyncProvider::LoadDataFromServer() {
    // Start-up may ask before the service is registered, so this waits for it.
    const Ref<ICloudSaveData> cloud = co_await AGame::WaitForService<ICloudSaveData>();
    // A reboot takes the service away.
    while (cloud && !sucesfullyDownloadedServerData_) {
        const ZelResponse<CloudItems> response = co_await cloud->LoadAllDataFromCloud();
        if (response.Sucessfull()) {
            sucesfullyDownloadedServerData_ = true;
            co_return ToEntries(response.Value());
        }
        // Without a window manager nobody could be asked to retry, so the failure goes to the
        // caller.
        if (!AGame::Service<WindowManager>()) ThrowFailureOf(response);
        // Holds the caller until the player retries; then the loop asks again.
        co_await WaitForRetry(response.FailureReason().value_or(""));
    }
    co_return Entries();
}

} // namespace Entities
