#pragma once
// The base of all rewards, and the two that only give a tree its shape: nothing, and several.

#include "framework/data/values/SharedCollection.h"
#include "framework/rewards/model/IRewardInstance.h"

namespace Qorv {

class ARewardInstance : public Object, public virtual IRewardInstance {
public:
    static void Describe(TypeBuilder<ARewardInstance>& type);

    bool IsClaimed() const override { return isClaimed_; }
    void IsClaimed(bool isClaimed) override { isClaimed_ = isClaimed; }
    void PopulateAnalyticsRewardData(std::vector<AnalyticsRewardData>& entries) const override {}

private:
    bool isClaimed_ = false;
};

// Stands wherever a reward is expected and there is none.
class EmptyRewardInstance : public ARewardInstance,
                            public virtual IEmptyRewardInstance,
                            public virtual IHiddenRewardInstance,
                            public virtual IRewardComparable {
public:
    static void Describe(TypeBuilder<EmptyRewardInstance>& type);

    Ref<IRewardInstance> GetCopy(CopyDepth depth) const override;
    bool RewardEquals(const Ref<IRewardComparable>& other) const override;
};

class MultiRewardInstance : public ARewardInstance, public virtual IMultiRewardInstance {
public:
    static void Describe(TypeBuilder<MultiRewardInstance>& type);

    explicit MultiRewardInstance(RewardList rewards = {});
    explicit MultiRewardInstance(SharedList<Ref<IRewardInstance>> rewards);
    // Shares the list of another multi reward; any other reward becomes the only child.
    explicit MultiRewardInstance(const Ref<IRewardInstance>& reward);

    RewardList& Rewards() const override { return *rewards_; }
    MultiRewardInstance& AddReward(Ref<IRewardInstance> reward);

    Ref<IRewardInstance> GetCopy(CopyDepth depth) const override;
    // Copies of the direct children; nested multi rewards stay nested.
    RewardList GetFlattenCopy(CopyDepth depth) const { return GetRewardsCopy(Rewards(), depth); }
    static RewardList GetRewardsCopy(const RewardList& sourceList, CopyDepth depth, RewardList destList = {});

    void PopulateAnalyticsRewardData(std::vector<AnalyticsRewardData>& entries) const override;

private:
    SharedList<Ref<IRewardInstance>> rewards_;
};

// The saved record of a reward that was generated.
class ClaimedRewardContainer : public Object {
public:
    static void Describe(TypeBuilder<ClaimedRewardContainer>& type);

    explicit ClaimedRewardContainer(Ref<IRewardInstance> reward = nullptr) : GeneratedReward(std::move(reward)) {}

    Ref<IRewardInstance> GeneratedReward;
};

} // namespace Qorv
