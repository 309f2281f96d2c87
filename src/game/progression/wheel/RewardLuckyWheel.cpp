/*
 * Gives each segment of a wheel a reward generated from the record at its index, and shows it
 * through a display controller. The result is never null, so a segment without a prize gets an
 * empty reward instead.
 */
#include "game/progression/wheel/RewardLuckyWheel.h"

#include "engine/reflection/Describe.h"
#include "framework/rewards/display/RewardDisplayControllers.h"
#include "framework/rewards/generators/ARecordRewardGenerator.h"
#include "framework/rewards/model/RewardInstances.h"

namespace Entities {

REGISTER_TYPE(RewardLuckyWheelDefinition);
REGISTER_TYPE(RewardLuckyWheelSegment);
REGISTER_TYPE(LuckyWheelDefinitionTranslator);

void RewardLuckyWheelDefinition::Describe(TypeBuilder<RewardLuckyWheelDefinition>& type) {
    type.Base<ALuckyWheelDefinition<>>();
    type.Field("RewardPresets", &RewardLuckyWheelDefinition::RewardPresets_);
}

Ref<IRewardInstance> RewardLuckyWheelDefinition::GetReward(int index) {
    // The signed size lets a negative index fail the same check as one past the end. Both leave
    // the record null, as does an empty entry in the list, and all three end in the empty reward
    // below.
    const Ref<GeneratorRecord> record =
        index >= 0 && index < std::ssize(RewardPresets_) ? RewardPresets_[index] : nullptr;
    if (Ref<IRewardInstance> reward; record && record->TryGenerateReward(Simplify::No, nullptr, reward)) return reward;
    return New<EmptyRewardInstance>();
}

void RewardLuckyWheelSegment::Describe(TypeBuilder<RewardLuckyWheelSegment>& type) {
    type.Base<ALuckyWheelSegment<>>();
    type.Field("DisplayController", &RewardLuckyWheelSegment::DisplayController_).Required();
}

void RewardLuckyWheelSegment::SetReward(const Ref<IRewardInstance>& reward) {
    DisplayController_->ShowOnly(reward);
}

} // namespace Entities
