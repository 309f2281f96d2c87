#pragma once
// Counts the seconds for which the game is open. It adds them to a saved total every half minute, and at every pause
// and reboot, so a killed game loses no more than that. A subclass brings the clock and says who is tracked.

#include "framework/analytics/engagement/IEngagementTimeTracker.h"
#include "framework/core/services/AService.h"

namespace Qorv {

class PersistentLongVariable;

// For a tracker that keeps its two values in a save object instead of persistent variables.
class IEngagementTimeSO {
public:
    virtual ~IEngagementTimeSO() = default;

    virtual std::int64_t RecordedTimeSeconds() const = 0;
    virtual void RecordedTimeSeconds(std::int64_t seconds) = 0;
    virtual std::int64_t TrackingStartTimestamp() const = 0;
    virtual void TrackingStartTimestamp(std::int64_t timestamp) = 0;
};

class AEngagementTimeTracker : public ALoadableServiceManager<IEngagementTimeTracker>,
                               public virtual IEngagementTimeTracker {
public:
    static void Describe(TypeBuilder<AEngagementTimeTracker>& type);

    bool IsInitialized() const { return isInitialized_; }
    std::optional<std::int64_t> TotalUserEngagement() const override;
    std::int64_t TrackingStartTimestamp() const override;
    std::int64_t SecondsElapsedSinceTrackingStart() const;
    int GetCurrentRetentionDays() const override;
    DirtyFlag SavingDirtyFlag() const override { return savingDirtyFlag_; }
    void SavingDirtyFlag(DirtyFlag flag) override { savingDirtyFlag_ = flag; }

protected:
    Task<> LoadRoutine(Action<float> progress) override;
    void OnAppPause(bool isPaused) override;

    virtual float AutoSaveIntervalSeconds() const { return 30; }
    // These two are asked only in place of a variable that isn't set.
    virtual Ref<IEngagementTimeSO> Data() const { return nullptr; }
    virtual Ref<IDirtyFlag> RootSaveObject() const { return nullptr; }
    virtual void PerformSave();

private:
    static void OnReboot();
    bool IsTracked() const { return isInitialized_ && IsUserEligibleForTracking(); }
    void StartTracking();
    Routine AutoSave();
    void StopTracking();
    void Commit(std::int64_t now, std::int64_t nextStart);

    std::int64_t RecordedSeconds() const;
    void StoreRecordedSeconds(std::int64_t seconds);
    void StoreTrackingStart(std::int64_t timestamp);

    Ref<PersistentLongVariable> EngagementTimeSecondsVariable_;
    Ref<PersistentLongVariable> TrackingStartTimestampVariable_;

    bool isInitialized_ = false;
    DirtyFlag savingDirtyFlag_ = DirtyFlag::OnEndOfFrame;
    RoutineHandle autoSave_;
};

} // namespace Qorv
