#pragma once
// Plays the service that collects analytics: every call becomes a line of the journal.

#include "framework/analytics/backends/IAnalyticsCollector.h"
#include "framework/core/services/AService.h"
#include "standins/StandIns.h"

namespace StandIns {

class AnalyticsStandIn : public AService<IAnalyticsCollector>, public virtual IAnalyticsCollector {
public:
    void LogEvent(const std::string& name) override;
    void LogEvent(const std::string& name, std::span<const Parameter> parameters) override;
    void SetUserProperty(const std::string& name, const std::string& value) override;
    void SetUserId(const std::string& userId) override;
    void SetConsent(Consent consent) override;
};

} // namespace StandIns
