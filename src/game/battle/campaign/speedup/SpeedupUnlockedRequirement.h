#pragma once
// Compares the speed-up that the player owns for good with a level. Without the SpeedupManager it is not met.

#include "framework/data/logic/ARequirement.h"
#include "game/battle/campaign/speedup/SpeedupType.h"

namespace Entities {

class SpeedupManager;

class SpeedupUnlockedRequirement : public ARequirement {
public:
    static void Describe(TypeBuilder<SpeedupUnlockedRequirement>& type);

    void RegisterListeners() override;
    void UnregisterListeners() override;
    using ARequirement::Evaluate;
    void Evaluate(bool& isRequirementMet, float& requirementProgress) const override;

private:
    void Listen(Ref<SpeedupManager> manager);

    ComparisonActivationRule ActivationRule_ = ComparisonActivationRule::GreaterOrEqualsTo;
    SpeedupType SpeedupType_ = SpeedupType::None;
};

} // namespace Entities
