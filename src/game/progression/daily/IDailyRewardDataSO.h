#pragma once
// Where the tracks of daily rewards keep their progress, each under its ID. Every change is saved within a second.

#include "engine/base/DateTime.h"
#include "engine/base/OrderedMap.h"
#include "framework/rewards/model/IRewardInstance.h"

namespace Entities {

class IDailyRewardDataSO {
public:
    template <class T> using ByTrack = OrderedMap<std::string, T>;

    virtual ~IDailyRewardDataSO() = default;

    virtual ByTrack<DateTime>& DailyRewardTrackLastClaimedDates() = 0;
    virtual ByTrack<int>& DailyRewardTrackDays() = 0;
    virtual ByTrack<RewardList>& DailyRewardTrackRewardArchive() = 0;

    // A track without an entry has the earliest date there is, and day 0.
    virtual DateTime GetDailyRewardLastClaimedDate(const std::string& trackID) = 0;
    virtual void SetDailyRewardLastClaimedDate(const std::string& trackID, DateTime date) = 0;
    virtual int GetDailyRewardDay(const std::string& trackID) = 0;
    virtual void SetDailyRewardDay(const std::string& trackID, int day) = 0;

    virtual bool GetFirstOpen() = 0;
    virtual void SetFirstOpen(bool isFirstOpen) = 0;

    virtual void ArchiveDailyReward(const std::string& trackID, Ref<IRewardInstance> reward) = 0;
    virtual void ClearDailyRewardArchive(const std::string& trackID) = 0;
    // The archive's first entry is day 1. A day without an entry gives none.
    virtual Ref<IRewardInstance> GetArchivedDailyReward(const std::string& trackID, int day) = 0;
};

// An asset that says which store the manager uses.
class ADailyRewardDataSOReference : public DataAsset {
public:
    virtual Ref<IDailyRewardDataSO> DailyRewardDataSO() const = 0;
};

} // namespace Entities
