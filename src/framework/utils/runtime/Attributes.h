#pragma once
// Notes on a registered class or on one of its described members, for tools that search the program. An attribute is
// a plain struct, and is found by exactly its type. What the engine itself must know belongs in the description.
//
//     ATTACH_ATTRIBUTE(Door, Category{"Buildings"});
//     ATTACH_MEMBER_ATTRIBUTE(Door, "Open", SortPriority{3});

#include "framework/utils/runtime/ReflectionHelper.h"

#include <any>

namespace Qorv {

// A field, property or method by its described name; without a name, the class itself.
struct MemberInfo {
    MemberInfo(const Type& type, std::string_view name = {}) : type(&type), name(name) {}

    bool operator==(const MemberInfo&) const = default;

    const Type* type;
    std::string_view name;
};

// With `inherit`, what a base class says counts too, after what the class says itself.
namespace Attributes {

bool Attach(TypeGetter type, std::string_view member, std::any attribute);
std::vector<const std::any*> On(MemberInfo member, const std::type_info& attribute, bool inherit);
TypeList TypesWith(const std::type_info& attribute, bool inherit);
std::vector<MemberInfo> MethodsWith(const std::type_info& attribute, bool inherit);

} // namespace Attributes

namespace ReflectionExtensions {

template <class T> std::vector<const T*> GetAttributes(MemberInfo member, bool inherit) {
    std::vector<const T*> found;
    for (const std::any* attribute : Attributes::On(member, typeid(T), inherit))
        found.push_back(std::any_cast<T>(attribute));
    return found;
}

// The first, or null.
template <class T> const T* GetAttribute(MemberInfo member, bool inherit = false) {
    const auto found = GetAttributes<T>(member, inherit);
    return found.empty() ? nullptr : found.front();
}

} // namespace ReflectionExtensions

namespace TypeExtensions {

inline bool ExplicitlyDefinesAttribute(const Type& type, const std::type_info& attribute) {
    return !Attributes::On(type, attribute, false).empty();
}

} // namespace TypeExtensions

// These search the classes of the framework and the game.
namespace ReflectionHelper {

template <class T> TypeList TypesWithAttribute(bool inherit) {
    return Attributes::TypesWith(typeid(T), inherit);
}

template <class T> std::vector<MemberInfo> MethodsWithAttribute(bool inherit) {
    return Attributes::MethodsWith(typeid(T), inherit);
}

// One for each class that has one of its own.
template <class T> std::vector<const T*> AttributesOfType() {
    std::vector<const T*> found;
    for (const Type* type : TypesWithAttribute<T>(false))
        found.push_back(ReflectionExtensions::GetAttribute<T>(*type));
    return found;
}

} // namespace ReflectionHelper

} // namespace Qorv

#define ATTACH_MEMBER_ATTRIBUTE(Class, member, ...)                                                                    \
    ENGINE_AT_START_UP(::Qorv::Attributes::Attach(&::Engine::TypeOf<Class>, member, __VA_ARGS__))
#define ATTACH_ATTRIBUTE(Class, ...) ATTACH_MEMBER_ATTRIBUTE(Class, "", __VA_ARGS__)
