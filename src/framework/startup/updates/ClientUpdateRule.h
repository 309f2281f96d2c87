#pragma once
// Below which version the game must be updated, and below which it should be. Remote data can raise both.

#include "framework/core/versions/Version.h"

namespace Qorv {

class ClientUpdateRule : public DataAsset {
public:
    static void Describe(TypeBuilder<ClientUpdateRule>& type);

    const Version& RequiredVersion() const { return RequiredVersion_; }
    const Version& RecommendedVersion() const { return RecommendedVersion_; }
    const BundleCodeFormat& RequiredVersionFormat() const { return RequiredVersionFormat_; }
    const BundleCodeFormat& RecommendedVersionFormat() const { return RecommendedVersionFormat_; }
    int RequiredVersionCode() const { return RequiredVersion_.GetCode(RequiredVersionFormat_); }
    int RecommendedVersionCode() const { return RecommendedVersion_.GetCode(RecommendedVersionFormat_); }

private:
    Version RequiredVersion_;
    Version RecommendedVersion_;
    BundleCodeFormat RequiredVersionFormat_;
    BundleCodeFormat RecommendedVersionFormat_;
};

} // namespace Qorv
