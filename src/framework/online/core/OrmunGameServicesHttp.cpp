#include "framework/online/core/OrmunGameServicesHttp.h"

#include "engine/device/Encoding.h"
#include "engine/device/WebRequest.h"
#include "framework/online/backend/BackendClient.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv::OrmunGameServicesHttp {
namespace {

std::string WithQuery(std::string url, const Params& queryParams) {
    char separator = '?';
    for (const auto& [key, value] : queryParams)
        url += std::exchange(separator, '&') + key + "=" + value;
    return url;
}

std::string NameOf(Method method) {
    switch (method) {
    case Method::Get: return "GET";
    case Method::Delete: return "DELETE";
    case Method::Post: return "POST";
    case Method::Put: return "PUT";
    case Method::Head: return "HEAD";
    }
    throw ArgumentOutOfRangeException("method");
}

std::string Authorization(AuthType authType, const std::string& accessToken) {
    switch (authType) {
    case AuthType::Bearer: return "Bearer " + accessToken;
    case AuthType::Basic: return "Basic " + Encoding::ToBase64(":" + accessToken);
    }
    throw ArgumentOutOfRangeException("authType");
}

} // namespace

Task<ZelResponse<std::string>> FetchText(std::string url, Method method, Params queryParams, bool requireAuth,
                                         AuthType authType, Params headerParams) {
    using Response = ZelResponse<std::string>;
    WebRequest request{.url = WithQuery(url, queryParams), .method = NameOf(method), .headers = headerParams};
    if (requireAuth) {
        const auto client = AGame::Service<BackendClient>();
        if (!client || !client->IsInitialized()) co_return Response::GetInvalidResponse("Zel not initialized");
        if (!client->IsSignedIn()) co_return Response::GetInvalidResponse("User not authorized");
        request.headers.emplace(request.headers.begin(), "Authorization",
                                Authorization(authType, client->AccessToken()));
    }

    try {
        const WebResponse response = co_await Web::Send(std::move(request));
        if (!response.IsSuccess()) throw IOException(response.error);
        co_return Response::GetValidResponse(response.body);
    } catch (const std::exception& error) {
        Debug::LogError(error.what());
        co_return Response::GetInvalidResponse(std::current_exception());
    }
}

} // namespace Qorv::OrmunGameServicesHttp
