#pragma once
// A source of remote data: a component on or below the RemoteDataManager, which runs its LoadRoutine at start-up and
// imports its bundle if it has come to an end, good or bad.

#include "framework/core/services/ILoadable.h"
#include "framework/persistence/remote/RemoteDataBundle.h"

namespace Qorv {

enum class FetchState { Initial, Fetching, Successful, Failed };

class ARemoteDataProvider : public Component {
public:
    Qorv::FetchState FetchState() const { return fetchState_; }
    bool IsLoaded() const { return fetchState_ == FetchState::Successful || fetchState_ == FetchState::Failed; }
    const std::optional<Qorv::RemoteDataBundle>& RemoteDataBundle() const { return bundle_; }

    // An override awaits this one first.
    virtual Task<> LoadRoutine();
    // Counts only for a provider that the manager lists.
    virtual void PopulateDependencies(TypeSet& dependencies) const {}

protected:
    ARemoteDataProvider() = default;

    void FetchState(Qorv::FetchState state) { fetchState_ = state; }
    void SetRemoteDataBundle(Qorv::RemoteDataBundle bundle) { bundle_ = std::move(bundle); }
    // For testers' builds: the members of "debug_overrides" become entries, then each "NAME_TEST" replaces "NAME".
    static void ApplyDebugOverrides(Qorv::RemoteDataBundle& bundle);

private:
    Qorv::FetchState fetchState_ = FetchState::Initial;
    std::optional<Qorv::RemoteDataBundle> bundle_;
};

} // namespace Qorv
