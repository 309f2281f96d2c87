/*
 * Puts a chosen entry of its two authored lists into the controller beside it, and registers both
 * methods by name so that they can be called without code.
 */
#include "framework/rewards/display/RewardInstanceDisplayTester.h"

#include "engine/reflection/Describe.h"
#include "framework/rewards/display/RewardDisplayControllers.h"
#include "framework/utils/collections/CollectionUtils.h"

namespace Qorv {

REGISTER_TYPE(RewardInstanceDisplayTester);

void RewardInstanceDisplayTester::Describe(TypeBuilder<RewardInstanceDisplayTester>& type) {
    type.Base<Component>();
    // Both methods use the controller unchecked, so the object must have one.
    type.Requires<RewardInstanceDisplayController>();
    type.Field("RewardInstances", &RewardInstanceDisplayTester::RewardInstances_);
    type.Field("RewardDefinitions", &RewardInstanceDisplayTester::RewardDefinitions_);
    type.Method<&RewardInstanceDisplayTester::TestReward>("TestReward");
    type.Method<&RewardInstanceDisplayTester::TestRewardFromDefinition>("TestRewardFromDefinition");
}

void RewardInstanceDisplayTester::TestReward(int index) {
    if (CollectionUtils::IsIndexInRange(RewardInstances_, index))
        GetComponent<RewardInstanceDisplayController>()->SetRewardInstance(RewardInstances_[index]);
}

void RewardInstanceDisplayTester::TestRewardFromDefinition(int index) {
    // The definition creates a reward on each call, so repeating an index shows a new instance,
    // while TestReward shows the same one again.
    if (CollectionUtils::IsIndexInRange(RewardDefinitions_, index))
        GetComponent<RewardInstanceDisplayController>()->SetRewardInstance(RewardDefinitions_[index]->CreateReward());
}

} // namespace Qorv
