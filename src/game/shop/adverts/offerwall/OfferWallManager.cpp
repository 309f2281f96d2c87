/*
 * Pays offer wall rewards silently, confirms them and opens a window that shows them. The
 * visibility of the authored view drives SetActive, which switches credit updates on or off and
 * asks for credits when they go on. A received reward passes through ClaimReward, where a failed
 * step ends the work before the confirmation.
 */
#include "game/shop/adverts/offerwall/OfferWallManager.h"

#include "engine/reflection/Describe.h"
#include "framework/ads/IAds.h"
#include "framework/rewards/currency/CurrencyRewardsExtensionMethods.h"
#include "framework/utils/logging/Debug.h"
#include "framework/view/behaviours/ViewIdentifier.h"
#include "framework/view/windows/WindowManager.h"
#include "game/shop/adverts/offerwall/OfferWallClaimWindowController.h"

namespace Entities {
namespace {

using namespace CurrencyRewardsExtensionMethods;

// Sums up a shallow copy and marks nothing as claimed, because the real claim is still to come.
CurrencyRewardList CurrenciesOf(const Ref<IRewardInstance>& reward) {
    return ExtractAndSumUpCurrencyInstances(reward->GetCopy(CopyDepth::Shallow), MarkAsClaimed::No);
}

} // namespace

REGISTER_TYPE(OfferWallManager);

void OfferWallManager::Describe(TypeBuilder<OfferWallManager>& type) {
    type.Base<AOfferWallManager>();
    type.Field("ClaimWindow", &OfferWallManager::ClaimWindow_);
    type.Field("ViewIdentifier", &OfferWallManager::ViewIdentifier_);
}

void OfferWallManager::OnCreate() {
    AOfferWallManager::OnCreate();
    if (ViewIdentifier_)
        ViewIdentifier_->VisibilityChangedSignal().AddListener(Bind<&OfferWallManager::SetActive>(this));
}

void OfferWallManager::SetActive(bool isActive) {
    // A repeated signal ends here, so credits are requested only on the change from off to on.
    if (isActive == AllowAsyncCreditUpdates()) return;
    // Comes before the request, so that updates are already allowed when the answer arrives.
    AllowAsyncCreditUpdates(isActive);
    const auto ads = AGame::Service<IAds>();
    if (isActive && ads) ads->GetOfferWallCurrencyUpdate();
}

void OfferWallManager::OnRewardReceived(const Ref<IRewardInstance>& reward, const std::string& customWalletID) {
    ClaimReward(reward, customWalletID);
}

void OfferWallManager::ClaimReward(const Ref<IRewardInstance>& reward, const std::string& customWalletID) {
    const auto claimer = AGame::Service<IGlobalRewardClaimer>();
    if (!claimer) return Debug::LogError("[OfferWall] Reward claimer not found!");

    const CurrencyRewardList currencies = CurrenciesOf(reward);
    // This also holds for an empty list, so a reward without currencies stops here and front()
    // below has an element to return. Amounts of 0 and 10 go on; a lone 0 doesn't.
    if (std::ranges::all_of(currencies, [](const auto& currency) { return currency->CurrencyAmount()->IsFree(); }))
        return Debug::LogWarning("[OfferWall] Obtained currencies equal to zero!");

    Ref<ClaimResultContext> claim;
    if (!claimer->TryClaimSilently(reward, ClaimRule::AllOrNothing, claim))
        return Debug::LogError("[OfferWall] Reward claim failed!");
    Debug::LogWarningFormat("[OfferWall] Claimed {0}", currencies.front()->CurrencyAmount()->GetValue<int>());
    RewardUtils::ResetClaimedState(reward);
    // Must follow the successful claim: if it came first, a reward whose claim then failed would
    // be confirmed but unpaid.
    ConfirmRewardsAsClaimed(reward, customWalletID);
    AGame::Service<WindowManager>()->OpenWindowOnRoot(ClaimWindow_, New<OfferWallClaimContext>(reward, claimer, claim));
}

} // namespace Entities
