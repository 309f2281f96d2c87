#pragma once
// A display that takes any reward. A click on its button, if it has one, sends the reward up the view tree.

#include "framework/rewards/display/ABaseRewardInstanceDisplay.h"

namespace Engine {
class Button;
}

namespace Qorv {

class RewardInstanceButtonDisplay : public ABaseRewardInstanceDisplay {
public:
    static void Describe(TypeBuilder<RewardInstanceButtonDisplay>& type);

    static constexpr std::string_view REWARD_DISPLAY_CLICKED_EVENT = "RewardDisplayClicked";

    bool CanDisplay(const Ref<IRewardInstance>&) const override { return true; }

protected:
    void OnShow() override;
    void DisplayRewardInstance(const Ref<IRewardInstance>& reward) override { currentRewardInstance_ = reward; }

private:
    void OnClick() { SendGameEvent(REWARD_DISPLAY_CLICKED_EVENT, currentRewardInstance_); }

    Ref<Button> Button_;
    Ref<IRewardInstance> currentRewardInstance_;
};

} // namespace Qorv
