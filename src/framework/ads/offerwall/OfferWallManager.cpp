/*
 * Grants a received reward and then shows it. The claim goes through the silent claimer of the
 * global wallet, so nothing is seen until OnRewardReceived starts the animation or opens the
 * window. A reward that couldn't be claimed is neither confirmed nor shown.
 */
#include "framework/ads/offerwall/OfferWallManager.h"

#include "engine/reflection/Describe.h"
#include "framework/ads/offerwall/OfferWallCurrencyExtensions.h"
#include "framework/rewards/currency/CurrencyRewardsExtensionMethods.h"
#include "framework/rewards/currency/GlobalCurrencyClaimer.h"
#include "framework/utils/logging/Debug.h"
#include "framework/view/windows/OpenWindowAndWait.h"
#include "framework/view/windows/WindowDefinition.h"

namespace Qorv {

REGISTER_TYPE(OfferWallManager);

void OfferWallManager::Describe(TypeBuilder<OfferWallManager>& type) {
    type.Base<AOfferWallManager>();
    type.Field("ClaimRewardWindow", &OfferWallManager::ClaimRewardWindow_);
}

void OfferWallManager::OnRewardReceived(const Ref<IRewardInstance>& reward, const std::string& customWalletID) {
    if (!TryClaimReward(reward, customWalletID)) return;
    if (!ClaimRewardWindow_)
        CurrencyRewardsExtensionMethods::AnimateClaimedCurrencies(reward, OfferWallCurrencyExtensions::FlyInSource);
    else
        TryOpenWindow(ClaimRewardWindow_, reward);
}

// The order matters: ConfirmRewardsAsClaimed runs only after every currency has been claimed, so a
// failed claim is not recorded as paid. The claimed state is reset because the same reward object
// goes on to the animation or the window.
bool OfferWallManager::TryClaimReward(const Ref<IRewardInstance>& reward, const std::string& customWalletID) {
    Ref<GlobalWalletRewardClaimer> claimer;
    if (!TryGetTargetWalletRewardClaimer(claimer) || !ClaimAllCurrencies(*claimer, reward)) return false;
    RewardUtils::ResetClaimedState(reward);
    ConfirmRewardsAsClaimed(reward, customWalletID);
    return true;
}

// False also when the service exists but hands out a null claimer; only a missing service is
// logged.
bool OfferWallManager::TryGetTargetWalletRewardClaimer(Ref<GlobalWalletRewardClaimer>& claimer) const {
    const auto service = AGame::Service<IGlobalCurrencyClaimer>();
    if (service) return bool(claimer = service->GlobalWalletSilentRewardClaimer());
    Debug::LogError(Log::I(this) + "OnCurrencyUpdateReceived() - IGlobalCurrencyClaimer Service not found");
    return false;
}

} // namespace Qorv
