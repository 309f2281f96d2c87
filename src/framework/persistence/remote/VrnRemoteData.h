#pragma once
// The place of a content-delivery service among the providers, and the settings that say what it would deliver. The
// game has no client for one: the provider never gets beyond Fetching, so the manager passes it over.

#include "framework/persistence/remote/ARemoteDataProvider.h"

namespace Qorv {

class VrnManager : public Component {};
class VrnRemoteDataProvider : public ARemoteDataProvider {};

class VrnRemoteDataConfig : public DataAsset {
public:
    static void Describe(TypeBuilder<VrnRemoteDataConfig>& type);

    const std::string& BucketId() const { return BucketId_; }
    std::string ReleaseBadge() const { return OverrideReleaseBadge_ ? ReleaseBadgeOverride_ : "latest"; }
    bool IsOverrideActive(const std::string& entry) const { return std::ranges::count(EntryOverrides_, entry) > 0; }

private:
    std::string BucketId_;
    std::vector<std::string> EntryOverrides_;
    bool OverrideReleaseBadge_ = false;
    std::string ReleaseBadgeOverride_;
};

} // namespace Qorv
