#pragma once
// The service that starts the tracks of daily rewards, tells them of each new day, and keeps their dot up to date.

#include "framework/core/services/AService.h"
#include "framework/data/values/UDateTime.h"
#include "framework/data/values/UTimeSpan.h"
#include "framework/persistence/timers/TimerHandler.h"
#include "game/progression/daily/ADailyRewardTrack.h"

namespace Qorv {
class GlobalNotificationHolder;
class QuestManager;
} // namespace Qorv

namespace Entities {

class PermanentQuestCategoryDefinition;

class DailyRewardManager : public ALoadableServiceManager<DailyRewardManager> {
public:
    static void Describe(TypeBuilder<DailyRewardManager>& type);

    static constexpr const char* DAILY_REWARDS_TIMER_ID = "DailyRewardsTimer";
    static constexpr const char* FIRST_DAY_DELAY_TIMER = "FirstDayDelayTimer";

    Signal<>& NewDaySignal() { return newDay_; }
    Signal<>& TracksUpdatedSignal() { return tracksUpdated_; }
    Signal<>& AnyTrackClaimedSignal() { return anyTrackClaimed_; }

    std::string DailyRewardsTimerID() const { return DAILY_REWARDS_TIMER_ID; }
    Ref<IDailyRewardDataSO> DailyRewardDataSO() const { return SaveDataReference_->DailyRewardDataSO(); }

    // The quests that count daily rewards are included.
    bool IsAnyClaimable() const;
    bool TryGetClaimable(Ref<ADailyRewardTrack>& track) const;
    // How long it is until the day changes.
    TimeSpan GetRemainingTime() const { return TimerListener_->GetRemainingTimeSpan(); }

    // Whether the game was first started less than FirstDayDelay ago. Claims don't wait for that to pass.
    bool CheckFirstDay() const { return DailyRewardDataSO()->GetFirstOpen(); }
    // In seconds.
    double GetTimeForFirstDayDelay() const;

protected:
    void PopulateDependencies(TypeSet& dependencies) const override;
    Task<> LoadRoutine(Action<float> progress) override;
    void OnDestroy() override;

private:
    void RegisterTrack(ADailyRewardTrack& track);
    void UnregisterTrack(ADailyRewardTrack& track);
    void UpdateNotification();
    void StartFirstDayDelay();
    void EndFirstDayDelay();
    void RestartTimer();
    void OnTimerStateChanged(TimerState state);
    void WatchQuests(Ref<QuestManager> quests);

    Ref<TimerHandler> TimerListener_ = New<TimerHandler>();
    std::vector<Ref<ADailyRewardTrack>> DailyRewardTracks_;
    Ref<ADailyRewardDataSOReference> SaveDataReference_;
    Ref<GlobalNotificationHolder> NotificationHolder_;
    UTimeSpan FirstDayDelay_ = TimeSpan::FromHours(1);
    Ref<PermanentQuestCategoryDefinition> DailyRewardQuestCategory_;
    UDateTime CyclesStartDate_ = DateTime::UnixEpoch.WithKind(DateTimeKind::Unspecified);

    Ref<ITimerManager> timers_;
    Signal<> newDay_;
    Signal<> tracksUpdated_;
    Signal<> anyTrackClaimed_;
};

} // namespace Entities
