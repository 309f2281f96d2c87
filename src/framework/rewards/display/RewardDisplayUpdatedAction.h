#pragma once
// Applies a state each time the reward display on its object is filled, such as the look that a pooled one starts with.

#include "engine/Engine.h"

namespace Qorv {

class ABaseRewardInstanceDisplay;
class BaseStatePreset;

class RewardDisplayUpdatedAction : public Component {
public:
    static void Describe(TypeBuilder<RewardDisplayUpdatedAction>& type);

protected:
    void OnCreate() override;
    void OnDestroy() override;

private:
    void OnDisplayChanged(ABaseRewardInstanceDisplay& display);

    Ref<BaseStatePreset> StatePreset_;
};

} // namespace Qorv
