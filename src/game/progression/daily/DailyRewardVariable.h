/*
 * Puts the progress of the tracks behind IDailyRewardDataSO, with a single save object as the
 * state. The accessors hand out references into that object, and the getters and setters work
 * through them. The manager never names the variable: it holds a reference asset, which returns
 * the variable as the interface.
 */
#pragma once
// The store of the daily rewards as a persistent variable, what it saves, and the reference that leads to it.

#include "framework/persistence/variables/ABasePersistentVariable.h"
#include "game/progression/daily/IDailyRewardDataSO.h"

namespace Entities {

// The three maps share their keys, the track IDs, but an entry in one doesn't imply an entry in
// the others.
struct DailyRewardSaveObject : Object {
    static void Describe(TypeBuilder<DailyRewardSaveObject>& type);

    IDailyRewardDataSO::ByTrack<DateTime> lastClaimedDates;
    IDailyRewardDataSO::ByTrack<int> days;
    IDailyRewardDataSO::ByTrack<RewardList> rewardArchive;
    // True in a new save, so a game without saved progress counts as just opened until
    // SetFirstOpen(false).
    bool firstOpen = true;
};

class DailyRewardVariable : public APersistentVariable<DailyRewardSaveObject>, public virtual IDailyRewardDataSO {
public:
    // These are live references into the save object. A change made through them doesn't mark the
    // variable dirty, as the setters below do.
    ByTrack<DateTime>& DailyRewardTrackLastClaimedDates() override { return GetValue()->lastClaimedDates; }
    ByTrack<int>& DailyRewardTrackDays() override { return GetValue()->days; }
    ByTrack<RewardList>& DailyRewardTrackRewardArchive() override { return GetValue()->rewardArchive; }

    DateTime GetDailyRewardLastClaimedDate(const std::string& trackID) override;
    void SetDailyRewardLastClaimedDate(const std::string& trackID, DateTime date) override;
    int GetDailyRewardDay(const std::string& trackID) override;
    void SetDailyRewardDay(const std::string& trackID, int day) override;

    bool GetFirstOpen() override { return GetValue()->firstOpen; }
    void SetFirstOpen(bool isFirstOpen) override;

    void ArchiveDailyReward(const std::string& trackID, Ref<IRewardInstance> reward) override;
    void ClearDailyRewardArchive(const std::string& trackID) override;
    Ref<IRewardInstance> GetArchivedDailyReward(const std::string& trackID, int day) override;
};

class DailyRewardAppdataSOReference : public ADailyRewardDataSOReference {
public:
    static void Describe(TypeBuilder<DailyRewardAppdataSOReference>& type);

    Ref<IDailyRewardDataSO> DailyRewardDataSO() const override { return Variable_; }

private:
    Ref<DailyRewardVariable> Variable_;
};

} // namespace Entities
