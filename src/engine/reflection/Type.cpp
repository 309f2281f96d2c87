/*
 * Carries out the operations of Type on values known only by address. Most of them switch on the
 * kind: leaves are handled here or by the stored conversion functions, containers through their
 * access functions, and classes field by field, which leads back to Assign or ReachesReference for
 * the type of each field. Integers and enumerations of every size pass through GetInteger and
 * SetInteger as 64 bits. Look-ups rely on the order of the lists, in which the members of bases
 * come first.
 */
#include "engine/reflection/Type.h"

#include "engine/base/TypeName.h"
#include "engine/json/JsonValue.h"
#include "engine/objects/Ref.h"
#include "engine/reflection/Enum.h"

#include <algorithm>
#include <cstring>
#include <limits>

namespace Engine {
namespace {

template <class Value> Value& As(void* value) {
    return *static_cast<Value*>(value);
}

template <class Value> const Value& As(const void* value) {
    return *static_cast<const Value*>(value);
}

// By bytes, since the value may be an enumeration.
template <class Signed> std::int64_t LoadInteger(const void* value, bool isUnsigned) {
    Signed number;
    std::memcpy(&number, value, sizeof number);
    // The byte 0xFF is loaded as -1; for an unsigned type the detour through the unsigned twin
    // makes it 255. An unsigned 64-bit number above the signed maximum comes out negative, and
    // ToJson casts it back.
    return isUnsigned ? static_cast<std::int64_t>(static_cast<std::make_unsigned_t<Signed>>(number)) : number;
}

template <class Signed> void StoreInteger(void* value, std::int64_t number) {
    const auto narrow = static_cast<Signed>(number);
    std::memcpy(value, &narrow, sizeof narrow);
}

// JSON has no numbers for these three values, so they stand as texts.
double RealFromJson(const JsonValue& json) {
    using Limits = std::numeric_limits<double>;
    if (!json.IsString()) return json.AsDouble();
    if (json.AsString() == "NaN") return Limits::quiet_NaN();
    if (json.AsString() == "Infinity") return Limits::infinity();
    if (json.AsString() == "-Infinity") return -Limits::infinity();
    json.ThrowExpected("a number");
}

const Field* FindByName(const std::vector<Field>& fields, std::string_view name, auto nameOf, auto formerNamesOf) {
    // From the end, so that a derived class's field hides one of its base.
    for (auto field = fields.rbegin(); field != fields.rend(); ++field)
        if (nameOf(*field) == name) return &*field;
    // Former names count only after all current ones have failed, so a new field may take over a
    // name that another once had.
    for (const auto& field : fields)
        if (std::ranges::count(formerNamesOf(field), name) > 0) return &field;
    return nullptr;
}

} // namespace

const Type& Type::Of(const Object& object) {
    if (const auto* type = Find(typeid(object))) return *type;
    throw InvalidOperationException("The class " + TypeName(typeid(object)) + " lacks its REGISTER_TYPE.");
}

const std::string& Type::Name() const {
    return TypeName(*info_);
}

std::string Type::QualifiedName() const {
    return QualifiedTypeName(*info_);
}

std::string Type::FullName() const {
    if (!fullName_.empty()) return std::string(fullName_);
    auto name = QualifiedName();
    // The outermost namespace, taken before the separators are replaced: "Entities::Shop::Button"
    // becomes "Entities.Shop.Button, Entities".
    const auto module = name.substr(0, name.find("::"));
    for (auto at = name.find("::"); at != name.npos; at = name.find("::", at))
        name.replace(at, 2, ".");
    // Readers of stored names pass over commas in square brackets only.
    std::ranges::replace(name, '<', '[');
    std::ranges::replace(name, '>', ']');
    return name + ", " + module;
}

bool Type::IsA(const std::type_info& other) const {
    // Every object is an Object, whether or not its lineage lists that class.
    if (isObject_ && &other == &typeid(Object)) return true;
    return std::ranges::count(lineage_, &other, &Type::info_) > 0;
}

Object* Type::Create() const {
    if (!create_)
        throw InvalidOperationException(Name() + " cannot be created: it is abstract, lacks a default constructor or "
                                                 "is not registered.");
    return create_();
}

const Field* Type::FindField(std::string_view name) const {
    return FindByName(fields_, name, std::mem_fn(&Field::Name), std::mem_fn(&Field::FormerNames));
}

const Field* Type::FindSavedField(std::string_view name) const {
    return FindByName(
        savedFields_, name, [](const Field& field) { return field.Saving().name; },
        [](const Field& field) -> auto& { return field.Saving().formerNames; });
}

const Method* Type::FindMethod(std::string_view name, std::size_t argumentCount) const {
    const Method* best = nullptr;
    for (const auto& method : methods_) {
        if (method.name != name || method.parameterCount > argumentCount) continue;
        // Equal counts go to the later method, so a derived class's method hides its base's. With
        // three arguments offered, a method of two parameters beats one of one, and one of four is
        // passed over.
        if (!best || method.parameterCount >= best->parameterCount) best = &method;
    }
    return best;
}

void Type::RunHook(TypeHook moment, void* value) const {
    // Hooks of bases run first, and each gets the address of the class that described it.
    for (const auto& hook : hooks_)
        if (hook.moment == moment) hook.run(static_cast<char*>(value) + hook.classOffset);
}

bool Type::HasHook(TypeHook moment) const {
    return std::ranges::count(hooks_, moment, &Hook::moment) > 0;
}

void Type::Assign(void* to, const void* from) const {
    // A type's own assignment function takes precedence; the rest copies piece by piece.
    if (assign_) return assign_(to, from);
    switch (kind_) {
    case TypeKind::Optional:
    case TypeKind::List:
        // Emptying first means that no old item is reused. It also means that `to` and `from` must
        // be different containers, or the contents would be gone before the copy.
        Clear(to);
        Resize(to, Size(from));
        for (std::size_t index = 0, size = Size(from); index < size; ++index)
            Element().Assign(At(to, index), At(from, index));
        return;
    case TypeKind::Map:
        Clear(to);
        return ForEach(from, [&](const void* key, const void* value) {
            // Insert has the key filled in by the callback and returns the place of the value,
            // which the outer Assign then fills.
            Element().Assign(Insert(to, [&](void* newKey) { Key().Assign(newKey, key); }), value);
        });
    case TypeKind::Wrapper: return wrapped_->Copy(to, from);
    case TypeKind::Converted: return FromJson(to, ToJson(from));
    default:
        // Members that stand only in savedFields_ are not copied.
        for (const auto& field : fields_)
            field.Copy(to, from);
        if (!isObject_) RunHook(TypeHook::AfterLoad, to);
    }
}

// The answer is worked out on the first call and then kept, so the description must be complete by
// then.
bool Type::HoldsReferences() const {
    if (!holdsReferences_) {
        std::vector<const Type*> visited;
        holdsReferences_ = ReachesReference(visited);
    }
    return *holdsReferences_;
}

bool Type::ReachesReference(std::vector<const Type*>& visited) const {
    // Classes may contain each other in a circle. A type met again answers no, which loses
    // nothing, because its first visit still reports what it finds.
    if (IsLeaf() || std::ranges::count(visited, this) > 0) return false;
    visited.push_back(this);
    const auto reaches = [&](const Field& field) { return field.ValueType().ReachesReference(visited); };
    switch (kind_) {
    case TypeKind::Optional:
    case TypeKind::List: return Element().ReachesReference(visited);
    case TypeKind::Map: return Key().ReachesReference(visited) || Element().ReachesReference(visited);
    case TypeKind::Wrapper: return reaches(*wrapped_);
    case TypeKind::Class: return std::ranges::any_of(fields_, reaches);
    // What remains is a Reference or an Any.
    default: return true;
    }
}

void Type::FromJson(void* value, const JsonValue& json) const {
    switch (kind_) {
    case TypeKind::Bool: As<bool>(value) = json.AsBool(); return;
    // An unsigned number above the signed maximum turns negative here. Eight bytes store the same
    // bits; a smaller unsigned type refuses it as out of range.
    case TypeKind::Integer: return SetInteger(value, isUnsigned_ ? std::int64_t(json.AsUInt64()) : json.AsInt64());
    case TypeKind::Float: As<float>(value) = static_cast<float>(RealFromJson(json)); return;
    case TypeKind::Double: As<double>(value) = RealFromJson(json); return;
    case TypeKind::String: As<std::string>(value) = json.AsString(); return;
    case TypeKind::Enum: return SetInteger(value, EnumFromJson(json));
    case TypeKind::Json: As<JsonValue>(value) = json; return;
    default:
        if (!fromJson_) throw NotSupportedException("No description says how to read a " + Name() + ".");
        fromJson_(value, json);
    }
}

std::int64_t Type::EnumFromJson(const JsonValue& json) const {
    // A number needs no matching name; SetInteger checks only that it fits the size.
    if (json.IsNumber()) return json.AsInt64();
    // Flags may be listed, by name or number, and are joined by OR: [1, 4] gives 5, and an empty
    // list 0.
    if (json.IsArray() && Names().isFlags) {
        std::int64_t flags = 0;
        for (const auto& flag : json.Items())
            flags |= EnumFromJson(flag);
        return flags;
    }
    if (json.IsString())
        if (const auto number = Names().Parse(json.AsString(), LetterCase::Ignore)) return *number;
    // An unknown name ends here too, and the error lists the valid ones.
    std::string choices;
    for (const auto& member : Names().members)
        (choices += choices.empty() ? "" : ", ") += member.name;
    json.ThrowExpected("a " + Name() + " (" + (choices.empty() ? "which lacks its REGISTER_ENUM" : choices) + ")");
}

JsonValue Type::ToJson(const void* value) const {
    switch (kind_) {
    case TypeKind::Bool: return As<bool>(value);
    case TypeKind::Integer:
        return isUnsigned_ ? JsonValue(std::uint64_t(GetInteger(value))) : JsonValue(GetInteger(value));
    case TypeKind::Float: return As<float>(value);
    case TypeKind::Double: return As<double>(value);
    case TypeKind::String: return As<std::string>(value);
    case TypeKind::Enum: return Names().ToString(GetInteger(value));
    case TypeKind::Json: return As<JsonValue>(value);
    default:
        if (!toJson_) throw NotSupportedException("No description says how to write a " + Name() + ".");
        JsonValue json;
        toJson_(value, json);
        return json;
    }
}

void Type::FromText(void* value, std::string_view text) const {
    // Only these kinds parse the text as JSON: "12" becomes a number and "[1, 2]" an array. For a
    // String or Enum "12" stays text. What fails to parse is passed on as text as well, and the
    // type's own reader decides about it.
    const bool isLiteral = kind_ <= TypeKind::Double || (kind_ == TypeKind::Converted && text.starts_with('['));
    const auto literal = isLiteral ? JsonValue::TryParse(text) : std::nullopt;
    FromJson(value, literal ? *literal : JsonValue(text));
}

std::string Type::ToText(const void* value) const {
    if (kind_ == TypeKind::String) return As<std::string>(value);
    const auto json = ToJson(value);
    // A text is given without its JSON quotes, so that FromText can take it back.
    return json.IsString() ? json.AsString() : json.ToString();
}

std::int64_t Type::GetInteger(const void* value) const {
    switch (integerSize_) {
    case 1: return LoadInteger<std::int8_t>(value, isUnsigned_);
    case 2: return LoadInteger<std::int16_t>(value, isUnsigned_);
    case 4: return LoadInteger<std::int32_t>(value, isUnsigned_);
    default: return LoadInteger<std::int64_t>(value, isUnsigned_);
    }
}

void Type::SetInteger(void* value, std::int64_t number) const {
    // Eight bytes hold every number, and the shift below would be by 64 bits, which is undefined.
    if (integerSize_ == 8) return StoreInteger<std::int64_t>(value, number);
    // One byte gives a count of 256: signed types accept -128 to 127, unsigned ones 0 to 255.
    const auto count = std::int64_t{1} << 8 * integerSize_;
    const auto lowest = isUnsigned_ ? 0 : -count / 2;
    if (number < lowest || number >= lowest + count)
        throw OverflowException(std::to_string(number) + " is out of the range of " + Name() + ".");
    // Signed types serve unsigned values too, as only the bits matter: 255 is stored as 0xFF,
    // which LoadInteger turns back into 255.
    if (integerSize_ == 1)
        StoreInteger<std::int8_t>(value, number);
    else if (integerSize_ == 2)
        StoreInteger<std::int16_t>(value, number);
    else
        StoreInteger<std::int32_t>(value, number);
}

const EnumNames& Type::Names() const {
    return EnumNames::Of(*info_);
}

// Returns the address of the new last item, which may become invalid when the list next changes
// size.
void* Type::Append(void* list) const {
    const auto index = Size(list);
    Resize(list, index + 1);
    return At(list, index);
}

void* AddressOf(Object& object) {
    // A dynamic_cast to void* gives the start of the most derived object. With several bases the
    // Object part may lie elsewhere, and field offsets count from the start.
    return dynamic_cast<void*>(&object);
}

const void* AddressOf(const Object& object) {
    return dynamic_cast<const void*>(&object);
}

} // namespace Engine
