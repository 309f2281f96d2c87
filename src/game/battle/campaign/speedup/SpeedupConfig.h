#pragma once
// The settings of the speed-up.

#include "framework/data/logic/ICondition.h"

namespace Entities {

class SpeedupConfig : public DataAsset {
public:
    static void Describe(TypeBuilder<SpeedupConfig>& type);

    // The speed without a speed-up, with every multiplier whose condition holds now.
    float BaseSpeed() const;
    // So many battles are played before a video is offered.
    int PurchasableAfterGameCount() const { return PurchasableAfterGameCount_; }

private:
    struct SpeedConditionalMultiplier {
        static void Describe(TypeBuilder<SpeedConditionalMultiplier>& type);

        Ref<ICondition> Condition;
        float Multiplier = 2;
    };

    float BaseSpeed_ = 1;
    std::vector<SpeedConditionalMultiplier> ConditionalSpeedMultipliers_;
    int PurchasableAfterGameCount_ = 0;
};

} // namespace Entities
