/*
 * Keeps the claims of one track in a list that grows when a tier past its end is set, so reads
 * have to treat a missing entry as unclaimed.
 */
#include "framework/liveops/pass/BattlePassTrackData.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(BattlePassTrackData);

void BattlePassTrackData::Describe(TypeBuilder<BattlePassTrackData>& type) {
    type.Saved("maxTierIndex", &BattlePassTrackData::maxTierIndex_);
    type.Saved("tierStates", &BattlePassTrackData::tierClaimState_).Replace();
    type.Saved("isUnlocked", &BattlePassTrackData::isUnlocked_);
}

bool BattlePassTrackData::GetTierClaimState(int tier) const {
    return tier >= 0 && tier < std::ssize(tierClaimState_) && tierClaimState_[tier];
}

void BattlePassTrackData::SetTierClaimState(int tier, bool isClaimed) {
    if (tier < 0) throw ArgumentOutOfRangeException(Format("A pass has no tier {0}.", tier));
    // Setting tier 4 on an empty list makes five entries, with 0 to 3 unclaimed.
    if (tier >= std::ssize(tierClaimState_)) tierClaimState_.resize(tier + 1);
    tierClaimState_[tier] = isClaimed;
}

int BattlePassTrackData::GetNumberOfUnclaimedTiers(int upToTier) const {
    if (!isUnlocked_) return 0;
    int unclaimed = 0;
    // maxTierIndex_ is used as a count, so its own value is no tier: with 30, an upToTier of 35
    // stops after tier 29.
    for (int tier = 0; tier <= upToTier && tier < maxTierIndex_; ++tier)
        unclaimed += !GetTierClaimState(tier);
    return unclaimed;
}

} // namespace Qorv
