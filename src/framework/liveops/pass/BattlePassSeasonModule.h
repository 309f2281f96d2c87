#pragma once
// The pass of a season. Points from play reach tiers, and each tier has a reward on every track that is open. After the
// last of these tiers, the bonus bank goes on paying.
//
//     Ref<BattlePassSeasonModule> pass;
//     if (seasons->TryGetActiveUniqueModule(PassID_, pass)) pass->TryClaimReward(BattlePassClaimMode::All, -1,
//     nullptr);

#include "framework/liveops/pass/BattlePassSeasonModuleSaveData.h"
#include "framework/liveops/pass/BattlePassSeasonTemplate.h"
#include "framework/liveops/pass/BattlePassTrackDefinition.h"
#include "framework/liveops/pass/BattlePassTrackRecord.h"
#include "framework/liveops/pass/points/BattlePassPointController.h"
#include "framework/liveops/seasons/modules/UniqueSeasonModule.h"
#include "framework/modifiers/ModifiableVariables.h"
#include "framework/rewards/model/RewardInstances.h"

namespace Qorv {

class IRequirement;

enum class ClaimedTiers { Skip, Include };

class BattlePassSeasonModule : public UniqueSeasonModule {
public:
    static void Describe(TypeBuilder<BattlePassSeasonModule>& type);

    void PopulateDependencies(TypeSet& dependencies) const override;
    void Initialize() override;
    void OnSeasonStateChanged(SeasonState state) override;
    void Terminate() override;

    const Ref<BattlePassSeasonTemplate>& Template() const { return Template_; }
    const std::vector<Ref<BattlePassTrackRecord>>& Tracks() const { return Tracks_; }
    BattlePassClaimMode DefaultClaimMode() const { return DefaultClaimMode_; }
    const Ref<VisualPresetDefinition>& VisualBundle() const { return VisualBundle_; }
    const Ref<IRequirement>& UnlockRequirement() const { return UnlockRequirement_; }
    Ref<BattlePassSeasonModuleSaveData> SaveData() const;

    bool HasSeen() const { return SaveData()->HasSeen(); }
    void MarkAsSeen();

    // Points. Those of the sources count only while the season is active, the pass is unlocked and it listens.

    bool IsBattlePassUnlocked() const;
    bool PointListenersActive() const { return pointController_.IsActive(); }
    void PointListenersActive(bool isActive) { pointController_.IsActive(isActive); }
    FloatModifiableVariable& PointsMultiplierVariable() { return PointsMultiplierVariable_; }
    // Without any of those checks, and without the multiplier.
    void AddProgressPoints(int points);

    int CurrentTier() const { return currentTier_; }
    // The number of track tiers, which is one more than the last one's index.
    int MaxTrackTier() const { return Template_->TotalTrackTiers(); }
    int CumulativeProgressPoints() const { return SaveData()->ProgressPoints(); }
    int GetCumulativeRequiredPoints(int tier) const { return Template_->GetCumulativeRequiredPoints(tier); }
    // What the player has inside the current tier, and what that needs in all. The need may be 0.
    int ProgressPoints() const { return CumulativeProgressPoints() - GetCumulativeRequiredPoints(currentTier_); }
    int RequiredPoints() const;

    // The caller takes the price. A skip adds the tier's whole need, so the points gathered inside it carry over.
    Ref<ICurrencyAmount> GetCurrentTierSkipCost() const { return Template_->GetTierSkipCost(currentTier_); }
    bool TrySkipTier();

    // Tracks.

    bool IsTrackUnlocked(const PassTrackRef& track) const { return SaveData()->IsTrackUnlocked(track); }
    bool IsAnyTrackPurchased() const;
    PassTrackRef GetHighestUnlockedTrack() const;
    bool TryGetTrackData(const PassTrackRef& track, Ref<BattlePassTrackData>& data) const;
    // False if it is open already.
    bool TryUnlockTrack(const PassTrackRef& track);

    // The rewards of the track tiers. One that this version can't give is locked and doesn't count as unclaimed, so
    // that nothing asks the player to claim it before the update.

    BattlePassTierState GetRewardState(int tier, const PassTrackRef& track) const;
    // None for a track that this pass doesn't have.
    Ref<IRewardInstance> GetTierReward(int tier, const PassTrackRef& track) const;
    Ref<MultiRewardInstance> GetTierRewardsUpToTier(int tier, const PassTrackRef& track, ClaimedTiers claimed) const;
    // Asked at every kill, so it stops at the first.
    bool HasUnclaimedRewards() const { return CountUnclaimedRewards(1) > 0; }
    int GetNumberOfUnclaimedRewards() const { return CountUnclaimedRewards(std::numeric_limits<int>::max()); }

