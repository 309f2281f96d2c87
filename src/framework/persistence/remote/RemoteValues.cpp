/*
 * Looks up remote values by ID, and inside them by key path, and turns the outcome into a
 * callback, a truth value or an optional. The fetcher and the updater wait for the
 * RemoteDataManager and answer later. The condition and the field ask at once and make do without
 * it: the condition takes its fallback, the field gets nothing and uses its default.
 */
#include "framework/persistence/remote/RemoteValues.h"

#include "engine/app/Application.h"
#include "engine/base/Strings.h"
#include "engine/reflection/Describe.h"
#include "framework/persistence/remote/RemoteDataManager.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(RemoteDataBoolCondition);

RemoteDataValue RemoteConfigFetcher::GetValueImmediately(const std::string& id) {
    return AGame::Service<RemoteDataManager>()->GetValue(id);
}

void RemoteConfigFetcher::GetValue(const std::string& id, const Action<RemoteDataValue>& callback) {
    // The lookup runs inside the callback, once the manager is there, because GetValueImmediately
    // uses the service without a check. ID and callback are captured by copy, as the caller's
    // references may be gone by then.
    DoWhenFetchFinished([id, callback] { callback(GetValueImmediately(id)); });
}

void RemoteConfigFetcher::DoWhenFetchFinished(const Action<>& callback) {
    AGame::WhenService<RemoteDataManager>()->Then([callback](Ref<RemoteDataManager>) { callback(); });
}

void RemoteDataValueUpdater::UpdateValue(const RemoteUpdateResolveDelegate<RemoteDataValue>& resolve,
                                         RemoteWarnings warnings) const {
    // A blank ID fails without a warning, even if warnings are to be logged.
    if (Strings::IsBlank(RemoteId_)) return resolve({}, RemoteUpdateResolveResult::Fail);
    // The callback carries copies of all it needs and doesn't touch this updater, which may be
    // gone when the value comes. The keys "layout" and "columns" become the path "layout.columns",
    // so a warning for the ID "shop" names "shop/layout.columns".
    GetValue(RemoteId_, [id = RemoteId_, path = Strings::Join(".", RemoteKeyTree_), resolve,
                         warnings](RemoteDataValue whole) {
        if (!whole.HasValue()) return resolve({}, Fail(warnings, "Remote Fetch of '" + id + "' failed"));
        if (RemoteDataValue child; whole.TryGetChildValue(path, child))
            return resolve(child, RemoteUpdateResolveResult::Success);
        resolve({}, Fail(warnings, "Remote value in path: '" + id + "/" + path + "' does not exist or is broken!"));
    });
}

// Gives Fail whether or not it logs, so that a call can stand directly as an argument of resolve.
RemoteUpdateResolveResult RemoteDataValueUpdater::Fail(RemoteWarnings warnings, const std::string& reason) {
    if (warnings == RemoteWarnings::Logged) Debug::LogWarning(reason);
    return RemoteUpdateResolveResult::Fail;
}

void RemoteConfigValueUpdater::Describe(TypeBuilder<RemoteConfigValueUpdater>& type) {
    type.Field("RemoteId", &RemoteConfigValueUpdater::RemoteId_);
    type.Field("RemoteKeyTree", &RemoteConfigValueUpdater::RemoteKeyTree_);
}

void RemoteDataBoolCondition::Describe(TypeBuilder<RemoteDataBoolCondition>& type) {
    type.Implements<ICondition>();
    type.Field("RemoteId", &RemoteDataBoolCondition::RemoteId_);
    type.Field("FallbackValue", &RemoteDataBoolCondition::FallbackValue_);
    type.Field("RemoteKeyTree", &RemoteDataBoolCondition::RemoteKeyTree_);
}

bool RemoteDataBoolCondition::Evaluate() const {
    const auto manager = AGame::Service<RemoteDataManager>();
    if (!manager) {
        Debug::LogError("Failed to get RemoteDataManager service!");
        return FallbackValue_;
    }
    RemoteDataValue value;
    manager->GetValue(RemoteId_).TryGetChildValue(RemoteKeyTree_, value);
    // Presence decides, not truth: with a fallback of true, a remote false still gives false, and
    // the fallback counts only if the lookup left the value empty.
    return value.HasValue() ? value.BooleanValue() : FallbackValue_;
}

std::optional<RemoteDataValue> BaseRemoteConfigField::FindRemoteValue() const {
    if (Strings::IsBlank(remoteConfigID_)) {
        Debug::LogError("Remote config ID not specified!");
        return std::nullopt;
    }
    const auto manager = AGame::Service<RemoteDataManager>();
    JsonValue json;
    // These cases stay silent, unlike the blank ID above, because a field may well be read before
    // the remote data has come.
    if (!manager || !manager->TryGetCachedValue(remoteConfigID_, json) || json.IsNull()) return std::nullopt;
    return RemoteDataValue::FromJson(std::move(json));
}

void PlatformDependentBool::Describe(TypeBuilder<PlatformDependentBool>& type) {
    type.Field("AndroidValue", &PlatformDependentBool::AndroidValue_).Saved("android");
    type.Field("IosValue", &PlatformDependentBool::IosValue_).Saved("ios");
    type.Field("OtherValue", &PlatformDependentBool::OtherValue_).Saved("other");
}

bool PlatformDependentBool::Value() const {
    if (Application::Platform() == PlatformKind::Android) return AndroidValue_;
    // Every platform but Android and iOS shares OtherValue_.
    return Application::Platform() == PlatformKind::Ios ? IosValue_ : OtherValue_;
}

void RemoteKeyValuePair::Describe(TypeBuilder<RemoteKeyValuePair>& type) {
    type.Field("Key", &RemoteKeyValuePair::Key);
    type.Field("Value", &RemoteKeyValuePair::Value);
}

} // namespace Qorv
