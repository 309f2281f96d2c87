/*
 * Turns the public calls into single operations: a write makes a JsonOutput for the call, a read a
 * JsonInput, and both get this serializer, so settings and type names are shared while the state
 * of the walk lasts only for that call. Reads hand their root step to ReadRoot as a callback.
 * NameOf and Resolve are the two directions of "$type" and must stay inverse, or saved objects
 * could not be read back.
 */
#include "engine/serialization/JsonSerializer.h"

#include "engine/serialization/JsonInput.h"
#include "engine/serialization/JsonOutput.h"

namespace Engine {

REGISTER_ENUM(TypeNameHandling, None, Objects, Auto);
REGISTER_ENUM(MetadataPropertyHandling, Default, Ignore);
REGISTER_ENUM(MissingMemberHandling, Ignore, Error);
REGISTER_ENUM(ObjectCreationHandling, Auto, Reuse, Replace);
REGISTER_ENUM(NullValueHandling, Include, Ignore);
REGISTER_ENUM(DefaultValueHandling, Include, Ignore);
REGISTER_ENUM(ReferenceLoopHandling, Error, Ignore, Serialize);

// A blank text holds no value, which is not the same as a damaged one.
JsonSource::JsonSource(std::string_view text) {
    if (text.find_first_not_of(" \t\r\n") != text.npos) parsed_ = JsonValue::ParseUpToBreak(text);
}

std::string JsonSerializer::SerializeObject(const Object* object, const Type* declared, JsonFormatting formatting) {
    JsonOutput output(*this, formatting);
    output.WriteObject(object, declared);
    return output.TakeText();
}

std::string JsonSerializer::Serialize(const Type& type, const void* value, JsonFormatting formatting) {
    JsonOutput output(*this, formatting);
    output.Write(type, value);
    return output.TakeText();
}

Ref<Object> JsonSerializer::DeserializeObject(const JsonSource& json, const Type& declared) {
    Ref<Object> object;
    JsonInput input(*this, json);
    input.ReadRoot([&] { object = input.ReadObject(json.Root(), declared); });
    return object;
}

void JsonSerializer::PopulateObject(const JsonSource& json, Object& target) {
    JsonInput input(*this, json);
    input.ReadRoot([&] { input.Populate(json.Root(), target); });
}

void JsonSerializer::Populate(const JsonSource& json, const Type& type, void* target) {
    JsonInput input(*this, json);
    input.ReadRoot([&] { input.Read(json.Root(), type, target); });
}

std::string JsonSerializer::NameOf(const Type& type) const {
    // A binder replaces the registered names altogether: there is no falling back to them for a
    // class that it doesn't know.
    if (settings_.binder) return settings_.binder->NameOf(type);
    return type.StoredName().empty() ? type.FullName() : std::string(type.StoredName());
}

const Type& JsonSerializer::Resolve(std::string_view typeName) const {
    if (settings_.binder) return settings_.binder->Resolve(typeName);
    if (const Type* type = Type::Find(typeName)) return *type;
    // In a list a handler can pass this over: in the tests the unknown name "gone" costs one item,
    // not the whole read.
    throw JsonSerializationException("Could not find type '" + std::string(typeName) + "'.");
}

} // namespace Engine
