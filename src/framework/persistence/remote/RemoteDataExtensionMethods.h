#pragma once
// Look-ups of a remote value by its key and a path inside it. Whatever is missing or doesn't fit is a Fail.
//
//     RemoteDataExtensionMethods::UpdateValue(*manager, cooldown_, {"ads", {"interstitial", "cooldown"}});

#include "framework/persistence/remote/RemoteDataManager.h"

namespace Qorv {

struct RemoteQuery {
    std::string id;
    RemoteKeyTree path = {};
    RemoteWarnings warnings = RemoteWarnings::Silent;
};

namespace RemoteDataExtensionMethods {

using Result = RemoteUpdateResolveResult;

// Warns if the query asks for that.
Result Fail(const RemoteQuery& query, const std::string& reason);

Result TryGetRemoteDataValue(const RemoteDataManager& manager, RemoteDataValue& value, const RemoteQuery& query);

template <class T> Result TryGetRemoteDataValue(const RemoteDataManager& manager, T& value, const RemoteQuery& query) {
    value = T{};
    RemoteDataValue remote;
    if (TryGetRemoteDataValue(manager, remote, query) == Result::Fail) return Result::Fail;
    if (remote.TryGetTypedValue(value)) return Result::Success;
    return Fail(query, "Casting value to " + TypeName(typeid(T)) + " failed!");
}

// Reads over the object's saved members.
Result TryPopulateFromRemoteData(const RemoteDataManager& manager, const Ref<Object>& target, const RemoteQuery& query);

// The value changes only on Success.
template <class T> Result UpdateValue(const RemoteDataManager& manager, T& value, const RemoteQuery& query) {
    T remote{};
    const Result result = TryGetRemoteDataValue(manager, remote, query);
    if (result == Result::Success) value = std::move(remote);
    return result;
}

// Calls back only on Success.
template <class T>
void UpdateValue(const RemoteDataManager& manager, const RemoteQuery& query,
                 const std::type_identity_t<Action<T>>& callback) {
    if (T value{}; TryGetRemoteDataValue(manager, value, query) == Result::Success) callback(value);
}

// Calls back either way.
void UpdateValue(const RemoteDataManager& manager, const RemoteQuery& query,
                 const RemoteUpdateResolveDelegate<RemoteDataValue>& resolve);

} // namespace RemoteDataExtensionMethods
} // namespace Qorv
