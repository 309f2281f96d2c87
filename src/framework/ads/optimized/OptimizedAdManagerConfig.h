#pragma once
// The switches of the MultiSourceECPMOptimizedAdsManager. Remote data can set the first and the last.

#include "engine/Engine.h"

namespace Qorv {

// What a player who has paid gets for a rewarded video.
enum class InterstitialsAsRewardedVideoMode { NotActive, PreferInterstitial, OnlyInterstitial };

class OptimizedAdManagerConfig : public DataAsset {
public:
    static constexpr float DefaultVideoTimeout = 10;
    static constexpr float DefaultInterstitialTimeout = 5;

    static void Describe(TypeBuilder<OptimizedAdManagerConfig>& type);

    bool UseRewardedInterstitialAsRewardedVideo() const { return UseRewardedInterstitialAsRewardedVideo_; }
    void UseRewardedInterstitialAsRewardedVideo(bool use) { UseRewardedInterstitialAsRewardedVideo_ = use; }
    // For how many seconds of game time nothing is served once the format has run out.
    float WaitForRewardedVideoTimeout() const { return WaitForRewardedVideoTimeout_; }
    void WaitForRewardedVideoTimeout(float seconds) { WaitForRewardedVideoTimeout_ = seconds; }
    float WaitForRewardedInterstitialTimeout() const { return WaitForRewardedInterstitialTimeout_; }
    void WaitForRewardedInterstitialTimeout(float seconds) { WaitForRewardedInterstitialTimeout_ = seconds; }
    InterstitialsAsRewardedVideoMode ForceShowInterstitials() const { return ForceShowInterstitials_; }
    void ForceShowInterstitials(InterstitialsAsRewardedVideoMode mode) { ForceShowInterstitials_ = mode; }

private:
    bool UseRewardedInterstitialAsRewardedVideo_ = true;
    float WaitForRewardedVideoTimeout_ = DefaultVideoTimeout;
    float WaitForRewardedInterstitialTimeout_ = DefaultInterstitialTimeout;
    InterstitialsAsRewardedVideoMode ForceShowInterstitials_ = InterstitialsAsRewardedVideoMode::NotActive;
};

} // namespace Qorv
