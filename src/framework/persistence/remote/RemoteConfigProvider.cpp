/*
 * Runs the fetch as a task that the load routine waits for under a time limit, then activates what
 * came and bundles the active values. The state follows along: a failed attempt sets it to Failed,
 * and a later success overwrites that. A bundle is set only once activation has gone through.
 */
#include "framework/persistence/remote/RemoteConfigProvider.h"

#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"
#include "framework/core/platform/FirebaseCoreManager.h"
#include "framework/core/services/ServiceTimeout.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {
namespace {

constexpr int FetchAttempts = 3;
constexpr double SecondsAfterFailure = 1;

RemoteDataBundle BundleOf(const IRemoteConfig& config) {
    RemoteDataBundle bundle;
    for (const auto& [key, text] : config.ActiveValues())
        if (!text.empty()) bundle.DataEntries[key] = text;
    return bundle;
}

} // namespace

REGISTER_SUBTYPE(RemoteConfigProvider, ARemoteDataProvider);

void RemoteConfigProvider::PopulateDependencies(TypeSet& dependencies) const {
    ARemoteDataProvider::PopulateDependencies(dependencies);
    dependencies.Add<FirebaseCoreManager>();
}

Task<> RemoteConfigProvider::LoadRoutine() {
    co_await ARemoteDataProvider::LoadRoutine();
    const Task<bool> fetch = Fetch();
    // The limit covers all attempts and the waits between them together, not each fetch.
    if (!co_await HappensWithin(ServiceTimeoutSeconds, [&] { return fetch.IsDone(); }))
        co_return Debug::LogWarning(
            "[RemoteConfig] The server doesn't answer. What it sends counts from the next start.");
    // False means that every attempt failed, and Fail has set the state already.
    if (!fetch.Result()) co_return;
    co_await Wait::NextFrame();
    try {
        // False doesn't end the loading: the values that are active from before are bundled all
        // the same.
        const bool isNew = co_await config_->Activate();
        if (!isNew) Debug::LogWarning("[RemoteConfig] RC already activated... ");
        co_await Wait::NextFrame();
        SetRemoteDataBundle(BundleOf(*config_));
        // Comes after the bundle, so whoever sees Successful finds the bundle in place.
        FetchState(FetchState::Successful);
    } catch (const std::exception&) {
        Fail("[RemoteConfig] Activation has failed... ");
    }
}

Task<bool> RemoteConfigProvider::Fetch() {
    // Cached values may have been meant for the version before.
    const CacheAge cacheAge = AGame::Instance()->IsFirstOpenInCurrentVersion() ? CacheAge::Zero : CacheAge::Default;
    for (int attempt = 0; attempt < FetchAttempts; ++attempt) {
        try {
            co_await config_->Fetch(cacheAge);
            co_return true;
        } catch (const std::exception&) {
            Fail("[RemoteConfig] Fetching from server has failed... Skipping activation.");
        }
        // Stands outside the handler because C++ allows no co_await in a catch block. It follows
        // the last attempt too, so three failures take three waits of 1 second.
        co_await Wait::Seconds(SecondsAfterFailure);
    }
    co_return false;
}

void RemoteConfigProvider::Fail(std::string_view message) {
    FetchState(FetchState::Failed);
    Debug::LogException(std::current_exception());
    Debug::LogError(std::string(message));
}

} // namespace Qorv
