/*
 * Walks reward trees recursively to list, flatten or mark them. Walk keeps every level, while
 * flattening keeps just the leaves. Both look inside holders, but setting the claimed state does
 * not. The lists refer to the rewards of the tree and not to copies, so changing a listed reward
 * changes the tree.
 */
#include "framework/rewards/model/RewardUtils.h"

namespace Qorv::RewardUtils {
namespace {

// Contents are appended before the reward itself, so the root comes last.
void AppendTree(const Ref<IRewardInstance>& reward, int depthLeft, RewardTest isLeftOut, RewardList& found) {
    if (const auto holder = reward.As<IRewardInstanceHolder>())
        AppendTree(holder->RewardInstance(), AnyDepth, isLeftOut, found);
    if (const auto multi = reward.As<IMultiRewardInstance>()) {
        // Returns before the reward is appended, so a list left out is missing from the result
        // along with its children.
        if (isLeftOut(reward)) return;
        // At depth 0 a multi reward is still listed, just not opened.
        if (depthLeft > 0)
            for (const auto& child : multi->Rewards())
                AppendTree(child, depthLeft - 1, isLeftOut, found);
    }
    if (reward) found.push_back(reward);
}

} // namespace

Ref<IRewardInstance> Nothing(IfNothing ifNothing) {
    return ifNothing == IfNothing::GiveEmptyReward ? New<EmptyRewardInstance>() : nullptr;
}

// An empty list gives a multi reward without children, not null.
Ref<IRewardInstance> SingleOrMulti(RewardList rewards) {
    if (rewards.size() == 1) return rewards.front();
    return ToMultiRewardInstance(std::move(rewards));
}

Ref<MultiRewardInstance> ToMultiRewardInstance(RewardList rewards) {
    return New<MultiRewardInstance>(std::move(rewards));
}

void SetClaimedState(const Ref<IRewardInstance>& reward, bool isClaimed) {
    if (const auto multi = reward.As<IMultiRewardInstance>())
        for (const auto& child : multi->Rewards())
            SetClaimedState(child, isClaimed);
    // The holder itself is marked here, but what it holds keeps its state.
    if (reward) reward->IsClaimed(isClaimed);
}

void ResetClaimedState(const Ref<IRewardInstance>& reward) {
    SetClaimedState(reward, false);
}

// The list is moved into each call and back out, so the recursion goes on filling one list without
// copying it. Null children are dropped.
RewardList FlattenRewardInstanceToList(const Ref<IRewardInstance>& reward, RewardList destList) {
    if (const auto holder = reward.As<IRewardInstanceHolder>())
        return FlattenRewardInstanceToList(holder->RewardInstance(), std::move(destList));
    if (const auto multi = reward.As<IMultiRewardInstance>()) {
        for (const auto& child : multi->Rewards())
            destList = FlattenRewardInstanceToList(child, std::move(destList));
    } else if (reward) {
        destList.push_back(reward);
    }
    return destList;
}

Ref<IRewardInstance> FlattenRewardInstance(const Ref<IRewardInstance>& reward) {
    if (const auto holder = reward.As<IRewardInstanceHolder>()) return FlattenRewardInstance(holder->RewardInstance());
    // A single leaf, or null, comes back as it is.
    if (!reward.Is<IMultiRewardInstance>()) return reward;
    RewardList leaves = FlattenRewardInstanceToList(reward);
    // A tree such as [[] []] has no leaves, and SingleOrMulti would make an empty list of it.
    if (leaves.empty()) return New<EmptyRewardInstance>();
    return SingleOrMulti(std::move(leaves));
}

RewardList Walk(const Ref<IRewardInstance>& reward, int maxMultiRewardDepth, RewardTest isLeftOut) {
    RewardList found;
    AppendTree(reward, maxMultiRewardDepth, isLeftOut, found);
    return found;
}

RewardList FilterOutEmptyRewards(RewardList rewards) {
    return FilterOutRewardOfType<IEmptyRewardInstance>(std::move(rewards));
}

RewardList FilterOutHiddenRewards(RewardList rewards) {
    return FilterOutRewardOfType<IHiddenRewardInstance>(std::move(rewards));
}

} // namespace Qorv::RewardUtils
