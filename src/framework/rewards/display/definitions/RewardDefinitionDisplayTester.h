#pragma once
// A development aid: shows authored definitions in the controller on its object, from any call by name.

#include "framework/rewards/definitions/ARewardDefinition.h"

namespace Qorv {

class RewardDefinitionDisplayTester : public Component {
public:
    static void Describe(TypeBuilder<RewardDefinitionDisplayTester>& type);

    // An index that the list hasn't does nothing.
    void TestReward(int index);

private:
    RewardDefinitionList RewardDefinitions_;
};

} // namespace Qorv
