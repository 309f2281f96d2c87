/*
 * Draws one day of a track in one of four states and passes presses of its buttons on to the
 * track. UpdateVisuals must come before Day(), since it sets the record that Day() reads. A claim
 * changes the track but redraws nothing here, so the new state shows at the next UpdateVisuals.
 */
#include "game/progression/daily/view/DailyRewardRecordDisplay.h"

#include "engine/reflection/Describe.h"
#include "engine/text/TextBlock.h"
#include "engine/widgets/Button.h"
#include "framework/ads/view/VideoButton.h"
#include "framework/rewards/display/RewardDisplayControllers.h"
#include "framework/ui/state/AMultiStateBehaviour.h"
#include "framework/ui/timers/TimerViews.h"
#include "game/progression/daily/DailyRewardManager.h"

namespace Entities {

REGISTER_TYPE(DailyRewardRecordDisplay);
REGISTER_TYPE(NamedDailyRewardRecordDisplay);

void DailyRewardRecordDisplay::Describe(TypeBuilder<DailyRewardRecordDisplay>& type) {
    type.Base<Component>();
    type.Field("StateBehaviour", &DailyRewardRecordDisplay::StateBehaviour_).Required();
    type.Field("RewardDisplay", &DailyRewardRecordDisplay::RewardDisplay_).Required();
    type.Field("TimerView", &DailyRewardRecordDisplay::TimerView_);
    type.Field("ClaimButton", &DailyRewardRecordDisplay::ClaimButton_);
    type.Field("ClaimDoubleButton", &DailyRewardRecordDisplay::ClaimDoubleButton_);
    type.Field("DayText", &DailyRewardRecordDisplay::DayText_);
}

void DailyRewardRecordDisplay::OnCreate() {
    if (ClaimButton_) ClaimButton_->OnClick().AddUnique(Bind<&DailyRewardRecordDisplay::Claim>(this));
    if (ClaimDoubleButton_)
        ClaimDoubleButton_->SignalVideoWatched().AddListener(Bind<&DailyRewardRecordDisplay::ClaimDouble>(this));
}

void DailyRewardRecordDisplay::UpdateVisuals(const Ref<ADailyRewardRecord>& record,
                                             const Ref<ADailyRewardTrack>& track) {
    // Both are set before the rest, because Day() and StateOfDay() read them.
    record_ = record;
    track_ = track;
    // The track is asked, not the record, so a day already claimed in this round shows what it
    // really paid, even if the record has changed since.
    RewardDisplay_->ShowOnly(track->GetDailyReward(Day()));
    if (TimerView_) TimerView_->TimerID(DailyRewardManager::DAILY_REWARDS_TIMER_ID);
    if (DayText_) DayText_->Content(ToText(Day()));
    StateBehaviour_->ApplyState(StateOfDay());
}

// With the track on day 2, day 1 is Claimed and day 3 Empty. A claim moves the track on at once,
// so after day 1 is claimed, day 2 shows Timer until the next day. When a repeating track of three
// days wraps, day 1 shows Timer and days 2 and 3 Empty.
const char* DailyRewardRecordDisplay::StateOfDay() const {
    if (Day() < track_->DailyRewardDay()) return STATE_CLAIMED;
    if (Day() > track_->DailyRewardDay()) return STATE_EMPTY;
    return track_->IsClaimable() ? STATE_CLAIMABLE : STATE_TIMER;
}

void DailyRewardRecordDisplay::Claim() {
    // The buttons are hooked up in OnCreate, so a press can come before UpdateVisuals has set a
    // track.
    if (track_) track_->ClaimCurrentDailyReward(DoubleRewards::No);
}

void DailyRewardRecordDisplay::ClaimDouble() {
    // Runs once the video has been watched, not when the button is pressed.
    if (track_) track_->ClaimCurrentDailyReward(DoubleRewards::Yes);
}

void NamedDailyRewardRecordDisplay::Describe(TypeBuilder<NamedDailyRewardRecordDisplay>& type) {
    type.Base<DailyRewardRecordDisplay>();
    type.Field("DailyRewardName", &NamedDailyRewardRecordDisplay::DailyRewardName_).Required();
}

void NamedDailyRewardRecordDisplay::UpdateVisuals(const Ref<ADailyRewardRecord>& record,
                                                  const Ref<ADailyRewardTrack>& track) {
    DailyRewardRecordDisplay::UpdateVisuals(record, track);
    // A record of another type leaves the text as it is. The text block itself is Required, so it
    // isn't tested like the optional ones of the base.
    if (const auto named = record.As<NamedDailyRewardRecord>()) DailyRewardName_->Content(named->Name());
}

} // namespace Entities
