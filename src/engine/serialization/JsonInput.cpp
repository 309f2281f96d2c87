/*
 * Fills described values from a JSON tree. Read offers a value to the converters first and
 * otherwise branches on the kind of its type, coming back to itself for whatever is nested.
 * Members, items and entries pass through ReadAt, which keeps the path and lets handlers settle an
 * error, so that reading goes on with the next one. Objects go through ReadObject, which settles
 * the class, reuses or creates the instance and has it populated before anyone stores it. Text
 * that broke off is read as far as it goes, and then ends the whole operation.
 */
#include "engine/serialization/JsonInput.h"

#include "engine/base/Finally.h"
#include "engine/base/Strings.h"
#include "engine/serialization/JsonConverter.h"

namespace Engine {
namespace {

using enum ObjectCreationHandling;

constexpr std::string_view TypeKey = "$type";

// Remote data is typed by people, who may get a capital wrong.
const Field* FindMember(const Type& type, std::string_view name) {
    // The exact spelling goes first, so two fields that differ only in capitals stay apart. The
    // search below compares only the present name, not the former ones.
    if (const Field* field = type.FindSavedField(name)) return field;
    for (const Field& field : type.SavedFields())
        if (Strings::EqualsIgnoreCase(field.Saving().name, name)) return &field;
    return nullptr;
}

// Likewise, "5" serves as a number, 1 as true, and 5 as a text.
void ReadLeniently(const JsonValue& json, const Type& type, void* value) {
    const TypeKind kind = type.Kind();
    if (kind == TypeKind::Bool && json.IsString()) return type.FromText(value, Strings::ToLower(json.AsString()));
    if (kind == TypeKind::Bool && json.IsNumber()) return type.FromJson(value, json.AsDouble() != 0);
    // Relies on the order of TypeKind: each kind up to Double is read from text here, so a new
    // kind placed among them would be too.
    if (kind <= TypeKind::Double && json.IsString()) return type.FromText(value, json.AsString());
    if (kind == TypeKind::String && json.IsNull()) return type.FromText(value, "");
    if (kind == TypeKind::String && (json.IsNumber() || json.IsBool())) return type.FromText(value, json.ToString());
    type.FromJson(value, json);
}

// A null under such a name says nothing: the present one may stand beside it, with the value.
bool IsFormerName(const Field& field, std::string_view name) {
    return std::ranges::count(field.Saving().formerNames, name) > 0;
}

// Flags may be combined without a name of their own: with members 1, 2 and 4, the number 5 is
// known, but 8 is not, since its bit belongs to no member. For other enums only the named numbers
// count.
bool IsKnown(std::int64_t number, const EnumNames& names) {
    std::int64_t allFlags = 0;
    for (const EnumNames::Member& member : names.members)
        allFlags |= member.number;
    return names.Find(number) || (names.isFlags && (number & ~allFlags) == 0);
}

void RemoveNullItems(const Type& type, void* list) {
    const Type& itemType = type.Element();
    std::size_t kept = 0;
    // Moves the remaining items forward in place. As kept never runs ahead of index, no unread
    // item is overwritten: [a, null, b] becomes [a, b, b], and is then cut to two.
    for (std::size_t index = 0; index < type.Size(list); ++index)
        if (Object* item = itemType.GetObject(type.At(list, index))) itemType.SetObject(type.At(list, kept++), item);
    type.Resize(list, kept);
}

} // namespace

JsonInput::JsonInput(JsonSerializer& serializer, const JsonSource& source)
    : serializer_(serializer), settings_(serializer.Settings()), source_(source), converters_(settings_.converters) {}

void JsonInput::ReadRoot(FunctionRef<void()> read) {
    // If the damaged text yielded no value at all, the read is skipped; otherwise the target would
    // be treated as if the text had said null.
    if (source_.Damage().empty() || !source_.Root().IsNull()) read();
    if (!source_.Damage().empty()) throw JsonReaderException(source_.Damage());
}

void JsonInput::Read(const JsonValue& json, const Type& type, void* value, ObjectCreationHandling creation) {
    const TypeKind kind = type.Kind();
    // For a reference the converter is chosen by the class pointed to, but is given the reference
    // type, because that is what value holds.
    if (TryConvert(json, kind == TypeKind::Reference ? type.Element() : type, type, value)) return;
    // A null empties the target even under Reuse, so that old contents don't outlive it.
    const bool startsAfresh = creation == Replace || json.IsNull();
    switch (kind) {
    case TypeKind::Optional:
        if (json.IsNull()) return type.Clear(value);
        if (type.Size(value) > 0) return Read(json, type.Element(), type.At(value, 0), creation);
        // An element appended here makes the optional count as filled, so it has to go again if it
        // can't be read.
        try {
            return Read(json, type.Element(), type.Append(value));
        } catch (...) {
            type.Clear(value);
            throw;
        }
    case TypeKind::List:
    case TypeKind::Map:
        // Stands before Clear, so that JSON of the wrong kind leaves the present contents alone.
        Expect(kind == TypeKind::List ? JsonKind::Array : JsonKind::Object, json, type);
        if (startsAfresh) type.Clear(value);
        if (json.IsNull()) return;
        return kind == TypeKind::List ? ReadList(json, type, value) : ReadMap(json, type, value);
    case TypeKind::Wrapper:
        type.RunHook(TypeHook::BeforeDeserialize, value);
        return type.Wrapped().Edit(value,
                                   [&](void* inner) { Read(json, type.Wrapped().ValueType(), inner, creation); });
    case TypeKind::Converted:
        // A converted type that also describes fields accepts both forms: an object is read member
        // by member, and anything else but null as a leaf.
        if (type.SavedFields().empty() || !(json.IsObject() || json.IsNull())) return ReadLeaf(json, type, value);
        [[fallthrough]];
    case TypeKind::Class:
        Expect(JsonKind::Object, json, type);
        if (startsAfresh) type.Reset(value);
        if (!json.IsNull()) ReadMembers(json, type, value);
        return;
    case TypeKind::Reference:
        // Store is reached only if ReadObject succeeds; after an error the reference still points
        // to the object it had.
        return Store(ReadObject(json, type.Element(), startsAfresh ? nullptr : type.GetObject(value)), type, value);
    case TypeKind::Any: Shapes::As<Any>(value) = ReadAny(json); return;
    default: return ReadLeaf(json, type, value);
    }
}

Ref<Object> JsonInput::ReadObject(const JsonValue& json, const Type& declared) {
    Ref<Object> converted;
    // A null from the converter is an answer as well and is returned as it is.
    if (TryConvert(json, declared, TypeOf<Ref<Object>>(), &converted)) return converted;
    return ReadObject(json, declared, nullptr);
}

void JsonInput::Populate(const JsonValue& json, Object& target) {
    const Type& type = Type::Of(target);
    if (type.Kind() == TypeKind::Wrapper) return Read(json, type, AddressOf(target));
    if (!json.IsObject()) Fail("Cannot populate a " + type.Name() + " from anything but a JSON object.");
    // Goes past the converters, so one that calls Populate for its own object isn't chosen for
    // that object once more.
    ReadMembers(json, type, AddressOf(target));
}

void JsonInput::ReadKey(std::string_view name, const Type& type, void* key) {
    if (type.Kind() == TypeKind::Converted)
        type.FromText(key, name);
    else
        Read(name, type, key);
}

void JsonInput::ReadEntry(const JsonMember& entry, const Type& mapType, void* map, ObjectCreationHandling creation) {
    ReadAt(entry.name, [&] {
        const auto fillKey = [&](void* key) { ReadKey(entry.name, mapType.Key(), key); };
        // Growth shows that Insert made a new entry. On an error only such an entry is erased; one
        // that was there before stays in the map.
        const std::size_t sizeBefore = mapType.Size(map);
        void* value = mapType.Insert(map, fillKey);
        try {
            Read(entry.value, mapType.Element(), value, creation);
        } catch (...) {
            if (mapType.Size(map) > sizeBefore) mapType.Erase(map, fillKey);
            throw;
        }
    });
}

void JsonInput::Store(const Ref<Object>& object, const Type& referenceType, void* reference) const {
    if (referenceType.SetObject(reference, object.Get())) return;
    Fail("Type '" + object->TypeName() + "' is not compatible with '" + referenceType.Element().Name() + "'.");
}

std::string JsonInput::Path() const {
    std::string path;
    for (const Step& step : path_) {
        if (const auto* index = std::get_if<std::size_t>(&step))
            path += "[" + std::to_string(*index) + "]";
        else
            (path += path.empty() ? "" : ".") += std::get<std::string_view>(step);
    }
    return path;
}

void JsonInput::Fail(const std::string& message, std::exception_ptr inner) const {
    throw JsonSerializationException(message + " Path '" + Path() + "'.", std::move(inner));
}

void JsonInput::ReadLeaf(const JsonValue& json, const Type& type, void* value) {
    // Asked before reading, while lists, maps and classes ask after their contents: they have
    // whole parts to keep, a leaf has none.
    StopIfCutOff(json);
    try {
        ReadLeniently(json, type, value);
    } catch (const Exception& error) {
        Fail(error.Message());
    }
    // Checked after the read, because only then is there a number to compare, whatever form the
    // JSON had.
    if (settings_.unknownEnumNumberHandling == UnknownEnumNumberHandling::Error && type.Kind() == TypeKind::Enum &&
        !IsKnown(type.GetInteger(value), type.Names()))
        Fail(json.ToString() + " is no " + type.Name() + ".");
}

void JsonInput::ReadList(const JsonValue& json, const Type& type, void* list) {
    for (std::size_t index = 0; index < json.Size(); ++index) {
        ReadAt(index, [&] {
            // The item is removed before ReadAt offers the error to the handlers. If they settle
            // it, the next item follows without a gap: three items with a bad second one give a
            // list of two.
            try {
                Read(json[index], type.Element(), type.Append(list));
            } catch (...) {
                type.Resize(list, type.Size(list) - 1);
                throw;
            }
        });
    }
    StopIfCutOff(json);
}

void JsonInput::ReadMap(const JsonValue& json, const Type& type, void* map) {
    for (const JsonMember& entry : json.Members())
        if (entry.name != TypeKey) ReadEntry(entry, type, map, Replace);
    StopIfCutOff(json);
}

Any JsonInput::ReadAny(const JsonValue& json) {
    // A class name turns the value into a real object; without one, arrays and objects stay JSON
    // trees, as the last case shows.
    if (json.Find(TypeKey)) return ReadObject(json, TypeOf<Object>(), nullptr);
    StopIfCutOff(json);
    switch (json.Kind()) {
    case JsonKind::Null: return {};
    case JsonKind::Boolean: return json.AsBool();
    case JsonKind::Integer: return json.AsInt64();
    case JsonKind::Float: return json.AsDouble();
    case JsonKind::String: return json.AsString();
    default: return json;
    }
}

Ref<Object> JsonInput::ReadObject(const JsonValue& json, const Type& declared, Object* existing) {
    if (json.IsNull()) return nullptr;
    // A wrapper is saved as the value inside it, which need not be an object.
    if (declared.Kind() != TypeKind::Wrapper) Expect(JsonKind::Object, json, declared);
    const Type* named = NamedType(json);
    // A class that forgot to describe an interface is let through here; Store checks the object itself.
    if (named && (!named->IsObject() || (declared.IsObject() && !named->IsA(declared))))
        Fail("Type '" + named->Name() + "' is not compatible with '" + declared.Name() + "'.");

    Ref<Object> object = existing;
    // The present object is kept if it is of the named class or one derived from it; otherwise a
    // new one takes its place.
    if (!object || (named && !Type::Of(*object).IsA(*named))) {
        const Type& type = named ? *named : declared;
        if (!type.CanCreate()) {
            // Goes first, because the class name that would have made creation possible may be in
            // the part that was lost.
            StopIfCutOff(json);
            Fail("A " + type.Name() + " cannot be created.");
        }
        object = Share(type.Create());
    }
    Populate(json, *object);
    return object;
}

const Type* JsonInput::NamedType(const JsonValue& json) const {
    const JsonValue* name = json.Find(TypeKey);
    // A null result means that the declared class counts; with these settings a name in the data
    // has no say.
    if (!name || name->IsNull() || settings_.typeNameHandling == TypeNameHandling::None ||
        settings_.metadataPropertyHandling == MetadataPropertyHandling::Ignore)
        return nullptr;
    try {
        return &serializer_.Resolve(name->AsString());
    } catch (const Exception&) {
        Fail("There is no class " + name->ToString() + ".", std::current_exception());
    }
}

void JsonInput::ReadMembers(const JsonValue& json, const Type& type, void* owner) {
    type.RunHook(TypeHook::BeforeDeserialize, owner);
    for (const JsonMember& member : json.Members()) {
        if (member.name == TypeKey) continue;
        ReadAt(member.name, [&] {
            const Field* field = FindMember(type, member.name);
            if (!field && settings_.missingMemberHandling == MissingMemberHandling::Error)
                Fail("Could not find member '" + member.name + "' on object of type '" + type.Name() + "'.");
            if (!field) return;
            const bool passesOverNull =
                settings_.nullValueHandling == NullValueHandling::Ignore || IsFormerName(*field, member.name);
            if (member.value.IsNull() && passesOverNull) return;
            field->Edit(owner, [&](void* value) { ReadMember(member.value, *field, value); });
        });
    }
    // Stands before the hook, so AfterDeserialize doesn't run on an object whose text broke off.
    // Errors that handlers have settled don't prevent the hook.
    StopIfCutOff(json);
    type.RunHook(TypeHook::AfterDeserialize, owner);
}

void JsonInput::ReadMember(const JsonValue& json, const Field& field, void* value) {
    const Type& type = field.ValueType();
    const SaveRules& rules = field.Saving();
    // A member's own converter comes before those of the settings. If it declines, Read still asks
    // the others.
    if (rules.converter && rules.converter->CanRead()) {
        rules.converter->ReadJson(*this, json, type, value);
        return StopIfCutOff(json);
    }
    // A member marked isReplaced starts afresh whatever the settings say.
    Read(json, type, value, rules.isReplaced ? Replace : settings_.objectCreationHandling);
    if (rules.omitsNullItems && type.Kind() == TypeKind::List && type.Element().Kind() == TypeKind::Reference)
        RemoveNullItems(type, value);
}

bool JsonInput::TryConvert(const JsonValue& json, const Type& chosenBy, const Type& type, void* value) {
    JsonConverter* converter = converters_.For(chosenBy);
    if (!converter || !converter->CanRead()) return false;
    converter->ReadJson(*this, json, type, value);
    StopIfCutOff(json);
    return true;
}

void JsonInput::ReadAt(Step step, FunctionRef<void()> read) {
    path_.push_back(step);
    // Takes the step back on every way out, but only when the function is left, so Path() in the
    // catch block still names the failing step.
    const Finally stepBack([&] { path_.pop_back(); });
    try {
        read();
    } catch (...) {
        // Only the innermost step offers an error. One at "quests[2].reward" that nobody settles
        // passes quests[2] and quests without asking again.
        if (isFailing_) throw;
        JsonReadError error{std::current_exception(), Path(), std::holds_alternative<std::size_t>(step)};
        for (const auto& handler : settings_.errorHandlers)
            handler(error);
        // Each handler is called, even after one has settled the error. If it is settled, the
        // function returns normally and the caller goes on with the next step.
        isFailing_ = !error.isHandled;
        if (isFailing_) throw;
    }
}

// Null fits everything.
void JsonInput::Expect(JsonKind kind, const JsonValue& json, const Type& type) const {
    if (json.Kind() == kind || json.IsNull()) return;
    Fail(std::string("Expected ") + (kind == JsonKind::Array ? "an array" : "an object") + " for " + type.Name() + ".");
}

// Throwing here, where the text broke off, keeps half-read objects out of their lists and references.
void JsonInput::StopIfCutOff(const JsonValue& json) {
    if (!json.IsCutOff()) return;
    isFailing_ = true;
    throw JsonReaderException(source_.Damage().empty() ? "Unexpected end of JSON." : source_.Damage());
}

} // namespace Engine
