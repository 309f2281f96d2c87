#pragma once
// The timer service, on the device's clock and in an encrypted file of its own. It reads that file when it is created,
// so it comes after GlobalData. The running timers are kept in order of expiry: a refresh looks at the first alone.

#include "engine/base/OrderedMap.h"
#include "framework/core/services/AService.h"
#include "framework/persistence/timers/TimeManagerSO.h"

namespace Qorv {

class ADataStorage;

class LocalTimerManager : public AServiceManager<ITimerManager>, public virtual ITimerManager {
public:
    static void Describe(TypeBuilder<LocalTimerManager>& type);

    using ITimerManager::CreateTimer;
    using ITimerManager::IncreaseActiveTimer;

    Signal<TimerRefreshEvent, Ref<ITimerInfo>>& OnRefreshSignal() override { return onRefresh_; }
    void AddExpiredTimerListener(const std::string& timerID, const TimerAction& action) override;
    void RemoveExpiredTimerListener(const std::string& timerID, const TimerAction& action) override;

    Ref<ITimerInfo> CreateTimer(const std::string& timerID, float seconds, TimerParameter param = {}) override;
    Ref<ITimerInfo> PauseRunningTimer(const std::string& timerID) override;
    Ref<ITimerInfo> UnpauseTimer(const std::string& timerID) override;
    bool IncreaseActiveTimer(const std::string& timerID, float seconds) override;
    bool ChangeActiveTimerDuration(const std::string& timerID, float seconds) override;
    bool ChangeActiveTimerParam(const std::string& timerID, TimerParameter newParam) override;

    bool ExpireRunningTimer(const std::string& timerID, Expiry expiry) override;
    bool ExpirePausedTimer(const std::string& timerID, IfPaused ifPaused, Expiry expiry) override;
    void SetAllExpired() override;

    bool RemoveActiveTimer(const std::string& timerID) override { return Remove(Find(active_, timerID)); }
    bool RemoveExpiredTimer(const std::string& timerID) override { return Remove(Find(expired_, timerID)); }
    void ClearAllExpiredTimers() override;
    void ClearAllActiveTimers() override;

    Ref<ITimerInfo> GetActiveTimerInfo(const std::string& timerID) override;
    Ref<ITimerInfo> GetExpiredTimerInfo(const std::string& timerID) const override;
    std::vector<std::string> GetAllActiveTimerIDs() const override { return active_.Keys(); }
    std::vector<std::string> GetAllExpiredTimerIDs() const override { return expired_.Keys(); }
    void GetUnconsumedExpiredTimers(const TimerAction& callback) const override;
    Timers GetRunningTimersWithPrefix(std::string_view prefix, Timers found = {}) const override;
    Timers GetExpiredTimersWithPrefix(std::string_view prefix, Timers found = {}) const override;
    bool GetRemainingTicks(const std::string& timerID, std::int64_t& ticks) const override;
    bool GetRemainingTicks(const Ref<ITimerInfo>& timer, std::int64_t& ticks) const override;

    bool IsTimerActive(const std::string& timerID) override;
    bool IsTimerRunning(const std::string& timerID) override;
    bool IsTimerPaused(const std::string& timerID) override;
    bool IsTimerExpired(const std::string& timerID) override;
    bool IsTimerDefined(const std::string& timerID) const override;
    static bool IsTicksExpired(std::int64_t ticks);
    static bool IsDateExpired(DateTime date) { return IsTicksExpired(date.Ticks()); }

    // Whether one has ended in this frame because its time was over. What that changes isn't the player's doing.
    static bool HasAnyEndedInFrame();

    bool RefreshTimerInfo(const Ref<ITimerInfo>& timer) override;
    void RefreshAll() override;
    void Save() override;

protected:
    void OnCreate() override;

private:
    using Timer = Ref<TimerInfoSO>;
    using Index = OrderedMap<std::string, Timer>;

    void OnFrame() override;

    // None if there is no such timer.
    static Timer Find(const Index& index, const std::string& timerID);
    Timer FindRunning(const std::string& timerID) const;
    Timer FindPaused(const std::string& timerID) const;

    // Takes it out of the lists and the indexes, and gives it back.
    Timer Withdraw(const std::string& timerID);
    void Reschedule(const Timer& timer, std::int64_t expireTicks);
    void Announce(TimerRefreshEvent event, const Timer& timer);
    void SaveAtEndOfFrame();
    bool ExpireIfDue(const Timer& timer);
    bool Expire(Timer timer);
    bool Remove(Timer timer);

    std::string UniqueSaveID_ = "casy";
    int UpdateInterval_ = 10; // Frames from one refresh to the next; negative for never.

    Ref<ADataStorage> storage_;
    Ref<TimeManagerSO> data_ = New<TimeManagerSO>();
    Index active_;
    Index expired_;
    Signal<TimerRefreshEvent, Ref<ITimerInfo>> onRefresh_;
    std::unordered_map<std::string, Event<Ref<ITimerInfo>>> expiredCallbacks_;
    int framesSinceRefresh_ = 0;
    int frameOfLastEnd_ = -1;
};

} // namespace Qorv
