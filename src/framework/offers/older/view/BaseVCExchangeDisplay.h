#pragma once
// Offers a plain reward, or all that a definition can give, for currency.

#include "framework/offers/older/view/ABaseVCExchangeDisplay.h"

namespace Qorv::OlderOffers {

class BaseVCExchangeDisplay : public ABaseVCExchangeDisplay {
public:
    static void Describe(TypeBuilder<BaseVCExchangeDisplay>& type);

    // Each takes the place of the other.
    void SetReward(const Ref<IRewardInstance>& reward, Redraw redraw);
    void SetReward(const Ref<IRewardDefinition>& definition, Redraw redraw);

protected:
    const Ref<IRewardInstance>& RewardInstance() const { return rewardInstance_; }
    const Ref<IRewardDefinition>& RewardDefinition() const { return rewardDefinition_; }

private:
    Ref<IRewardInstance> rewardInstance_;
    Ref<IRewardDefinition> rewardDefinition_;
};

} // namespace Qorv::OlderOffers
