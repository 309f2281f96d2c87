#pragma once
// Reading a loose list of arguments by type. T is a plain type, or a Ref to a class or an interface.

#include "engine/Engine.h"

namespace Qorv::ParamsExtensions {

template <class T> bool TryGetParam(std::span<const Any> args, T& value) {
    const auto found = std::ranges::find_if(args, [](const Any& argument) { return argument.Is<T>(); });
    value = found != args.end() ? found->template Get<T>() : T();
    return found != args.end();
}

// An object of a derived class doesn't count.
template <class T> bool TryGetExactParam(std::span<const Any> args, T& value) {
    if constexpr (IsRef<T>) {
        const auto isExact = [](const Any& argument) { return argument.HeldType() == typeid(decltype(*T())); };
        args = {std::ranges::find_if(args, isExact), args.end()};
    }
    return TryGetParam(args, value);
}

inline std::vector<Any> Combine(std::vector<Any> originalParamList, std::span<const Any> paramList) {
    originalParamList.insert(originalParamList.end(), paramList.begin(), paramList.end());
    return originalParamList;
}

} // namespace Qorv::ParamsExtensions
