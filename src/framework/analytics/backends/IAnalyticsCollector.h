#pragma once
// The outside service that collects analytics. It knows three kinds of value, and no lists.

#include "framework/core/services/IService.h"

#include <span>
#include <variant>

namespace Qorv {

class IAnalyticsCollector : public virtual IService {
public:
    struct Parameter {
        std::string name;
        std::variant<std::int64_t, double, std::string> value;
    };

    struct Consent {
        bool adStorage = false;
        bool analyticsStorage = false;
    };

    virtual void LogEvent(const std::string& name) = 0;
    virtual void LogEvent(const std::string& name, std::span<const Parameter> parameters) = 0;
    virtual void SetUserProperty(const std::string& name, const std::string& value) = 0;
    virtual void SetUserId(const std::string& userId) = 0;
    virtual void SetConsent(Consent consent) = 0;
};

} // namespace Qorv
