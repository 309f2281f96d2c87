#pragma once
// Searches over the registered classes, and questions about one of them. A class belongs to the module that its
// outermost namespace names: Engine, Qorv or Entities. The searches look at every class, so keep what they find.

#include "engine/Engine.h"
#include "engine/reflection/Describe.h"

namespace Qorv {

using TypeList = std::vector<const Type*>;

namespace ReflectionHelper {

std::string ModuleOf(const Type& type);
// The engine, the standard library and outside packages.
bool IsNonUserAssembly(std::string_view module);

// The classes of the framework and the game.
TypeList CustomTypes();
// Of those, the ones whose module can see the target. It doesn't ask whether they derive from it.
TypeList CustomTypes(const Type& target);
inline TypeList GetAssignableTypes(const Type& target) {
    return CustomTypes(target);
}

// The classes that are a target, can be created and are no instance of a template.
TypeList GetAssignableSubtypes(const Type& target, const std::vector<std::string>& excludedModulePrefixes = {});
// The classes below the base that can be created, from its own module only.
TypeList GetDerivedTypes(const Type& base);

// One new object of each.
template <class T> std::vector<Ref<T>> GetDerivedClassesOfType() {
    std::vector<Ref<T>> objects;
    for (const Type* type : GetDerivedTypes(TypeOf<T>()))
        objects.push_back(Share(type->Create()).template As<T>());
    return objects;
}

// The first type, or the nearest of its bases, that all of them are. Null if there is none.
const Type* GetCommonBaseType(const TypeList& types);
// The most derived of types that stand in one line. Null if they don't.
const Type* GetMostSpecificType(const TypeList& types);

} // namespace ReflectionHelper

namespace TypeExtensions {

// "Pair<int,Door>"; a list of doors is "Door[]".
std::string GetFriendlyName(const std::type_info& type);
std::string GetFriendlyName(const Type& type);
// "null" for none.
std::string GetTypeName(const Ref<Object>& object);

// The class's own members first, then those of each base. Properties are the ones with a getter and a setter.
std::vector<const Field*> GetFieldInfosIncludingBaseClasses(const Type& type);
std::vector<const Field*> GetPropertyInfosIncludingBaseClasses(const Type& type);

} // namespace TypeExtensions

// The field is one of Type::Of(*target).
namespace ReflectionExtensions {

// False without a field or a target, or if the field is no T.
template <class T> bool TryGetValue(const Field* field, const Ref<Object>& target, T& result) {
    result = T();
    if (!field || !target || field->ValueType().Info() != typeid(T)) return false;
    field->Read(AddressOf(*target), [&](const void* value) { result = *static_cast<const T*>(value); });
    return true;
}

// False without a field or a target. Throws if the field is no T.
template <class T> bool TrySetValue(const Field* field, const Ref<Object>& target, const T& value) {
    if (!field || !target) return false;
    if (field->ValueType().Info() != typeid(T))
        throw ArgumentException(Format("'{0}' takes no {1}.", field->Name(), TypeName<T>()));
    field->Edit(AddressOf(*target), [&](void* stored) { *static_cast<T*>(stored) = value; });
    return true;
}

// For fields that refer to an object, it is the object that must be a T.
template <class T> bool TryGetValue(const Field* field, const Ref<Object>& target, Ref<T>& result) {
    result = nullptr;
    if (!field || !target || field->ValueType().Kind() != TypeKind::Reference) return false;
    field->Read(AddressOf(*target),
                [&](const void* value) { result = Ref(field->ValueType().GetObject(value)).template As<T>(); });
    return bool(result);
}
template <class T> bool TrySetValue(const Field* field, const Ref<Object>& target, const Ref<T>& value) {
    if (!field || !target) return false;
    const Type& type = field->ValueType();
    bool fits = type.Kind() == TypeKind::Reference;
    if (fits) field->Edit(AddressOf(*target), [&](void* stored) { fits = type.SetObject(stored, value.AsObject()); });
    if (!fits) throw ArgumentException(Format("'{0}' takes no {1}.", field->Name(), TypeName<T>()));
    return true;
}

} // namespace ReflectionExtensions

namespace GenericTypeUtils {

// A new object of the one class that implements it. With none or several, an error is logged.
Ref<Object> CreateOnlyImplementation(const Type& type);

template <class Bundle> bool TryGetGenericMethodBundle(Ref<Bundle>& bundle) {
    bundle = CreateOnlyImplementation(TypeOf<Bundle>()).template As<Bundle>();
    return bool(bundle);
}

} // namespace GenericTypeUtils

} // namespace Qorv
