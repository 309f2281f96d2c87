#pragma once
// The base of the backends that accept every call and send nothing.

#include "framework/analytics/backends/AAnalyticsImplementation.h"

namespace Qorv {

class ASilentAnalyticsImplementation : public AAnalyticsImplementation {
public:
    void LogEvent(const std::string&) override {}
    void LogEvent(const std::string&, const AnalyticsParameters&) override {}
    void SetUserProperty(const std::string&, const std::string&) override {}
    void SetUserId(const std::string&) override {}
    void SetCurrentScreen(const std::string&, const std::string&) override {}
};

} // namespace Qorv
