#pragma once
// Rewards from a list of definitions, and the search for definitions that are nested in others.

#include "framework/rewards/definitions/ARewardDefinition.h"
#include "framework/rewards/model/RewardUtils.h"

#include <deque>

namespace Qorv {

// A breadth-first walk through multi definitions that stops at each match.
class DefinitionWalk {
public:
    using Test = bool (*)(const Ref<IRewardDefinition>&);

    DefinitionWalk(const Ref<IRewardDefinition>& root, int maxDepth, Test isMatch)
        : queue_{root}, maxDepth_(maxDepth), isMatch_(isMatch) {}

    // None at the end.
    Ref<IRewardDefinition> Next();

private:
    std::deque<Ref<IRewardDefinition>> queue_;
    int maxDepth_;
    Test isMatch_;
    int depth_ = 0;
    int leftAtDepth_ = 0;
};

// For range-based loops. Each loop walks anew, and no further than it is read.
template <class T> struct NestedDefinitions {
    struct Iterator {
        const Ref<T>& operator*() const { return current; }
        Iterator& operator++() { return current = walk.Next().template As<T>(), *this; }
        bool operator==(std::default_sentinel_t) const { return !current; }

        DefinitionWalk walk;
        Ref<T> current;
    };

    Iterator begin() const {
        return ++Iterator{{root, maxDepth, [](const Ref<IRewardDefinition>& entry) { return entry.Is<T>(); }}, {}};
    }
    std::default_sentinel_t end() const { return {}; }

    Ref<IRewardDefinition> root;
    int maxDepth;
};

namespace RewardUtils {

using MultiRewardInstanceFactory = FunctionRef<Ref<MultiRewardInstance>()>;
Ref<MultiRewardInstance> DefaultMultiRewardInstanceFactory();

// None for an empty list. Several definitions give a multi reward, even if only one of them passes.
Ref<IRewardInstance> ToRewardInstance(const RewardDefinitionList& definitions, IfNothing ifNothing);
Ref<IRewardInstance> ToRewardInstance(const RewardDefinitionList& definitions, MultiRewardInstanceFactory factory,
                                      IfNothing ifNothing);
RewardList ToRewardInstanceList(const RewardDefinitionList& definitions, RewardList destList = {});

// Depth 0 is the root alone, and 1 includes its entries.
template <class T> NestedDefinitions<T> RewardDefinitionType(Ref<IRewardDefinition> root, int maxDepth) {
    return {std::move(root), maxDepth};
}

} // namespace RewardUtils
} // namespace Qorv
