/*
 * Keeps engagement as a recorded total plus the seconds since a start timestamp. Loading and
 * resuming set the start to now; a commit adds the stretch since the start to the total and moves
 * the start on, so that no stretch counts twice. A pause or reboot commits and leaves the start at
 * -1, which means that no time is running. Each of the two values lives in its persistent variable
 * if that is set, or else in Data().
 */
#include "framework/analytics/engagement/AEngagementTimeTracker.h"

#include "framework/core/game/GameRebootUtility.h"
#include "framework/persistence/variables/PersistentVariables.h"

namespace Qorv {
namespace {

constexpr std::int64_t Paused = -1;
// Tied to the phase by an offset, so it moves along if the phases are renumbered.
constexpr int BeforeTheSaves = static_cast<int>(RebootPhase::GameInstanceDestroy) - 2;

} // namespace

REGISTER_TYPE(AEngagementTimeTracker);

void AEngagementTimeTracker::Describe(TypeBuilder<AEngagementTimeTracker>& type) {
    type.Base<ABaseLoadableServiceManager>();
    type.Implements<IEngagementTimeTracker>();
    type.ExecuteOnReboot(BeforeTheSaves, &AEngagementTimeTracker::OnReboot);
    type.Field("EngagementTimeSecondsVariable", &AEngagementTimeTracker::EngagementTimeSecondsVariable_);
    type.Field("TrackingStartTimestampVariable", &AEngagementTimeTracker::TrackingStartTimestampVariable_);
}

std::optional<std::int64_t> AEngagementTimeTracker::TotalUserEngagement() const {
    // With 30 seconds recorded and a start 15 seconds ago, the total is 45.
    if (!IsTracked()) return std::nullopt;
    // A clock that was set back takes nothing away.
    return RecordedSeconds() + std::max<std::int64_t>(SecondsElapsedSinceTrackingStart(), 0);
}

std::int64_t AEngagementTimeTracker::TrackingStartTimestamp() const {
    if (TrackingStartTimestampVariable_) return TrackingStartTimestampVariable_->GetValue();
    return Data() ? Data()->TrackingStartTimestamp() : 0;
}

std::int64_t AEngagementTimeTracker::SecondsElapsedSinceTrackingStart() const {
    const std::int64_t start = TrackingStartTimestamp();
    // Both 0 and -1 mean that no time is running. The result is negative when the clock has been
    // set back behind the start.
    return start > 0 ? GetCurrentTimestamp() - start : 0;
}

int AEngagementTimeTracker::GetCurrentRetentionDays() const {
    return TimeSpan::FromSeconds(static_cast<double>(SecondsElapsedSinceTrackingStart())).Days();
}

Task<> AEngagementTimeTracker::LoadRoutine(Action<float>) {
    // Must come first, since IsTracked() is false without it and tracking would not start.
    isInitialized_ = true;
    if (IsTracked()) StartTracking();
    return {};
}

void AEngagementTimeTracker::OnAppPause(bool isPaused) {
    if (!IsTracked()) return;
    if (isPaused)
        StopTracking();
    else
        StartTracking();
}

// A static hook has no object, so it looks up the registered tracker and ends its stretch as a
// pause would.
void AEngagementTimeTracker::OnReboot() {
    if (const auto tracker = AGame::Service<IEngagementTimeTracker>().As<AEngagementTimeTracker>())
        tracker->OnAppPause(/*isPaused=*/true);
}

void AEngagementTimeTracker::StartTracking() {
    // Replaces the old start without adding the time since, which the game spent paused or closed.
    StoreTrackingStart(GetCurrentTimestamp());
    PerformSave();
    // A second resume without a pause between must not start a second loop.
    if (!autoSave_.IsRunning()) autoSave_ = StartRoutine(AutoSave());
}

Routine AEngagementTimeTracker::AutoSave() {
    const float interval = AutoSaveIntervalSeconds();
    while (true) {
        co_await Wait::RealSeconds(interval);
        const std::int64_t now = GetCurrentTimestamp();
        // While paused the start is -1, and a commit would replace it with now and begin to count
        // again.
        if (TrackingStartTimestamp() > 0) Commit(now, now);
    }
}

void AEngagementTimeTracker::StopTracking() {
    Commit(GetCurrentTimestamp(), Paused);
    autoSave_.Stop();
}

void AEngagementTimeTracker::Commit(std::int64_t now, std::int64_t nextStart) {
    const std::int64_t start = TrackingStartTimestamp();
    // With 30 recorded, a start of 100 and now at 115, the total becomes 45. If the clock was set
    // back nothing is added, but the start still moves, so counting goes on from the new time.
    if (start > 0 && now > start) StoreRecordedSeconds(RecordedSeconds() + now - start);
    StoreTrackingStart(nextStart);
    PerformSave();
}

void AEngagementTimeTracker::PerformSave() {
    if (EngagementTimeSecondsVariable_ && EngagementTimeSecondsVariable_->IsValueValid())
        EngagementTimeSecondsVariable_->SetDirty(savingDirtyFlag_);
    if (TrackingStartTimestampVariable_) TrackingStartTimestampVariable_->SetDirty(savingDirtyFlag_);
    // If either variable is unset, its value lives in Data(), so the root save object must be
    // marked too.
    if (EngagementTimeSecondsVariable_ && TrackingStartTimestampVariable_) return;
    if (const Ref<IDirtyFlag> root = RootSaveObject()) root->SetDirty(savingDirtyFlag_);
}

std::int64_t AEngagementTimeTracker::RecordedSeconds() const {
    if (EngagementTimeSecondsVariable_) return EngagementTimeSecondsVariable_->GetValue();
    return Data() ? Data()->RecordedTimeSeconds() : 0;
}

void AEngagementTimeTracker::StoreRecordedSeconds(std::int64_t seconds) {
    if (EngagementTimeSecondsVariable_) return EngagementTimeSecondsVariable_->SetValue(seconds);
    if (Data()) return Data()->RecordedTimeSeconds(seconds);
    Debug::LogError(Log::I(this) + "_EngagementTimeSecondsVariable and Data are both null!");
}

void AEngagementTimeTracker::StoreTrackingStart(std::int64_t timestamp) {
    if (TrackingStartTimestampVariable_) return TrackingStartTimestampVariable_->SetValue(timestamp);
    if (Data()) return Data()->TrackingStartTimestamp(timestamp);
    Debug::LogError(Log::I(this) + "_TrackingStartTimestampVariable and Data are both null!");
}

} // namespace Qorv
