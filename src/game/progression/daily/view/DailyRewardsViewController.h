#pragma once
// Follows each claim of the main track with one of the streak, once the claim's windows have closed.

#include "game/progression/daily/view/DailyRewardTrackDisplay.h"

namespace Entities {

class DailyRewardsViewController : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<DailyRewardsViewController>& type);

protected:
    void OnShow() override;
    void OnHide() override;

private:
    void QueueStreakClaim();

    Ref<ADailyRewardTrack> MainDailyRewardTrack_;
    Ref<DailyRewardTrackDisplay> ConsecutiveDailyRewardTrack_;
};

} // namespace Entities
