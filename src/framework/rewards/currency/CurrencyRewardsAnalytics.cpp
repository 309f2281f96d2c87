/*
 * Adds up the int currency leaves of a reward in an analytics event, by taking out the total so
 * far and putting back the new one.
 */
#include "framework/rewards/currency/CurrencyRewardsAnalytics.h"

#include "framework/currency/amounts/CurrencyAnalytics.h"
#include "framework/rewards/currency/CurrencyRewardsExtensionMethods.h"

#include <algorithm>

namespace Qorv::CurrencyRewardsAnalytics {
namespace {

// 0 if the event has no such int.
int TakeOut(AnalyticsEvent& event, const std::string& name) {
    const auto found = std::ranges::find(event.Parameters(), name, &AnalyticsParameter::ParameterName);
    if (found == event.Parameters().end() || !std::holds_alternative<int>(found->Value)) return 0;
    const int value = std::get<int>(found->Value);
    // Removed here, since the caller adds the name again with the new total.
    event.Parameters().erase(found);
    return value;
}

} // namespace

AnalyticsEvent& ParamCurrencyGained(AnalyticsEvent& event, const Ref<ACurrencyRewardInstance>& reward) {
    return reward ? CurrencyAnalytics::ParamCurrencyGained(event, reward->CurrencyAmount()) : event;
}

AnalyticsEvent& ParamsCurrenciesGainedFromReward(AnalyticsEvent& event, const Ref<IRewardInstance>& reward) {
    for (const auto& leaf : CurrencyRewardsExtensionMethods::CurrenciesIn(reward)) {
        const auto amount = leaf->CurrencyAmount().As<CurrencyAmount<int>>();
        // Double currencies are left out.
        if (!amount) continue;
        const std::string name = CurrencyAnalytics::GetCurrencyGainedParamID(leaf->CurrencyDefinition());
        // TakeOut runs before Param adds: with 10 in the event, leaves of 5 and 7 make it 15, then
        // 22.
        event.Param(name, TakeOut(event, name) + amount->Value());
    }
    return event;
}

} // namespace Qorv::CurrencyRewardsAnalytics
