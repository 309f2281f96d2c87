/*
 * Grants a tree of rewards by offering each node to the registered claimers first, and opening it
 * only if none takes it. Lists go to TryClaimChildren and holders to their inner reward, both
 * calling TryClaim again. A node is marked as claimed here once everything below it is.
 */
#include "framework/rewards/claiming/RewardClaimers.h"

#include "engine/reflection/Describe.h"

#include <algorithm>

namespace Qorv {

REGISTER_TYPE(ARewardClaimer<>);

void ARewardClaimer<>::Describe(TypeBuilder<ARewardClaimer>& type) {
    type.Implements<IRewardClaimer>();
}

bool ARewardClaimer<>::TryClaim(const Ref<IRewardInstance>& reward) {
    // The temporary context lives until the call returns; its visual parts are then dropped
    // unplayed.
    return TryClaim(reward, *New<ClaimResultContext>());
}

bool MultiRewardClaimer::IsFullyClaimable(const Ref<IRewardInstance>& reward) {
    if (!reward) return false;
    if (reward.Is<IEmptyRewardInstance>()) return true;
    for (const auto& claimer : *RewardClaimers)
        if (claimer->IsFullyClaimable(reward)) return true;

    // An empty list counts as claimable.
    if (const auto multi = reward.As<IMultiRewardInstance>())
        return std::ranges::all_of(multi->Rewards(), [&](const auto& child) { return IsFullyClaimable(child); });
    const auto holder = reward.As<IRewardInstanceHolder>();
    return holder && IsFullyClaimable(holder->RewardInstance());
}

bool MultiRewardClaimer::TryClaim(const Ref<IRewardInstance>& reward, ClaimResultContext& context) {
    if (!reward) return false;
    if (reward.Is<IEmptyRewardInstance>()) {
        reward->IsClaimed(true);
        return true;
    }
    for (const auto& claimer : *RewardClaimers)
        if (claimer->TryClaim(reward, context)) return true;

    if (const auto multi = reward.As<IMultiRewardInstance>()) return TryClaimChildren(*multi, context);
    const auto holder = reward.As<IRewardInstanceHolder>();
    if (!holder || !TryClaim(holder->RewardInstance(), context)) return false;
    holder->IsClaimed(true);
    return true;
}

bool MultiRewardClaimer::TryClaimChildren(IMultiRewardInstance& multi, ClaimResultContext& context) {
    bool areAllGranted = true;
    // Walks a copy of the list. The &= doesn't stop at a failure, so later children still get
    // their turn, and claimed ones are skipped, which makes a repeated claim grant just the rest.
    // A null child keeps the list unclaimed.
    for (const auto& child : RewardList(multi.Rewards()))
        if (!child || !child->IsClaimed()) areAllGranted &= TryClaim(child, context);
    multi.IsClaimed(areAllGranted);
    return areAllGranted;
}

} // namespace Qorv
