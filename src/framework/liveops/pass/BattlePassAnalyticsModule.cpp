/*
 * Turns what battle passes report on the event bus into analytics events. RegisterListeners ties
 * one handler to each of three event types. A handler starts with LogPassEvent, which opens the
 * entry and sets season and pass, and then adds its own parameters to the entry it gets back. For
 * the two kinds of claim, RewardsAnalytics adds the rewards last.
 */
#include "framework/liveops/pass/BattlePassAnalyticsModule.h"

#include "engine/json/JsonValue.h"
#include "engine/reflection/Describe.h"
#include "framework/liveops/pass/BattlePassTrackDefinition.h"
#include "framework/rewards/model/RewardsAnalytics.h"

namespace Qorv {

REGISTER_TYPE(BattlePassAnalyticsModule);

void BattlePassAnalyticsModule::RegisterListeners() {
    using Self = BattlePassAnalyticsModule;
    RegisterEventHandler<BattlePassRewardClaimedEvent>(Bind<&Self::OnRewardClaimed>(this));
    RegisterEventHandler<BattlePassTierSkippedEvent>(Bind<&Self::OnTierSkipped>(this));
    RegisterEventHandler<BattlePassBonusBankClaimedEvent>(Bind<&Self::OnBonusBankClaimed>(this));
}

void BattlePassAnalyticsModule::OnRewardClaimed(BattlePassRewardClaimedEvent claim) {
    AnalyticsEvent& event = LogPassEvent(EVENT_BP_REWARD_CLAIMED, claim.SeasonName, claim.BpType)
                                .Param(PARAM_BATTLE_PASS_TRACK, GetTrackJson(claim.BpTrack))
                                .Param(PARAM_BATTLE_PASS_TIER, claim.Tier)
                                .Param(PARAM_BATTLE_PASS_CLAIM_TYPE, claim.ClaimType);
    RewardsAnalytics::ParamRewards(event, claim.Reward);
}

void BattlePassAnalyticsModule::OnTierSkipped(BattlePassTierSkippedEvent skip) {
    LogPassEvent(EVENT_BP_TIER_SKIPPED, skip.SeasonName, skip.BpType)
        .Param(PARAM_BATTLE_PASS_TIER_OLD, skip.TierOld)
        .Param(PARAM_BATTLE_PASS_TIER_NEW, skip.TierNew);
}

void BattlePassAnalyticsModule::OnBonusBankClaimed(BattlePassBonusBankClaimedEvent claim) {
    RewardsAnalytics::ParamRewards(LogPassEvent(EVENT_BP_BB_CLAIMED, claim.SeasonName, claim.BpType), claim.Reward);
}

// The result is a reference to the event that LogEvent started, so callers go on adding parameters
// to that same event after this returns.
AnalyticsEvent& BattlePassAnalyticsModule::LogPassEvent(std::string_view eventName, const std::string& season,
                                                        const std::string& pass) const {
    return LogEvent(eventName).Param(PARAM_BATTLE_PASS_SEASON, season).Param(PARAM_BATTLE_PASS_TYPE, pass);
}

// Writes the track IDs as a JSON array. Null entries are left out, so a list that holds one null,
// as from a claim made without a track, gives an empty array just like an empty list.
std::string BattlePassAnalyticsModule::GetTrackJson(const PassTrackList& tracks) {
    std::vector<JsonValue> ids;
    for (const PassTrackRef& track : tracks)
        if (track) ids.emplace_back(track->UniqueID());
    return JsonValue::Array(std::move(ids)).ToString();
}

} // namespace Qorv
