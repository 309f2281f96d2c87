/*
 * Works out the player's day since registration on load and on each return of focus, and moves the
 * stored day forward when it has grown. The date comes from the account if there is an account
 * service, otherwise from a date kept on the device. A new day is stored, then signalled to
 * listeners, then offered to analytics. TryUpdateRetentionCounter wraps this path, so a failed
 * request ends as a warning.
 */
#include "framework/tracking/retention/RetentionManager.h"

#include "engine/base/Clock.h"
#include "engine/base/NumberText.h"
#include "engine/device/Preferences.h"
#include "engine/reflection/Describe.h"
#include "framework/analytics/IAnalytics.h"
#include "framework/online/auth/AuthenticationManager.h"
#include "framework/online/cloudsave/ICloudSaveData.h"
#include "framework/persistence/variables/ABasePersistentVariable.h"
#include "framework/utils/time/DateTimeHelper.h"

namespace Qorv {
namespace {

constexpr int ReportingEligibleValues[] = {1, 3, 5, 7, 14, 30};

} // namespace

REGISTER_TYPE(RetentionManager);

void RetentionManager::Describe(TypeBuilder<RetentionManager>& type) {
    type.Base<ABaseLoadableServiceManager>();
    type.Field("ReportedRetentionVariable", &RetentionManager::ReportedRetentionVariable_);
}

void RetentionManager::PopulateDependencies(TypeSet& dependencies) const {
    dependencies.Add<AuthenticationManager, ICloudSaveData, IAnalytics>();
}

void RetentionManager::OnAppFocus(bool hasFocus) {
    // The task isn't awaited; TryUpdateRetentionCounter catches the exceptions of the update
    // itself.
    if (hasFocus) TryUpdateRetentionCounter().Forget();
}

int RetentionManager::LastReportedRetention() const {
    // Holds the last day stored, even one that analytics isn't told of, such as day 8.
    return ReportedRetentionVariable_ ? ReportedRetentionVariable_->GetValue()
                                      : Preferences::GetInt(RETENTION_COUNTER_PLAYER_PREFS_KEY);
}

Task<> RetentionManager::TryUpdateRetentionCounter() {
    try {
        co_await UpdateRetentionCounter();
    } catch (const Exception& exception) {
        Debug::LogWarning(Log::I(this) + "The registration date can't be had now. " + exception.Message());
    }
}

Task<> RetentionManager::UpdateRetentionCounter() {
    const DateTime registered = co_await GetRegistrationDateAsync();
    // A server's clock can be ahead of the device's, which makes a negative day.
    const int day = (Clock::UtcNow() - registered).Days();
    // The manager may have been destroyed during the wait for the date. Days that don't exceed the
    // stored one end here, which keeps the count from falling or repeating; going from 1 to 5
    // stores 5 and skips 2 to 4.
    if (IsDestroyed() || day <= LastReportedRetention()) co_return;
    // Stored before the signals, so that a listener asking LastReportedRetention gets the new day.
    Store(day);
    retentionChanged_.Dispatch();
    AGame::GlobalEventAggregator()->Trigger(EventRetentionCounterChanged{.CurrentRetention = day});
    Report(day);
}

Task<DateTime> RetentionManager::GetRegistrationDateAsync() {
    const auto account = AGame::Service<AuthenticationManager>();
    if (!account) co_return DeviceRegistrationDate();
    std::optional<PlayerAccountInfo> player = account->PlayerInfo();
    // A failure here ends the whole update instead of falling back to the device's date, which
    // could give the wrong day.
    if (!player) player = co_await account->GetPlayerInfo();
    if (player->createdAt) co_return *player->createdAt;
    Debug::LogError("Player info createdAt is null");
    co_return DeviceRegistrationDate();
}

DateTime RetentionManager::DeviceRegistrationDate() {
    std::int64_t seconds = 0;
    // A missing or unreadable date is replaced by the present time, which makes today day 0.
    if (!TryParse(Preferences::GetString(REGISTRATION_DATE_PLAYER_PREFS_KEY), seconds)) {
        seconds = DateTimeHelper::ToEpochTimeInSeconds(Clock::UtcNow());
        Preferences::SetString(REGISTRATION_DATE_PLAYER_PREFS_KEY, std::to_string(seconds));
    }
    return DateTime::UnixEpoch.AddSeconds(static_cast<double>(seconds));
}

void RetentionManager::Store(int day) {
    if (ReportedRetentionVariable_)
        ReportedRetentionVariable_->SetValue(day, DirtyFlag::OnEndOfFrame);
    else
        Preferences::SetInt(RETENTION_COUNTER_PLAYER_PREFS_KEY, day);
}

void RetentionManager::Report(int day) {
    const auto analytics = AGame::Service<IAnalytics>();
    // Needs an exact match: a player who comes back on day 6 sends nothing, and day 5 isn't made
    // up for.
    if (analytics && std::ranges::count(ReportingEligibleValues, day) > 0)
        analytics->LogConversionEvent(Format("{0}{1}", RETENTION_EVENT_PREFIX, day));
}

} // namespace Qorv
