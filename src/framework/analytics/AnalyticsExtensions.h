#pragma once
// Parameters that the events of many features share.

#include "framework/analytics/AnalyticsEvent.h"

namespace Qorv::AnalyticsExtensions {

inline constexpr const char* PARAM_LEVEL = "level";
inline constexpr const char* PARAM_RESULT = "result";
inline constexpr const char* PARAM_TIME_IN_GAME = "time_in_game";

AnalyticsEvent& ParamContext(AnalyticsEvent& event, std::string context);

// Adds nothing if the event has the parameter already, or if the time isn't known.
AnalyticsEvent& ParamTimeInGame(AnalyticsEvent& event);

// The seconds played over the life of the installation; none unless they are being tracked.
std::optional<std::int64_t> TimeInGame();

} // namespace Qorv::AnalyticsExtensions
