#pragma once
// A row of rewards, of which the player gets one on each day of the local calendar. It saves the day that is to be
// claimed next, counted from 1, and the date of the last claim.

#include "game/progression/daily/DailyRewardRecords.h"
#include "game/progression/daily/IDailyRewardDataSO.h"

namespace Entities {

enum class DoubleRewards { No, Yes };

class ADailyRewardTrack : public SavedDefinition {
public:
    static void Describe(TypeBuilder<ADailyRewardTrack>& type);

    const std::string& TrackID() const { return UniqueID(); }
    int DailyRewardDay() const { return store_->GetDailyRewardDay(TrackID()); }
    DateTime LastDailyRewardClaimedDate() const { return store_->GetDailyRewardLastClaimedDate(TrackID()); }
    int Days() const { return static_cast<int>(RewardRecords_.size()); }
    const std::vector<Ref<ADailyRewardRecord>>& RewardRecords() const { return RewardRecords_; }
    GeneratorContext RewardGeneratorContext() const;

    Signal<>& TrackUpdatedSignal() { return trackUpdated_; }
    // It comes after the payment, and before the track moves on.
    Signal<>& RewardClaimedSignal() { return rewardClaimed_; }

    virtual bool IsClaimable() const;
    virtual void Initialize(Ref<IDailyRewardDataSO> store);
    // With an archive, a past day gives what was paid. Any other gives a new reward, or none if it has no record.
    virtual Ref<IRewardInstance> GetDailyReward(int day) const = 0;
    // Pays through the claim window. If the claimer refuses, nothing changes.
    virtual void ClaimCurrentDailyReward(DoubleRewards doubleRewards = DoubleRewards::No);
    virtual void OnDayChanged() { trackUpdated_.Dispatch(); }
    virtual void IncrementDate();

protected:
    void PlayModeEnded() override { store_ = nullptr; }

    bool IsTodayOpen() const;
    // For a track whose first record is that of `firstDay`. Days beyond the records repeat the last one.
    Ref<IRewardInstance> RewardOfDay(int day, int firstDay) const;
    // Forgets the days so far, so that the next increment leads to day 1.
    void StartOver();

private:
    Ref<IRewardGeneratorContextProvider> RewardGeneratorContextProvider_;
    std::vector<Ref<ADailyRewardRecord>> RewardRecords_;
    bool ArchiveRewards_ = false;

    Ref<IDailyRewardDataSO> store_;
    Signal<> trackUpdated_;
    Signal<> rewardClaimed_;
};

} // namespace Entities
