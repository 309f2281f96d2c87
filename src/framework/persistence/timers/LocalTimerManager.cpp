/*
 * Moves named timers between three saved lists, running, paused and expired, and finds them
 * through two indexes by ID: active_ covers the first two lists, expired_ the third. A list and
 * its index have to change together. Every few frames, and inside several queries, RefreshAll
 * takes overdue timers from the front of the running list, which Reschedule keeps sorted. Expire
 * moves each one before it tells the listeners, since they may call back into the service.
 */
#include "framework/persistence/timers/LocalTimerManager.h"

#include "engine/reflection/Describe.h"
#include "framework/persistence/storage/JsonNetDataStorageDirty.h"
#include "framework/persistence/storage/SaveKeys.h"
#include "framework/persistence/timers/TimerUtils.h"
#include "framework/persistence/timers/UniqueLoginDays.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {
namespace {

std::int64_t NowTicks() {
    return TimerUtils::Now().Ticks();
}

ITimerManager::Timers AddWithPrefix(const TimeManagerSO::List& timers, std::string_view prefix,
                                    ITimerManager::Timers found) {
    for (const Ref<TimerInfoSO>& timer : timers)
        if (timer->ID().starts_with(prefix)) found.push_back(timer);
    return found;
}

// An event walks the list as it stood at the start. Here whoever is added meanwhile is told too, and whoever is removed
// isn't any more. So the list is looked at anew after each call.
void TellEachOnce(const Event<Ref<ITimerInfo>>& callbacks, const Ref<ITimerInfo>& timer) {
    std::vector<BaseCallback> told;
    for (bool isDone = false; !isDone;) {
        isDone = true;
        // Each pass calls at most one callback that isn't in told, and a pass that calls none ends
        // the loop. With A and B listed, if A removes B and adds C, the passes call A, then C,
        // then nobody.
        callbacks.ForEach([&](const BaseCallback& callback) {
            if (!isDone || std::ranges::count(told, callback) > 0) return;
            isDone = false;
            told.push_back(callback);
            Logger::Guard([&] { callback.Invoke<void, Ref<ITimerInfo>>(timer); });
        });
    }
}

} // namespace

REGISTER_TYPE(LocalTimerManager);

void LocalTimerManager::Describe(TypeBuilder<LocalTimerManager>& type) {
    type.Base<ABaseServiceManager>();
    type.Implements<ITimerManager>();
    type.Requires<UniqueLoginDaysHandler>();
    type.Field("UniqueSaveID", &LocalTimerManager::UniqueSaveID_);
    type.Field("UpdateInterval", &LocalTimerManager::UpdateInterval_);
}

// Until this runs, data_ is an empty object of its own: queries work, but CreateTimer refuses for
// want of a storage. The indexes are rebuilt here from the loaded lists.
void LocalTimerManager::OnCreate() {
    const auto storage = JsonNetDataStorageDirty<TimeManagerSO>::Create(
        {.uniqueSaveID = UniqueSaveID_, .password = SaveKeys::Instance()->TimersPassword(), .serverSync = true});
    storage_ = storage;
    data_ = storage->Data();

    const auto enter = [](TimeManagerSO::List& timers, Index& index) {
        // An empty entry would break the reading of IDs here and in later walks, and at the front
        // of the running list it would stop every refresh.
        std::erase_if(timers, [](const Timer& timer) { return !timer; });
        for (const Timer& timer : timers)
            index.try_emplace(timer->ID(), timer);
    };
    enter(data_->expiredTimers, expired_);
    enter(data_->runningTimers, active_);
    enter(data_->pausedTimers, active_);
    AServiceManager::OnCreate();
}

void LocalTimerManager::OnFrame() {
    // A negative interval returns before the count is touched. With 10, every tenth frame
    // refreshes; 0 and 1 both mean every frame.
    if (UpdateInterval_ < 0 || ++framesSinceRefresh_ < UpdateInterval_) return;
    framesSinceRefresh_ = 0;
    RefreshAll();
}

void LocalTimerManager::AddExpiredTimerListener(const std::string& timerID, const TimerAction& action) {
    expiredCallbacks_[timerID].AddUnique(action);
}

void LocalTimerManager::RemoveExpiredTimerListener(const std::string& timerID, const TimerAction& action) {
    if (expiredCallbacks_.contains(timerID)) expiredCallbacks_[timerID].Remove(action);
}

