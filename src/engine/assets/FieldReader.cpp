/*
 * Turns JSON into described values by recursion over their types. ReadFields matches members to
 * fields, and Read expands a short form and then branches by the kind of type, coming back to
 * itself for elements and to ReadFields for classes. Errors are thrown deep down and end at the
 * nearest Try, which stands around a single field, item or member, so its neighbours are still
 * read. Text that names something is resolved through the scope if it starts with "#", and through
 * the asset store otherwise.
 */
#include "engine/assets/FieldReader.h"

#include "engine/assets/AssetStore.h"
#include "engine/assets/Assets.h"
#include "engine/base/Format.h"
#include "engine/base/Strings.h"
#include "engine/json/JsonValue.h"
#include "engine/reflection/Describe.h"
#include "engine/scene/Component.h"

namespace Engine {
namespace {

// Lists the names that would have worked. For a TestRune with the key "powr" it gives: TestRune
// has no field "powr"; it has power. Fields without a name are left out, as no file can address
// them.
std::string UnknownFieldMessage(const Type& type, std::string_view key) {
    std::vector<std::string_view> names;
    for (const Field& field : type.Fields())
        if (!field.Name().empty()) names.push_back(field.Name());
    return Format("{0} has no field \"{1}\"; it has {2}.", type.Name(), key,
                  names.empty() ? "none" : Strings::Join(", ", names));
}

// A reference is written in the forms of the class that it points to.
const Type& ClassOf(const Type& type) {
    return type.Kind() == TypeKind::Reference ? type.Element() : type;
}

// Gives nothing if the value is to be read as written. Null is never expanded, so it keeps its
// meaning of an empty value for classes with a short form too.
std::optional<JsonValue> ExpandShortForm(const Type& type, const JsonValue& json) {
    const Type::ValueExpander& expand = ClassOf(type).ShortForm();
    if (!expand || json.IsNull()) return std::nullopt;
    return expand(json);
}

bool IsFolderPattern(const JsonValue& json) {
    return json.IsString() && json.AsString().ends_with("/*");
}

} // namespace

const Type& FieldReader::ClassNamedIn(const JsonValue& json, const Type& wanted) {
    const JsonValue* name = json.Find("$type");
    const Type* type = name ? Type::Find(name->AsString(), &wanted) : &wanted;
    if (!type) throw InvalidDataException(Format("There is no class \"{0}\".", name->AsString()));
    // If Object itself is wanted, as for an Any, every class passes this test. Otherwise a TestKey
    // written where a TestRune is wanted ends here.
    if (wanted.Info() != typeid(Object) && !type->IsA(wanted))
        throw InvalidDataException(Format("{0} is no {1}.", type->Name(), wanted.Name()));
    if (!type->CanCreate())
        throw InvalidDataException(Format("A {0} can't be created: give a \"$type\".", type->Name()));
    return *type;
}

// Decides whether JSON may change an object that a field already holds. An asset with an ID came
// from a file and can have other holders, so it doesn't count as the field's own.
bool FieldReader::IsStoredInPlace(const Object& object) {
    const auto* asset = dynamic_cast<const DataAsset*>(&object);
    return object.GetLife().isShared && (!asset || asset->AssetID().empty());
}

void FieldReader::ReadFields(const Type& type, void* value, const JsonValue& json, const Location& location) const {
    // Reports instead of throwing, so the caller goes on and still runs the AfterLoad hook on the
    // unchanged value.
    if (!json.IsObject()) return location.Report(Format("Expected the fields of a {0}.", type.Name()));
    for (const auto& [key, member] : json.Members()) {
        // These members speak about the object as a whole and aren't fields. ClassNamedIn has its
        // own look at "$type".
        if (key == "$type" || key == "$base") continue;
        // A plain reference for the lambda below to capture; structured bindings couldn't be
        // captured before C++20.
        const JsonValue& fieldJson = member;
        const Location inner = location / key;
        if (const Field* field = type.FindField(key))
            inner.Try([&] { field->Edit(value, [&](void* at) { Read(field->ValueType(), at, fieldJson, inner); }); });
        else
            inner.Report(UnknownFieldMessage(type, key));
    }
}

void FieldReader::Read(const Type& type, void* value, const JsonValue& written, const Location& location) const {
    // The expanded value must live until the end of the method, as json may refer to it. From here
    // on only the long form has to be understood.
    const std::optional<JsonValue> expanded = ExpandShortForm(type, written);
    const JsonValue& json = expanded ? *expanded : written;
    switch (type.Kind()) {
    case TypeKind::Optional: return ReadOptional(type, value, json, location);
    case TypeKind::List: return ReadList(type, value, json, location);
    case TypeKind::Map: return ReadMap(type, value, json, location);
    case TypeKind::Reference: return ReadReference(type, value, json, location);
    case TypeKind::Any: return ReadAny(value, json, location);
    case TypeKind::Wrapper:
        type.Wrapped().Edit(value, [&](void* inner) { Read(type.Wrapped().ValueType(), inner, json, location); });
        return type.RunHook(TypeHook::AfterLoad, value);
    case TypeKind::Class: ReadFields(type, value, json, location); return type.RunHook(TypeHook::AfterLoad, value);
    default: return type.FromJson(value, json);
    }
}

void FieldReader::ReadOptional(const Type& type, void* value, const JsonValue& json, const Location& location) const {
    // An optional has a size of 0 or 1, and its value sits at index 0.
    type.Resize(value, json.IsNull() ? 0 : 1);
    if (!json.IsNull()) Read(type.Element(), type.At(value, 0), json, location);
}

// Replaces the whole list rather than merging: a file that writes [] empties what its base had put
// there.
void FieldReader::ReadList(const Type& type, void* list, const JsonValue& json, const Location& location) const {
    if (json.IsObject() && ClassOf(type.Element()).KeyedForm()) return ReadKeyedItems(type, list, json, location);
    // Fetched before the list is cleared, so if this throws, the old contents are still there.
    const std::vector<JsonValue>& items = json.Items();
    type.Clear(list);
    for (std::size_t index = 0; index < items.size(); ++index) {
        const Location inner = location[index];
        const auto append = [&](const JsonValue& item) {
            // The element is appended before it is read. If reading throws, it stays in the list
            // with whatever it holds by then, and the items after it don't move up.
            inner.Try([&] { Read(type.Element(), type.Append(list), item, inner); });
        };
        if (type.Element().Kind() == TypeKind::String || !IsFolderPattern(items[index])) {
            append(items[index]);
            continue;
        }
        const std::string& pattern = items[index].AsString();
        for (const std::string& id : Assets::List(pattern.substr(0, pattern.size() - 1)))
            append(id);
    }
}

void FieldReader::ReadKeyedItems(const Type& type, void* list, const JsonValue& json, const Location& location) const {
    const Type::MemberExpander& expand = ClassOf(type.Element()).KeyedForm();
    type.Clear(list);
    for (const JsonMember& member : json.Members()) {
        const Location inner = location / member.name;
        // The expander may throw for a name that it doesn't know, so it runs inside the Try and
        // costs only this member. One member may also give several items.
        inner.Try([&] {
            for (const JsonValue& item : expand(member))
                Read(type.Element(), type.Append(list), item, inner);
        });
    }
}

void FieldReader::ReadMap(const Type& type, void* map, const JsonValue& json, const Location& location) const {
    const std::vector<JsonMember>& members = json.Members();
    type.Clear(map);
    for (const JsonMember& member : members) {
        const Location inner = location / member.name;
        // JSON has only text for keys. A leaf type parses it, while another, such as a reference,
        // reads it like a string value, so an asset ID can serve as a key.
        const auto readKey = [&](void* key) {
            if (type.Key().IsLeaf())
                type.Key().FromText(key, member.name);
            else
                Read(type.Key(), key, member.name, inner);
        };
        inner.Try([&] { Read(type.Element(), type.Insert(map, readKey), member.value, inner); });
    }
}

// Takes an object as something stored in place, and text as the name of something that exists
// elsewhere. The object that is held now is passed on, so that JSON without "$type" can change it.
void FieldReader::ReadReference(const Type& type, void* reference, const JsonValue& json,
                                const Location& location) const {
    const Type& wanted = type.Element();
    Ref<Object> object;
    if (json.IsObject())
        object = ReadInPlace(wanted, type.GetObject(reference), json, location);
    else if (!json.IsNull())
        object = Resolve(json.AsString(), wanted);
    // A false result means that the object doesn't fit the wanted class. For a scene object its
    // components are then tried in order, and the first that fits is taken.
    if (type.SetObject(reference, object.Get())) return;

    // An object or a template stands for the component on it that fits.
    if (const Ref<SceneObject> owner = object.As<SceneObject>())
        for (Component* component : owner->Components())
            if (type.SetObject(reference, component)) return;
    throw InvalidDataException(Format("{0} neither is nor has a {1}.", object->ToString(), wanted.Name()));
}

// No type is given here, so the form of the JSON decides. Integers are tested before other
// numbers, so 3 is stored as an int and 3.5 as a float. Text stays text: a reference needs
// {"$ref": "#Door"}, an object needs a "$type", and other objects and arrays are kept as JSON.
void FieldReader::ReadAny(void* any, const JsonValue& json, const Location& location) const {
    Any& value = *static_cast<Any*>(any);
    if (json.IsNull())
        value = nullptr;
    else if (json.IsBool())
        value = json.AsBool();
    else if (json.IsInteger())
        value = json.AsInt();
    else if (json.IsNumber())
        value = json.AsFloat();
    else if (json.IsString())
        value = json.AsString();
    else if (const JsonValue* reference = json.Find("$ref"))
        value = Resolve(reference->AsString(), TypeOf<Object>());
    else if (json.Find("$type"))
        value = ReadInPlace(TypeOf<Object>(), nullptr, json, location);
    else
        value = json;
}

Ref<Object> FieldReader::ReadInPlace(const Type& wanted, Object* present, const JsonValue& json,
                                     const Location& location) const {
    // With a rune of power 5 present, {"power": 9} changes that rune. With a "$type", with nothing
    // present, or with an asset from a file, a new object is made, and unnamed fields get their
    // defaults.
    const bool changesPresent = present && !json.Find("$type") && IsStoredInPlace(*present);
    const Type& type = changesPresent ? Type::Of(*present) : ClassNamedIn(json, wanted);
    if (type.IsA(typeid(Component))) throw InvalidDataException("A component can only stand on a scene object.");

    const Ref<Object> object = changesPresent ? Ref(present) : Share(type.Create());
    ReadFields(type, AddressOf(*object), json, location);
    type.RunHook(TypeHook::AfterLoad, AddressOf(*object));
    // Only a new asset is handed to the store, and only once its fields are filled.
    if (const Ref<DataAsset> asset = object.As<DataAsset>(); asset && !changesPresent) AssetStore::Adopt(asset);
    return object;
}

Ref<Object> FieldReader::Resolve(std::string_view text, const Type& wanted) const {
    // References within the file never reach the asset store.
    if (text.starts_with('#')) return scope_.Resolve(text);
    try {
        if (Ref<Object> loaded = AssetStore::Load(text)) return loaded;
    } catch (const JsonException& broken) {
        // Names the asset that couldn't be parsed, since the location in the report is that of the
        // file which refers to it. Other exceptions pass through unchanged.
        throw InvalidDataException(Format("\"{0}\" is broken: {1}", text, broken.what()));
    }
    throw InvalidDataException(Format("\"{0}\" is no {1}.", text, wanted.Name()));
}

} // namespace Engine
