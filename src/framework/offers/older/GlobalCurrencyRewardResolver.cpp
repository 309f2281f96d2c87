/*
 * Grants the reward of a bought store offer through the currency claimer service. ApplyReward
 * first checks the services it needs, then creates one instance of the offer and passes on the
 * reward inside it. The claim either goes through TryClaimIntoWindow, which collects the display
 * updates and opens a window with them, or runs directly on the claimer. A false result means that
 * the reward was not granted.
 */
#include "framework/offers/older/GlobalCurrencyRewardResolver.h"

#include "engine/reflection/Describe.h"
#include "framework/offers/older/OfferDefinitions.h"
#include "framework/rewards/currency/GlobalCurrencyClaimer.h"
#include "framework/utils/logging/Debug.h"
#include "framework/view/windows/WindowManager.h"

namespace Qorv {

REGISTER_TYPE(GlobalCurrencyRewardResolver);

void GlobalCurrencyRewardResolver::Describe(TypeBuilder<GlobalCurrencyRewardResolver>& type) {
    type.Base<ABundleRewardResolver>();
    type.Field("OpenClaimWindow", &GlobalCurrencyRewardResolver::OpenClaimWindow_);
    type.Field("ClaimWindowDefinition", &GlobalCurrencyRewardResolver::ClaimWindowDefinition_);
}

bool GlobalCurrencyRewardResolver::ApplyReward(OlderOffers::IAPOfferDefinition& offer,
                                               const Ref<StoreProduct>& product) {
    const auto claimer = AGame::Service<IGlobalCurrencyClaimer>();
    if (!claimer) {
        LogError(Log::I(this) + "IGlobalCurrencyClaimer is null");
        return false;
    }
    const auto windows = AGame::Service<WindowManager>();
    // A missing window manager matters only if a window is wanted. This is checked before the
    // claim, so that nothing is granted whose updates could not be shown.
    if (OpenClaimWindow_ && !windows) {
        LogWarning(Refusal(*product, "WindowManager service is unavailable"));
        return false;
    }

    // Without a window, nobody would play the updates of a silent claim.
    const Ref<IRewardInstance> reward = offer.CreateOfferInstance()->RewardInstance();
    // The window branch may dereference the manager because OpenClaimWindow_ is true there and the
    // check above has passed. If no window definition is set, the direct claim is used even with
    // OpenClaimWindow_ on.
    const bool isGranted = OpenClaimWindow_ && ClaimWindowDefinition_
                               ? TryClaimIntoWindow(*claimer, reward, *windows)
                               : claimer->CanBeFullyClaimed(reward) && claimer->TryClaim(reward);
    if (!isGranted) LogError(Refusal(*product, "- not fully claimable"));
    return isGranted;
}

bool GlobalCurrencyRewardResolver::TryClaimIntoWindow(IGlobalCurrencyClaimer& claimer,
                                                      const Ref<IRewardInstance>& reward,
                                                      WindowManager& windows) const {
    DisplayUpdates updates;
    if (!claimer.TryClaimSilently(reward, ClaimRule::AllOrNothing, updates)) {
        LogError("[ClaimWindowController] Unable to claim all rewards");
        return false;
    }
    // The window opens only after a successful claim, since the updates are filled by it.
    windows.OpenWindowOnRoot(ClaimWindowDefinition_, updates);
    return true;
}

std::string GlobalCurrencyRewardResolver::Refusal(const StoreProduct& product, std::string_view reason) const {
    return Format("{0}Unable to Apply reward for '{1}' {2}", Log::I(this), product.ID, reason);
}

} // namespace Qorv
