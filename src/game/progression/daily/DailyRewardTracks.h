#pragma once
// The two kinds of track, and the list in which saves find a track by its ID.

#include "framework/data/definitions/ADefinitionsTranslator.h"
#include "game/progression/daily/ADailyRewardTrack.h"

namespace Entities {

// Walks through its days and then begins again. It waits for a player who stays away.
class RepeatingDailyRewardTrack : public ADailyRewardTrack {
public:
    Ref<IRewardInstance> GetDailyReward(int day) const override { return RewardOfDay(day, 1); }
    void IncrementDate() override;
};

// A streak. It pays from a certain day on, and a missed day sends it back to the start.
class ConsecutiveDailyRewardTrack : public ADailyRewardTrack {
public:
    static void Describe(TypeBuilder<ConsecutiveDailyRewardTrack>& type);

    bool IsClaimable() const override { return IsTodayOpen() && !IsBeforeFirstReward(); }
    void Initialize(Ref<IDailyRewardDataSO> store) override;
    Ref<IRewardInstance> GetDailyReward(int day) const override { return RewardOfDay(day, StartFromConsecutiveDays_); }
    // Before the first reward, each call only counts a day. So make one a day, after the claim of another track.
    void ClaimCurrentDailyReward(DoubleRewards doubleRewards = DoubleRewards::No) override;
    void OnDayChanged() override;

private:
    bool IsBeforeFirstReward() const { return DailyRewardDay() < StartFromConsecutiveDays_; }
    void CheckStreak();

    int StartFromConsecutiveDays_ = 1;
};

class DailyRewardTrackDefinitionsTranslator
    : public ADefinitionsTranslator<ADailyRewardTrack, ConsecutiveDailyRewardTrack,
                                    DailyRewardTrackDefinitionsTranslator> {};

} // namespace Entities
