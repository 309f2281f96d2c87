#pragma once
// The service that keeps named countdowns across restarts. A timer is running, paused or expired, and stays expired
// until it is restarted or removed. All of them follow the device's local clock, wherever the player sets it.
// A feature with one timer holds a TimerHandler instead of calling this.
//
// A change is saved at the end of the frame, together with what else has changed in it, such as the quests of a new
// day. An ID that is unknown, or in the wrong state, changes nothing and gives false or none.

#include "engine/Engine.h"
#include "engine/base/DateTime.h"
#include "framework/core/services/IService.h"

namespace Qorv {

enum class TimerState { Undefined, NotRunning, Running, Paused, Expired };
enum class TimerRefreshEvent { GlobalRefresh, Added, Updated, Expired, Disposed };

// For a timer that is expired by hand. One that stays paused has no time left, and expires once it is unpaused.
enum class IfPaused { StayPaused, Unpause };
enum class Expiry { NextFrame, Immediately };

// Free text that a timer carries for its creator.
using TimerParameter = std::optional<std::string>;

// It follows its timer through every change, also through a restart.
class ITimerInfo {
public:
    virtual ~ITimerInfo() = default;

    virtual const std::string& ID() const = 0;
    virtual const TimerParameter& Param() const = 0;
    virtual float Duration() const = 0;
    // Ticks of local time. The second is 0 unless the timer is paused.
    virtual std::int64_t ExpireTicks() const = 0;
    virtual std::int64_t PauseTicks() const = 0;
    virtual bool IsExpired() const = 0;
    virtual bool IsConsumed() const = 0;
    bool IsPaused() const { return PauseTicks() > 0; }
};

class ITimerManager : public virtual IService {
public:
    using Timers = std::vector<Ref<ITimerInfo>>;
    using TimerAction = Action<Ref<ITimerInfo>>;

    // GlobalRefresh comes without a timer, after a pass in which some expired.
    virtual Signal<TimerRefreshEvent, Ref<ITimerInfo>>& OnRefreshSignal() = 0;
    // The timer need not exist yet, and the listener stays through its restarts.
    virtual void AddExpiredTimerListener(const std::string& timerID, const TimerAction& action) = 0;
    virtual void RemoveExpiredTimerListener(const std::string& timerID, const TimerAction& action) = 0;

    // Starts it, or starts it over.
    virtual Ref<ITimerInfo> CreateTimer(const std::string& timerID, float seconds, TimerParameter param = {}) = 0;
    Ref<ITimerInfo> CreateTimer(const std::string& timerID, TimeSpan duration, TimerParameter param = {});
    virtual Ref<ITimerInfo> PauseRunningTimer(const std::string& timerID) = 0;
    virtual Ref<ITimerInfo> UnpauseTimer(const std::string& timerID) = 0;

    // "Active" means running or paused.
    virtual bool IncreaseActiveTimer(const std::string& timerID, float seconds) = 0;
    bool IncreaseActiveTimer(const std::string& timerID, TimeSpan span);
    bool DecreaseActiveTimer(const std::string& timerID, float seconds);
    bool DecreaseActiveTimer(const std::string& timerID, TimeSpan span);
    // Counted from now.
    virtual bool ChangeActiveTimerDuration(const std::string& timerID, float seconds) = 0;
    virtual bool ChangeActiveTimerParam(const std::string& timerID, TimerParameter newParam) = 0;

    virtual bool ExpireRunningTimer(const std::string& timerID, Expiry expiry) = 0;
    virtual bool ExpirePausedTimer(const std::string& timerID, IfPaused ifPaused, Expiry expiry) = 0;
    bool ExpireActiveTimer(const std::string& timerID, IfPaused ifPaused, Expiry expiry);
    virtual void SetAllExpired() = 0;

    bool RemoveTimer(const std::string& timerID);
    virtual bool RemoveActiveTimer(const std::string& timerID) = 0;
    virtual bool RemoveExpiredTimer(const std::string& timerID) = 0;
    // These three tell no listener.
    virtual void ClearAllExpiredTimers() = 0;
    virtual void ClearAllActiveTimers() = 0;
    void Clear();

    // An overdue timer expires inside the first two.
    Ref<ITimerInfo> GetTimerInfo(const std::string& timerID);
    virtual Ref<ITimerInfo> GetActiveTimerInfo(const std::string& timerID) = 0;
    virtual Ref<ITimerInfo> GetExpiredTimerInfo(const std::string& timerID) const = 0;
    virtual std::vector<std::string> GetAllActiveTimerIDs() const = 0;
    virtual std::vector<std::string> GetAllExpiredTimerIDs() const = 0;
    std::vector<std::string> GetAllTimerIDs() const;
    virtual void GetUnconsumedExpiredTimers(const TimerAction& callback) const = 0;
    // These add to the list that they are given. Paused timers are in none of them.
    virtual Timers GetRunningTimersWithPrefix(std::string_view prefix, Timers found = {}) const = 0;
    virtual Timers GetExpiredTimersWithPrefix(std::string_view prefix, Timers found = {}) const = 0;
    Timers GetTimersWithPrefix(std::string_view prefix, Timers found = {}) const;

    // Negative once the time has passed. By ID, only active timers are found. On false, the ticks are the largest
    // there are and the span is zero.
    virtual bool GetRemainingTicks(const std::string& timerID, std::int64_t& ticks) const = 0;
    virtual bool GetRemainingTicks(const Ref<ITimerInfo>& timer, std::int64_t& ticks) const = 0;
    bool GetRemainingTimeSpan(const std::string& timerID, TimeSpan& span) const;
    bool GetRemainingTimeSpan(const Ref<ITimerInfo>& timer, TimeSpan& span) const;

    // All but the last call RefreshAll first.
    virtual bool IsTimerActive(const std::string& timerID) = 0;
    virtual bool IsTimerRunning(const std::string& timerID) = 0;
    virtual bool IsTimerPaused(const std::string& timerID) = 0;
    virtual bool IsTimerExpired(const std::string& timerID) = 0;
    virtual bool IsTimerDefined(const std::string& timerID) const = 0;

    // Expires the timer if it is running and overdue, without saving.
    virtual bool RefreshTimerInfo(const Ref<ITimerInfo>& timer) = 0;
    // Expires all that are overdue, earliest first.
    virtual void RefreshAll() = 0;
    // Now, without whatever else has changed in this frame.
    virtual void Save() = 0;
};

} // namespace Qorv
