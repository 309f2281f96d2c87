#pragma once
// A class says once what it is made of, and assets, templates, saves and calls by name all work from that:
//
//     REGISTER_TYPE(Door);
//     void Door::Describe(TypeBuilder<Door>& type) {
//         type.Base<Component>();
//         type.Field("angle", &Door::angle_).Was("openAngle").Saved("a");
//         type.Method<&Door::Open>("Open");
//     }
//
// Only source files include this; a header needs no more than `template <class T> class TypeBuilder;`. The classes
// that Ref fields point to must be complete here. See docs/engine/reflection.md.

#include "engine/reflection/Enum.h"
#include "engine/reflection/MethodCall.h"
#include "engine/reflection/RebootSteps.h"
#include "engine/reflection/TypeOf.h"

#include <bit>

namespace Engine {

// The options of the member that was described last.
template <class T> class FieldBuilder {
public:
    explicit FieldBuilder(Field& field) : field_(field) {}

    // An earlier key in asset files.
    FieldBuilder& Was(std::string_view formerName) { return field_.formerNames_.push_back(formerName), *this; }
    // The reference is used without asking whether it is there, so a file that leaves it out is reported.
    FieldBuilder& Required() { return field_.isRequired_ = true, *this; }
    // Saves and remote data hold the member too, under this key or under its asset key.
    FieldBuilder& Saved(std::string_view key) { return field_.saving_.name = key, *this; }
    FieldBuilder& Saved() { return Saved(field_.name_); }
    // An earlier key in saves, read but not written.
    FieldBuilder& SavedWas(std::string_view key) { return field_.saving_.formerNames.push_back(key), *this; }
    // Read from saves, never written to them.
    FieldBuilder& ReadOnly() { return field_.saving_.isReadOnly = true, *this; }
    // Reading starts from an empty list, an empty map or a new object, instead of adding to what is there.
    FieldBuilder& Replace() { return field_.saving_.isReplaced = true, *this; }
    // The value, or each item of it, is written with "$type" even if it is of the declared class.
    FieldBuilder& AlwaysTyped() { return field_.saving_.isAlwaysTyped = true, *this; }
    // Not written while it is zero, false, empty text or none.
    FieldBuilder& OmitDefault() { return field_.saving_.omitsDefault = true, *this; }
    // Items of the list that are none are neither written nor read.
    FieldBuilder& OmitNullItems() { return field_.saving_.omitsNullItems = true, *this; }
    // Written only while the condition, a const method or a lambda that takes the object, holds. Always read.
    template <class Condition> FieldBuilder& SavedIf(Condition condition) {
        field_.saving_.condition = [=](const void* self) {
            return std::invoke(condition, *static_cast<const T*>(self));
        };
        return *this;
    }
    // Saves read and write the member through this JsonConverter.
    template <class Converter> FieldBuilder& With() {
        return field_.saving_.converter = std::make_shared<Converter>(), *this;
    }

private:
    Field& field_;
};

// Getters and setters are methods, or lambdas that take the object first.
template <class T> class TypeBuilder : public TypeWriter {
public:
    using TypeWriter::TypeWriter;

    template <class B> void Base() {
        static_assert(
            requires(B* base) { static_cast<T*>(base); }, "An interface is named with Implements.");
        // No object is needed to see how far from its start the base lies.
        auto* sample = reinterpret_cast<T*>(std::uintptr_t{0x10000});
        AddBase(TypeOf<B>(), reinterpret_cast<char*>(static_cast<B*>(sample)) - reinterpret_cast<char*>(sample));
    }
    template <class... Interfaces> void Implements() {
        static_assert((std::is_base_of_v<Interfaces, T> && ...));
        (AddInterface(TypeOf<Interfaces>()), ...);
    }
    // Components that are added to the scene object before this one, if it lacks them.
    template <class... Companions> void Requires() { (AddCompanion(&TypeOf<Companions>), ...); }
    // For a class without a public default constructor.
    void Factory(Object* (*create)()) { SetFactory(create); }

    // A member that asset files hold.
    template <class Value, class C> FieldBuilder<T> Field(std::string_view name, Value C::*member) {
        static_assert(!std::is_function_v<Value>, "A getter is described with Property.");
        return FieldBuilder<T>(AddField(name, &TypeOf<Value>, OffsetOf<Value>(member)));
    }
    template <class Getter, class Setter> FieldBuilder<T> Property(std::string_view name, Getter get, Setter set) {
        return FieldBuilder<T>(AddAccessors(name, get, set));
    }
    // Picks the two out of a pair of overloads: Property("alpha", &Image::Alpha, &Image::Alpha).
    template <class Value, class C, class Argument, class D>
    FieldBuilder<T> Property(std::string_view name, Value (C::*get)() const, void (D::*set)(Argument)) {
        return FieldBuilder<T>(AddAccessors(name, get, set));
    }

    // A member that only saves hold.
    template <class Value, class C> FieldBuilder<T> Saved(std::string_view key, Value C::*member) {
        return Field({}, member).Saved(key);
    }
    template <class Getter, class Setter> FieldBuilder<T> Saved(std::string_view key, Getter get, Setter set) {
        return Property({}, get, set).Saved(key);
    }
    template <class Value, class C, class Argument, class D>
    FieldBuilder<T> Saved(std::string_view key, Value (C::*get)() const, void (D::*set)(Argument)) {
        return Property({}, get, set).Saved(key);
    }
    // Written for other readers, passed over when read.
    template <class Getter> FieldBuilder<T> WriteOnly(std::string_view key, Getter get) {
        return Saved(key, get, [](T&, auto&&) {});
    }

    // The class stands in all files as this one value, without braces of its own.
    template <class Value, class C> void Wraps(Value C::*member) {
        MakeWrapper(AddField({}, &TypeOf<Value>, OffsetOf<Value>(member)));
    }
    template <class Getter, class Setter> void Wraps(Getter get, Setter set) {
        MakeWrapper(AddAccessors({}, get, set));
    }
    // A value with a hand-written form in asset files, and in saves too unless it has saved members.
    // `read` is T(const JsonValue&) and throws for what doesn't fit; `write` is JsonValue(const T&).
    template <class Reader, class Writer> void Converted(Reader read, Writer write) {
        SetAssign(&Shapes::Assign<T>);
        MakeConverted([=](void* value, const JsonValue& json) { *static_cast<T*>(value) = read(json); },
                      [=](const void* value, auto& json) { json = std::invoke(write, *static_cast<const T*>(value)); });
    }

    // Button and animation events may call it by name. Its result is dropped.
    template <auto Function> void Method(std::string_view name) {
        AddCall<Function>(name, decltype(ParametersOf(Function))());
    }

    // Runs when the fields of an asset, a template or a copy are filled.
    template <auto Function> void AfterLoad() { AddHook(TypeHook::AfterLoad, &Run<Function>); }
    // These run around writing and reading saves and remote data.
    template <auto Function> void BeforeSerialize() { AddHook(TypeHook::BeforeSerialize, &Run<Function>); }
    template <auto Function> void BeforeDeserialize() { AddHook(TypeHook::BeforeDeserialize, &Run<Function>); }
    template <auto Function> void AfterDeserialize() { AddHook(TypeHook::AfterDeserialize, &Run<Function>); }

    // As the macros of RebootSteps.h, for statics that are private.
    template <auto* Variable> void ClearOnReboot(int order = 0) {
        RebootSteps::Add(order, [] { *Variable = {}; });
    }
    template <class Step> void ExecuteOnReboot(int order, Step step) { RebootSteps::Add(order, step); }

private:
    template <class...> struct Parameters {};
    template <class R, class C, class... P> static Parameters<P...> ParametersOf(R (C::*)(P...));
    template <class R, class C, class... P> static Parameters<P...> ParametersOf(R (C::*)(P...) const);

    template <class Value> static std::ptrdiff_t OffsetOf(Value T::*member) {
        return std::bit_cast<std::ptrdiff_t>(member);
    }

    template <class Getter, class Setter> Engine::Field& AddAccessors(std::string_view name, Getter get, Setter set) {
        using Access = Shapes::Accessors<T, Getter, Setter>;
        return AddProperty(name, &TypeOf<typename Access::Value>, new Access(get, set));
    }

    template <auto Function, class... P> void AddCall(std::string_view name, Parameters<P...>) {
        AddMethod({name, sizeof...(P), [](void* self, const Any* arguments) {
                       Call<Function, P...>(*static_cast<T*>(self), arguments, std::index_sequence_for<P...>());
                   }});
    }

    template <auto Function, class... P, std::size_t... Index>
    static void Call(T& self, const Any* arguments, std::index_sequence<Index...>) {
        static_cast<void>((self.*Function)(ArgumentAs<std::remove_cvref_t<P>>(arguments[Index])...));
    }

    template <class Value> static Value ArgumentAs(const Any& argument) {
        if constexpr (IsRef<Value> || !std::is_default_constructible_v<Value>) {
            return argument.Get<Value>();
        } else {
            if (auto exact = argument.TryGet<Value>()) return *exact;
            Value converted{};
            ConvertArgument(argument, TypeOf<Value>(), &converted);
            return converted;
        }
    }

    template <auto Function> static void Run(void* self) { std::invoke(Function, *static_cast<T*>(self)); }
};

template <class T, class B = void>
bool RegisterType(std::string_view storedName = {}, void (*describe)(Type&) = nullptr) {
    TypeRegistration registration{&TypeOf<T>, nullptr, describe, storedName};
    if constexpr (std::is_base_of_v<Object, T> && std::is_default_constructible_v<T>)
        registration.create = []() -> Object* { return new T(); };
    if constexpr (!std::is_void_v<B>)
        registration.describe = [](Type& type) { TypeBuilder<T>(type).template Base<B>(); };
    return TypeWriter::Register(typeid(T), registration);
}

} // namespace Engine

// Makes a class known by name and creatable. Every class of objects needs one; plain structs and interfaces don't.
// A class without a Describe of its own gets the class whose Describe it inherits as its base.
#define REGISTER_TYPE(...) ENGINE_AT_START_UP(::Engine::RegisterType<__VA_ARGS__>())
// With the short "$type" name; this is how an instance of a class template gets its own.
#define REGISTER_TYPE_AS(storedName, ...) ENGINE_AT_START_UP(::Engine::RegisterType<__VA_ARGS__>(storedName))
// For a class without a Describe of its own: REGISTER_SUBTYPE(IronDoor, Door).
#define REGISTER_SUBTYPE(...) REGISTER_TYPE(__VA_ARGS__)
// Describes a type from outside, by a function that takes its TypeBuilder.
#define REGISTER_VALUE(T, describe)                                                                                    \
    ENGINE_AT_START_UP(::Engine::RegisterType<T>({}, [](::Engine::Type& type) {                                        \
        ::Engine::TypeBuilder<T> builder(type);                                                                        \
        describe(builder);                                                                                             \
    }))
