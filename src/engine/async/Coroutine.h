#pragma once
// What routines and tasks have in common: the rule for their parameters, and the pin on the object that they run in.

#include "engine/async/Wait.h"

#include <coroutine>
#include <string_view>

namespace Engine {

// A lambda's type is still incomplete inside its own body, so a lambda never counts as the owner.
template <class Parameter>
concept CoroutineOwner = std::is_reference_v<Parameter> && requires { sizeof(std::remove_cvref_t<Parameter>); } &&
                         std::is_base_of_v<Object, std::remove_cvref_t<Parameter>>;

template <class Parameter>
concept OutlivesTheCall = !std::is_reference_v<Parameter> && !std::same_as<Parameter, std::string_view>;

template <class... Parameters> inline constexpr bool AreSafeCoroutineParameters = true;
template <class First, class... Rest>
inline constexpr bool AreSafeCoroutineParameters<First, Rest...> =
    (OutlivesTheCall<First> || CoroutineOwner<First>)&&(OutlivesTheCall<Rest> && ...);

template <class Result, class... Parameters> struct CheckedCoroutineTraits {
    static_assert(AreSafeCoroutineParameters<Parameters...>,
                  "A coroutine is a function or a method of an Object, never a lambda, and takes its parameters by "
                  "value: references and views would be gone when it goes on.");
    using promise_type = typename Result::promise_type;
};

inline Pin PinOwner() {
    return {};
}

// The compiler hands a promise the coroutine's parameters, a method's own object first.
template <class First, class... Rest> Pin PinOwner(const First& first, const Rest&...) {
    if constexpr (std::is_base_of_v<Object, First>)
        return Pin(first);
    else
        return {};
}

} // namespace Engine
