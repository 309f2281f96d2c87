/*
 * Reformats JSON texts, copies objects, takes type names apart and compares JSON trees. The name
 * functions scan letter by letter, because a type name can hold further names with commas of their
 * own in square brackets. The comparison starts in DeepEquals, which calls itself again through
 * the object and array functions.
 */
#include "framework/data/json/JsonUtils.h"

#include "engine/assets/Cloner.h"
#include "engine/base/Logger.h"
#include "engine/base/Strings.h"
#include "engine/serialization/JsonSerializer.h"

#include <algorithm>
#include <cmath>

namespace Qorv {
namespace {

// The text starts as a copy of the input and is replaced only after parsing and printing have both
// succeeded, so a failure leaves the input.
std::string Reformat(std::string_view json, JsonFormatting formatting) {
    std::string text(json);
    Logger::Guard([&] { text = JsonValue::Parse(json).ToString(formatting); });
    return text;
}

} // namespace

Ref<Object> JsonUtils::JsonCopy(const Object& original) {
    return Cloner::CopyValue(original);
}

std::string JsonUtils::PrettifyJsonString(std::string_view json) {
    return Reformat(json, JsonFormatting::Indented);
}

std::string JsonUtils::SimplifyJsonString(std::string_view json) {
    return Reformat(json, JsonFormatting::Compact);
}

const Type* JsonUtils::ResolveJsonTypeName(std::string_view name, const JsonSerializer& serializer) {
    const Type* type = nullptr;
    Logger::Guard([&] { type = &serializer.Resolve(name); });
    return type;
}

std::string JsonUtils::GetJsonTypeName(const Type& type, AssemblyFormat format, const SerializationBinder* binder) {
    const std::string name = GetFullyQualifiedTypeName(type, binder);
    return format == AssemblyFormat::Simple ? RemoveAssemblyDetails(name) : name;
}

std::string JsonUtils::GetFullyQualifiedTypeName(const Type& type, const SerializationBinder* binder) {
    return binder ? binder->NameOf(type) : type.FullName();
}

// Only the first outer comma splits: "A.B, M, V=1" gives "A.B" and "M, V=1". Without one,
// assemblyName stays empty.
JsonUtils::SplitTypeName JsonUtils::SplitFullyQualifiedTypeName(std::string_view name) {
    const auto comma = GetAssemblyDelimiterIndex(name);
    if (!comma) return {std::string(name)};
    return {Strings::Trim(name.substr(0, *comma)), Strings::Trim(name.substr(*comma + 1))};
}

// In "L[[A, M]], N" the comma at index 4 has depth 2 and is passed over; the one at index 9 has
// depth 0 and is returned.
std::optional<std::size_t> JsonUtils::GetAssemblyDelimiterIndex(std::string_view name) {
    int depth = 0;
    for (std::size_t index = 0; index < name.size(); ++index) {
        depth += (name[index] == '[') - (name[index] == ']');
        if (name[index] == ',' && depth == 0) return index;
    }
    return std::nullopt;
}

// Counts the commas since the last bracket and drops everything from the second one on. "L[[A, M,
// V=1]], N, V=2" becomes "L[[A, M]], N".
std::string JsonUtils::RemoveAssemblyDetails(std::string_view name) {
    std::string kept;
    int commas = 0;
    for (const char letter : name) {
        // The reset comes before the test below, so that the bracket itself is kept after a
        // dropped part.
        if (letter == '[' || letter == ']') commas = 0;
        if (letter == ',') ++commas;
        if (commas < 2) kept += letter;
    }
    return kept;
}

bool JsonComparer::DeepEquals(const JsonValue& first, const JsonValue& second) {
    if (first.Kind() != second.Kind()) return false;
    switch (first.Kind()) {
    case JsonKind::Object: return DeepEqualsObject(first, second);
    case JsonKind::Array: return DeepEqualsArray(first, second);
    case JsonKind::Float: return Approximately(first.AsDouble(), second.AsDouble());
    default: return first == second;
    }
}

bool JsonComparer::DeepEqualsObject(const JsonValue& first, const JsonValue& second) {
    // The sizes must match too, or {"a":1} would equal {"a":1,"b":2}.
    return first.Size() == second.Size() && std::ranges::all_of(first.Members(), [&](const JsonMember& member) {
               const JsonValue* counterpart = second.Find(member.name);
               return counterpart && DeepEquals(member.value, *counterpart);
           });
}

bool JsonComparer::DeepEqualsArray(const JsonValue& first, const JsonValue& second) {
    return std::ranges::equal(first.Items(), second.Items(), &DeepEquals);
}

// The tolerance is absolute, whatever the size of the numbers: 1.0 and 1.00005 are equal, 1.0 and
// 1.001 are not. NaN equals nothing, itself included.
bool JsonComparer::Approximately(double first, double second) {
    return std::abs(first - second) < 0.0001;
}

} // namespace Qorv
