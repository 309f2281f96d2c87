#pragma once
// Logs that the player was asked to rate the game, and what they answered.

#include "framework/analytics/AAnalyticsModule.h"
#include "framework/rating/RateAppManager.h"

namespace Qorv {

class RateAppAnalyticsModule : public AAnalyticsModule {
public:
    static constexpr const char* EVENT_RATE_SHOWN = RateAppManager::ANALYTICS_EVENT_RATE_SHOWN;
    static constexpr const char* EVENT_RATE_RESULT = RateAppManager::ANALYTICS_EVENT_RATE_RESULT;
    static constexpr const char* PARAM_RATE_RESULT = "rating_result";

protected:
    void RegisterListeners() override;

private:
    void OnShown(EventRateAppShown);
    void OnResult(EventRateAppResult result);
};

} // namespace Qorv
