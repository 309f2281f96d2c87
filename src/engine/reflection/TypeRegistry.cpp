// The list of registered classes and the look-ups on it. Before main only the list is filled; a class's description
// runs when its Type is first needed.

#include "engine/reflection/TypeWriter.h"

#include <algorithm>
#include <unordered_map>

namespace Engine {
namespace {

// Never freed, like the types themselves: static destructors may still ask.
auto& Registrations() {
    // Created at first use, so that registrations made by static initializers in any order find it
    // ready.
    static auto& registrations = *new std::unordered_map<const std::type_info*, TypeRegistration>;
    return registrations;
}

// The pointer stays valid while more classes register, because an unordered_map does not move its
// elements when it grows.
const TypeRegistration* FindRegistration(const std::type_info& info) {
    const auto found = Registrations().find(&info);
    return found == Registrations().end() ? nullptr : &found->second;
}

std::vector<const Type*> DescribeAll() {
    std::vector<std::pair<std::string, const Type*>> named;
    // Asking a registration for its type builds the Type if nothing has needed it before.
    for (const auto& [info, registration] : Registrations())
        named.emplace_back(registration.type().QualifiedName(), &registration.type());
    // The map is keyed by address, so its order can change from run to run. Sorting by name gives
    // a steady one.
    std::ranges::sort(named);
    std::vector<const Type*> types;
    for (const auto& [name, type] : named)
        types.push_back(type);
    return types;
}

// Under each name, the classes that answer to it, the one with the best claim first.
using NameIndex = std::unordered_map<std::string, std::vector<const Type*>>;

NameIndex IndexNames() {
    std::vector<std::pair<std::string, const Type*>> outermostFirst;
    for (const auto* type : Type::All())
        outermostFirst.emplace_back(type->QualifiedName(), type);
    // Cutting at the first angle bracket keeps colons in template arguments from counting as
    // nesting. Without a bracket, find gives npos and substr takes the whole name.
    const auto scopeOf = [](const std::string& name) { return std::string_view(name).substr(0, name.find('<')); };
    // Fewer colons come first: A::B counts 2 and A::B::C counts 4. The stable sort keeps the order
    // of Type::All among equals.
    std::ranges::stable_sort(outermostFirst, {},
                             [&](const auto& entry) { return std::ranges::count(scopeOf(entry.first), ':'); });

    NameIndex index;
    for (const auto& [qualified, type] : outermostFirst) {
        const auto scope = scopeOf(qualified);
        index[qualified].push_back(type);
        // Adds each shorter form of the name: A::B::C is also entered as B::C and C. The text is
        // cut from the full qualified name, so template arguments stay on it.
        for (auto at = scope.find("::"); at != scope.npos; at = scope.find("::", at + 2))
            index[qualified.substr(at + 2)].push_back(type);
        index[type->Name()].push_back(type);
    }
    for (const auto* type : Type::All()) {
        if (!type->StoredName().empty()) index[std::string(type->StoredName())].push_back(type);
        index[type->FullName()].push_back(type);
    }
    // Former names go in last, so a class that bears a name now comes before one that used to bear
    // it.
    for (const auto* type : Type::All())
        for (const auto name : type->FormerNames())
            index[std::string(name)].push_back(type);
    return index;
}

} // namespace

// The first registration of a class stays; a second one changes nothing and returns false.
bool TypeWriter::Register(const std::type_info& info, const TypeRegistration& registration) {
    return Registrations().emplace(&info, registration).second;
}

bool TypeWriter::HasRegisteredDescription(const std::type_info& info) {
    const auto* registration = FindRegistration(info);
    return registration && registration->describe;
}

// The order of steps decides who wins. The registered factory is set before the descriptions run,
// so they can replace it, while a registered stored name is set after them and replaces theirs.
// Finish comes last because it sorts the fields that both descriptions added.
const Type& TypeWriter::Build(const std::type_info& info, void (*describe)(Type&)) {
    auto& type = *new Type(info);
    const auto* registration = FindRegistration(info);
    if (registration) type.create_ = registration->create;
    describe(type);
    if (registration && registration->describe) registration->describe(type);
    if (registration && !registration->storedName.empty()) type.storedName_ = registration->storedName;
    TypeWriter(type).Finish();
    return type;
}

// Gives null for a class that was never registered, even if TypeOf can describe it.
const Type* Type::Find(const std::type_info& info) {
    const auto* registration = FindRegistration(info);
    return registration ? &registration->type() : nullptr;
}

// When several classes share a name, the first that is a wanted is taken. If none is, the best
// claim is returned all the same, so a caller that needs a wanted must check the result. Null
// means that the name is unknown.
const Type* Type::Find(std::string_view name, const Type* wanted) {
    static const auto& index = *new NameIndex(IndexNames());
    const auto found = index.find(std::string(name));
    if (found == index.end()) return nullptr;
    for (const auto* type : found->second)
        if (wanted && type->IsA(*wanted)) return type;
    return found->second.front();
}

const std::vector<const Type*>& Type::All() {
    // Filled once, at the first call. A class registered after that appears neither here nor in
    // the name index built from it.
    static const auto& all = *new std::vector(DescribeAll());
    return all;
}

} // namespace Engine
