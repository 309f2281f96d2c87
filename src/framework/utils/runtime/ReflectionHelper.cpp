/*
 * Answers questions about registered classes by filtering the full type list or by climbing from a
 * class to its bases. Most searches go through Where with a condition of their own, and the
 * module, taken from the qualified name, decides which layer a class belongs to. The member lists
 * and readable names build on the same type descriptions.
 */
#include "framework/utils/runtime/ReflectionHelper.h"

#include "engine/base/Strings.h"
#include "framework/utils/collections/CollectionUtils.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {
namespace {

TypeList Where(TypeList types, FunctionRef<bool(const Type&)> isWanted) {
    std::erase_if(types, [&](const Type* type) { return !isWanted(*type); });
    return types;
}

bool StartsWithAny(std::string_view text, const std::vector<std::string>& prefixes) {
    return std::ranges::any_of(prefixes, [&](const std::string& prefix) { return text.starts_with(prefix); });
}

// Each layer sees those below it.
int LayerOf(const Type& type) {
    constexpr std::string_view Layers[] = {"Engine", "Qorv", "Entities"};
    return CollectionUtils::IndexOf(Layers, ReflectionHelper::ModuleOf(type));
}

// A property has no address, whatever its owner.
bool IsProperty(const Field& field) {
    // Only whether an address comes back matters, so the field itself can serve as the owner.
    return !field.Address(&field);
}

// Fields() lists inherited members before a class's own, so each level takes the tail and leaves
// the rest to its base. With one inherited field and two of its own, a class yields fields 1 and
// 2, then field 0.
std::vector<const Field*> MembersOwnFirst(const Type& type, bool properties) {
    std::vector<const Field*> members;
    auto rest = std::span(type.Fields());
    for (const Type* level = &type; level; level = level->Base()) {
        const std::size_t inherited = level->Base() ? level->Base()->Fields().size() : 0;
        for (const Field& field : rest.subspan(inherited))
            if (IsProperty(field) == properties) members.push_back(&field);
        rest = rest.first(inherited);
    }
    return members;
}

} // namespace

namespace ReflectionHelper {

std::string ModuleOf(const Type& type) {
    // "Qorv::Hen" gives "Qorv". Without a "::" the whole name is returned.
    const std::string name = type.QualifiedName();
    return name.substr(0, name.find("::"));
}

bool IsNonUserAssembly(std::string_view module) {
    return StartsWithAny(Strings::ToLower(module), {"engine", "std"});
}

TypeList CustomTypes() {
    return Where(Type::All(), [](const Type& type) { return !IsNonUserAssembly(ModuleOf(type)); });
}

TypeList CustomTypes(const Type& target) {
    return Where(CustomTypes(), [lowest = LayerOf(target)](const Type& type) { return LayerOf(type) >= lowest; });
}

// The target itself counts if it can be created, unlike in GetDerivedTypes.
TypeList GetAssignableSubtypes(const Type& target, const std::vector<std::string>& excludedModulePrefixes) {
    return Where(Type::All(), [&](const Type& type) {
        return type.IsA(target) && type.CanCreate() && !type.Name().ends_with('>') &&
               !StartsWithAny(ModuleOf(type), excludedModulePrefixes);
    });
}

TypeList GetDerivedTypes(const Type& base) {
    return Where(Type::All(), [&](const Type& type) {
        return &type != &base && type.IsA(base) && type.CanCreate() && ModuleOf(type) == ModuleOf(base);
    });
}

const Type* GetCommonBaseType(const TypeList& types) {
    const Type* candidate = types.empty() ? nullptr : types.front();
    for (const Type* type : types) {
        if (!type) return nullptr;
        // The candidate only ever moves to a base, so the types already checked still fit it. Once
        // it runs out of bases it stays null.
        while (candidate && !type->IsA(*candidate))
            candidate = candidate->Base();
    }
    return candidate;
}

const Type* GetMostSpecificType(const TypeList& types) {
    const Type* candidate = nullptr;
    for (const Type* type : types) {
        if (!type) return nullptr;
        // A more derived type replaces the candidate, and the next line then demands that the two
        // are related. Base, derived, base gives derived; two siblings give null.
        if (!candidate || type->IsA(*candidate)) candidate = type;
        if (!candidate->IsA(*type)) return nullptr;
    }
    return candidate;
}

} // namespace ReflectionHelper

namespace TypeExtensions {

std::string GetFriendlyName(const std::type_info& type) {
    return Strings::Replace(TypeName(type), ", ", ",");
}

std::string GetFriendlyName(const Type& type) {
    // Each list level adds one "[]", so a list of lists of int becomes "int[][]".
    return type.Kind() == TypeKind::List ? GetFriendlyName(type.Element()) + "[]" : GetFriendlyName(type.Info());
}

std::string GetTypeName(const Ref<Object>& object) {
    if (!object) return "null";
    const Object& present = *object;
    return GetFriendlyName(typeid(present));
}

std::vector<const Field*> GetFieldInfosIncludingBaseClasses(const Type& type) {
    return MembersOwnFirst(type, false);
}

std::vector<const Field*> GetPropertyInfosIncludingBaseClasses(const Type& type) {
    return MembersOwnFirst(type, true);
}

} // namespace TypeExtensions

Ref<Object> GenericTypeUtils::CreateOnlyImplementation(const Type& type) {
    // Searches all modules, the engine's included. A target that can itself be created counts as
    // one of its implementations.
    const TypeList found = ReflectionHelper::GetAssignableSubtypes(type);
    if (found.size() == 1) return Share(found.front()->Create());
    Debug::LogErrorFormat(found.empty() ? "No implementation of {0} found!"
                                        : "There are multiple implementations of {0}, this is not allowed!",
                          type.Name());
    return nullptr;
}

} // namespace Qorv
