/*
 * Connects the serializer's untyped calls with converters that work on objects, and checks the
 * class of what they read through Store.
 */
#include "engine/serialization/JsonConverter.h"

namespace Engine {

void ObjectJsonConverter::WriteJson(JsonOutput& output, const Type& type, const void* value) {
    WriteJson(output, type.GetObject(value));
}

void ObjectJsonConverter::ReadJson(JsonInput& input, const JsonValue& json, const Type& type, void* value) {
    input.Store(ReadJson(input, json), type, value);
}

} // namespace Engine
