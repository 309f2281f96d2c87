/*
 * The part still owed starts as a deep copy of the whole reward, so a grant may come before or
 * after the factor. Grant empties what is owed before it claims, so a second call pays nothing,
 * and ShowArrival plays the recorded claims once.
 */
#include "game/shell/afterlevel/BattlePayout.h"

#include "framework/core/game/AGame.h"
#include "framework/rewards/claiming/ClaimResultContext.h"
#include "framework/rewards/claiming/IGlobalRewardClaimer.h"
#include "framework/rewards/currency/CurrencyRewardsExtensionMethods.h"

namespace Entities {

BattlePayout::BattlePayout(Ref<IRewardInstance> reward)
    : reward_(std::move(reward)), owed_(reward_->GetCopy(CopyDepth::Deep)) {}

Ref<IRewardInstance> BattlePayout::RewardTimes(float factor) const {
    const Ref<IRewardInstance> copy = reward_->GetCopy(CopyDepth::Deep);
    // A factor is a float, and even 1 would round a large amount.
    if (factor != 1) CurrencyRewardsExtensionMethods::MultiplyCurrencies(copy, factor);
    return copy;
}

void BattlePayout::Multiply(float factor) {
    // With 100 coins already granted, a factor of 3 leaves 200 owed and makes the whole 300. This
    // line goes first, as RewardTimes reads the reward that the next line replaces.
    owed_ = RewardTimes(granted_.empty() ? factor : std::max(factor - 1, 0.f));
    reward_ = RewardTimes(factor);
}

void BattlePayout::Grant(IGlobalRewardClaimer& claimer) {
    if (!owed_) return;
    Ref<ClaimResultContext> claim;
    claimer.TryClaimSilently(std::exchange(owed_, nullptr), ClaimRule::AllOrNothing, claim);
    if (claim) granted_.push_back(claim);
}

void BattlePayout::ShowArrival() {
    const auto claimer = AGame::Service<IGlobalRewardClaimer>();
    for (const Ref<ClaimResultContext>& claim : std::exchange(granted_, {}))
        claimer->PerformVisualClaim(*claim, {});
}

} // namespace Entities
