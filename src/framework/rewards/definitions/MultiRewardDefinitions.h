#pragma once
// Definitions made of others. One draw gives every entry that passes its own chance, and one of the weighted entries.

#include "framework/rewards/definitions/RandomRewardDefinitions.h"
#include "framework/rewards/model/RewardInstances.h"

namespace Qorv {

class MultiRewardDefinition : public ARandomAmountRewardDefinition {
public:
    static void Describe(TypeBuilder<MultiRewardDefinition>& type);

    explicit MultiRewardDefinition(RewardDefinitionList definitions = {});
    explicit MultiRewardDefinition(SharedList<Ref<IRewardDefinition>> definitions);
    // Shares the list of another multi definition; any other definition becomes the only entry.
    explicit MultiRewardDefinition(const Ref<IRewardDefinition>& definition);

    RewardDefinitionList& RewardDefinitions() const { return *rewardDefinitions_; }

    // The copy has a list of its own, with the same entries.
    Ref<MultiRewardDefinition> GetCopy() const;
    void CopyValuesTo(MultiRewardDefinition& copyTarget) const;

protected:
    Ref<IRewardInstance> GetSingleRewardInstance() override;
    virtual Ref<MultiRewardInstance> GetNewMultiRewardInstance() const { return New<MultiRewardInstance>(); }

private:
    Ref<IRewardDefinition> DrawByWeight(const std::vector<Ref<IRandomRewardDefinition>>& candidates) const;

    SharedList<Ref<IRewardDefinition>> rewardDefinitions_;
};

// Its first draws each have the next guaranteed reward in place of their first entry. The count isn't saved.
class MultiRewardDefinitionWithGuarantee : public MultiRewardDefinition {
public:
    static void Describe(TypeBuilder<MultiRewardDefinitionWithGuarantee>& type);

    MultiRewardDefinitionWithGuarantee() = default;
    MultiRewardDefinitionWithGuarantee(const MultiRewardDefinition& baseMultiReward,
                                       RewardDefinitionList guaranteedRewards);

    RewardDefinitionList GuaranteedRewards;

protected:
    Ref<IRewardInstance> GetSingleRewardInstance() override;

private:
    std::size_t guaranteesGiven_ = 0;
};

} // namespace Qorv
