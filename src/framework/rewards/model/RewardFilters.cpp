/*
 * Answers whether one reward passes by sending the question down a tree of filters. A combining
 * filter asks its parts, a definition asks the filter set in it, and a holder leads on to another
 * definition.
 */
#include "framework/rewards/model/RewardFilters.h"

#include "engine/reflection/Describe.h"

#include <algorithm>

namespace Qorv {

REGISTER_ENUM(MultiRewardFilter::Operation, And, Or);
REGISTER_TYPE(MultiRewardFilter);
REGISTER_TYPE(RewardFilterDefinition);
REGISTER_TYPE(RewardFilterDefinitionHolder);

void MultiRewardFilter::Describe(TypeBuilder<MultiRewardFilter>& type) {
    type.Implements<IRewardFilter>();
    type.Field("Operation", &MultiRewardFilter::Operation_);
    type.Field("Filters", &MultiRewardFilter::Filters_);
}

bool MultiRewardFilter::Evaluate(const Ref<IRewardInstance>& reward) const {
    const auto passes = [&](const Ref<IRewardFilter>& filter) { return filter->Evaluate(reward); };
    // Both stop at the first filter that settles the answer. With no filters at all, And passes
    // every reward and Or passes none.
    if (Operation_ == Operation::And) return std::ranges::all_of(Filters_, passes);
    if (Operation_ == Operation::Or) return std::ranges::any_of(Filters_, passes);
    throw ArgumentOutOfRangeException("There is no such filter operation.");
}

void RewardFilterDefinition::Describe(TypeBuilder<RewardFilterDefinition>& type) {
    type.Base<DataAsset>();
    type.Implements<IRewardFilter>();
    type.Field("Filter", &RewardFilterDefinition::Filter_);
    type.Field("DefaultValue", &RewardFilterDefinition::DefaultValue_);
}

// The default counts only while no filter is set; it never overrides a filter's answer.
bool RewardFilterDefinition::Evaluate(const Ref<IRewardInstance>& reward) const {
    return Filter_ ? Filter_->Evaluate(reward) : DefaultValue_;
}

void RewardFilterDefinitionHolder::Describe(TypeBuilder<RewardFilterDefinitionHolder>& type) {
    type.Implements<IRewardFilter>();
    // Required because the holder's Evaluate uses the definition without a check.
    type.Field("Definition", &RewardFilterDefinitionHolder::Definition_).Required();
}

} // namespace Qorv
