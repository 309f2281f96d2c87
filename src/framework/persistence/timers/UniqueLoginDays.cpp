/*
 * Raises a stored counter by one for a new local day and announces the change through an event.
 * CheckForLogin does all of this; it runs once when the game has loaded and again from the
 * midnight timer that the handler holds until it is destroyed. Count and date live in Preferences,
 * not in the handler, so the static methods need no object. The requirement reads its value from
 * there too and takes the event only as a signal that its state has changed.
 */
#include "framework/persistence/timers/UniqueLoginDays.h"

#include "engine/base/NumberText.h"
#include "engine/device/Preferences.h"
#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"
#include "framework/persistence/timers/MidnightTimer.h"
#include "framework/persistence/timers/TimerUtils.h"
#include "framework/utils/time/DateTimeHelper.h"

namespace Qorv {
namespace {

constexpr std::string_view CounterKey = "LoginDaysCounter";
constexpr std::string_view LastDateKey = "LastLoginDate";

} // namespace

REGISTER_TYPE(UniqueLoginDaysHandler);
REGISTER_TYPE(UniqueLoginDaysRequirement);

void UniqueLoginDaysHandler::OnCreate() {
    AGame::WhenLoadedPromise()->Then(Bind<&UniqueLoginDaysHandler::OnGameLoaded>(this));
}

void UniqueLoginDaysHandler::OnGameLoaded() {
    CheckForLogin();
    midnight_ = MidnightTimer::Start(DateTimeKind::Local, &CheckForLogin);
}

void UniqueLoginDaysHandler::CheckForLogin() {
    const std::int64_t today = DateTimeHelper::ToEpochTimeInSeconds(TimerUtils::Today());
    // Both sides are midnights, so a second check on the same day finds them equal and stops. With
    // 1641600000 stored, a today of 1641686400, one day of 86400 seconds later, goes on to count.
    if (LastLoginDate() >= today) return;
    const int count = LoginDaysCounter() + 1;
    Preferences::SetInt(CounterKey, count);
    Preferences::SetString(LastDateKey, ToText(today));
    Preferences::Save();
    // Comes after the new count is stored, because a listener such as the requirement reads
    // LoginDaysCounter, not the number in the event.
    if (const auto& events = AGame::GlobalEventAggregator())
        events->Trigger(EventUniqueLoginDaysCounterChanged{.CurrentUniqueLoginDaysCount = count});
}

int UniqueLoginDaysHandler::LoginDaysCounter() {
    return Preferences::GetInt(CounterKey);
}

std::int64_t UniqueLoginDaysHandler::LastLoginDate() {
    std::int64_t seconds = 0;
    // Text that doesn't parse gives 0, which is earlier than today, so the next check counts the
    // day.
    return TryParse(Preferences::GetString(LastDateKey), seconds) ? seconds : 0;
}

void UniqueLoginDaysRequirement::RegisterListeners() {
    AGame::GlobalEventAggregator()->Register<EventUniqueLoginDaysCounterChanged>(
        Bind<&UniqueLoginDaysRequirement::OnCounterChanged>(this));
}

void UniqueLoginDaysRequirement::UnregisterListeners() {
    if (const auto& events = AGame::GlobalEventAggregator())
        events->Unregister<EventUniqueLoginDaysCounterChanged>(
            Bind<&UniqueLoginDaysRequirement::OnCounterChanged>(this));
}

bool UniqueLoginDaysRequirement::TryGetValue(int& value) const {
    value = UniqueLoginDaysHandler::LoginDaysCounter();
    return true;
}

} // namespace Qorv
