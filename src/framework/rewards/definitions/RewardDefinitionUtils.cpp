/*
 * Searches nested definitions level by level and turns lists of definitions into rewards. Next
 * hands out one match per call and keeps its place in the queue between calls. The
 * ToRewardInstance overloads both go through ToRewardInstanceList, then choose between nothing,
 * the single reward and a multi reward.
 */
#include "framework/rewards/definitions/RewardDefinitionUtils.h"

#include "framework/rewards/definitions/MultiRewardDefinitions.h"

namespace Qorv {

// A match isn't counted against its level, so each one lets the walk see one definition of the next level.
Ref<IRewardDefinition> DefinitionWalk::Next() {
    while (!queue_.empty() && depth_ <= maxDepth_) {
        const Ref<IRewardDefinition> definition = std::move(queue_.front());
        queue_.pop_front();
        // Entries are queued before the test, so a multi definition that matches still has its
        // entries visited by later calls.
        if (const auto multi = definition.As<MultiRewardDefinition>())
            queue_.insert(queue_.end(), multi->RewardDefinitions().begin(), multi->RewardDefinitions().end());
        if (isMatch_(definition)) return definition;
        // The last one of a level has been taken, so the queue now holds the next. For a root with
        // two entries, depth becomes 1 and the count 2, which the decrement below lowers to 1.
        if (leftAtDepth_ < 1) {
            ++depth_;
            leftAtDepth_ = static_cast<int>(queue_.size());
        }
        --leftAtDepth_;
    }
    return nullptr;
}

namespace RewardUtils {

Ref<MultiRewardInstance> DefaultMultiRewardInstanceFactory() {
    return New<MultiRewardInstance>();
}

Ref<IRewardInstance> ToRewardInstance(const RewardDefinitionList& definitions, IfNothing ifNothing) {
    return ToRewardInstance(definitions, &DefaultMultiRewardInstanceFactory, ifNothing);
}

Ref<IRewardInstance> ToRewardInstance(const RewardDefinitionList& definitions, MultiRewardInstanceFactory factory,
                                      IfNothing ifNothing) {
    // An empty list gives none whatever ifNothing says; that choice is for lists whose definitions
    // all failed.
    if (definitions.empty()) return nullptr;
    const RewardList rewards = ToRewardInstanceList(definitions);
    if (rewards.empty()) return Nothing(ifNothing);
    if (definitions.size() == 1) return rewards.front();

    const auto multi = factory();
    for (const auto& reward : rewards)
        multi->AddReward(reward);
    return multi;
}

// Keeps the order of the definitions but leaves no gap for one that fails, so positions in the two
// lists may differ.
RewardList ToRewardInstanceList(const RewardDefinitionList& definitions, RewardList destList) {
    for (const auto& definition : definitions)
        if (Ref<IRewardInstance> reward; definition->TryCreateReward(reward)) destList.push_back(reward);
    return destList;
}

} // namespace RewardUtils
} // namespace Qorv
