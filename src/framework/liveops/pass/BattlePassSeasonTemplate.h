#pragma once
// The rules that passes share: where points come from, how many each tier needs, and what skipping one costs.
//
// Tiers count from 0, and tier 0 needs no points. The track tiers have a reward on each track. The tiers of the bonus
// bank follow them, and all need the same points.

#include "framework/core/services/ILoadable.h"
#include "framework/currency/amounts/CurrencyAmountField.h"
#include "framework/data/definitions/ADefinitionsTranslator.h"
#include "framework/liveops/pass/points/ABattlePassPointsListener.h"

namespace Qorv {

class IClaimMetaData;
class IRewardGeneratorContextProvider;

class BattlePassSeasonTemplate : public SavedDefinition {
public:
    static void Describe(TypeBuilder<BattlePassSeasonTemplate>& type);

    // Entry k leads from tier k to the next.
    const std::vector<int>& RequiredTrackTierPoints() const { return RequiredTrackTierPoints_; }
    int LastTrackTier() const { return int(RequiredTrackTierPoints_.size()); }
    int TotalTrackTiers() const { return LastTrackTier() + 1; }
    int BonusBankTierCount() const { return UseBonusBank_ ? BonusBankTiers_ : 0; }
    int BonusBankRequiredTierPoints() const { return UseBonusBank_ ? BonusBankRequiredTierPoints_ : 0; }
    int TotalTiers() const { return TotalTrackTiers() + BonusBankTierCount(); }

    // The points with which a tier is reached.
    int GetCumulativeRequiredPoints(int tier) const;
    std::vector<int> CumulativeRequiredTrackTierPoints() const;
    int TotalTrackRequiredPoints() const { return GetCumulativeRequiredPoints(LastTrackTier()); }
    int TotalRequiredPoints() const { return GetCumulativeRequiredPoints(TotalTiers() - 1); }
    int CalculateTier(int totalPoints) const;

    bool AreTiersSkippable() const { return bool(SkipTierCost_.Currency()); }
    // The points that lead from a tier to the next; -1 for a tier that doesn't exist.
    int GetRequiredTierPoints(int tier) const;
    // None if tiers aren't skippable.
    Ref<ICurrencyAmount> GetTierSkipCost(int tier) const;

    const BattlePassPointsListeners& PointsListeners() const { return PointsListeners_; }
    void PopulateDependencies(TypeSet& dependencies) const;

    // Both may be none.
    const Ref<IRewardGeneratorContextProvider>& RewardGeneratorContextProvider() const {
        return RewardGeneratorContextProvider_;
    }
    const Ref<IClaimMetaData>& ClaimMetaData() const { return ClaimMetaData_; }

private:
    BattlePassPointsListeners PointsListeners_;
    CurrencyAmountField SkipTierCost_; // For one point.
    std::vector<int> RequiredTrackTierPoints_;
    bool UseBonusBank_ = true;
    int BonusBankTiers_ = 0;
    int BonusBankRequiredTierPoints_ = 0;
    Ref<IRewardGeneratorContextProvider> RewardGeneratorContextProvider_;
    Ref<IClaimMetaData> ClaimMetaData_;
};

class BattlePassSeasonTemplateTranslator
    : public ADefinitionsTranslator<BattlePassSeasonTemplate, BattlePassSeasonTemplateTranslator> {};

} // namespace Qorv
