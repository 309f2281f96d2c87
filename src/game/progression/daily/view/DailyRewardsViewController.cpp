#include "game/progression/daily/view/DailyRewardsViewController.h"

#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"
#include "framework/ui/sequencer/DelayedActions.h"
#include "framework/ui/sequencer/GlobalSequencer.h"

namespace Entities {

REGISTER_TYPE(DailyRewardsViewController);

void DailyRewardsViewController::Describe(TypeBuilder<DailyRewardsViewController>& type) {
    type.Base<AViewBehaviour>();
    type.Field("MainDailyRewardTrack", &DailyRewardsViewController::MainDailyRewardTrack_).Required();
    type.Field("ConsecutiveDailyRewardTrack", &DailyRewardsViewController::ConsecutiveDailyRewardTrack_);
}

void DailyRewardsViewController::OnShow() {
    AViewBehaviour::OnShow();
    MainDailyRewardTrack_->RewardClaimedSignal().AddListener(Bind<&DailyRewardsViewController::QueueStreakClaim>(this));
}

void DailyRewardsViewController::OnHide() {
    AViewBehaviour::OnHide();
    MainDailyRewardTrack_->RewardClaimedSignal().RemoveListener(
        Bind<&DailyRewardsViewController::QueueStreakClaim>(this));
}

void DailyRewardsViewController::QueueStreakClaim() {
    if (!ConsecutiveDailyRewardTrack_) return;
    const Ref<ADailyRewardTrack> streak = ConsecutiveDailyRewardTrack_->Track();
    // A day that only counts opens no window. In the queue it would be lost, and the streak with it, if the player quit
    // behind the window of the week's claim.
    if (!streak->IsClaimable()) return streak->ClaimCurrentDailyReward();
    // The action holds the track and not its display, which is usually gone by the time the action has its turn.
    AGame::Service<IGlobalSequencer>()->Append(
        New<CallbackSequenceAction>([streak] { streak->ClaimCurrentDailyReward(); }));
}

} // namespace Entities
