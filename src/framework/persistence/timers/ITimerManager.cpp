/*
 * Builds the convenience calls of the timer service on its virtual ones, so that they work alike
 * on top of each implementation. Time spans become float seconds, a decrease becomes a negative
 * increase, and calls that cover several states ask for one state and then the other. Nothing is
 * stored here.
 */
#include "framework/persistence/timers/ITimerManager.h"

#include "engine/reflection/Describe.h"

#include <cmath>

namespace Qorv {
namespace {

// Timers count whole milliseconds and keep their seconds as a float. Both steps round up, so that one that aims at
// midnight doesn't end just before it.
float SecondsOf(TimeSpan span) {
    const double exact = std::ceil(span.TotalMilliseconds()) / 1000;
    const float seconds = static_cast<float>(exact);
    // Near a day, floats lie 1/128 s apart: 86399.995 would become 86399.9921875, and the next
    // float up gives 86400.
    return seconds < exact ? std::nextafter(seconds, std::numeric_limits<float>::max()) : seconds;
}

} // namespace

REGISTER_ENUM(TimerState, Undefined, NotRunning, Running, Paused, Expired);

Ref<ITimerInfo> ITimerManager::CreateTimer(const std::string& timerID, TimeSpan duration, TimerParameter param) {
    return CreateTimer(timerID, SecondsOf(duration), std::move(param));
}

bool ITimerManager::IncreaseActiveTimer(const std::string& timerID, TimeSpan span) {
    return IncreaseActiveTimer(timerID, SecondsOf(span));
}

bool ITimerManager::DecreaseActiveTimer(const std::string& timerID, float seconds) {
    return IncreaseActiveTimer(timerID, -seconds);
}

// The span is rounded up before its sign changes, so a decrease takes off slightly too much rather
// than too little.
bool ITimerManager::DecreaseActiveTimer(const std::string& timerID, TimeSpan span) {
    return DecreaseActiveTimer(timerID, SecondsOf(span));
}

bool ITimerManager::ExpireActiveTimer(const std::string& timerID, IfPaused ifPaused, Expiry expiry) {
    return ExpireRunningTimer(timerID, expiry) || ExpirePausedTimer(timerID, ifPaused, expiry);
}

bool ITimerManager::RemoveTimer(const std::string& timerID) {
    // Stops at the first success: a listener told of the removal may have created the timer again,
    // and the new one must stay.
    return RemoveExpiredTimer(timerID) || RemoveActiveTimer(timerID);
}

void ITimerManager::Clear() {
    ClearAllExpiredTimers();
    ClearAllActiveTimers();
}

Ref<ITimerInfo> ITimerManager::GetTimerInfo(const std::string& timerID) {
    // Looked up first, as this may expire an overdue timer, which is then still returned from
    // here.
    const Ref<ITimerInfo> active = GetActiveTimerInfo(timerID);
    return active ? active : GetExpiredTimerInfo(timerID);
}

std::vector<std::string> ITimerManager::GetAllTimerIDs() const {
    std::vector<std::string> ids = GetAllActiveTimerIDs();
    std::ranges::copy(GetAllExpiredTimerIDs(), std::back_inserter(ids));
    return ids;
}

ITimerManager::Timers ITimerManager::GetTimersWithPrefix(std::string_view prefix, Timers found) const {
    return GetExpiredTimersWithPrefix(prefix, GetRunningTimersWithPrefix(prefix, std::move(found)));
}

bool ITimerManager::GetRemainingTimeSpan(const std::string& timerID, TimeSpan& span) const {
    std::int64_t ticks = 0;
    // A failed call leaves the largest tick count in ticks, hence the explicit zero below.
    const bool isKnown = GetRemainingTicks(timerID, ticks);
    span = TimeSpan(isKnown ? ticks : 0);
    return isKnown;
}

bool ITimerManager::GetRemainingTimeSpan(const Ref<ITimerInfo>& timer, TimeSpan& span) const {
    std::int64_t ticks = 0;
    const bool isKnown = GetRemainingTicks(timer, ticks);
    span = TimeSpan(isKnown ? ticks : 0);
    return isKnown;
}

} // namespace Qorv
