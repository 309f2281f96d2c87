/*
 * A draw offers each entry its own chance, keeps the weighted entries that gave nothing as
 * candidates, and adds the reward of one of them. The results are wrapped in one multi reward, or
 * the draw is null if there are none. The guarantee variant runs the same draw and then replaces
 * its first reward. Entry lists may be shared between definitions, so a change to one list can
 * show in several.
 */
#include "framework/rewards/definitions/MultiRewardDefinitions.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"
#include "framework/utils/random/WeightedRandomBag.h"

namespace Qorv {

REGISTER_TYPE_AS("MultiRewDef", MultiRewardDefinition);
REGISTER_TYPE_AS("MultiRewDefWithGuarantee", MultiRewardDefinitionWithGuarantee);

namespace {

Ref<IRandomRewardDefinition> AsWeighted(const Ref<IRewardDefinition>& entry) {
    const auto random = entry.As<IRandomRewardDefinition>();
    // A weight of zero or less keeps an entry out of the weighted draw.
    return random && random->RandomMode() == RandomMode::WeightedChance && random->Probability() > 0 ? random : nullptr;
}

} // namespace

void MultiRewardDefinition::Describe(TypeBuilder<MultiRewardDefinition>& type) {
    type.Base<ARandomAmountRewardDefinition>();
    // The setter assigns into the existing list, so definitions that share it see the new entries
    // as well.
    type.Property(
            "RewardDefinitions", [](const MultiRewardDefinition& self) { return self.RewardDefinitions(); },
            [](MultiRewardDefinition& self, const RewardDefinitionList& list) { self.RewardDefinitions() = list; })
        .Saved("Rews");
}

MultiRewardDefinition::MultiRewardDefinition(RewardDefinitionList definitions)
    : rewardDefinitions_(SharedList<Ref<IRewardDefinition>>::Of(std::move(definitions))) {}

// Starting from the default constructor leaves an empty list when a null one is passed, since
// RewardDefinitions() dereferences it unchecked.
MultiRewardDefinition::MultiRewardDefinition(SharedList<Ref<IRewardDefinition>> definitions) : MultiRewardDefinition() {
    if (definitions) rewardDefinitions_ = std::move(definitions);
}

MultiRewardDefinition::MultiRewardDefinition(const Ref<IRewardDefinition>& definition) : MultiRewardDefinition() {
    if (const auto other = definition.As<MultiRewardDefinition>())
        rewardDefinitions_ = other->rewardDefinitions_;
    else if (definition)
        rewardDefinitions_->push_back(definition);
}

// The result is a plain MultiRewardDefinition, even when called on one with guarantees.
Ref<MultiRewardDefinition> MultiRewardDefinition::GetCopy() const {
    const auto copy = New<MultiRewardDefinition>();
    CopyValuesTo(*copy);
    return copy;
}

void MultiRewardDefinition::CopyValuesTo(MultiRewardDefinition& copyTarget) const {
    copyTarget.rewardDefinitions_ = SharedList<Ref<IRewardDefinition>>::Of(RewardDefinitions());
    copyTarget.RandomMode(RandomMode());
    copyTarget.Probability(Probability());
    copyTarget.RandomAmountMode = RandomAmountMode;
    copyTarget.Min = Min;
    copyTarget.Max = Max;
}

Ref<IRewardInstance> MultiRewardDefinition::GetSingleRewardInstance() {
    RewardList given;
    std::vector<Ref<IRandomRewardDefinition>> candidates;
    for (const auto& entry : RewardDefinitions()) {
        if (!entry)
            Debug::LogError(Log::I(this) + "null reward!");
        else if (Ref<IRewardInstance> reward; entry->TryCreateReward(reward))
            given.push_back(reward);
        else if (const auto weighted = AsWeighted(entry))
            candidates.push_back(weighted);
    }
    // The chosen entry has already failed to give a reward in the loop, so its chance is skipped
    // here; rolling again could lose the one weighted reward.
    if (const auto chosen = DrawByWeight(candidates))
        if (const auto reward = chosen->CreateReward(ChanceCheck::Skip)) given.push_back(reward);
    if (given.empty()) return nullptr;

    const auto multi = GetNewMultiRewardInstance();
    multi->Rewards() = std::move(given);
    return multi;
}

Ref<IRewardDefinition>
MultiRewardDefinition::DrawByWeight(const std::vector<Ref<IRandomRewardDefinition>>& candidates) const {
    if (candidates.empty()) return nullptr;
    // This counts all entries, not the candidates: a lone candidate among several entries still
    // goes through the bag.
    if (RewardDefinitions().size() == 1) return candidates.front();
    return WeightedRandomBag<Ref<IRandomRewardDefinition>>(candidates, [](auto& entry) { return entry->Probability(); })
        .GetRandom();
}

void MultiRewardDefinitionWithGuarantee::Describe(TypeBuilder<MultiRewardDefinitionWithGuarantee>& type) {
    type.Base<MultiRewardDefinition>();
    type.Field("GuaranteedRewards", &MultiRewardDefinitionWithGuarantee::GuaranteedRewards).Saved("Guarantees");
}

MultiRewardDefinitionWithGuarantee::MultiRewardDefinitionWithGuarantee(const MultiRewardDefinition& baseMultiReward,
                                                                       RewardDefinitionList guaranteedRewards)
    : GuaranteedRewards(std::move(guaranteedRewards)) {
    // Copies the entry list, so later changes to the base's list don't reach this one.
    baseMultiReward.CopyValuesTo(*this);
}

Ref<IRewardInstance> MultiRewardDefinitionWithGuarantee::GetSingleRewardInstance() {
    const auto drawn = MultiRewardDefinition::GetSingleRewardInstance();
    if (guaranteesGiven_ >= GuaranteedRewards.size()) return drawn;

    // A draw that isn't null is a multi reward with at least one child, so front() is valid. A
    // null draw gets one blank slot for the guarantee to fill.
    RewardList rewards = drawn ? drawn.As<IMultiRewardInstance>()->Rewards() : RewardList(1);
    // With guarantees A and B, a first draw of x and y becomes A and y, a second draw of nothing
    // becomes just B, and the third is returned as drawn. CreateReward still rolls the guarantee's
    // own chance, and the count advances even if that gives an empty reward.
    rewards.front() = GuaranteedRewards[guaranteesGiven_++]->CreateReward();
    return New<MultiRewardInstance>(std::move(rewards));
}

} // namespace Qorv
