#pragma once
// The definition and the segment of a wheel whose values are factors.

#include "game/progression/wheel/ALuckyWheelDefinition.h"

namespace Engine {
class Text;
}

namespace Qorv {
class INumberFormatter;
}

namespace Entities {

class MultiplierLuckyWheelDefinition : public ALuckyWheelDefinition<float> {
public:
    static void Describe(TypeBuilder<MultiplierLuckyWheelDefinition>& type);

    // 0 outside the list.
    float GetReward(int index) override;

private:
    std::vector<float> Multipliers_;
};

class MultiplierLuckyWheelSegment : public ALuckyWheelSegment<float> {
public:
    static void Describe(TypeBuilder<MultiplierLuckyWheelSegment>& type);

    void SetReward(const float& multiplier) override;

private:
    Ref<Text> Text_;
    Ref<INumberFormatter> NumberFormatter_;
};

} // namespace Entities
