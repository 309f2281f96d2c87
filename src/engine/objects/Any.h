#pragma once
// A box for whatever a caller hands through code that doesn't care: window contexts and results, view-event and screen
// parameters. It holds an object, which is read as a Ref to any class or interface that it has, or a plain value, which
// is read as exactly its type, or nothing. Texts are always held as std::string.

#include "engine/objects/Ref.h"

#include <any>
#include <optional>
#include <string>
#include <string_view>

namespace Engine {

class Any {
public:
    Any() = default;
    Any(std::nullptr_t) {}
    Any(const char* text) : value_(std::string(text)) {}
    Any(std::string_view text) : value_(std::string(text)) {}
    template <class T> Any(const Ref<T>& object) : object_(object.AsObject()) {}
    template <class T>
        requires std::is_polymorphic_v<T>
    Any(T* object) : Any(Ref<T>(object)) {}
    template <class T>
        requires(!std::same_as<T, Any> && !IsRef<T> && !std::is_pointer_v<T> && !std::is_base_of_v<Object, T>)
    Any(T value) : value_(std::move(value)) {}

    // A destroyed object counts as nothing.
    bool HasValue() const { return object_ || value_.has_value(); }

    // T is a plain type or a Ref: `Get<int>()`, `TryGet<Ref<IReward>>()`.
    template <class T> std::optional<T> TryGet() const;
    template <class T> bool Is() const { return TryGet<T>().has_value(); }

    // Throws an InvalidCastException if it holds something else; nothing reads as an empty Ref.
    template <class T> T Get() const;

    // The object as one of its classes or interfaces, or none.
    template <class T> Ref<T> As() const { return object_.As<T>(); }

    // The type of the value or the object's own class; void for nothing.
    const std::type_info& HeldType() const;
    std::string ToString() const;

private:
    template <class T> Ref<T> ObjectAs(const Ref<T>*) const { return As<T>(); }
    [[noreturn]] void ThrowInvalidCast(const std::type_info& wanted) const;

    Ref<Object> object_;
    std::any value_;
};

template <class T> std::optional<T> Any::TryGet() const {
    if constexpr (std::same_as<T, Any>) {
        return std::optional<Any>(std::in_place, *this);
    } else if constexpr (IsRef<T>) {
        if (T object = ObjectAs(static_cast<const T*>(nullptr))) return object;
    } else {
        if (const T* value = std::any_cast<T>(&value_)) return *value;
    }
    return std::nullopt;
}

template <class T> T Any::Get() const {
    if (std::optional<T> value = TryGet<T>()) return *std::move(value);
    if constexpr (IsRef<T>)
        if (!HasValue()) return nullptr;
    ThrowInvalidCast(typeid(T));
}

} // namespace Engine
