#pragma once
// When the game may show adverts that nobody has asked for, and how long it then waits. Remote data may change it all.

#include "framework/data/logic/ICondition.h"

namespace Entities {

class MonetizationConfigData : public DataAsset {
public:
    static void Describe(TypeBuilder<MonetizationConfigData>& type);

    // In seconds. The second runs after a rewarded video.
    float CooldownBetweenInterstitials = 0;
    float InterstitialsCooldownAfterRewardedAd = 0;
    // None allows it always.
    Ref<ICondition> CanShowBanner;
    Ref<ICondition> CanShowInterstitial;
    Ref<ICondition> CanShowRewardedAd;
    // After so many battles the player gets the first tickets.
    int SkipItFreePackageAfterGames = 6;
};

} // namespace Entities
