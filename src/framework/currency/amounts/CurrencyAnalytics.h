/*
 * The overloads for an ICurrencyAmount find out its number type and pass currency and value on to
 * the templates, which write the parameter. They return the event, so that calls can be chained.
 */
#pragma once
// Adds amounts to an analytics event, as "coins_gained" or "coins_spent". Without a currency, nothing is added.

#include "framework/analytics/AnalyticsEvent.h"
#include "framework/currency/CurrencyTypes.h"

namespace Qorv::CurrencyAnalytics {

std::string GetCurrencyGainedParamID(const CurrencyRef& currency);
std::string GetCurrencySpentParamID(const CurrencyRef& currency);

AnalyticsEvent& ParamCurrencyGained(AnalyticsEvent& event, const Ref<ICurrencyAmount>& amount);
AnalyticsEvent& ParamCurrencySpent(AnalyticsEvent& event, const Ref<ICurrencyAmount>& amount);

template <CurrencyNumber T>
AnalyticsEvent& ParamCurrencyGained(AnalyticsEvent& event, const CurrencyRef& currency, T value) {
    // The check has to come first, since building the name dereferences the currency.
    return currency ? event.Param(GetCurrencyGainedParamID(currency), value) : event;
}
template <CurrencyNumber T>
AnalyticsEvent& ParamCurrencySpent(AnalyticsEvent& event, const CurrencyRef& currency, T value) {
    return currency ? event.Param(GetCurrencySpentParamID(currency), value) : event;
}

} // namespace Qorv::CurrencyAnalytics
