#pragma once
// Gives an amount that keeps pace with the campaign: a multiple of what the player's next evolution costs. The preset's
// modifier is not applied.

#include "framework/currency/CurrencyTypes.h"
#include "framework/rewards/generators/RewardPresets.h"

namespace Entities {

class TimelinePriceMultipliedRewardPreset : public AModifiedRewardPreset {
public:
    static void Describe(TypeBuilder<TimelinePriceMultipliedRewardPreset>& type);

    bool TryGenerateReward(Simplify simplify, const GeneratorContext& context,
                           Ref<IRewardInstance>& reward) const override;

private:
    // One that is counted in whole numbers.
    CurrencyRef Currency_;
    float Multiplier_ = 0;
};

} // namespace Entities