Ref<ITimerInfo> LocalTimerManager::CreateTimer(const std::string& timerID, float seconds, TimerParameter param) {
    if (timerID.empty() || !storage_) {
        Debug::LogErrorFormat("{0}Trying to create timer with {1}", Log::I(this),
                              timerID.empty() ? "'null' or 'empty string' timerID" : "'null' instances of objects");
        return nullptr;
    }
    const std::int64_t expireTicks = TimerUtils::Now().AddSeconds(seconds).Ticks();
    // Reusing the old object is what lets its holders follow a restart.
    Timer timer = Withdraw(timerID);
    if (!timer) timer = New<TimerInfoSO>();
    timer->id_ = timerID;
    timer->param_ = std::move(param);
    timer->duration_ = seconds;
    // Cleared before Reschedule, which leaves a paused timer out of the running list.
    timer->pauseTicks_ = 0;
    timer->isExpired_ = timer->isConsumed_ = false;
    active_[timerID] = timer;
    Reschedule(timer, expireTicks);
    Announce(TimerRefreshEvent::Added, timer);
    return timer;
}

Ref<ITimerInfo> LocalTimerManager::PauseRunningTimer(const std::string& timerID) {
    const Timer timer = FindRunning(timerID);
    if (!timer) return nullptr;
    std::erase(data_->runningTimers, timer);
    data_->pausedTimers.push_back(timer);
    timer->pauseTicks_ = NowTicks();
    Announce(TimerRefreshEvent::Updated, timer);
    return timer;
}

Ref<ITimerInfo> LocalTimerManager::UnpauseTimer(const std::string& timerID) {
    const Timer timer = FindPaused(timerID);
    if (!timer) return nullptr;
    std::erase(data_->pausedTimers, timer);
    // The expiry moves by the length of the pause: due at 1000, paused at 400 and resumed at 900,
    // it is due at 1500, with 600 left as before. The exchange also clears the pause, without
    // which Reschedule would not put the timer back in the running list.
    const std::int64_t pausedFor = NowTicks() - std::exchange(timer->pauseTicks_, 0);
    Reschedule(timer, timer->expireTicks_ + pausedFor);
    Announce(TimerRefreshEvent::Updated, timer);
    return timer;
}

bool LocalTimerManager::IncreaseActiveTimer(const std::string& timerID, float seconds) {
    const Timer timer = Find(active_, timerID);
    if (!timer) return false;
    // Expiry and duration shift alike, so the time already used is kept: 60 s with 20 left, raised
    // by 30, becomes 90 s with 50 left. A negative amount can make a running timer overdue, which
    // the next refresh settles.
    Reschedule(timer, (TimeSpan(timer->expireTicks_) + TimeSpan::FromSeconds(seconds)).Ticks());
    timer->duration_ += seconds;
    Announce(TimerRefreshEvent::Updated, timer);
    return true;
}

bool LocalTimerManager::ChangeActiveTimerDuration(const std::string& timerID, float seconds) {
    const Timer timer = Find(active_, timerID);
    if (!timer) return false;
    const DateTime now = TimerUtils::Now();
    Reschedule(timer, now.AddSeconds(seconds).Ticks());
    // Otherwise the pause so far would come on top of the new duration.
    if (timer->IsPaused()) timer->pauseTicks_ = now.Ticks();
    timer->duration_ = seconds;
    Announce(TimerRefreshEvent::Updated, timer);
    return true;
}

bool LocalTimerManager::ChangeActiveTimerParam(const std::string& timerID, TimerParameter newParam) {
    const Timer timer = Find(active_, timerID);
    if (!timer) return false;
    timer->param_ = std::move(newParam);
    Announce(TimerRefreshEvent::Updated, timer);
    return true;
}

bool LocalTimerManager::ExpireRunningTimer(const std::string& timerID, Expiry expiry) {
    const Timer timer = FindRunning(timerID);
    if (!timer) return false;
    Reschedule(timer, NowTicks());
    // Fills the count so that the next OnFrame refreshes, unless the interval is negative.
    framesSinceRefresh_ = UpdateInterval_;
    // Goes past ExpireIfDue, so frameOfLastEnd_ stays as it was. Expire itself marks nothing for
    // saving.
    if (expiry == Expiry::Immediately) Expire(timer);
    SaveAtEndOfFrame();
    return true;
}

