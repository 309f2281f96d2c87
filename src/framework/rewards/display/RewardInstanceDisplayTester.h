#pragma once
// A development aid: shows authored rewards in the controller on its object, from a button or any other call by name.

#include "framework/rewards/definitions/ARewardDefinition.h"

namespace Qorv {

class RewardInstanceDisplayTester : public Component {
public:
    static void Describe(TypeBuilder<RewardInstanceDisplayTester>& type);

    // An index that the list hasn't does nothing.
    void TestReward(int index);
    void TestRewardFromDefinition(int index);

private:
    RewardList RewardInstances_;
    RewardDefinitionList RewardDefinitions_;
};

} // namespace Qorv
