/*
 * Decides when a track's day moves on and when it goes back to the start. The repeating track
 * looks at its last record each time it is told to step. The streak compares today with its last
 * claim, both when it is initialized and when the day changes, so a night with the game closed
 * counts like one with it open.
 */
#include "game/progression/daily/DailyRewardTracks.h"

#include "engine/reflection/Describe.h"
#include "framework/persistence/timers/TimerUtils.h"

namespace Entities {

REGISTER_TYPE(RepeatingDailyRewardTrack);
REGISTER_TYPE(ConsecutiveDailyRewardTrack);
REGISTER_TYPE(DailyRewardTrackDefinitionsTranslator);

void RepeatingDailyRewardTrack::IncrementDate() {
    // With days 1 to 3, a step from day 3 starts over first and ends on day 1. The >= also catches
    // a saved day past the last record, such as 6.
    if (Days() > 0 && DailyRewardDay() >= RewardRecords().back()->Day()) StartOver();
    ADailyRewardTrack::IncrementDate();
}

void ConsecutiveDailyRewardTrack::Describe(TypeBuilder<ConsecutiveDailyRewardTrack>& type) {
    type.Base<ADailyRewardTrack>();
    type.Field("StartFromConsecutiveDays", &ConsecutiveDailyRewardTrack::StartFromConsecutiveDays_)
        .Was("MinimumConsecutiveDays");
}

void ConsecutiveDailyRewardTrack::Initialize(Ref<IDailyRewardDataSO> store) {
    ADailyRewardTrack::Initialize(std::move(store));
    CheckStreak();
}

void ConsecutiveDailyRewardTrack::ClaimCurrentDailyReward(DoubleRewards doubleRewards) {
    if (IsBeforeFirstReward()) IncrementDate();
    ADailyRewardTrack::ClaimCurrentDailyReward(doubleRewards);
}

void ConsecutiveDailyRewardTrack::OnDayChanged() {
    ADailyRewardTrack::OnDayChanged();
    CheckStreak();
}

void ConsecutiveDailyRewardTrack::CheckStreak() {
    if (!IsTodayOpen()) return;
    // A claim yesterday gives exactly one day and keeps the streak. A gap of two days breaks it,
    // and so does a track never claimed, whose date is DateTime::MinValue.
    const bool isBroken = TimerUtils::Today() - LastDailyRewardClaimedDate() != TimeSpan::FromDays(1);
    // With a start of 3, days 0 and 1 step on below by themselves, while day 2 waits for
    // ClaimCurrentDailyReward.
    if (isBroken) StartOver();
    // Early in a streak, being there is enough. The step to the first reward takes a claim.
    if (isBroken || DailyRewardDay() < StartFromConsecutiveDays_ - 1) IncrementDate();
}

} // namespace Entities
