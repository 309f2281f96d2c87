#pragma once
// The currencies of a reward as parameters of an analytics event, such as "coins_gained".

#include "framework/analytics/AnalyticsEvent.h"
#include "framework/rewards/currency/CurrencyRewardInstances.h"

namespace Qorv::CurrencyRewardsAnalytics {

AnalyticsEvent& ParamCurrencyGained(AnalyticsEvent& event, const Ref<ACurrencyRewardInstance>& reward);
// One total for each int currency, which includes what the event had under that name.
AnalyticsEvent& ParamsCurrenciesGainedFromReward(AnalyticsEvent& event, const Ref<IRewardInstance>& reward);

} // namespace Qorv::CurrencyRewardsAnalytics
