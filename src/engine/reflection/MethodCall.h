#pragma once
// Calls that data makes: a button or an animation names an object, one of the methods in its description, and
// arguments.

#include "engine/objects/Any.h"

#include <span>
#include <vector>

namespace Engine {

class JsonValue;
class Type;
template <class T> class TypeBuilder;

// False when the object's class describes no such method. A method may take fewer arguments than are offered.
bool CallMethod(Object& target, std::string_view name, std::span<const Any> arguments = {});

// In asset files: {"target": "#Door:Door", "method": "Open", "arguments": [90]}. An authored event is a list of these.
struct MethodCall {
    static void Describe(TypeBuilder<MethodCall>& type);

    // Without authored arguments the method gets those of the event. Nothing happens once the target is gone; a method
    // that doesn't exist is an error.
    void Invoke(std::span<const Any> eventArguments = {}) const;

    WeakRef<Object> target;
    std::string method;
    std::vector<Any> arguments;
};

// Nothing unless the value is a number, a text, a bool or a JsonValue.
std::optional<JsonValue> ToJson(const Any& value);

// Fits an argument to a parameter of another type: 2 to a float, "Open" to an enumeration, [1, 2] to a vector.
void ConvertArgument(const Any& argument, const Type& parameterType, void* parameter);

} // namespace Engine
