#pragma once
// Follows each claim of the main track with one of the streak, whose window comes after the first one's.

#include "game/progression/daily/view/DailyRewardTrackDisplay.h"

namespace Entities {

class DailyRewardsViewController : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<DailyRewardsViewController>& type);

protected:
    void OnShow() override;
    void OnHide() override;

private:
    void ClaimStreak();

    Ref<ADailyRewardTrack> MainDailyRewardTrack_;
    Ref<DailyRewardTrackDisplay> ConsecutiveDailyRewardTrack_;
};

} // namespace Entities
