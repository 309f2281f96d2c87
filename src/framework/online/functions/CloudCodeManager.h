#pragma once
// Calls functions that run on the back-end, and reads their answers into the type that the caller asks for. Whatever
// goes wrong is in the response; nothing is thrown or logged.
//
//     const auto price = co_await functions->CallModuleEndpoint<int>("Market", "Price", JsonValue::Object({{"of",
//     id}}));

#include "framework/core/services/AService.h"
#include "framework/data/json/JsonNetDataStorageUtils.h"
#include "framework/online/backend/BackendClient.h"
#include "framework/online/backend/ZelResponse.h"

namespace Qorv {

class CloudCodeManager : public AServiceManager<CloudCodeManager>, public virtual IDependencyOwner {
public:
    static void Describe(TypeBuilder<CloudCodeManager>& type);

    TypeSet GetDependencies() const override;

    // The arguments are a JSON object.
    template <class T> Task<ZelResponse<T>> CallEndpoint(std::string function, JsonValue args) {
        return Call<T>([=](BackendClient& client) { return client.CallEndpoint(function, args); });
    }
    template <class T>
    Task<ZelResponse<T>> CallModuleEndpoint(std::string module, std::string function, JsonValue args) {
        return Call<T>([=](BackendClient& client) { return client.CallModuleEndpoint(module, function, args); });
    }

private:
    template <class T> static Task<ZelResponse<T>> Call(std::function<Task<std::string>(BackendClient&)> send) {
        try {
            const std::string answer = co_await send(*AGame::Service<BackendClient>());
            co_return ZelResponse<T>::GetValidResponse(JsonNetDataStorageUtils::Deserialize<T>(answer));
        } catch (...) {
            co_return ZelResponse<T>::GetInvalidResponse(std::current_exception());
        }
    }
};

} // namespace Qorv
