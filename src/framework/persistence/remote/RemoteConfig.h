#pragma once
// The remote configuration service, and the one for machines that have none: a file in the data folder.

#include "framework/persistence/remote/RemoteDataBundle.h"

#include <filesystem>

namespace Qorv {

// Whether values that were fetched not long ago will do.
enum class CacheAge { Default, Zero };

class IRemoteConfig {
public:
    virtual ~IRemoteConfig() = default;

    virtual Task<> Fetch(CacheAge cacheAge) = 0;
    // False if what was fetched is active already.
    virtual Task<bool> Activate() = 0;
    virtual RemoteDataBundle::Entries ActiveValues() const = 0;
};

// Fetches from remote-config.json, and has no values while that is missing:
//
//     {"FetchFails": false, "CacheSeconds": 0, "Values": {"key": value}}
//
// The active values stay in the preferences, from one run to the next.
class FileRemoteConfig : public Object, public virtual IRemoteConfig {
public:
    static std::filesystem::path FilePath();

    Task<> Fetch(CacheAge cacheAge) override;
    Task<bool> Activate() override;
    RemoteDataBundle::Entries ActiveValues() const override;

private:
    std::optional<JsonValue> fetched_;
};

} // namespace Qorv
