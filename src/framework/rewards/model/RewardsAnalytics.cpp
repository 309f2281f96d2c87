/*
 * Turns a reward tree into one line of text for an analytics event. The reward reports its
 * entries, amounts with the same ID are summed, and the totals are joined with commas.
 */
#include "framework/rewards/model/RewardsAnalytics.h"

#include "engine/base/OrderedMap.h"

namespace Qorv::RewardsAnalytics {

AnalyticsEvent& ParamRewards(AnalyticsEvent& event, const Ref<IRewardInstance>& reward) {
    return ParamRewards(event, PARAM_REWARDS, reward);
}

AnalyticsEvent& ParamRewards(AnalyticsEvent& event, std::string_view paramName, const Ref<IRewardInstance>& reward) {
    return event.Param(std::string(paramName), GetRewardString(reward));
}

std::string GetRewardString(const Ref<IRewardInstance>& reward) {
    if (!reward) return {};
    std::vector<AnalyticsRewardData> entries;
    reward->PopulateAnalyticsRewardData(entries);
    OrderedMap<std::string, int> totals;
    // Entries of 100 coins, 5 gems and 50 coins leave 150 coins and 5 gems.
    for (const auto& [id, amount] : entries)
        totals[id] += amount;

    std::string text;
    for (const auto& [id, total] : totals)
        text += Format("{0}{1}:{2}", text.empty() ? "" : ",", id, total);
    // The quotes are added even when there are no entries.
    return '"' + text + '"';
}

} // namespace Qorv::RewardsAnalytics
