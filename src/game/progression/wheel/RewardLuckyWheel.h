#pragma once
// The definition and the segment of a wheel whose values are rewards, and the translator of all wheel definitions.

#include "framework/data/definitions/ADefinitionsTranslator.h"
#include "game/progression/wheel/ALuckyWheelDefinition.h"

namespace Qorv {
class ARewardInstanceDisplayController;
class GeneratorRecord;
class IRewardInstance;
} // namespace Qorv

namespace Entities {

class RewardLuckyWheelDefinition : public ALuckyWheelDefinition<Ref<IRewardInstance>> {
public:
    static void Describe(TypeBuilder<RewardLuckyWheelDefinition>& type);

    // Generated anew at each call; an empty reward outside the list, or if the record fails.
    Ref<IRewardInstance> GetReward(int index) override;

private:
    std::vector<Ref<GeneratorRecord>> RewardPresets_;
};

class RewardLuckyWheelSegment : public ALuckyWheelSegment<Ref<IRewardInstance>> {
public:
    static void Describe(TypeBuilder<RewardLuckyWheelSegment>& type);

    void SetReward(const Ref<IRewardInstance>& reward) override;

private:
    Ref<ARewardInstanceDisplayController> DisplayController_;
};

class LuckyWheelDefinitionTranslator
    : public ADefinitionsTranslator<ALuckyWheelDefinition<>, RewardLuckyWheelDefinition,
                                    LuckyWheelDefinitionTranslator> {};

} // namespace Entities
