/*
 * Watches over the daily reward tracks: it hands them their store, tells them when a new day
 * begins, and keeps the notification in step with what can be claimed. Tracks report through their
 * own signals, which are relayed to signals shared by all of them. A timer marks the end of each
 * day, and its expiry starts the next one. Loading connects all this, and OnDestroy takes the
 * connections to the tracks apart again.
 */
#include "game/progression/daily/DailyRewardManager.h"

#include "engine/reflection/Describe.h"
#include "framework/liveops/quests/QuestManager.h"
#include "framework/persistence/timers/TimerUtils.h"
#include "framework/rewards/claiming/IGlobalRewardClaimer.h"
#include "framework/ui/badges/GlobalNotificationHolder.h"
#include "game/progression/quests/PermanentQuestCategoryDefinition.h"

namespace Entities {

REGISTER_TYPE(DailyRewardManager);

void DailyRewardManager::Describe(TypeBuilder<DailyRewardManager>& type) {
    type.Base<ABaseLoadableServiceManager>();
    type.Field("TimerListener", &DailyRewardManager::TimerListener_);
    type.Field("DailyRewardTracks", &DailyRewardManager::DailyRewardTracks_);
    type.Field("SaveDataReference", &DailyRewardManager::SaveDataReference_).Required();
    type.Field("NotificationHolder", &DailyRewardManager::NotificationHolder_);
    type.Field("FirstDayDelay", &DailyRewardManager::FirstDayDelay_);
    type.Field("DailyRewardQuestCategory", &DailyRewardManager::DailyRewardQuestCategory_);
    type.Field("CyclesStartDate", &DailyRewardManager::CyclesStartDate_);
}

bool DailyRewardManager::IsAnyClaimable() const {
    Ref<ADailyRewardTrack> track;
    return TryGetClaimable(track) || (DailyRewardQuestCategory_ && DailyRewardQuestCategory_->IsAnyQuestClaimable());
}

bool DailyRewardManager::TryGetClaimable(Ref<ADailyRewardTrack>& track) const {
    // The first claimable track in the configured order wins, and empty entries are passed over.
    // If there is none, `track` is set to null, whatever it held before.
    const auto found = std::ranges::find_if(
        DailyRewardTracks_, [](const Ref<ADailyRewardTrack>& each) { return each && each->IsClaimable(); });
    track = found != DailyRewardTracks_.end() ? *found : nullptr;
    return bool(track);
}

double DailyRewardManager::GetTimeForFirstDayDelay() const {
    TimeSpan left;
    // Without a running timer `left` keeps its initial value, so a delay that has ended or never
    // begun doesn't count.
    if (timers_->IsTimerRunning(FIRST_DAY_DELAY_TIMER)) timers_->GetRemainingTimeSpan(FIRST_DAY_DELAY_TIMER, left);
    return left.TotalSeconds();
}

void DailyRewardManager::PopulateDependencies(TypeSet& dependencies) const {
    dependencies.Add<ITimerManager, IGlobalRewardClaimer>();
}

Task<> DailyRewardManager::LoadRoutine(Action<float>) {
    timers_ = AGame::Service<ITimerManager>();
    TimerListener_->Enable(DAILY_REWARDS_TIMER_ID);
    TimerListener_->SignalOnTimerStateChange().AddListener(Bind<&DailyRewardManager::OnTimerStateChanged>(this));
    tracksUpdated_.AddListener(Bind<&DailyRewardManager::UpdateNotification>(this));

    for (const Ref<ADailyRewardTrack>& track : DailyRewardTracks_)
        if (track) RegisterTrack(*track);
    // Only after the tracks have their store, since without it none of them counts as claimable.
    UpdateNotification();

    if (CheckFirstDay()) StartFirstDayDelay();
    // A day timer still running from an earlier session is kept, so a restart of the game doesn't
    // shift the end of the day.
    if (!TimerListener_->IsRunning()) RestartTimer();
    // The quests are not among the dependencies, so the tracks work without waiting for them.
    AGame::OnServiceWeak<QuestManager>(Bind<&DailyRewardManager::WatchQuests>(this));
    co_return;
}

void DailyRewardManager::RegisterTrack(ADailyRewardTrack& track) {
    // Comes before the signals are connected, since listeners ask the track for its state and it
    // needs the store to answer.
    track.Initialize(DailyRewardDataSO());
    track.TrackUpdatedSignal().AddListener(RelayTo(tracksUpdated_));
    track.RewardClaimedSignal().AddListener(RelayTo(anyTrackClaimed_));
    newDay_.AddListener(Bind<&ADailyRewardTrack::OnDayChanged>(&track));
}

void DailyRewardManager::UpdateNotification() {
    if (NotificationHolder_) NotificationHolder_->OwnNotificationEnabled(IsAnyClaimable());
}

void DailyRewardManager::StartFirstDayDelay() {
    // The delay may have run out while the game was closed. One that is still running is only
    // listened to, and a new timer is created just when there is neither.
    if (timers_->IsTimerExpired(FIRST_DAY_DELAY_TIMER)) return EndFirstDayDelay();
    if (!timers_->IsTimerRunning(FIRST_DAY_DELAY_TIMER))
        timers_->CreateTimer(FIRST_DAY_DELAY_TIMER, TimeSpan(FirstDayDelay_));
    timers_->AddExpiredTimerListener(FIRST_DAY_DELAY_TIMER, [self = Ref(this)](const Ref<ITimerInfo>&) {
        if (self) self->EndFirstDayDelay();
    });
}

void DailyRewardManager::EndFirstDayDelay() {
    // Set before the signal, so that listeners already find the first day over.
    DailyRewardDataSO()->SetFirstOpen(false);
    tracksUpdated_.Dispatch();
}

void DailyRewardManager::RestartTimer() {
    // The time left to the end of the current one-day cycle, counted from CyclesStartDate. With
    // cycles that turn at 06:00, it is 10 hours at 20:00.
    const TimeSpan untilNextDay =
        TimerUtils::GetNextExpirationPeriod(TimerUtils::Now(), TimeSpan::FromDays(1), CyclesStartDate_.Value());
    TimerListener_->ExpireTimer(IfPaused::Unpause, Expiry::Immediately);
    TimerListener_->StartTimer(untilNextDay);
}

void DailyRewardManager::OnTimerStateChanged(TimerState state) {
    if (state != TimerState::Expired) return;
    // The next day's timer is set before anyone hears of the new day, so that listeners asking for
    // the time left get that of the new day.
    RestartTimer();
    // Each track answers with its own update signal, which is relayed to tracksUpdated_ and so
    // refreshes the notification.
    newDay_.Dispatch();
}

// The quests load later than the tracks, and may bring a reward that waits from the last session.
void DailyRewardManager::WatchQuests(Ref<QuestManager> quests) {
    // The listener checks that the manager still exists, since it isn't removed in OnDestroy.
    quests->QuestRewardClaimedSignal().AddListener([self = Ref(this)](const auto&...) {
        if (self) self->UpdateNotification();
    });
    UpdateNotification();
}

void DailyRewardManager::OnDestroy() {
    ALoadableServiceManager::OnDestroy();
    // The listener is enabled at the start of LoadRoutine. If that never ran, no track was
    // connected and there is nothing to undo.
    if (!TimerListener_->Enabled()) return;
    TimerListener_->Dispose();
    for (const Ref<ADailyRewardTrack>& track : DailyRewardTracks_)
        if (track) UnregisterTrack(*track);
    UpdateNotification();
}

void DailyRewardManager::UnregisterTrack(ADailyRewardTrack& track) {
    // Has to mirror RegisterTrack: a signal connected there and not removed here would go on
    // calling into a manager that is gone.
    track.TrackUpdatedSignal().RemoveListener(RelayTo(tracksUpdated_));
    track.RewardClaimedSignal().RemoveListener(RelayTo(anyTrackClaimed_));
    newDay_.RemoveListener(Bind<&ADailyRewardTrack::OnDayChanged>(&track));
}

} // namespace Entities
