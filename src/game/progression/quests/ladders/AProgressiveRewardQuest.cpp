/*
 * Loads the list of a ladder's rewards and picks the one for a given rung.
 */
#include "game/progression/quests/ladders/AProgressiveRewardQuest.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(AProgressiveRewardQuestDefinition);

void AProgressiveRewardQuestDefinition::Describe(TypeBuilder<AProgressiveRewardQuestDefinition>& type) {
    type.Base<ANavigatableQuestDefinition>();
    type.Field("RewardGenerators", &AProgressiveRewardQuestDefinition::RewardGenerators_).Saved().Replace();
}

Ref<ARewardGenerator> AProgressiveRewardQuestDefinition::GetCurrentReward(int progress) const {
    // With three generators, 5 picks index 2 and -1 picks index 0. The empty case comes first,
    // since std::clamp is undefined when its upper bound, here -1, lies below the lower one.
    return RewardGenerators_.empty() ? nullptr : RewardGenerators_[std::clamp(progress, 0, RewardCount() - 1)];
}

} // namespace Entities
