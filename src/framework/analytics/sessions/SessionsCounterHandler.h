#pragma once
// Counts the player's sessions on this device. A new one begins when the app has had the focus for ten seconds, after
// more than half an hour without activity. The count lies in the preferences, so no save file or cloud copy holds it.

#include "engine/base/DateTime.h"
#include "framework/analytics/AAnalyticsModule.h"

namespace Qorv {

struct EventSessionCounterChanged : IEvent {
    int CurrentSessionNumber = 0;
};

class SessionsCounterHandler : public AAnalyticsModule {
public:
    static constexpr const char* SESSIONS_COUNTER_PLAYER_PREFS_KEY = "SessionsCounter";
    static constexpr const char* SESSIONS_TOKEN_PLAYER_PREFS_KEY = "SessionToken";
    // Both are in seconds.
    static constexpr int MIN_SESSION_DURATION = 10;
    static constexpr int MIN_SESSION_INTERVAL = 30 * 60;

    static int SessionsCounter();

    // In seconds since 1970. It is 0 if nothing readable is stored.
    static std::int64_t LastKnownSessionActiveTimestamp();
    static void LastKnownSessionActiveTimestamp(std::int64_t seconds);
    static DateTime LastKnownSessionActiveTime();

protected:
    void OnCreate() override;
    void RegisterListeners() override { CheckForNewSession(); }
    void OnAppFocus(bool hasFocus) override;

private:
    void CheckForNewSession();
    Routine StartSessionAfterMinimumDuration();
    void StartNewSession();
    void KeepSessionActive();

    RoutineHandle sessionStart_;
    bool isSessionActive_ = false;
};

} // namespace Qorv
