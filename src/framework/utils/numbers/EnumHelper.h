#pragma once
// Questions about a value of an enumeration. All but IsOneOf need the enumeration to be registered.

#include "engine/reflection/Enum.h"
#include "framework/utils/numbers/MathHelper.h"

#include <algorithm>

namespace Qorv::EnumHelper {

template <Enumeration E, std::same_as<E>... Others> constexpr bool IsOneOf(E value, Others... others) {
    return ((value == others) || ...);
}
template <Enumeration E> bool IsOneOf(E value, const std::vector<E>& others) {
    return std::ranges::find(others, value) != others.end();
}

// So many members further, in the order of their numbers, wrapping round at both ends.
template <Enumeration E> E Step(E value, int steps) {
    auto members = EnumValues<E>();
    std::ranges::sort(members, {}, [](E member) { return static_cast<std::make_unsigned_t<E>>(member); });
    const auto found = std::ranges::find(members, value);
    const int index = found == members.end() ? -1 : static_cast<int>(found - members.begin());
    return members.at(MathHelper::PositiveModulo(index + steps, static_cast<int>(members.size())));
}
template <Enumeration E> E Next(E value) {
    return Step(value, 1);
}
template <Enumeration E> E Prev(E value) {
    return Step(value, -1);
}

// Members that unite several flags count too.
template <Enumeration E> int GetBitFlagCount(E flags) {
    return static_cast<int>(std::ranges::count_if(EnumNames::Of(typeid(E)).members, [flags](const auto& member) {
        return member.number != 0 && (static_cast<std::int64_t>(flags) & member.number) == member.number;
    }));
}

} // namespace Qorv::EnumHelper
