/*
 * Counts sessions in the device preferences and announces each new one. On focus, a last activity
 * within MIN_SESSION_INTERVAL continues the old session; otherwise a routine waits
 * MIN_SESSION_DURATION before it counts a new one. Losing focus renews the activity time of a
 * running session, or else cancels the wait, so a short look at the game doesn't count.
 */
#include "framework/analytics/sessions/SessionsCounterHandler.h"

#include "engine/app/Application.h"
#include "engine/base/Clock.h"
#include "engine/base/NumberText.h"
#include "engine/device/Preferences.h"
#include "engine/reflection/Describe.h"
#include "framework/utils/time/DateTimeHelper.h"

namespace Qorv {
namespace {

// Coming back is what counts as a conversion, and only the first few times.
constexpr int FirstReportedSession = 2;
// Both ends are included, so sessions 2, 3, 4 and 5 are reported.
constexpr int LastReportedSession = 5;

std::int64_t CurrentTimestamp() {
    return DateTimeHelper::ToEpochTimeInSeconds(Clock::UtcNow());
}

bool IsLastSessionStillActive() {
    // A gap of exactly the interval still belongs to the old session.
    return CurrentTimestamp() - SessionsCounterHandler::MIN_SESSION_INTERVAL <=
           SessionsCounterHandler::LastKnownSessionActiveTimestamp();
}

} // namespace

REGISTER_TYPE(SessionsCounterHandler);

int SessionsCounterHandler::SessionsCounter() {
    return Preferences::GetInt(SESSIONS_COUNTER_PLAYER_PREFS_KEY);
}

std::int64_t SessionsCounterHandler::LastKnownSessionActiveTimestamp() {
    std::int64_t seconds = 0;
    // Text that can't be parsed gives 0, which reads as a session long over.
    return TryParse(Preferences::GetString(SESSIONS_TOKEN_PLAYER_PREFS_KEY), seconds) ? seconds : 0;
}

void SessionsCounterHandler::LastKnownSessionActiveTimestamp(std::int64_t seconds) {
    Preferences::SetString(SESSIONS_TOKEN_PLAYER_PREFS_KEY, std::to_string(seconds));
}

DateTime SessionsCounterHandler::LastKnownSessionActiveTime() {
    return DateTime::UnixEpoch.AddSeconds(static_cast<double>(LastKnownSessionActiveTimestamp()));
}

// The game got the focus before this object was there, and the analytics service may never arrive.
void SessionsCounterHandler::OnCreate() {
    AAnalyticsModule::OnCreate();
    if (Application::HasFocus()) CheckForNewSession();
}

void SessionsCounterHandler::OnAppFocus(bool hasFocus) {
    if (hasFocus) return CheckForNewSession();
    if (isSessionActive_) return KeepSessionActive();
    sessionStart_.Stop();
}

void SessionsCounterHandler::CheckForNewSession() {
    if (IsLastSessionStillActive()) return KeepSessionActive();
    // Without this, losing focus during the wait would renew the old session instead of cancelling
    // the new one.
    isSessionActive_ = false;
    // A second focus event must not start a second wait.
    if (!sessionStart_.IsRunning()) sessionStart_ = StartRoutine(StartSessionAfterMinimumDuration());
}

Routine SessionsCounterHandler::StartSessionAfterMinimumDuration() {
    co_await Wait::RealSeconds(MIN_SESSION_DURATION);
    // Asked again, since a session may have become active during the wait.
    if (!IsLastSessionStillActive()) StartNewSession();
}

void SessionsCounterHandler::StartNewSession() {
    const int count = SessionsCounter() + 1;
    Preferences::SetInt(SESSIONS_COUNTER_PLAYER_PREFS_KEY, count);
    // Renews the activity time at once, so that later checks see this session as running and don't
    // count it again.
    KeepSessionActive();
    // Only the conversion depends on analytics; the count is saved and the event triggered either
    // way. The third session is logged as "user_session_3".
    if (Analytics() && count >= FirstReportedSession && count <= LastReportedSession)
        LogConversionEvent(Format("user_session_{0}", count));
    if (const auto& bus = AGame::GlobalEventAggregator())
        bus->Trigger(EventSessionCounterChanged{.CurrentSessionNumber = SessionsCounter()});
}

void SessionsCounterHandler::KeepSessionActive() {
    isSessionActive_ = true;
    LastKnownSessionActiveTimestamp(CurrentTimestamp());
}

} // namespace Qorv
