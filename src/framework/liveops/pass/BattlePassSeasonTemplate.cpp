/*
 * Turns a total of points into a tier and back, and prices the step from one tier to the next. The
 * track tiers use up their own needs first, and the bank divides what is left into equal steps. No
 * progress is held here, so new rules can move a player's tier while the points stay the same.
 */
#include "framework/liveops/pass/BattlePassSeasonTemplate.h"

#include "engine/base/Numbers.h"
#include "engine/reflection/Describe.h"
#include "framework/liveops/pass/points/BattlePassPointController.h"
#include "framework/rewards/claiming/IGlobalRewardClaimer.h"
#include "framework/rewards/generators/ARewardGenerator.h"

#include <numeric>

namespace Qorv {

REGISTER_TYPE(BattlePassSeasonTemplate);
REGISTER_TYPE(BattlePassSeasonTemplateTranslator);

void BattlePassSeasonTemplate::Describe(TypeBuilder<BattlePassSeasonTemplate>& type) {
    using Self = BattlePassSeasonTemplate;
    type.Base<SavedDefinition>();
    type.Field("PointsListeners", &Self::PointsListeners_).Saved("listeners").Replace();
    type.Field("SkipTierCost", &Self::SkipTierCost_).Saved("skipTierCost");
    type.Field("RequiredTrackTierPoints", &Self::RequiredTrackTierPoints_).Saved("requiredTierPoints").Replace();
    type.Field("UseBonusBank", &Self::UseBonusBank_).Saved("useBonusBank");
    type.Field("BonusBankTiers", &Self::BonusBankTiers_).Saved("bonusBankTiers");
    type.Field("BonusBankRequiredTierPoints", &Self::BonusBankRequiredTierPoints_).Saved("bonusBankRequiredPoints");
    type.Field("RewardGeneratorContextProvider", &Self::RewardGeneratorContextProvider_);
    type.Field("ClaimMetaData", &Self::ClaimMetaData_);
}

int BattlePassSeasonTemplate::GetCumulativeRequiredPoints(int tier) const {
    const auto first = RequiredTrackTierPoints_.begin();
    // Summed in 64 bits and brought into the range of int at the end. With needs of 100 and 200,
    // and 50 in the bank, tier 4 takes 300 + 2 * 50 = 400.
    const auto onTrack = std::accumulate(first, first + std::clamp(tier, 0, LastTrackTier()), std::int64_t{0});
    const auto inBank = std::int64_t{BonusBankRequiredTierPoints()} * std::max(tier - LastTrackTier(), 0);
    return Numbers::SaturateToInt(onTrack + inBank);
}

std::vector<int> BattlePassSeasonTemplate::CumulativeRequiredTrackTierPoints() const {
    std::vector<int> thresholds;
    for (int tier = 0; tier < TotalTrackTiers(); ++tier)
        thresholds.push_back(GetCumulativeRequiredPoints(tier));
    return thresholds;
}

int BattlePassSeasonTemplate::CalculateTier(int totalPoints) const {
    std::int64_t rest = totalPoints;
    for (int tier = 0; tier < LastTrackTier(); ++tier) {
        // With the same rules, 420 points leave 320, then 120, and 120 / 50 leads 2 tiers into the
        // bank, to tier 4.
        if (rest < RequiredTrackTierPoints_[tier]) return tier;
        rest -= RequiredTrackTierPoints_[tier];
    }
    if (BonusBankTierCount() < 1) return LastTrackTier();
    // Bank tiers that need nothing are all reached at once. This also keeps a 0 out of the
    // division below.
    if (BonusBankRequiredTierPoints() < 1) return TotalTiers() - 1;
    return LastTrackTier() +
           int(std::clamp<std::int64_t>(rest / BonusBankRequiredTierPoints(), 0, BonusBankTierCount()));
}

int BattlePassSeasonTemplate::GetRequiredTierPoints(int tier) const {
    if (tier < 0 || tier >= TotalTiers()) return -1;
    return tier < LastTrackTier() ? RequiredTrackTierPoints_[tier] : BonusBankRequiredTierPoints_;
}

Ref<ICurrencyAmount> BattlePassSeasonTemplate::GetTierSkipCost(int tier) const {
    // The set amount is for one point: at 0.5, a tier of 200 points costs 100.
    return SkipTierCost_.ToCurrencyAmount(GetRequiredTierPoints(tier));
}

void BattlePassSeasonTemplate::PopulateDependencies(TypeSet& dependencies) const {
    BattlePassPointController(PointsListeners_).PopulateDependencies(dependencies);
}

} // namespace Qorv
