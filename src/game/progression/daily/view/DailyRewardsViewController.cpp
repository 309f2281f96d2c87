#include "game/progression/daily/view/DailyRewardsViewController.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(DailyRewardsViewController);

void DailyRewardsViewController::Describe(TypeBuilder<DailyRewardsViewController>& type) {
    type.Base<AViewBehaviour>();
    type.Field("MainDailyRewardTrack", &DailyRewardsViewController::MainDailyRewardTrack_).Required();
    type.Field("ConsecutiveDailyRewardTrack", &DailyRewardsViewController::ConsecutiveDailyRewardTrack_);
}

void DailyRewardsViewController::OnShow() {
    AViewBehaviour::OnShow();
    MainDailyRewardTrack_->RewardClaimedSignal().AddListener(Bind<&DailyRewardsViewController::ClaimStreak>(this));
}

void DailyRewardsViewController::OnHide() {
    AViewBehaviour::OnHide();
    MainDailyRewardTrack_->RewardClaimedSignal().RemoveListener(Bind<&DailyRewardsViewController::ClaimStreak>(this));
}

// It doesn't wait for the windows of the week's claim. If the player quit behind them, the day would be missing, and
// the next visit would begin a new streak.
void DailyRewardsViewController::ClaimStreak() {
    if (ConsecutiveDailyRewardTrack_) ConsecutiveDailyRewardTrack_->ClaimCurrentDailyReward();
}

} // namespace Entities
