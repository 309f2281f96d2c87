#pragma once
// Turns values into text, the same on every device: Format("{0} has {1:0.##}% left", name, share).
//
// A placeholder is {index[,width][:format]}; a negative width pads on the right, and "{{" and "}}" are plain braces.
// NumberText.h lists the formats of numbers, DateTime.h and TimeSpan.h their own. Truth values read "True" and
// "False"; an empty optional, pointer or reference reads as nothing; an enumeration shows its registered names. Any
// other type takes part through a member ToString(format) or ToString(), or a free ToString(value) in its namespace.

#include "engine/base/NumberText.h"
#include "engine/base/TypeName.h"
#include "engine/reflection/Enum.h"

#include <concepts>
#include <initializer_list>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>

namespace Engine {

// One value as a placeholder with this format would show it: ToText(0.5, "0.00").
template <class T> std::string ToText(const T& value, std::string_view format = {}) {
    if constexpr (std::is_same_v<T, bool>)
        return value ? "True" : "False";
    else if constexpr (std::is_same_v<T, char>)
        return std::string(1, value);
    else if constexpr (std::is_floating_point_v<T>)
        return FormatNumber(value, format);
    else if constexpr (std::is_unsigned_v<T>)
        return FormatNumber(static_cast<std::uint64_t>(value), format);
    else if constexpr (std::is_integral_v<T>)
        return FormatNumber(static_cast<std::int64_t>(value), format, sizeof(T));
    else if constexpr (std::is_same_v<T, const char*> || std::is_same_v<T, char*>)
        return value ? value : "";
    else if constexpr (std::is_convertible_v<const T&, std::string_view>)
        return std::string(std::string_view(value));
    else if constexpr (requires { value.ToString(format); })
        return value.ToString(format);
    else if constexpr (requires { value.ToString(); })
        return value.ToString();
    else if constexpr (requires { *value, !value; })
        return value ? ToText(*value, format) : std::string();
    else if constexpr (requires { ToString(value); })
        return std::string(ToString(value));
    else if constexpr (std::is_polymorphic_v<T>)
        return TypeName(typeid(value));
    else
        return std::string(value);
}

// Any value on its way into a pattern. It only points to the value, so it lasts no longer than that.
class FormatArgument {
public:
    template <class T> FormatArgument(const T& value) : value_(&value), write_(&Write<T>) {}

    std::string ToString(std::string_view format) const { return write_(value_, format); }

private:
    template <class T> static std::string Write(const void* value, std::string_view format) {
        return ToText(*static_cast<const T*>(value), format);
    }

    const void* value_;
    std::string (*write_)(const void*, std::string_view);
};

// Throws FormatException for a stray brace, an index without an argument, or a format that the value doesn't know.
std::string FormatList(std::string_view pattern, std::span<const FormatArgument> arguments);

// For patterns written in assets: a faulty one is logged and shown as it stands.
std::string FormatAuthoredList(std::string_view pattern, std::span<const FormatArgument> arguments);

template <class... Values> std::string Format(std::string_view pattern, const Values&... values) {
    return FormatList(pattern, std::initializer_list<FormatArgument>{values...});
}

template <class... Values> std::string FormatAuthored(std::string_view pattern, const Values&... values) {
    return FormatAuthoredList(pattern, std::initializer_list<FormatArgument>{values...});
}

} // namespace Engine
