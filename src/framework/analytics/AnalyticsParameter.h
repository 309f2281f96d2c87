#pragma once
// One name and value of an analytics event. A parameter without a name can wrap a whole list of others.

#include "engine/Engine.h"
#include "engine/base/OrderedMap.h"

#include <variant>

namespace Engine {
class JsonValue;
}

namespace Qorv {

struct AnalyticsParameter;
using AnalyticsParameters = std::vector<AnalyticsParameter>;

struct AnalyticsParameter {
    // A text that isn't there. Backends leave such a parameter out.
    using Missing = std::monostate;
    using Content = std::variant<Missing, bool, int, std::int64_t, double, std::string, AnalyticsParameters>;

    static void Describe(TypeBuilder<AnalyticsParameter>& type);

    static AnalyticsParameter Wrap(AnalyticsParameters members) { return {{}, std::move(members)}; }
    // The members of a wrapped list, or null.
    const AnalyticsParameters* Members() const { return std::get_if<AnalyticsParameters>(&Value); }

    JsonValue ValueAsJson() const;
    std::string ValueAsText() const;
    bool operator==(const AnalyticsParameter& other) const;

    std::string ParameterName;
    Content Value;
};

struct AnalyticsParamsBuilder : AnalyticsParameters {
    void AddMultiple(const AnalyticsParameters& parameters) { insert(end(), parameters.begin(), parameters.end()); }
};

namespace AnalyticsParameterExtensions {

// Visits the parameters in their order, with the members of a wrapped list in its place.
template <class Visit> void ForEachUnwrapped(const AnalyticsParameters& parameters, const Visit& visit) {
    for (const AnalyticsParameter& parameter : parameters) {
        if (const AnalyticsParameters* members = parameter.Members())
            ForEachUnwrapped(*members, visit);
        else
            visit(parameter);
    }
}

// Wrapped lists are flattened. Of two parameters with one name, the later counts.
OrderedMap<std::string, AnalyticsParameter::Content> ToDictionary(const AnalyticsParameters& parameters);

} // namespace AnalyticsParameterExtensions
} // namespace Qorv
