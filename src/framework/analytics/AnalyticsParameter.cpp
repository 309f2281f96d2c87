/*
 * Turns a parameter's variant content into JSON, text or a dictionary keyed by name. JSON and text
 * each have a visitor with one overload for plain values, one for a missing text and one for a
 * wrapped list. A list calls ValueAsJson on its members, so lists can nest, and its text form is
 * simply its JSON.
 */
#include "framework/analytics/AnalyticsParameter.h"

#include "engine/json/JsonValue.h"
#include "engine/reflection/Describe.h"

namespace Qorv {
namespace {

// A wrapped list gets a null name, even if its ParameterName was filled in.
JsonValue NameAsJson(const AnalyticsParameter& parameter) {
    return parameter.Members() ? JsonValue() : JsonValue(parameter.ParameterName);
}

struct ContentToJson {
    // The two overloads below are exact matches and win over this template, so only the bool,
    // number and string alternatives arrive here.
    JsonValue operator()(const auto& value) const { return value; }
    JsonValue operator()(AnalyticsParameter::Missing) const { return {}; }
    JsonValue operator()(const AnalyticsParameters& members) const {
        JsonValue list = JsonValue::Array();
        for (const AnalyticsParameter& member : members)
            list.Add(JsonValue::Object({{"ParameterName", NameAsJson(member)}, {"Value", member.ValueAsJson()}}));
        return list;
    }
};

struct ContentToText {
    std::string operator()(const auto& value) const { return ToText(value); }
    std::string operator()(AnalyticsParameter::Missing) const { return {}; }
    std::string operator()(const AnalyticsParameters& members) const { return ContentToJson()(members).ToString(); }
};

} // namespace

void AnalyticsParameter::Describe(TypeBuilder<AnalyticsParameter>& type) {
    type.WriteOnly("ParameterName", [](const AnalyticsParameter& parameter) { return NameAsJson(parameter); });
    type.WriteOnly("Value", &AnalyticsParameter::ValueAsJson);
}

JsonValue AnalyticsParameter::ValueAsJson() const {
    return std::visit(ContentToJson(), Value);
}

std::string AnalyticsParameter::ValueAsText() const {
    return std::visit(ContentToText(), Value);
}

bool AnalyticsParameter::operator==(const AnalyticsParameter& other) const {
    return ParameterName == other.ParameterName && Value == other.Value;
}

OrderedMap<std::string, AnalyticsParameter::Content>
AnalyticsParameterExtensions::ToDictionary(const AnalyticsParameters& parameters) {
    OrderedMap<std::string, AnalyticsParameter::Content> values;
    ForEachUnwrapped(parameters, [&](const AnalyticsParameter& parameter) {
        // Overwrites an earlier value of the same name: "context" = "menu" followed by a wrapped
        // "context" = 2 leaves 2.
        values.insert_or_assign(parameter.ParameterName, parameter.Value);
    });
    return values;
}

} // namespace Qorv