    // The claim for views. The modes that take everything get -1 and no track. It grants all of it or nothing, and
    // those that take several tiers leave out what can't be given.
    bool TryClaimReward(BattlePassClaimMode mode, int tier, const PassTrackRef& track);
    // The steps behind it, which neither ask whether the tier is reached nor tell anybody.
    bool TryClaimSingle(int tier, const PassTrackRef& track, const Ref<IClaimMetaData>& metaData,
                        Ref<MultiRewardInstance>& received);
    // Without a track, or if that tier of it is claimed, it takes every track on which the tier is unclaimed.
    bool TryClaimRewardsUpToTier(int tier, const PassTrackRef& track, const Ref<IClaimMetaData>& metaData,
                                 Ref<MultiRewardInstance>& received, PassTrackList& claimedTracks);
    bool TryClaimAllRewards(const Ref<IClaimMetaData>& metaData, Ref<MultiRewardInstance>& received,
                            PassTrackList& claimedTracks);

    // The bonus bank. It pays the reward of the best open track, once for each of its tiers.

    int BonusBankTiers() const { return Template_->BonusBankTierCount(); }
    int BonusBankRequiredPoints() const { return Template_->BonusBankRequiredTierPoints(); }
    int BonusBankClaimedCount() const { return SaveData()->BonusBankClaimedCount(); }
    bool IsBonusBankClaimable() const;
    Ref<MultiRewardInstance> GetBonusBankReward() const;
    bool TryClaimBonusBankReward(const Ref<IClaimMetaData>& metaData = nullptr);

    // The total, and the points added.
    Signal<int, int>& ProgressPointsChanged() { return progressPointsChanged_; }
    // The new tier, and the one before.
    Signal<int, int>& TierLevelUp() { return tierLevelUp_; }
    // With what TryClaimReward was given.
    Signal<int, PassTrackRef>& TierRewardClaimed() { return tierRewardClaimed_; }
    Signal<PassTrackRef>& TrackUnlocked() { return trackUnlocked_; }

private:
    struct Cell {
        int tier;
        PassTrackRef track;
    };

    void ListenToPoints();
    Action<int> PointsListener();
    void OnAddProgressPoints(int points);
    void ClaimIfAutomatic();
    bool TryClaimByMode(BattlePassClaimMode mode, int tier, const PassTrackRef& track,
                        Ref<MultiRewardInstance>& received, PassTrackList& claimedTracks);
    bool TryClaimTracks(const PassTrackList& tracks, int upToTier, const Ref<IClaimMetaData>& metaData,
                        MultiRewardInstance& received);
    int CountUnclaimedRewards(int most) const;
    // None if the cell is claimed, or if this version can't give what it holds.
    Ref<IRewardInstance> GetClaimableReward(int tier, const PassTrackRef& track) const;
    bool TryClaimCells(const std::vector<Cell>& cells, const Ref<IRewardInstance>& reward,
                       const Ref<IClaimMetaData>& metaData);
    void UpdateBadges() const;

    bool IsSeasonActive() const;
    std::string SeasonName() const { return ParentSeason()->ID()->ID(); }
    int BonusBankTiersReached() const { return currentTier_ - Template_->LastTrackTier(); }
    PassTrackList TrackDefinitions() const;
    Ref<BattlePassTrackRecord> RecordOf(const PassTrackRef& track) const;

    Ref<BattlePassSeasonTemplate> Template_;
    std::vector<Ref<BattlePassTrackRecord>> Tracks_;
    BattlePassClaimMode DefaultClaimMode_ = BattlePassClaimMode::Single;
    Ref<VisualPresetDefinition> VisualBundle_;
    FloatModifiableVariable PointsMultiplierVariable_{1};
    Ref<IRequirement> UnlockRequirement_;

    bool isInitialized_ = false;
    int currentTier_ = 0;
    BattlePassPointController pointController_;
    PointSignals pointSignals_;
    Signal<int, int> progressPointsChanged_;
    Signal<int, int> tierLevelUp_;
    Signal<int, PassTrackRef> tierRewardClaimed_;
    Signal<PassTrackRef> trackUnlocked_;
};

} // namespace Qorv
