/*
 * Fills a bubble with one reward for each of the three tiers. SetDefinition has the definition's
 * holder generate them and passes each to its own display, and SetDefaultState empties the
 * displays again. The rewards are made only to be looked at, as nothing here grants them.
 */
#include "game/progression/leaderboards/view/LeaderboardRewardsInfoBubble.h"

#include "engine/reflection/Describe.h"
#include "framework/rewards/display/RewardDisplayControllers.h"
#include "game/progression/leaderboards/view/LeaderboardRewardHolder.h"

namespace Entities {

REGISTER_TYPE(LeaderboardRewardsInfoBubbleDefinition);
REGISTER_TYPE(LeaderboardRewardsInfoBubbleController);

void LeaderboardRewardsInfoBubbleDefinition::Describe(TypeBuilder<LeaderboardRewardsInfoBubbleDefinition>& type) {
    type.Base<InfoBubbleDefinition>();
    type.Field("RewardHolder", &LeaderboardRewardsInfoBubbleDefinition::RewardHolder_);
}

void LeaderboardRewardDisplay::Describe(TypeBuilder<LeaderboardRewardDisplay>& type) {
    // Required, because both methods below use it without a test.
    type.Field("RewardInstanceDisplayController", &LeaderboardRewardDisplay::RewardInstanceDisplayController_)
        .Required();
}

void LeaderboardRewardDisplay::SetRewardDisplay(const Ref<IRewardInstance>& reward) const {
    // The reward is null for a tier without a generator, and is passed on as it is.
    RewardInstanceDisplayController_->ShowOnly(reward);
}

void LeaderboardRewardDisplay::Clear() const {
    RewardInstanceDisplayController_->CleanDisplay();
}

void LeaderboardRewardsInfoBubbleController::Describe(TypeBuilder<LeaderboardRewardsInfoBubbleController>& type) {
    using Self = LeaderboardRewardsInfoBubbleController;
    type.Base<ABaseInfoBubbleController>();
    type.Field("SmallRewardDisplay", &Self::SmallRewardDisplay_);
    type.Field("MediumRewardDisplay", &Self::MediumRewardDisplay_);
    type.Field("BigRewardDisplay", &Self::BigRewardDisplay_);
}

// The rewards give the bubble its size, so they go in before it is placed.
void LeaderboardRewardsInfoBubbleController::SetDefinition(
    const Ref<LeaderboardRewardsInfoBubbleDefinition>& definition) {
    // The holder is used without a test, so the definition must have one set.
    const LeaderboardRewardHolder& rewards = *definition->RewardHolder();
    // The tier is named directly, so no rank has to be picked to stand for it.
    SmallRewardDisplay_.SetRewardDisplay(rewards.GetRewardInstance(LeaderboardRewardType::Small));
    MediumRewardDisplay_.SetRewardDisplay(rewards.GetRewardInstance(LeaderboardRewardType::Medium));
    BigRewardDisplay_.SetRewardDisplay(rewards.GetRewardInstance(LeaderboardRewardType::Big));
}

void LeaderboardRewardsInfoBubbleController::SetDefaultState() {
    AInfoBubbleController::SetDefaultState();
    // The braces copy the three displays, but each copy refers to the same controller as the
    // original, so clearing the copy empties the one in the bubble.
    for (const LeaderboardRewardDisplay& display : {SmallRewardDisplay_, MediumRewardDisplay_, BigRewardDisplay_})
        display.Clear();
}

} // namespace Entities
