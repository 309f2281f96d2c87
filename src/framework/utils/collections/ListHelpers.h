#pragma once
// Making lists from lists, and changing them in place. A matrix is a list of columns.

#include "framework/utils/collections/CollectionUtils.h"

namespace Qorv {

namespace ArrayHelper {

using CollectionUtils::IsIndexInRange;

template <class T> std::vector<T> ConcatArrays(std::vector<T> first, const std::vector<T>& second) {
    first.insert(first.end(), second.begin(), second.end());
    return first;
}
template <class T> std::vector<T> PrependToArray(const std::vector<T>& array, const std::type_identity_t<T>& item) {
    return ConcatArrays({item}, array);
}
template <class T> std::vector<T> AppendToArray(const std::vector<T>& array, const std::type_identity_t<T>& item) {
    return ConcatArrays(array, {item});
}

template <class T> std::vector<T> GetColumn(const std::vector<std::vector<T>>& matrix, int columnNumber) {
    if (!IsIndexInRange(matrix, columnNumber)) throw IndexOutOfRangeException("columnNumber");
    return matrix[columnNumber];
}
template <class T> std::vector<T> GetRow(const std::vector<std::vector<T>>& matrix, int rowNumber) {
    std::vector<T> row;
    for (const auto& column : matrix) {
        if (!IsIndexInRange(column, rowNumber)) throw IndexOutOfRangeException("rowNumber");
        row.push_back(column[rowNumber]);
    }
    return row;
}

} // namespace ArrayHelper

namespace CollectionHelper {

template <class Items> Items& ClearOrCreateNew(std::optional<Items>& items) {
    if constexpr (requires { items->clear(); }) // A queue has none.
        if (items) return items->clear(), *items;
    return items.emplace();
}

} // namespace CollectionHelper

namespace ListHelper {

// For references. A shorter list of removals takes one occurrence for each of its items, any other takes all of them.
// Entries that read as none go as well, and count in the result.
template <class T> int RemoveUnion(std::vector<T>& list, const std::vector<T>& removals) {
    if (list.empty() || removals.empty()) return 0;
    if (removals.size() < list.size()) {
        for (const T& removal : removals)
            if (const auto found = std::ranges::find(list, removal); found != list.end()) *found = nullptr;
    } else {
        for (T& item : list)
            if (std::ranges::find(removals, item) != removals.end()) item = nullptr;
    }
    return static_cast<int>(std::erase(list, nullptr));
}

} // namespace ListHelper

namespace ListExtensions {

using CollectionUtils::IsIndexInRange;
using ListHelper::RemoveUnion;

// By a three-way comparison.
template <class List, class Comparison> void Sort(List& list, Comparison comparison) {
    std::ranges::stable_sort(list, [&](const auto& a, const auto& b) { return comparison(a, b) < 0; });
}

// The actions must leave the list alone.
inline void InvokeAll(const std::vector<Action<>>& actions) {
    const std::size_t count = actions.size();
    for (std::size_t index = 0; index < count; ++index) {
        actions[index]();
        if (actions.size() != count) throw InvalidOperationException("The list was changed while it was walked.");
    }
}

template <class T> void SetCount(std::vector<T>& list, int count) {
    if (count < 0) throw ArgumentOutOfRangeException("count");
    list.resize(count);
}

// Moves one item; those between close the gap.
template <class List> void Shift(List& list, int fromIndex, int toIndex) {
    if (fromIndex == toIndex) return;
    if (!IsIndexInRange(list, fromIndex) || !IsIndexInRange(list, toIndex)) throw ArgumentOutOfRangeException("index");
    const auto from = list.begin() + fromIndex, to = list.begin() + toIndex;
    if (from < to)
        std::rotate(from, from + 1, to + 1);
    else
        std::rotate(to, from, from + 1);
}

} // namespace ListExtensions

} // namespace Qorv
