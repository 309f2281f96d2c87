#pragma once
// Authored data that says what may be given, and makes a new reward each time it is asked.

#include "framework/rewards/model/IRewardInstance.h"

namespace Qorv {

class IRewardDefinition;
using RewardDefinitionList = std::vector<Ref<IRewardDefinition>>;

enum class ChanceCheck { Roll, Skip };

class IRewardDefinition {
public:
    virtual ~IRewardDefinition() = default;
    // Never none: an empty reward if there is nothing this time.
    virtual Ref<IRewardInstance> CreateReward(ChanceCheck check = ChanceCheck::Roll) = 0;
    virtual bool TryCreateReward(Ref<IRewardInstance>& reward) = 0;
};

class ARewardDefinition : public Object, public virtual IRewardDefinition {
public:
    static void Describe(TypeBuilder<ARewardDefinition>& type);

    Ref<IRewardInstance> CreateReward(ChanceCheck check = ChanceCheck::Roll) override;
    bool TryCreateReward(Ref<IRewardInstance>& reward) override;

protected:
    virtual bool ShouldPass() const { return true; }
    // May give none.
    virtual Ref<IRewardInstance> GetRewardInstance() = 0;
};

} // namespace Qorv
