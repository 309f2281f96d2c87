/*
 * Holds what a player has earned in a pass, and answers what is open, claimed or still to claim on
 * a track. The points, the bank count and the seen flag stand on their own, while claims and
 * openness live in one entry for each track. InitializeTrackData has to come first, because it
 * sets the tier count that new entries get and that isn't saved. Changes made through the setters
 * mark the data dirty for the end of the frame.
 */
#include "framework/liveops/pass/BattlePassSeasonModuleSaveData.h"

#include "engine/reflection/Describe.h"
#include "framework/liveops/pass/BattlePassSeasonTemplate.h"
#include "framework/liveops/pass/BattlePassTrackDefinition.h"

namespace Qorv {

REGISTER_TYPE_AS("BattlePassSeasonModuleSaveData", BattlePassSeasonModuleSaveData);

void BattlePassSeasonModuleSaveData::Describe(TypeBuilder<BattlePassSeasonModuleSaveData>& type) {
    using Self = BattlePassSeasonModuleSaveData;
    type.Base<ASeasonModuleSaveData>();
    type.Was("Entities.Seasonality.Modules.BattlePass.BattlePassSeasonModuleSaveData");
    type.Saved("ProgressPoints", &Self::progressPoints_);
    type.Saved("TierData", &Self::trackData_);
    type.Saved("TimesClaimedBonusBank", &Self::bonusBankClaimedCount_);
    type.Saved("HasSeen", &Self::hasSeen_);
}

void BattlePassSeasonModuleSaveData::InitializeTrackData(const PassTrackList& tracks,
                                                         const BattlePassSeasonTemplate& passTemplate) {
    // Set before the loop, because GetOrAddTrackData gives this count to the entries it makes. An
    // entry that exists already keeps its own.
    maxTier_ = passTemplate.TotalTrackTiers();
    for (const PassTrackRef& track : tracks) {
        const bool isFree = track->UnlockedByDefault();
        BattlePassTrackData& data = GetOrAddTrackData(track);
        if (isFree) data.IsUnlocked(true);
    }
    SetDirty(DirtyFlag::OnEndOfFrame);
}

BattlePassTrackData& BattlePassSeasonModuleSaveData::GetOrAddTrackData(const PassTrackRef& track) {
    // A missing key yields an empty Ref inside the map, so assigning to the reference fills the
    // entry in place.
    Ref<BattlePassTrackData>& data = trackData_[track];
    if (!data) data = New<BattlePassTrackData>(maxTier_, /*isUnlocked=*/false);
    return *data;
}

bool BattlePassSeasonModuleSaveData::TryGetTrackData(const PassTrackRef& track, Ref<BattlePassTrackData>& data) const {
    const auto* found = trackData_.Find(track);
    // Without an entry, data becomes none, so nothing of the caller's old value stays.
    return bool(data = found ? *found : nullptr);
}

bool BattlePassSeasonModuleSaveData::IsTrackUnlocked(const PassTrackRef& track) const {
    Ref<BattlePassTrackData> data;
    return TryGetTrackData(track, data) && data->IsUnlocked();
}

void BattlePassSeasonModuleSaveData::AddUnlockedTrack(const PassTrackRef& track) {
    GetOrAddTrackData(track).IsUnlocked(true);
    SetDirty(DirtyFlag::OnEndOfFrame);
}

bool BattlePassSeasonModuleSaveData::IsTierClaimed(int tier, const PassTrackRef& track) const {
    Ref<BattlePassTrackData> data;
    // A track without an entry counts as unclaimed. IsTierClaimable still refuses it, since it
    // isn't open either.
    return TryGetTrackData(track, data) && data->GetTierClaimState(tier);
}

bool BattlePassSeasonModuleSaveData::IsTierClaimable(int tier, const PassTrackRef& track) const {
    return IsTrackUnlocked(track) && !IsTierClaimed(tier, track);
}

void BattlePassSeasonModuleSaveData::SetTierRewardState(int tier, bool isClaimed, const PassTrackRef& track) {
    if (Ref<BattlePassTrackData> data; TryGetTrackData(track, data)) data->SetTierClaimState(tier, isClaimed);
    SetDirty(DirtyFlag::OnEndOfFrame);
}

void BattlePassSeasonModuleSaveData::ProgressPoints(int points) {
    progressPoints_ = points;
    SetDirty(DirtyFlag::OnEndOfFrame);
}

void BattlePassSeasonModuleSaveData::BonusBankClaimedCount(int count) {
    bonusBankClaimedCount_ = count;
    SetDirty(DirtyFlag::OnEndOfFrame);
}

void BattlePassSeasonModuleSaveData::HasSeen(bool hasSeen) {
    hasSeen_ = hasSeen;
    SetDirty(DirtyFlag::OnEndOfFrame);
}

} // namespace Qorv
