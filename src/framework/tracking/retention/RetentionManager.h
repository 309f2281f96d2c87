#pragma once
// Counts for how many days the player has had an account, and reports the days that matter for retention. A day counts
// when the player is there on it; the days in between are never reported.

#include "engine/base/DateTime.h"
#include "framework/core/services/AService.h"

namespace Qorv {

template <class T> class ABasePersistentVariable;

struct EventRetentionCounterChanged : IEvent {
    int CurrentRetention = 0;
};

class RetentionManager : public ALoadableServiceManager<RetentionManager> {
public:
    static constexpr const char* RETENTION_COUNTER_PLAYER_PREFS_KEY = "RetentionCounter";
    // Whole seconds since 1970.
    static constexpr const char* REGISTRATION_DATE_PLAYER_PREFS_KEY = "RegistrationDate";
    static constexpr const char* RETENTION_EVENT_PREFIX = "user_retention_d";

    static void Describe(TypeBuilder<RetentionManager>& type);

    int LastReportedRetention() const;
    Signal<>& RetentionChanged() { return retentionChanged_; }

    // The date of the account, or else the first day on which this device was asked.
    Task<DateTime> GetRegistrationDateAsync();
    Task<> UpdateRetentionCounter();

protected:
    void PopulateDependencies(TypeSet& dependencies) const override;
    Task<> LoadRoutine(Action<float> progress) override { return TryUpdateRetentionCounter(); }
    void OnAppFocus(bool hasFocus) override;

private:
    // Does nothing while the back-end doesn't answer. The next focus tries again.
    Task<> TryUpdateRetentionCounter();
    static DateTime DeviceRegistrationDate();
    void Store(int day);
    static void Report(int day);

    Ref<ABasePersistentVariable<int>> ReportedRetentionVariable_; // Optional. Without it, a preference holds the day.
    Signal<> retentionChanged_;
};

} // namespace Qorv