bool LocalTimerManager::ExpirePausedTimer(const std::string& timerID, IfPaused ifPaused, Expiry expiry) {
    const Timer timer = FindPaused(timerID);
    if (!timer) return false;
    if (ifPaused == IfPaused::Unpause) {
        UnpauseTimer(timerID);
        ExpireRunningTimer(timerID, expiry);
    } else {
        // With both at 900, nothing is left; unpaused at 950, the expiry moves to 950 and the
        // timer is due at once.
        timer->expireTicks_ = timer->pauseTicks_ = NowTicks();
        Announce(TimerRefreshEvent::Updated, timer);
    }
    return true;
}

void LocalTimerManager::SetAllExpired() {
    const std::int64_t now = NowTicks();
    // One shared value keeps the list sorted, so it is written directly; Reschedule would change
    // the list under this loop. Paused timers are left alone.
    for (const Timer& timer : data_->runningTimers)
        timer->expireTicks_ = now;
    RefreshAll();
}

void LocalTimerManager::ClearAllExpiredTimers() {
    data_->expiredTimers.clear();
    expired_.clear();
    SaveAtEndOfFrame();
}

void LocalTimerManager::ClearAllActiveTimers() {
    data_->runningTimers.clear();
    data_->pausedTimers.clear();
    active_.clear();
    SaveAtEndOfFrame();
}

Ref<ITimerInfo> LocalTimerManager::GetActiveTimerInfo(const std::string& timerID) {
    const Timer timer = Find(active_, timerID);
    ExpireIfDue(timer);
    return timer;
}

Ref<ITimerInfo> LocalTimerManager::GetExpiredTimerInfo(const std::string& timerID) const {
    return Find(expired_, timerID);
}

// A callback may restart or remove timers later in the copy. A restarted one is still the same
// object, so the look into expired_ tells whether it is still expired.
void LocalTimerManager::GetUnconsumedExpiredTimers(const TimerAction& callback) const {
    // A copy, since consuming usually restarts or removes the timer.
    for (const Timer& timer : TimeManagerSO::List(data_->expiredTimers))
        if (!timer->IsConsumed() && Find(expired_, timer->ID()) == timer) callback(timer);
}

ITimerManager::Timers LocalTimerManager::GetRunningTimersWithPrefix(std::string_view prefix, Timers found) const {
    return AddWithPrefix(data_->runningTimers, prefix, std::move(found));
}

ITimerManager::Timers LocalTimerManager::GetExpiredTimersWithPrefix(std::string_view prefix, Timers found) const {
    return AddWithPrefix(data_->expiredTimers, prefix, std::move(found));
}

bool LocalTimerManager::GetRemainingTicks(const std::string& timerID, std::int64_t& ticks) const {
    return GetRemainingTicks(Find(active_, timerID), ticks);
}

bool LocalTimerManager::GetRemainingTicks(const Ref<ITimerInfo>& timer, std::int64_t& ticks) const {
    ticks = TimeSpan::MaxValue.Ticks();
    if (!timer.Is<TimerInfoSO>()) return false;
    ticks = timer->ExpireTicks() - (timer->IsPaused() ? timer->PauseTicks() : NowTicks());
    return true;
}

// Even this question can expire timers and call listeners through RefreshAll, as can the three
// below. IsTimerDefined only looks at the indexes.
bool LocalTimerManager::IsTimerActive(const std::string& timerID) {
    RefreshAll();
    return active_.contains(timerID);
}

bool LocalTimerManager::IsTimerRunning(const std::string& timerID) {
    RefreshAll();
    return bool(FindRunning(timerID));
}

bool LocalTimerManager::IsTimerPaused(const std::string& timerID) {
    RefreshAll();
    return bool(FindPaused(timerID));
}

bool LocalTimerManager::IsTimerExpired(const std::string& timerID) {
    RefreshAll();
    return expired_.contains(timerID);
}

bool LocalTimerManager::IsTimerDefined(const std::string& timerID) const {
    return active_.contains(timerID) || expired_.contains(timerID);
}

bool LocalTimerManager::IsTicksExpired(std::int64_t ticks) {
    return NowTicks() >= ticks;
}

bool LocalTimerManager::HasAnyEndedInFrame() {
    const auto timers = AGame::Service<ITimerManager>().As<LocalTimerManager>();
    return timers && timers->frameOfLastEnd_ == Time::FrameCount();
}

bool LocalTimerManager::RefreshTimerInfo(const Ref<ITimerInfo>& timer) {
    return ExpireIfDue(timer.As<TimerInfoSO>());
}

