/*
 * Names the parameters after the currency's analytics ID and unwraps amounts with Visit, so that
 * an int reaches the event as an int and not as a double.
 */
#include "framework/currency/amounts/CurrencyAnalytics.h"

#include "framework/currency/amounts/CurrencyAmount.h"

namespace Qorv::CurrencyAnalytics {

// The currency must not be null; the typed templates check this before they ask for the name.
std::string GetCurrencyGainedParamID(const CurrencyRef& currency) {
    return currency->AnalyticsID().ID() + "_gained";
}

std::string GetCurrencySpentParamID(const CurrencyRef& currency) {
    return currency->AnalyticsID().ID() + "_spent";
}

AnalyticsEvent& ParamCurrencyGained(AnalyticsEvent& event, const Ref<ICurrencyAmount>& amount) {
    if (amount)
        amount->Visit(
            [&](const auto& typed) { ParamCurrencyGained(event, typed.CurrencyDefinition(), typed.Value()); });
    return event;
}

AnalyticsEvent& ParamCurrencySpent(AnalyticsEvent& event, const Ref<ICurrencyAmount>& amount) {
    if (amount)
        amount->Visit([&](const auto& typed) { ParamCurrencySpent(event, typed.CurrencyDefinition(), typed.Value()); });
    return event;
}

} // namespace Qorv::CurrencyAnalytics
