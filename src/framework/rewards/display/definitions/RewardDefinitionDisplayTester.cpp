/*
 * Shows a definition from an authored list, chosen by index, through the
 * RewardDefinitionDisplayController on the same object.
 */
#include "framework/rewards/display/definitions/RewardDefinitionDisplayTester.h"

#include "engine/reflection/Describe.h"
#include "framework/rewards/display/definitions/RewardDefinitionDisplayControllers.h"
#include "framework/utils/collections/CollectionUtils.h"

namespace Qorv {

REGISTER_TYPE(RewardDefinitionDisplayTester);

void RewardDefinitionDisplayTester::Describe(TypeBuilder<RewardDefinitionDisplayTester>& type) {
    type.Base<Component>();
    // TestReward uses the controller without a null check and depends on this requirement.
    type.Requires<RewardDefinitionDisplayController>();
    type.Field("RewardDefinitions", &RewardDefinitionDisplayTester::RewardDefinitions_);
    type.Method<&RewardDefinitionDisplayTester::TestReward>("TestReward");
}

void RewardDefinitionDisplayTester::TestReward(int index) {
    // Nothing is cleaned first, so repeated calls add to the region.
    if (CollectionUtils::IsIndexInRange(RewardDefinitions_, index))
        GetComponent<RewardDefinitionDisplayController>()->SetRewardDefinition(RewardDefinitions_[index]);
}

} // namespace Qorv
