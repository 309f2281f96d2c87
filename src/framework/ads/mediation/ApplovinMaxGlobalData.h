/*
 * Keeps one set of four ad unit IDs per platform. The getters return references into the object,
 * so these are valid only as long as it lives.
 */
#pragma once
// The IDs under which the mediation network knows the game's ad units, for each platform.

#include "framework/data/definitions/GlobalData.h"

namespace Qorv {

class ApplovinMaxPlatformUnitIDs {
public:
    static void Describe(TypeBuilder<ApplovinMaxPlatformUnitIDs>& type);

    const std::string& RewardedAds() const { return RewardedAds_; }
    const std::string& InterstitialAds() const { return InterstitialAds_; }
    const std::string& AppOpenAds() const { return AppOpenAds_; }
    const std::string& BannerAds() const { return BannerAds_; }

    // Replaces all four IDs, also with empty ones. References taken from the getters before then
    // read the new values.
    void CopyFrom(const ApplovinMaxPlatformUnitIDs& other) { *this = other; }

private:
    std::string RewardedAds_;
    std::string InterstitialAds_;
    std::string AppOpenAds_;
    std::string BannerAds_;
};

class ApplovinMaxGlobalData : public AGlobalDataObject<ApplovinMaxGlobalData> {
public:
    static void Describe(TypeBuilder<ApplovinMaxGlobalData>& type);

    const ApplovinMaxPlatformUnitIDs& CurrentPlatformUnitIDs() const { return Android_; }

private:
    ApplovinMaxPlatformUnitIDs Android_;
    ApplovinMaxPlatformUnitIDs Ios_;
};

} // namespace Qorv
