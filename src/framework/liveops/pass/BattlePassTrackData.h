#pragma once
// What the save holds of one track: whether it is open, and which of its tiers are claimed.

#include "engine/Engine.h"

#include <deque>

namespace Qorv {

class BattlePassTrackData : public Object {
public:
    static void Describe(TypeBuilder<BattlePassTrackData>& type);

    BattlePassTrackData() = default;
    BattlePassTrackData(int trackTiers, bool isUnlocked) : maxTierIndex_(trackTiers), isUnlocked_(isUnlocked) {}

    bool IsUnlocked() const { return isUnlocked_; }
    void IsUnlocked(bool isUnlocked) { isUnlocked_ = isUnlocked; }

    bool GetTierClaimState(int tier) const;
    void SetTierClaimState(int tier, bool isClaimed);

    // These count that tier in. A closed track has none.
    bool HasAnyUnclaimedTiers(int upToTier) const { return GetNumberOfUnclaimedTiers(upToTier) > 0; }
    int GetNumberOfUnclaimedTiers(int upToTier) const;

private:
    int maxTierIndex_ = 0;            // The number of track tiers that the pass had when this was made.
    std::deque<bool> tierClaimState_; // Tiers beyond its end are unclaimed.
    bool isUnlocked_ = false;
};

} // namespace Qorv
