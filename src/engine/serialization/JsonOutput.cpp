/*
 * Writes described values as JSON, through the JsonWriter that it extends. Write offers a value to
 * the converters and otherwise branches on its kind, and lists, maps and members come back to it
 * for what they contain, handing down the rules of the member they belong to. WriteObject goes by
 * the real class of an object and keeps openObjects_, the stack of objects now being written, by
 * which loops are refused or left out. Whatever is omitted must be decided before its name is
 * written.
 */
#include "engine/serialization/JsonOutput.h"

#include "engine/serialization/JsonConverter.h"

#include <algorithm>

namespace Engine {
namespace {

using Shapes::As;

// Serves values that are written without a member around them, as through the public Write and
// WriteObject.
const SaveRules NoRules;

bool IsNone(const Type& type, const void* value) {
    switch (type.Kind()) {
    case TypeKind::Reference: return !type.GetObject(value);
    case TypeKind::Optional: return type.Size(value) == 0;
    case TypeKind::Any: return !As<Any>(value).HasValue();
    case TypeKind::Json: return As<JsonValue>(value).IsNull();
    default: return false;
    }
}

// Goes further than IsNone: 0, false and an empty text count as well. An empty list counts as
// neither.
bool IsDefault(const Type& type, const void* value) {
    switch (type.Kind()) {
    case TypeKind::Bool: return !As<bool>(value);
    case TypeKind::Integer:
    case TypeKind::Enum: return type.GetInteger(value) == 0;
    case TypeKind::Float: return As<float>(value) == 0;
    case TypeKind::Double: return As<double>(value) == 0;
    case TypeKind::String: return As<std::string>(value).empty();
    default: return IsNone(type, value);
    }
}

} // namespace

JsonOutput::JsonOutput(JsonSerializer& serializer, JsonFormatting formatting)
    : JsonWriter(formatting), serializer_(serializer), settings_(serializer.Settings()),
      converters_(settings_.converters) {}

void JsonOutput::Write(const Type& type, const void* value) {
    Write(type, value, NoRules);
}

void JsonOutput::WriteObject(const Object* object, const Type* declared) {
    WriteObject(object, declared, NoRules);
}

void JsonOutput::WriteKey(const Type& type, const void* key) {
    if (type.IsLeaf()) return Name(type.ToText(key));
    if (type.Kind() == TypeKind::Wrapper)
        return type.Wrapped().Read(key, [&](const void* inner) { WriteKey(type.Wrapped().ValueType(), inner); });
    // Without a converter the object would be written with its members, which can't serve as a
    // name.
    if (type.Kind() == TypeKind::Reference && !converters_.For(type.Element()))
        throw JsonSerializationException("Could not find translator for type " + type.Element().Name());
    Write(type, key);
    EndName();
}

void JsonOutput::Write(const Type& type, const void* value, const SaveRules& rules) {
    // References are left to WriteObject, which chooses the converter by the real class of the
    // object and not by the declared one.
    if (type.Kind() != TypeKind::Reference && TryConvert(type, type, value)) return;
    switch (type.Kind()) {
    case TypeKind::Bool: return Bool(As<bool>(value));
    case TypeKind::Integer:
    case TypeKind::Enum: return type.IsUnsigned() ? Unsigned(type.GetInteger(value)) : Integer(type.GetInteger(value));
    case TypeKind::Float: return Float(As<float>(value));
    case TypeKind::Double: return Double(As<double>(value));
    case TypeKind::String: return String(As<std::string>(value));
    case TypeKind::Json: return Value(As<JsonValue>(value));
    case TypeKind::Converted:
        return type.SavedFields().empty() ? Value(type.ToJson(value)) : WriteMembers(type, value, rules.isAlwaysTyped);
    case TypeKind::Optional: return type.Size(value) == 0 ? Null() : Write(type.Element(), type.At(value, 0), rules);
    case TypeKind::List: return WriteList(type, value, rules);
    case TypeKind::Map: return WriteMap(type, value, rules);
    case TypeKind::Wrapper:
        return type.Wrapped().Read(value, [&](const void* inner) { Write(type.Wrapped().ValueType(), inner, rules); });
    case TypeKind::Class: return WriteMembers(type, value, rules.isAlwaysTyped);
    case TypeKind::Reference: return WriteObject(type.GetObject(value), &type.Element(), rules);
    case TypeKind::Any: return WriteAny(As<Any>(value));
    }
}

void JsonOutput::WriteObject(const Object* object, const Type* declared, const SaveRules& rules) {
    // Null has no class of its own, so the declared one chooses the converter, which may then
    // write null in its own way.
    const Type* type = object ? &Type::Of(*object) : declared;
    // Converters expect the address of a reference, so one is made here for the plain pointer.
    const Ref<Object> reference = const_cast<Object*>(object);
    if (type && TryConvert(*type, TypeOf<Ref<Object>>(), &reference)) return;
    if (!object) return Null();
    // A wrapper is written as its contents and doesn't enter openObjects_.
    if (type->Kind() == TypeKind::Wrapper) return Write(*type, AddressOf(*object), rules);
    // Only objects that are still being written count. The same object twice side by side in a
    // list is no loop, as it has left the stack before its second turn.
    if (settings_.referenceLoopHandling == ReferenceLoopHandling::Error && std::ranges::count(openObjects_, object) > 0)
        throw JsonSerializationException("A " + type->Name() + " contains itself.");

    // The reader would create the declared class, so a name is needed only where the real one
    // differs from it.
    const bool isOtherClass = settings_.typeNameHandling == TypeNameHandling::Auto && declared && type != declared;
    openObjects_.push_back(object);
    WriteMembers(*type, AddressOf(*object), rules.isAlwaysTyped || isOtherClass);
    openObjects_.pop_back();
}

void JsonOutput::WriteList(const Type& type, const void* list, const SaveRules& rules) {
    const Type& itemType = type.Element();
    BeginArray();
    for (std::size_t index = 0; index < type.Size(list); ++index) {
        const void* item = type.At(list, index);
        // Skipped items leave no gap: with omitsNullItems, [a, null, b] is written as [a, b].
        if ((rules.omitsNullItems && IsNone(itemType, item)) || IsIgnoredLoop(itemType, item)) continue;
        // The list's rules apply to its items too, so isAlwaysTyped on a list member gives each
        // object in it a class name.
        Write(itemType, item, rules);
    }
    EndArray();
}

void JsonOutput::WriteMap(const Type& type, const void* map, const SaveRules& rules) {
    BeginObject();
    type.ForEach(map, [&](const void* key, const void* value) {
        // Has to come before the key, since a name can't stand without a value.
        if (IsIgnoredLoop(type.Element(), value)) return;
        WriteKey(type.Key(), key);
        Write(type.Element(), value, rules);
    });
    EndObject();
}

void JsonOutput::WriteAny(const Any& value) {
    if (!value.HasValue()) return Null();
    // With Object as the declared class, TypeNameHandling::Auto adds the class name to anything
    // derived from it. ReadAny needs that name to make an object again.
    if (const auto object = value.As<Object>()) return WriteObject(object.Get(), &TypeOf<Object>());
    const auto json = ToJson(value);
    if (!json) throw JsonSerializationException("An Any that holds " + value.ToString() + " cannot be written.");
    Value(*json);
}

void JsonOutput::WriteMembers(const Type& type, const void* owner, bool withTypeName) {
    // What is nested deeper could never be read again.
    if (Depth() + 1 >= JsonValue::MaxDepth) throw JsonSerializationException(type.Name() + " is nested too deeply.");
    // Runs before any field is read, so that changes made by the hook are saved too; the cast is
    // there because it may change the owner.
    type.RunHook(TypeHook::BeforeSerialize, const_cast<void*>(owner));
    BeginObject();
    if (withTypeName || settings_.typeNameHandling == TypeNameHandling::Objects) {
        // Remembers the name for each class, so NameOf is asked once however many objects of that
        // class follow.
        const auto [name, isNew] = typeNames_.try_emplace(&type);
        if (isNew) name->second = serializer_.NameOf(type);
        Name("$type");
        String(name->second);
    }
    for (const Field& field : type.SavedFields())
        if (!field.Saving().isReadOnly && field.MeetsSaveCondition(owner))
            field.Read(owner, [&](const void* value) { WriteMember(field, value); });
    EndObject();
}

void JsonOutput::WriteMember(const Field& field, const void* value) {
    const Type& type = field.ValueType();
    const SaveRules& rules = field.Saving();
    // Either the member's rule or the general setting is enough to leave a default out.
    const bool omitsDefault = rules.omitsDefault || settings_.defaultValueHandling == DefaultValueHandling::Ignore;
    if (omitsDefault && IsDefault(type, value)) return;
    if (settings_.nullValueHandling == NullValueHandling::Ignore && IsNone(type, value)) return;
    if (IsIgnoredLoop(type, value)) return;
    Name(rules.name);
    // If the member's own converter declines, Write still gives those of the settings a chance.
    if (rules.converter && rules.converter->CanWrite())
        rules.converter->WriteJson(*this, type, value);
    else
        Write(type, value, rules);
}

bool JsonOutput::TryConvert(const Type& chosenBy, const Type& type, const void* value) {
    JsonConverter* converter = converters_.For(chosenBy);
    // Nothing has been written at this point, so after a false the caller can still write the
    // value in its own way.
    if (!converter || !converter->CanWrite()) return false;
    converter->WriteJson(*this, type, value);
    return true;
}

bool JsonOutput::IsIgnoredLoop(const Type& type, const void* value) const {
    // A null reference is no loop: WriteObject returns before it would push one, so the search
    // doesn't find it.
    return settings_.referenceLoopHandling == ReferenceLoopHandling::Ignore && type.Kind() == TypeKind::Reference &&
           std::ranges::count(openObjects_, type.GetObject(value)) > 0;
}

} // namespace Engine
