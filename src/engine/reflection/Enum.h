#pragma once
// The names of an enumeration's members. Register them once, in any source file:
//     REGISTER_ENUM(DoorState, Closed, Open);
//     REGISTER_FLAGS(Sides, None, Left, Right);
// A value without a name is shown as its number, and a set of flags as "Left, Right".

#include <cstdint>
#include <initializer_list>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeinfo>
#include <vector>

namespace Engine {

template <class T>
concept Enumeration = std::is_enum_v<T>;

enum class LetterCase { Match, Ignore };

struct EnumNames {
    struct Member {
        std::string_view name;
        std::int64_t number;
    };

    // An enumeration that nobody registered has no members.
    static const EnumNames& Of(const std::type_info& type);
    static bool Register(const std::type_info& type, bool isFlags, std::string_view names,
                         const std::vector<std::int64_t>& numbers);

    template <Enumeration E> static std::vector<std::int64_t> Numbers(std::initializer_list<E> values) {
        std::vector<std::int64_t> numbers;
        for (const E value : values)
            numbers.push_back(static_cast<std::int64_t>(value));
        return numbers;
    }

    const Member* Find(std::int64_t number) const;
    std::string ToString(std::int64_t number) const;
    // Takes a name, a number, or several of them with commas between.
    std::optional<std::int64_t> Parse(std::string_view text, LetterCase letterCase = LetterCase::Match) const;

    std::vector<Member> members;
    bool isFlags = false;
};

template <Enumeration E> std::string ToString(E value) {
    return EnumNames::Of(typeid(E)).ToString(static_cast<std::int64_t>(value));
}

template <Enumeration E> bool TryParse(std::string_view text, LetterCase letterCase, E& value) {
    const auto number = EnumNames::Of(typeid(E)).Parse(text, letterCase);
    if (number) value = static_cast<E>(*number);
    return number.has_value();
}

template <Enumeration E> bool TryParse(std::string_view text, E& value) {
    return TryParse(text, LetterCase::Match, value);
}

template <Enumeration E> bool IsDefined(E value) {
    return EnumNames::Of(typeid(E)).Find(static_cast<std::int64_t>(value)) != nullptr;
}

// In the order of registration.
template <Enumeration E> std::vector<E> EnumValues() {
    std::vector<E> values;
    for (const auto& member : EnumNames::Of(typeid(E)).members)
        values.push_back(static_cast<E>(member.number));
    return values;
}

} // namespace Engine

#define ENGINE_JOIN_TOKENS(first, second) first##second
#define ENGINE_JOIN(first, second) ENGINE_JOIN_TOKENS(first, second)
// Evaluates an expression before main.
#define ENGINE_AT_START_UP(...) [[maybe_unused]] static const bool ENGINE_JOIN(registered, __COUNTER__) = __VA_ARGS__

#define ENGINE_REGISTER_ENUM(E, isFlags, ...)                                                                          \
    ENGINE_AT_START_UP(::Engine::EnumNames::Register(typeid(E), isFlags, #__VA_ARGS__, [] {                            \
        using Registered = E;                                                                                          \
        using enum E;                                                                                                  \
        return ::Engine::EnumNames::Numbers<Registered>({__VA_ARGS__});                                                \
    }()))
#define REGISTER_ENUM(E, ...) ENGINE_REGISTER_ENUM(E, false, __VA_ARGS__)
#define REGISTER_FLAGS(E, ...) ENGINE_REGISTER_ENUM(E, true, __VA_ARGS__)
