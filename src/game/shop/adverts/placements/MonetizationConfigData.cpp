/*
 * Ties the general advert rules and the game count for the first free tickets to the keys under
 * which data can set them.
 */
#include "game/shop/adverts/placements/MonetizationConfigData.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE_AS("monetizationConfigData", MonetizationConfigData);

void MonetizationConfigData::Describe(TypeBuilder<MonetizationConfigData>& type) {
    using Self = MonetizationConfigData;
    type.Base<DataAsset>();
    // MonetizationManager starts no timer for a length of 0 or less, so such a value turns that
    // cool-down off.
    type.Field("CooldownBetweenInterstitials", &Self::CooldownBetweenInterstitials)
        .Saved("cooldown_between_interstitials");
    type.Field("InterstitialsCooldownAfterRewardedAd", &Self::InterstitialsCooldownAfterRewardedAd)
        .Saved("interstitials_cooldown_after_rewarded_ad");
    type.Field("CanShowBanner", &Self::CanShowBanner).Saved("can_show_banner");
    type.Field("CanShowInterstitial", &Self::CanShowInterstitial).Saved("can_show_interstitial");
    type.Field("CanShowRewardedAd", &Self::CanShowRewardedAd).Saved("can_show_rewarded");
    // Has a saved key but no field name, unlike the rules above. The member's default is 6.
    type.Saved("free_skipits_at_game", &Self::SkipItFreePackageAfterGames);
}

} // namespace Entities
