#pragma once
// The player's progress in one pass of one season. The tier is not saved: it follows from the points.

#include "engine/base/OrderedMap.h"
#include "framework/liveops/pass/BattlePassTrackData.h"
#include "framework/liveops/pass/BattlePassTypes.h"
#include "framework/liveops/seasons/modules/ASeasonModuleSaveData.h"

namespace Qorv {

class BattlePassSeasonTemplate;

class BattlePassSeasonModuleSaveData : public ASeasonModuleSaveData {
public:
    using TrackDataMap = OrderedMap<PassTrackRef, Ref<BattlePassTrackData>>;

    static void Describe(TypeBuilder<BattlePassSeasonModuleSaveData>& type);

    // Gives each track an entry, and opens those that are open by default. It never closes one.
    void InitializeTrackData(const PassTrackList& tracks, const BattlePassSeasonTemplate& passTemplate);
    bool TryGetTrackData(const PassTrackRef& track, Ref<BattlePassTrackData>& data) const;
    bool IsTrackUnlocked(const PassTrackRef& track) const;
    void AddUnlockedTrack(const PassTrackRef& track);

    bool IsTierClaimed(int tier, const PassTrackRef& track) const;
    // Doesn't ask whether the tier is reached.
    bool IsTierClaimable(int tier, const PassTrackRef& track) const;
    void SetTierRewardState(int tier, bool isClaimed, const PassTrackRef& track);

    // All that were earned; claims take none away.
    int ProgressPoints() const { return progressPoints_; }
    void ProgressPoints(int points);
    int BonusBankClaimedCount() const { return bonusBankClaimedCount_; }
    void BonusBankClaimedCount(int count);
    bool HasSeen() const { return hasSeen_; }
    void HasSeen(bool hasSeen);

private:
    BattlePassTrackData& GetOrAddTrackData(const PassTrackRef& track);

    int progressPoints_ = 0;
    TrackDataMap trackData_;
    int bonusBankClaimedCount_ = 0;
    bool hasSeen_ = false;

    int maxTier_ = 0;
};

} // namespace Qorv
