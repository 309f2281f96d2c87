/*
 * Turns a C++ type into a runtime Type whose operations work on void pointers. TypeOf builds the
 * Type once; Build calls Shapes::Describe, which picks a shape at compile time and hands
 * TypeWriter captureless lambdas that cast back to T. Element, key and target types are passed as
 * getters and not as finished Types, so a type can contain itself without being asked for while it
 * is still being built.
 */
#pragma once
// TypeOf<T>(), and how each sort of C++ type gets its Type: containers and references by their shape, classes by their
// Describe. Include Describe.h, which brings this and the builder that it needs.

#include "engine/objects/Any.h"
#include "engine/objects/Ref.h"
#include "engine/reflection/TypeWriter.h"

#include <deque>

namespace Engine {

template <class T> class TypeBuilder;
template <class T> const Type& TypeOf();

namespace Shapes {

// Nothing checks that value points at a T, so a caller must pair an object with its own Type.
// Dropping const lets readers and writers share this helper; a reader must not change what it
// gets.
template <class T> T& As(const void* value) {
    return *static_cast<T*>(const_cast<void*>(value));
}

template <class T> void Assign(void* to, const void* from) {
    As<T>(to) = As<T>(from);
}

template <class T> std::size_t SizeOf(const void* container) {
    return As<T>(container).size();
}

// Reaches a property through its getter and setter. The callbacks receive a pointer that is good
// only until they return, since it may point at a local value.
template <class T, class Getter, class Setter> class Accessors final : public PropertyAccess {
public:
    using Value = std::remove_cvref_t<std::invoke_result_t<Getter, T&>>;

    Accessors(Getter get, Setter set) : get_(get), set_(set) {}

    void Read(const void* owner, FunctionRef<void(const void*)> read) const override {
        // The const reference keeps a result returned by value alive until read is done, and
        // avoids a copy of one returned by reference.
        const Value& value = std::invoke(get_, As<T>(owner));
        read(&value);
    }
    void Edit(void* owner, FunctionRef<void(void*)> edit) const override {
        // The edit works on a copy. If it throws, the setter is not called.
        Value value = std::invoke(get_, As<T>(owner));
        edit(&value);
        std::invoke(set_, As<T>(owner), std::move(value));
    }

private:
    Getter get_;
    Setter set_;
};

template <class T, class Target> void DescribeReference(TypeWriter type) {
    const auto get = [](const void* reference) {
        // The object is found through its Life and not through Target, which may be an interface
        // that does not derive from Object.
        const Life* life = As<T>(reference).GetLife();
        return life ? life->object : nullptr;
    };
    const auto set = [](void* reference, Object* object) {
        auto* target = dynamic_cast<Target*>(object);
        // Null is accepted and clears the reference. An object that is not a Target is refused,
        // and the reference keeps what it had.
        if (object && !target) return false;
        As<T>(reference) = Ref<Target>(target, object ? &object->GetLife() : nullptr);
        return true;
    };
    // A reference to a const Target shares the Type of the plain one. The last flag is false for a
    // Ref and true for a WeakRef.
    type.MakeReference(&TypeOf<std::remove_const_t<Target>>, {get, set, !IsRef<T>});
    type.SetAssign(&Assign<T>);
}

// An optional is treated as a container of no items or one: has_value converts to a size of 0 or
// 1.
template <class T> void DescribeOptional(TypeWriter type) {
    const auto size = [](const void* optional) -> std::size_t { return As<T>(optional).has_value(); };
    const auto resize = [](void* optional, std::size_t count) {
        // Any count above zero means one item. A value that is already there is kept, so resizing
        // from 1 to 1 changes nothing.
        if (count == 0)
            As<T>(optional).reset();
        else if (!As<T>(optional))
            As<T>(optional).emplace(typename T::value_type());
    };
    // The index is ignored, and the optional must hold a value.
    const auto at = [](void* optional, std::size_t) -> void* { return &*As<T>(optional); };
    type.MakeContainer(TypeKind::Optional, nullptr, &TypeOf<typename T::value_type>, {size, resize, at});
}

template <class T> void DescribeList(TypeWriter type) {
    const auto resize = [](void* list, std::size_t count) { As<T>(list).resize(count); };
    // The index must be below the size. Resizing a vector may move its items, so a pointer from
    // here must be fetched again afterwards.
    const auto at = [](void* list, std::size_t index) -> void* { return &As<T>(list)[index]; };
    type.MakeContainer(TypeKind::List, nullptr, &TypeOf<typename T::value_type>, {&SizeOf<T>, resize, at});
}

template <class T> void DescribeMap(TypeWriter type) {
    // This stands where a list has its resize, but it ignores the count and only empties the map:
    // a new entry needs a key, which insert asks for.
    const auto clear = [](void* map, std::size_t) { As<T>(map).clear(); };
    // The caller fills in a key whose C++ type it need not know. In the standard maps a key that
    // is already present gives its existing value, so a duplicate adds no second entry.
    const auto insert = [](void* map, Type::KeyFiller fillKey) -> void* {
        typename T::key_type key{};
        fillKey(&key);
        return &As<T>(map)[key];
    };
    const auto erase = [](void* map, Type::KeyFiller fillKey) {
        typename T::key_type key{};
        fillKey(&key);
        As<T>(map).erase(key);
    };
    const auto forEach = [](void* map, Type::EntryVisitor visit) {
        for (auto& entry : As<T>(map))
            visit(&entry.first, &entry.second);
    };
    type.MakeContainer(TypeKind::Map, &TypeOf<typename T::key_type>, &TypeOf<typename T::mapped_type>,
                       {&SizeOf<T>, clear, nullptr, insert, erase, forEach});
}

// Sets and lists of bool don't hand out their items, so they are read and written through a list that does.
template <class T> void DescribeThroughList(Type& type) {
    using List = std::deque<typename T::value_type>;
    // A deque of bool holds real bools with addresses, which a vector of bool does not. Writing
    // builds a whole new T from the list, so a std::set given 3, 5, 3 keeps 3 and 5.
    TypeBuilder<T>(type).Wraps([](const T& items) { return List(items.begin(), items.end()); },
                               [](T& items, const List& list) { items = T(list.begin(), list.end()); });
}

// Used only inside decltype, so it needs no body. It deduces which class's builder a Describe
// function takes: a class that merely inherits Describe from B yields B.
template <class B> B* DescribedClass(void (*)(TypeBuilder<B>&));

template <class T> void DescribeClass(Type& type) {
    TypeBuilder<T> builder(type);
    if constexpr (std::is_base_of_v<Object, T>) builder.MakeObject();
    if constexpr (std::is_trivially_copyable_v<T> && std::is_copy_assignable_v<T>) builder.SetAssign(&Assign<T>);
    if constexpr (!std::is_polymorphic_v<T> && requires(T& value) { value = T(); })
        builder.SetReset([](void* value) { As<T>(value) = T(); });

    // This branch takes a Describe that accepts T's own builder. The next one takes a Describe
    // inherited from a base, whose parameter is the builder of that base.
    if constexpr (requires { T::Describe(builder); }) {
        T::Describe(builder);
    } else if constexpr (requires { DescribedClass(&T::Describe); }) {
        using Described = std::remove_pointer_t<decltype(DescribedClass(&T::Describe))>;
        // A static_cast cannot go down from a virtual base, which has no fixed offset in T, so
        // such a base is added as an interface. Any other becomes the base of T, unless a
        // registered description exists, which Build runs after this one.
        if constexpr (!requires(Described* base) { static_cast<T*>(base); })
            builder.template Implements<Described>();
        else if (!TypeWriter::HasRegisteredDescription(typeid(T)))
            builder.template Base<Described>();
    } else if constexpr (!std::is_polymorphic_v<T>) {
        // Its REGISTER_VALUE follows; without one, reading it says what is missing.
        if (!TypeWriter::HasRegisteredDescription(typeid(T))) builder.MakeLeaf(TypeKind::Converted);
    }
}

template <class T> void DescribeLeaf(TypeWriter type, TypeKind kind) {
    type.MakeLeaf(kind);
    type.SetAssign(&Assign<T>);
}

// Number differs from T only for an enum, whose signedness must come from its underlying type
// because is_unsigned is false for the enum itself. An enum over std::uint8_t gives size 1 and
// unsigned.
template <class T, class Number> void DescribeInteger(TypeWriter type, TypeKind kind) {
    type.MakeInteger(kind, sizeof(T), std::is_unsigned_v<Number>);
    type.SetAssign(&Assign<T>);
}

template <class T, template <class...> class Template> inline constexpr bool IsInstance = false;
template <template <class...> class Template, class... Arguments>
inline constexpr bool IsInstance<Template<Arguments...>, Template> = true;

// Used only inside decltype, to read Target out of a Ref or WeakRef by deduction.
template <template <class> class Reference, class Target> Target* TargetOf(Reference<Target>*);

// The first branch that fits wins, so their order matters. A class with a Describe is a class even
// if it also looks like a container. Maps are tested before sets because both have a key_type, and
// the vector of bool must be caught before the general vector, since DescribeList needs the
// address of an item.
template <class T> void Describe(Type& type) {
    const TypeWriter writer(type);
    if constexpr (std::is_enum_v<T>)
        DescribeInteger<T, std::underlying_type_t<T>>(writer, TypeKind::Enum);
    else if constexpr (std::is_integral_v<T>)
        DescribeInteger<T, T>(writer, TypeKind::Integer);
    else if constexpr (IsRef<T> || IsInstance<T, WeakRef>)
        DescribeReference<T, std::remove_pointer_t<decltype(TargetOf(static_cast<T*>(nullptr)))>>(writer);
    else if constexpr (requires { &T::Describe; })
        DescribeClass<T>(type);
    else if constexpr (IsInstance<T, std::optional>)
        DescribeOptional<T>(writer);
    else if constexpr (requires { typename T::mapped_type; })
        DescribeMap<T>(writer);
    else if constexpr (std::same_as<T, std::vector<bool>> || requires { typename T::key_type; })
        DescribeThroughList<T>(type);
    else if constexpr (IsInstance<T, std::vector> || IsInstance<T, std::deque>)
        DescribeList<T>(writer);
    else
        DescribeClass<T>(type);
}

} // namespace Shapes

template <class T> const Type& TypeOf() {
    static_assert(!std::is_pointer_v<T>, "A field refers to an object by Ref.");
    // The first call builds the Type and later ones return the same object, so Types can be
    // compared by address. Build must not ask for TypeOf of the same T again, as this static is
    // still being initialized then.
    static const Type& type = TypeWriter::Build(typeid(T), &Shapes::Describe<T>);
    return type;
}

// The everyday types are compiled once, in TypeOf.cpp.
template <> const Type& TypeOf<bool>();
template <> const Type& TypeOf<float>();
template <> const Type& TypeOf<double>();
template <> const Type& TypeOf<std::string>();
template <> const Type& TypeOf<JsonValue>();
template <> const Type& TypeOf<Any>();
extern template const Type& TypeOf<int>();
extern template const Type& TypeOf<std::int64_t>();
extern template const Type& TypeOf<std::optional<std::string>>();
extern template const Type& TypeOf<std::vector<int>>();
extern template const Type& TypeOf<std::vector<float>>();
extern template const Type& TypeOf<std::vector<std::string>>();

} // namespace Engine
