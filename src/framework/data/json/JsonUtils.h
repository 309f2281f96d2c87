#pragma once
// Small work on JSON texts, JSON trees and the texts of "$type".

#include "engine/Engine.h"
#include "engine/json/JsonValue.h"

namespace Engine {
class JsonSerializer;
class SerializationBinder;
} // namespace Engine

namespace Qorv {
namespace JsonUtils {

// A new object with the same authored fields and no run-time state. Objects stored inside are copied, assets shared.
Ref<Object> JsonCopy(const Object& original);
template <class T> Ref<T> JsonCopy(const Ref<T>& original) {
    return original ? JsonCopy(*original.AsObject()).template As<T>() : nullptr;
}

// A text that is not JSON is logged and returned as it is.
std::string PrettifyJsonString(std::string_view json);
std::string SimplifyJsonString(std::string_view json);

struct SplitTypeName {
    std::string typeName;
    std::optional<std::string> assemblyName;
};

enum class AssemblyFormat { Simple, Full };

// Null, with a logged error, for a name that the serializer's binder doesn't know.
const Type* ResolveJsonTypeName(std::string_view name, const JsonSerializer& serializer);
std::string GetJsonTypeName(const Type& type, AssemblyFormat format, const SerializationBinder* binder);
std::string GetFullyQualifiedTypeName(const Type& type, const SerializationBinder* binder);
SplitTypeName SplitFullyQualifiedTypeName(std::string_view name);
// The first comma outside square brackets.
std::optional<std::size_t> GetAssemblyDelimiterIndex(std::string_view name);
// Makes "A.B, Asm" of "A.B, Asm, Version=1.0.0.0", inside brackets too.
std::string RemoveAssemblyDetails(std::string_view name);

} // namespace JsonUtils

// Equality with a tolerance for floats. An integer never equals a float, and the order of members doesn't count.
namespace JsonComparer {

bool DeepEquals(const JsonValue& first, const JsonValue& second);
bool DeepEqualsObject(const JsonValue& first, const JsonValue& second);
bool DeepEqualsArray(const JsonValue& first, const JsonValue& second);
bool Approximately(double first, double second);

} // namespace JsonComparer
} // namespace Qorv
