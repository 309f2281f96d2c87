#pragma once
// Delivers the remote configuration: fetches it, with up to three attempts, activates it and bundles every value that
// isn't empty. If that fails, the game starts with the values that it was shipped with.

#include "framework/persistence/remote/ARemoteDataProvider.h"
#include "framework/persistence/remote/RemoteConfig.h"

namespace Qorv {

class RemoteConfigProvider : public ARemoteDataProvider {
public:
    // A platform with a service of its own sets that before start-up loads this.
    void ConfigInstance(Ref<IRemoteConfig> config) { config_ = std::move(config); }

    Task<> LoadRoutine() override;
    void PopulateDependencies(TypeSet& dependencies) const override;

private:
    Task<bool> Fetch();
    // Inside a catch block.
    void Fail(std::string_view message);

    Ref<IRemoteConfig> config_ = New<FileRemoteConfig>();
};

} // namespace Qorv
