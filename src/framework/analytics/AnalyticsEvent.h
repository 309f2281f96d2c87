#pragma once
// One analytics event while it is being put together: a name, and parameters in the order in which they were added.

#include "engine/Engine.h"

#include <variant>

namespace Qorv {

struct AnalyticsParameter {
    using Content = std::variant<bool, int, std::int64_t, double, std::string>;

    bool operator==(const AnalyticsParameter&) const = default;

    std::string ParameterName;
    Content Value;
};

class AnalyticsEvent : public Object {
public:
    explicit AnalyticsEvent(std::string eventName = {}) : eventName_(std::move(eventName)) {}

    const std::string& EventName() const { return eventName_; }
    std::vector<AnalyticsParameter>& Parameters() { return parameters_; }

    // A name may come twice.
    AnalyticsEvent& Param(std::string name, AnalyticsParameter::Content value) {
        parameters_.push_back({std::move(name), std::move(value)});
        return *this;
    }

private:
    std::string eventName_;
    std::vector<AnalyticsParameter> parameters_;
};

} // namespace Qorv
