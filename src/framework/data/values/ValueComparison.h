#pragma once
// How variables, observables, conditions and priority lists compare values. It differs from the plain operators in
// that NaN equals itself and stands below every number, so that it neither counts as a change nor upsets an order.

#include "engine/base/Numbers.h"
#include "engine/math/Vector.h"

#include <concepts>

namespace Qorv {

// Values that can't be compared always count as different.
template <class T> bool ValuesEqual(const T& left, const T& right) {
    if constexpr (std::floating_point<T>)
        return Engine::Numbers::Compare(left, right) == 0;
    else if constexpr (std::same_as<T, Engine::Vector2>)
        return ValuesEqual(left.x, right.x) && ValuesEqual(left.y, right.y);
    else if constexpr (std::same_as<T, Engine::Vector3>)
        return ValuesEqual(left.x, right.x) && ValuesEqual(left.y, right.y) && ValuesEqual(left.z, right.z);
    else if constexpr (std::equality_comparable<T>)
        return left == right;
    else
        return false;
}

// -1, 0 or 1.
template <class T> int NaturalOrder(const T& left, const T& right) {
    if constexpr (std::floating_point<T>)
        return Engine::Numbers::Compare(left, right);
    else
        return (right < left) - (left < right);
}

} // namespace Qorv
