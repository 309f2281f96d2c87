#pragma once
// Definitions of the kind T that are ranked by a number. References to them compare with <, >, <= and >= by that rank,
// and none ranks below all. Their == still asks whether they are the same object.

#include "engine/Engine.h"

#include <compare>

namespace Qorv {

template <class T> class ISortIndexComparable {
public:
    virtual ~ISortIndexComparable() = default;
    virtual int SortIndex() const = 0;

    // Negative, zero or positive. Whatever is of another kind counts as none.
    template <class Other> int CompareTo(const Ref<Other>& other) const {
        const auto order = CompareRanks(this, other.template As<ISortIndexComparable>().Get());
        return (order > 0) - (order < 0);
    }
};

template <class T>
std::weak_ordering CompareRanks(const ISortIndexComparable<T>* left, const ISortIndexComparable<T>* right) {
    if (!left || !right) return (left != nullptr) <=> (right != nullptr);
    return left->SortIndex() <=> right->SortIndex();
}

template <class Left, class Right>
auto operator<=>(const Ref<Left>& left, const Ref<Right>& right) -> decltype(CompareRanks(left.Get(), right.Get())) {
    return CompareRanks(left.Get(), right.Get());
}

} // namespace Qorv
