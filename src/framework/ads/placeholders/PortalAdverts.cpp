/*
 * Registers the portal adapters, their formats and the banner's size for reflection, so that data
 * written for a web build can still name them. Three of the adapters also declare what they depend
 * on, which is the web initializer each time; LaggedAdverts declares nothing. No code here shows
 * an advert.
 */
#include "framework/ads/placeholders/PortalAdverts.h"

#include "engine/reflection/Describe.h"
#include "framework/ads/placeholders/ABaseWebGLManager.h"

namespace Qorv {

// The names listed are the enumerators themselves, so a size added to the enum has to be added
// here too before data can use it.
REGISTER_ENUM(CrazyBannerController::Size, Leaderboard_728x90, Medium_300x250, Mobile_320x50, Main_Banner_468x60,
              Large_Mobile_320x100);

REGISTER_TYPE(CrazyGamesAdverts);

void CrazyGamesAdverts::Describe(TypeBuilder<CrazyGamesAdverts>& type) {
    type.Base<AAdverts>();
    type.Implements<IDependencyOwner>();
}

// Names the service by its interface, so this adapter does not need to know which portal's
// initializer provides it.
TypeSet CrazyGamesAdverts::GetDependencies() const {
    return TypeSet::Of<IWebGLInitializer>();
}

REGISTER_TYPE(PokiAdverts);

void PokiAdverts::Describe(TypeBuilder<PokiAdverts>& type) {
    type.Base<AAdverts>();
    type.Implements<IDependencyOwner>();
}

TypeSet PokiAdverts::GetDependencies() const {
    return TypeSet::Of<IWebGLInitializer>();
}

REGISTER_TYPE(SpellSyncAdverts);

void SpellSyncAdverts::Describe(TypeBuilder<SpellSyncAdverts>& type) {
    type.Base<AAdverts>();
    type.Implements<IDependencyOwner>();
}

TypeSet SpellSyncAdverts::GetDependencies() const {
    return TypeSet::Of<IWebGLInitializer>();
}

REGISTER_TYPE(LaggedAdverts);

void LaggedAdverts::Describe(TypeBuilder<LaggedAdverts>& type) {
    type.Base<AAdverts>();
}

REGISTER_TYPE(CrazyBannerController);

void CrazyBannerController::Describe(TypeBuilder<CrazyBannerController>& type) {
    type.Base<Component>();
    type.Field("BannerSize", &CrazyBannerController::BannerSize_);
}

// These have no settings and so no Describe. Registration alone lets data name them; without it, a
// type name in the data would match nothing.
REGISTER_TYPE(CrazyGamesBannerAds);
REGISTER_TYPE(CrazyGamesInterstitialAds);
REGISTER_TYPE(CrazyGamesRewardedVideoAds);
REGISTER_TYPE(PokiInterstitialAds);
REGISTER_TYPE(PokiRewardedVideoAds);
REGISTER_TYPE(SpellSyncInterstitialAds);
REGISTER_TYPE(SpellSyncRewardedVideoAds);
REGISTER_TYPE(LaggedInterstitialAds);
REGISTER_TYPE(LaggedRewardedVideoAds);

} // namespace Qorv
