/*
 * Runs described methods by name on objects known only as Object. An authored call locks its
 * target and picks its arguments, then CallMethod looks up the method in the Type of the object's
 * actual class. Arguments meet parameters of other types by way of JSON: ToJson writes the
 * argument, and the parameter's Type reads it.
 */
#include "engine/reflection/MethodCall.h"

#include "engine/json/JsonValue.h"
#include "engine/reflection/Describe.h"

namespace Engine {
namespace {

// Tries one held type after another; the recursion ends with nothing once the list is used up.
template <class Held, class... Others> std::optional<JsonValue> AsJson(const Any& argument) {
    if (auto held = argument.TryGet<Held>()) return JsonValue(*std::move(held));
    if constexpr (sizeof...(Others) > 0) return AsJson<Others...>(argument);
    return std::nullopt;
}

} // namespace

bool CallMethod(Object& target, std::string_view name, std::span<const Any> arguments) {
    const Type* type = Type::Find(typeid(target));
    const Method* method = type ? type->FindMethod(name, arguments.size()) : nullptr;
    if (!method) return false;
    // The method expects the base class that described it, hence the offset. It gets no argument
    // count; FindMethod has made sure that there are enough.
    method->call(static_cast<char*>(AddressOf(target)) + method->classOffset, arguments.data());
    return true;
}

void MethodCall::Describe(TypeBuilder<MethodCall>& type) {
    type.Field("target", &MethodCall::target);
    type.Field("method", &MethodCall::method);
    type.Field("arguments", &MethodCall::arguments);
}

void MethodCall::Invoke(std::span<const Any> eventArguments) const {
    const Ref<Object> object = target.Lock();
    if (!object || CallMethod(*object, method, arguments.empty() ? eventArguments : arguments)) return;
    throw InvalidOperationException(object->TypeName() + " describes no method " + method + " for these arguments.");
}

std::optional<JsonValue> ToJson(const Any& value) {
    return AsJson<bool, int, std::int64_t, float, double, std::string, JsonValue>(value);
}

void ConvertArgument(const Any& argument, const Type& parameterType, void* parameter) {
    if (parameterType.Kind() == TypeKind::Optional) {
        // An empty argument leaves the parameter untouched. Otherwise Append makes the one item,
        // so the Optional must come in empty.
        if (argument.HasValue()) ConvertArgument(argument, parameterType.Element(), parameterType.Append(parameter));
        return;
    }
    const auto json = ToJson(argument);
    if (!json || !parameterType.IsLeaf())
        throw InvalidCastException("The argument " + argument.ToString() + " is no " + parameterType.Name() + ".");
    parameterType.FromJson(parameter, *json);
}

} // namespace Engine
