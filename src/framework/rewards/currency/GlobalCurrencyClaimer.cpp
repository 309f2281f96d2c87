/*
 * Pairs each of two wallet claimers with a MultiRewardClaimer, one for ordinary claims and one for
 * silent ones. Initialize has to run before any claim or check, since both pairs are null until
 * then. A silent claim listens to its wallet claimer while the reward is paid and hands back the
 * display updates it heard.
 */
#include "framework/rewards/currency/GlobalCurrencyClaimer.h"

#include "engine/reflection/Describe.h"
#include "framework/currency/global/ICurrencyManager.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(GlobalCurrencyClaimer);

void GlobalCurrencyClaimer::Describe(TypeBuilder<GlobalCurrencyClaimer>& type) {
    type.Base<ABaseService>();
    type.Implements<IGlobalCurrencyClaimer>();
}

// The second claimer needs ClaimSilently set: without it no silent event is raised, and
// TryClaimSilently would return no updates.
void GlobalCurrencyClaimer::Initialize(const WalletClaimer& rewardClaimer, const WalletClaimer& silentRewardClaimer) {
    walletClaimer_ = rewardClaimer;
    silentWalletClaimer_ = silentRewardClaimer;
    walletClaimer_->Initialize();
    silentWalletClaimer_->Initialize();
    claimer_ = New<MultiRewardClaimer>(walletClaimer_);
    silentClaimer_ = New<MultiRewardClaimer>(silentWalletClaimer_);
}

bool GlobalCurrencyClaimer::TryClaimSilently(const Ref<IRewardInstance>& reward, ClaimRule rule,
                                             DisplayUpdates& updatedCurrencies) {
    updatedCurrencies.clear();
    if (!RequireCurrencyManager()) return false;
    // Checked before anything is paid, because a claim that has begun may grant a part.
    if (rule == ClaimRule::AllOrNothing && !silentClaimer_->IsFullyClaimable(reward))
        return Refuse("unable to claim entire reward when claimAllCondition was set to true");

    // The collector hears only claims made after it is created, and Dispose empties its list, so
    // the updates are copied in between.
    const auto collector = silentWalletClaimer_->GetNewUpdatedCurrencyCollector();
    const bool isGranted = silentClaimer_->TryClaim(reward);
    updatedCurrencies = collector->UpdatedCurrencies();
    collector->Dispose();
    return isGranted;
}

bool GlobalCurrencyClaimer::TryClaim(const Ref<IRewardInstance>& reward) {
    return RequireCurrencyManager() && claimer_->TryClaim(reward);
}

bool GlobalCurrencyClaimer::RequireCurrencyManager() const {
    return AGame::Service<ICurrencyManager>() || Refuse("ICurrencyManager not found");
}

bool GlobalCurrencyClaimer::Refuse(std::string_view reason) const {
    Debug::LogErrorFormat("{0}ClaimSilentlyCurrencyOnlyReward - {1}", Log::I(this), reason);
    return false;
}

} // namespace Qorv
