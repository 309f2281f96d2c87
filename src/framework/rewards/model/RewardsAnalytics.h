#pragma once
// A whole reward as one parameter of an analytics event.

#include "framework/analytics/AnalyticsEvent.h"
#include "framework/rewards/model/IRewardInstance.h"

namespace Qorv::RewardsAnalytics {

inline constexpr std::string_view PARAM_REWARDS = "rewards";

AnalyticsEvent& ParamRewards(AnalyticsEvent& event, const Ref<IRewardInstance>& reward);
AnalyticsEvent& ParamRewards(AnalyticsEvent& event, std::string_view paramName, const Ref<IRewardInstance>& reward);

// The total of each ID, in quotes: "coins:150,gems:5". Empty for none.
std::string GetRewardString(const Ref<IRewardInstance>& reward);

} // namespace Qorv::RewardsAnalytics
