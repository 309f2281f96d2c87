#pragma once
// Applies a state each time the reward display on its object is filled, such as the look that a pooled one starts with.

#include "engine/Engine.h"

namespace Qorv {

class BaseStatePreset;

class RewardDisplayUpdatedAction : public Component {
public:
    enum class TargetDisplayType { RewardDefinition, RewardInstance, Both };

    static void Describe(TypeBuilder<RewardDisplayUpdatedAction>& type);

protected:
    void OnCreate() override;

private:
    template <class TDisplay> void Follow();

    TargetDisplayType TargetDisplay_ = TargetDisplayType::RewardDefinition;
    Ref<BaseStatePreset> StatePreset_;
};

} // namespace Qorv
