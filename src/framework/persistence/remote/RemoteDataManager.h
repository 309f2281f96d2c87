#pragma once
// The start-up service that brings remote data into the game. It runs its providers one after another, hands each
// one's bundle to the data parsers, which overwrite definitions, and imports the local overrides last. Only then does
// it register, so whoever finds the service finds the final values. RemoteDataExtensionMethods.h reads them by type.

#include "framework/core/services/AService.h"
#include "framework/persistence/remote/RemoteDataValue.h"

namespace Qorv {

class ARemoteDataProvider;
class RemoteDataHolder;
class RemoteDataLocalOverrides;

class RemoteDataManager : public ALoadableServiceManager<RemoteDataManager> {
public:
    static void Describe(TypeBuilder<RemoteDataManager>& type);

    bool TryGetCachedValue(const std::string& id, JsonValue& value) const;
    // An empty value if nothing is cached.
    RemoteDataValue GetValue(const std::string& id) const;
    OrderedMap<std::string, JsonValue> GetAllCachedValues() const;

protected:
    void PopulateDependencies(TypeSet& dependencies) const override;
    Task<> LoadRoutine(Action<float> progress) override;

private:
    void RefreshProviders();

    Ref<RemoteDataLocalOverrides> LocalOverrides_;
    // Those on this object and below it are added behind these.
    std::vector<Ref<ARemoteDataProvider>> Providers_;

    Ref<RemoteDataHolder> remoteDataHolder_;
};

} // namespace Qorv