void LocalTimerManager::RefreshAll() {
    // Listeners create and remove timers meanwhile, so the first is read anew each time.
    bool hasAnyExpired = false;
    // The list is sorted, so a first timer that isn't due means that none is. One that a listener
    // restarts with no time left is due again in this same pass.
    while (!data_->runningTimers.empty() && ExpireIfDue(data_->runningTimers.front()))
        hasAnyExpired = true;
    if (hasAnyExpired) Announce(TimerRefreshEvent::GlobalRefresh, nullptr);
}

void LocalTimerManager::Save() {
    data_->SetDirty(DirtyFlag::Immediate);
}

LocalTimerManager::Timer LocalTimerManager::Find(const Index& index, const std::string& timerID) {
    // The reference is copied out, so the timer outlives its erasure from the index.
    const Timer* timer = index.Find(timerID);
    return timer ? *timer : nullptr;
}

// Running or paused is told by pauseTicks_, not by the list, so the two must change together.
LocalTimerManager::Timer LocalTimerManager::FindRunning(const std::string& timerID) const {
    const Timer timer = Find(active_, timerID);
    return timer && !timer->IsPaused() ? timer : nullptr;
}

LocalTimerManager::Timer LocalTimerManager::FindPaused(const std::string& timerID) const {
    const Timer timer = Find(active_, timerID);
    return timer && timer->IsPaused() ? timer : nullptr;
}

LocalTimerManager::Timer LocalTimerManager::Withdraw(const std::string& timerID) {
    const Timer timer = Find(expired_.contains(timerID) ? expired_ : active_, timerID);
    // By ID rather than by object, so a second saved entry with the same ID goes too.
    for (TimeManagerSO::List* list : {&data_->runningTimers, &data_->pausedTimers, &data_->expiredTimers})
        std::erase_if(*list, [&](const Timer& other) { return other->ID() == timerID; });
    active_.erase(timerID);
    expired_.erase(timerID);
    return timer;
}

void LocalTimerManager::Reschedule(const Timer& timer, std::int64_t expireTicks) {
    timer->expireTicks_ = expireTicks;
    if (timer->IsPaused()) return;
    TimeManagerSO::List& running = data_->runningTimers;
    // Callers pass a reference of their own, not the list's element, since this shifts the
    // elements.
    std::erase(running, timer);
    const auto isLater = [&](const Timer& other) { return other->expireTicks_ > expireTicks; };
    // Goes behind those due at the same tick: a new 20 among 10, 20 and 30 lands before the 30.
    running.insert(std::ranges::find_if(running, isLater), timer);
}

void LocalTimerManager::Announce(TimerRefreshEvent event, const Timer& timer) {
    SaveAtEndOfFrame();
    onRefresh_.Dispatch(event, timer);
}

// Whatever the timer renews, such as the quests of a week, is then saved with it. If the timer went first and the game
// died in between, they would not be renewed at all.
void LocalTimerManager::SaveAtEndOfFrame() {
    data_->SetDirty(DirtyFlag::OnEndOfFrame);
}

bool LocalTimerManager::ExpireIfDue(const Timer& timer) {
    if (!timer || timer->IsPaused() || timer->IsExpired() || !IsTicksExpired(timer->expireTicks_)) return false;
    // Set before Expire, so that listeners already see it in HasAnyEndedInFrame.
    frameOfLastEnd_ = Time::FrameCount();
    return Expire(timer);
}

// By value, because RefreshAll passes the front element of the list, which the erase below would
// replace with the next timer.
bool LocalTimerManager::Expire(Timer timer) {
    const auto place = std::ranges::find(data_->runningTimers, timer);
    // Someone may still hold a timer that was removed; once overdue it can reach this point and
    // must not enter the expired list.
    if (place == data_->runningTimers.end()) return false;
    data_->runningTimers.erase(place);
    data_->expiredTimers.push_back(timer);
    active_.erase(timer->ID());
    expired_[timer->ID()] = timer;
    timer->isExpired_ = true;

    onRefresh_.Dispatch(TimerRefreshEvent::Expired, timer);
    // Looked up after the signal, whose listeners may have added some. Entries of this map stay in
    // place when others are added, so a callback may add listeners for other IDs.
    if (const auto callbacks = expiredCallbacks_.find(timer->ID()); callbacks != expiredCallbacks_.end())
        TellEachOnce(callbacks->second, timer);
    return true;
}

bool LocalTimerManager::Remove(Timer timer) {
    if (!timer) return false;
    Withdraw(timer->ID());
    Announce(TimerRefreshEvent::Disposed, timer);
    return true;
}

} // namespace Qorv
