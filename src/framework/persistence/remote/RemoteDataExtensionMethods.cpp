/*
 * Resolves a query in steps: the manager gives the whole value for the id, then the path picks a
 * child from it. A step that finds nothing ends in Fail, which logs only for a query that asks for
 * it. Populating and the resolving UpdateValue both start with TryGetRemoteDataValue, so the same
 * checks and warnings hold for them.
 */
#include "framework/persistence/remote/RemoteDataExtensionMethods.h"

#include "engine/base/Strings.h"
#include "framework/data/json/JsonNetDataStorageUtils.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv::RemoteDataExtensionMethods {

Result Fail(const RemoteQuery& query, const std::string& reason) {
    if (query.warnings == RemoteWarnings::Logged) Debug::LogWarning("[RemoteDataExtensionMethods] " + reason);
    return Result::Fail;
}

Result TryGetRemoteDataValue(const RemoteDataManager& manager, RemoteDataValue& value, const RemoteQuery& query) {
    // Cleared first, so that the early returns below leave an empty value and not the caller's old
    // one.
    value = {};
    if (Strings::IsBlank(query.id)) return Fail(query, "id is null or empty!");
    const RemoteDataValue whole = manager.GetValue(query.id);
    if (!whole.HasValue()) return Fail(query, "Fetch of '" + query.id + "' failed");
    if (whole.TryGetChildValue(query.path, value)) return Result::Success;
    return Fail(query, Format("Remote value in path: '{0}/{1}' does not exist or is broken!", query.id,
                              Strings::Join(".", query.path)));
}

Result TryPopulateFromRemoteData(const RemoteDataManager& manager, const Ref<Object>& target,
                                 const RemoteQuery& query) {
    RemoteDataValue value;
    // The look-up has already warned if the query wants that, so there is no second warning here.
    if (TryGetRemoteDataValue(manager, value, query) == Result::Fail) return Result::Fail;
    if (!target) return Fail(query, "Object to populate is null!");
    try {
        if (JsonNetDataStorageUtils::Populate(value.StringValue(), *target)) return Result::Success;
    } catch (const Exception&) {
        // The exception is logged even for a silent query. Control then goes on to the same Fail
        // that a false from Populate reaches.
        Debug::LogException(std::current_exception());
    }
    return Fail(query, "Populating from '" + query.id + "' failed!");
}

void UpdateValue(const RemoteDataManager& manager, const RemoteQuery& query,
                 const RemoteUpdateResolveDelegate<RemoteDataValue>& resolve) {
    RemoteDataValue value;
    const Result result = TryGetRemoteDataValue(manager, value, query);
    resolve(value, result);
}

} // namespace Qorv::RemoteDataExtensionMethods
