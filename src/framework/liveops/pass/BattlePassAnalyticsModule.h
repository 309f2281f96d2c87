/*
 * Declares a listener that logs claimed rewards, skipped tiers and claimed bonus banks under fixed
 * names. Season and pass are set in one helper, so the three kinds of entry can be grouped by the
 * same two parameters.
 */
#pragma once
// Logs the claims and skips of all passes. The first pass puts it beside the seasonality manager.

#include "framework/analytics/AAnalyticsModule.h"
#include "framework/liveops/pass/BattlePassEvents.h"

namespace Qorv {

class BattlePassAnalyticsModule : public AAnalyticsModule {
public:
    // The logged data is keyed by these strings, so changing one separates new entries from those
    // logged before.
    static constexpr std::string_view EVENT_BP_REWARD_CLAIMED = "bp_reward_claimed";
    static constexpr std::string_view EVENT_BP_TIER_SKIPPED = "bp_tier_skipped";
    static constexpr std::string_view EVENT_BP_BB_CLAIMED = "bp_bb_claimed";
    static constexpr const char* PARAM_BATTLE_PASS_SEASON = "season_name";
    static constexpr const char* PARAM_BATTLE_PASS_TRACK = "bp_track";
    static constexpr const char* PARAM_BATTLE_PASS_TYPE = "bp_type";
    static constexpr const char* PARAM_BATTLE_PASS_TIER = "bp_tier";
    static constexpr const char* PARAM_BATTLE_PASS_TIER_OLD = "bp_tier_old";
    static constexpr const char* PARAM_BATTLE_PASS_TIER_NEW = "bp_tier_new";
    static constexpr const char* PARAM_BATTLE_PASS_CLAIM_TYPE = "claim_type";

protected:
    void RegisterListeners() override;

private:
    void OnRewardClaimed(BattlePassRewardClaimedEvent claim);
    void OnTierSkipped(BattlePassTierSkippedEvent skip);
    void OnBonusBankClaimed(BattlePassBonusBankClaimedEvent claim);
    AnalyticsEvent& LogPassEvent(std::string_view eventName, const std::string& season, const std::string& pass) const;
    static std::string GetTrackJson(const PassTrackList& tracks);
};

} // namespace Qorv
