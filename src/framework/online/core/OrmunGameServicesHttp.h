#pragma once
// Calls a web address, in the signed-in player's name if asked to, and reads the answer as JSON.
//
//     const auto news = co_await OrmunGameServicesHttp::MakeApiCall<Ref<NewsSO>>(url, Method::Get, {{"page", "2"}},
//                                                                                /*requireAuth=*/true);

#include "framework/data/json/JsonNetDataStorageUtils.h"
#include "framework/online/backend/ZelResponse.h"

namespace Qorv::OrmunGameServicesHttp {

enum class Method { Get, Delete, Post, Put, Head };
enum class AuthType { Bearer, Basic };

// Keys with their values, in the order in which they are sent. Those of a query must be escaped already.
using Params = std::vector<std::pair<std::string, std::string>>;

// The body as it came.
Task<ZelResponse<std::string>> FetchText(std::string url, Method method, Params queryParams, bool requireAuth,
                                         AuthType authType, Params headerParams);

template <class TResp>
Task<ZelResponse<TResp>> MakeApiCall(std::string url, Method method, Params queryParams, bool requireAuth,
                                     AuthType authType = AuthType::Bearer, Params headerParams = {}) {
    using Response = ZelResponse<TResp>;
    const auto text = co_await FetchText(url, method, queryParams, requireAuth, authType, headerParams);
    if constexpr (std::same_as<TResp, std::string>) {
        co_return text;
    } else {
        if (text.Exception()) co_return Response::GetInvalidResponse(text.Exception());
        if (!text.Sucessfull()) co_return Response::GetInvalidResponse(*text.FailureReason());
        try {
            co_return Response::GetValidResponse(JsonNetDataStorageUtils::Deserialize<TResp>(text.Value()));
        } catch (const std::exception&) {
            co_return Response::GetInvalidResponse("Couldn't deserialize response body");
        }
    }
}

} // namespace Qorv::OrmunGameServicesHttp
