/*
 * Accepts a single type of reward instance and leaves the drawing to its label, so the class keeps
 * no reference to the reward that it shows.
 */
#pragma once
// Shows a speed-up reward by its factor.

#include "framework/rewards/display/ABaseRewardInstanceDisplay.h"
#include "game/battle/campaign/speedup/SpeedupButtons.h"

namespace Entities {

class SpeedupRewardDisplay : public ABaseRewardInstanceDisplay {
public:
    static void Describe(TypeBuilder<SpeedupRewardDisplay>& type);

    bool CanDisplay(const Ref<IRewardInstance>& reward) const override;

protected:
    void DisplayRewardInstance(const Ref<IRewardInstance>& reward) override;

private:
    SpeedupLabel Label_;
};

} // namespace Entities
