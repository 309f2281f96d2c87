#pragma once
// Walking and reshaping trees of rewards. A function that takes a `destList` gives it back with its results appended.

#include "engine/base/FunctionRef.h"
#include "framework/rewards/model/RewardInstances.h"

#include <limits>

namespace Qorv {

// What stands for a reward that has come to nothing.
enum class IfNothing { GiveNone, GiveEmptyReward };

} // namespace Qorv

namespace Qorv::RewardUtils {

Ref<IRewardInstance> Nothing(IfNothing ifNothing);
// The only reward itself, or a multi reward of all.
Ref<IRewardInstance> SingleOrMulti(RewardList rewards);
Ref<MultiRewardInstance> ToMultiRewardInstance(RewardList rewards);

// These reach the children of multi rewards, but not what a holder holds.
void SetClaimedState(const Ref<IRewardInstance>& reward, bool isClaimed);
void ResetClaimedState(const Ref<IRewardInstance>& reward);

// The leaves in their order, empty rewards included.
RewardList FlattenRewardInstanceToList(const Ref<IRewardInstance>& reward, RewardList destList = {});
// The only leaf, a flat multi reward of several, or an empty reward. None stays none.
Ref<IRewardInstance> FlattenRewardInstance(const Ref<IRewardInstance>& reward);

template <class T> std::vector<Ref<T>> DeepCopyRewards(const std::vector<Ref<T>>& rewards) {
    std::vector<Ref<T>> copies;
    for (const Ref<T>& reward : rewards)
        if (const Ref<T> copy = reward->template GetCopyAs<T>(CopyDepth::Shallow)) copies.push_back(copy);
    return copies;
}

inline constexpr int AnyDepth = std::numeric_limits<int>::max();
using RewardTest = FunctionRef<bool(const Ref<IRewardInstance>&)>;

// Every reward of the tree, each after what it contains. Multi rewards are entered to that depth, which starts anew
// without a limit inside a holder; one that `isLeftOut` is passed over with all its children.
RewardList Walk(const Ref<IRewardInstance>& reward, int maxMultiRewardDepth, RewardTest isLeftOut);

template <class T> std::vector<Ref<T>> AppendOfType(const RewardList& rewards, std::vector<Ref<T>> destList) {
    for (const auto& reward : rewards)
        if (const Ref<T> match = reward.As<T>()) destList.push_back(match);
    return destList;
}

template <class T>
std::vector<Ref<T>> ExtractRewardInstanceType(const Ref<IRewardInstance>& reward, int maxMultiRewardDepth = AnyDepth,
                                              std::vector<Ref<T>> destList = {}) {
    return AppendOfType(Walk(reward, maxMultiRewardDepth, [](auto&) { return false; }), std::move(destList));
}

// Leaves out multi rewards of the classes `Filtered`, with all that is in them.
template <class T, class... Filtered>
std::vector<Ref<T>> FilteredExtractRewardInstanceType(const Ref<IRewardInstance>& reward,
                                                      std::vector<Ref<T>> destList = {}) {
    const auto isFiltered = [](const Ref<IRewardInstance>& multi) { return (multi.Is<Filtered>() || ...); };
    return AppendOfType(Walk(reward, AnyDepth, isFiltered), std::move(destList));
}

template <class T> RewardList FilterOutRewardOfType(RewardList rewards) {
    std::erase_if(rewards, [](const Ref<IRewardInstance>& reward) { return reward.Is<T>(); });
    return rewards;
}
RewardList FilterOutEmptyRewards(RewardList rewards);
RewardList FilterOutHiddenRewards(RewardList rewards);

} // namespace Qorv::RewardUtils
