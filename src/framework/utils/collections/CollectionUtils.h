#pragma once
// Searching, comparing and reshaping any standard container. Positions are ints, and a function that begins with Try
// always writes its out-value: what it found, or the type's default.

#include "engine/Engine.h"

#include <algorithm>
#include <ranges>
#include <unordered_map>

namespace Qorv::CollectionUtils {

template <class Items> using ItemOf = std::ranges::range_value_t<Items>;

// Callbacks and function objects can be empty; lambdas never are.
template <class Function> bool IsMissing(const Function& function) {
    if constexpr (requires { function.operator bool(); }) return !function;
    return false;
}

template <class Items> bool IsNullOrEmpty(const Items& items) {
    return std::ranges::begin(items) == std::ranges::end(items);
}
template <class Items> bool IsNullOrEmpty(const std::optional<Items>& items) {
    return !items || IsNullOrEmpty(*items);
}
template <class Items> const Items& EmptyIfNull(const std::optional<Items>& items) {
    static const Items empty;
    return items ? *items : empty;
}

// The action takes an item, or an item and its position.
template <class Items, class Visit> void ForEach(Items&& items, Visit action) {
    [[maybe_unused]] int index = 0;
    for (auto&& item : items) {
        if constexpr (std::invocable<Visit&, decltype(item), int>)
            action(item, index++);
        else
            action(item);
    }
}

// -1 if it isn't there.
template <class Items, class T> int IndexOf(const Items& items, const T& value) {
    const auto found = std::find(std::begin(items), std::end(items), value);
    return found == std::end(items) ? -1 : static_cast<int>(std::distance(std::begin(items), found));
}
template <class Items, class T> bool TryGetIndexOf(const Items& items, const T& value, int& index) {
    index = IndexOf(items, value);
    return index >= 0;
}

// True also without any item; the result is then the default.
template <class Items, class T> bool TryGetFirst(Items&& items, T& result) {
    const auto first = std::ranges::begin(items);
    result = first == std::ranges::end(items) ? T() : T(*first);
    return true;
}
// A missing predicate or getter finds nothing.
template <class Items, class Predicate, class Getter, class T>
bool TryGetFirst(Items&& items, Predicate predicate, Getter resultGetter, T& result) {
    if (IsMissing(predicate) || IsMissing(resultGetter)) return result = T(), false;
    const auto found = std::ranges::find_if(items, predicate);
    const bool isFound = found != std::ranges::end(items);
    result = isFound ? T(std::invoke(resultGetter, *found)) : T();
    return isFound;
}
template <class Items, class Predicate, class T> bool TryGetFirst(Items&& items, Predicate predicate, T& result) {
    return TryGetFirst(items, predicate, std::identity(), result);
}
// Takes what TryGetFirst takes, with a predicate.
template <class Items, class... Rest> bool TryGetLast(const Items& items, Rest&&... rest) {
    return TryGetFirst(std::views::reverse(items), std::forward<Rest>(rest)...);
}

// The standard view remembers where its first item was, though the source may have changed since.
template <std::ranges::view Items, class Predicate> struct FilteredView : std::ranges::filter_view<Items, Predicate> {
    using Standard = std::ranges::filter_view<Items, Predicate>;
    using Standard::Standard;

    auto begin() {
        Standard::operator=(Standard(std::move(*this).base(), this->pred()));
        return Standard::begin();
    }
};
template <class Items, class Predicate>
FilteredView(Items&&, Predicate) -> FilteredView<std::views::all_t<Items>, Predicate>;

// The filters are views: they copy nothing, and read their source when they are walked. A missing filter lets
// everything through.
template <class Items, class Predicate> auto Filter(Items&& items, Predicate filter) {
    return FilteredView(std::forward<Items>(items),
                        [filter](const auto& item) -> bool { return IsMissing(filter) || std::invoke(filter, item); });
}
// The objects that are a Target, as references to that.
template <class Target, class Items> auto OfType(Items&& items) {
    return Filter(
        std::views::transform(std::forward<Items>(items), [](const auto& item) { return item.template As<Target>(); }),
        [](const Ref<Target>& item) { return bool(item); });
}
// The predicate sees each object as a Parent; the objects come out as they went in.
template <class Parent, class Items, class Predicate> auto FilterT(Items&& items, Predicate filter) {
    return Filter(std::forward<Items>(items),
                  [filter](const auto& item) { return IsMissing(filter) || filter(Any(item).Get<Ref<Parent>>()); });
}
template <class Items, class Predicate, class T> bool TryGetFirstT(Items&& items, Predicate predicate, Ref<T>& result) {
    return TryGetFirst(OfType<T>(items), predicate, result);
}

template <class List> bool IsIndexInRange(const List& list, int index) {
    return index >= 0 && index < std::ssize(list);
}
// The nearest item to that position. Throws for an empty list.
template <class List> ItemOf<List> GetClamp(const List& list, int index) {
    if (std::empty(list)) throw ArgumentOutOfRangeException("The list is empty.");
    return list[std::clamp<std::ptrdiff_t>(index, 0, std::ssize(list) - 1)];
}
template <class List> bool TryGetClamp(const std::optional<List>& list, int index, ItemOf<List>& value) {
    value = list ? GetClamp(*list, index) : ItemOf<List>();
    return list.has_value();
}
template <class List> bool TryGetAtIndex(const List& list, int index, ItemOf<List>& value) {
    value = IsIndexInRange(list, index) ? list[index] : ItemOf<List>();
    return IsIndexInRange(list, index);
}
template <class List> bool TrySetValue(List& list, int index, ItemOf<List> item) {
    if (!IsIndexInRange(list, index)) return false;
    list[index] = std::move(item);
    return true;
}

// Ascending, equal neighbours allowed. The order is a key of one item, or a three-way comparison of two.
template <class Items, class Order = std::identity> bool IsOrdered(const Items& items, Order order = {}) {
    if constexpr (std::invocable<Order&, const ItemOf<Items>&>)
        return std::ranges::is_sorted(items, {}, order);
    else
        return std::ranges::adjacent_find(items, [&](auto& a, auto& b) { return order(a, b) > 0; }) == std::end(items);
}

// The same items equally often, in any order.
template <class Items, class Others> bool HasSameContentsAs(const Items& items, const Others& others) {
    if (std::size(items) != std::size(others)) return false;
    std::unordered_map<ItemOf<Items>, int> counts;
    for (const auto& item : items)
        ++counts[item];
    return std::ranges::all_of(others, [&](const auto& other) { return --counts[other] >= 0; });
}

template <class T> std::vector<T> Pad(std::vector<T> list, int count, const std::type_identity_t<T>& value) {
    if (std::ssize(list) < count) list.resize(count, value);
    return list;
}

// One pair for each of the firsts.
template <class A, class B>
std::vector<std::pair<A, B>> Pack(const std::vector<A>& firsts, const std::vector<B>& seconds) {
    if (seconds.size() < firsts.size()) throw ArgumentOutOfRangeException("The second list is too short.");
    std::vector<std::pair<A, B>> pairs;
    pairs.reserve(firsts.size());
    for (std::size_t index = 0; index < firsts.size(); ++index)
        pairs.emplace_back(firsts[index], seconds[index]);
    return pairs;
}
template <class A, class B>
std::pair<std::vector<A>, std::vector<B>> Unpack(const std::vector<std::pair<A, B>>& pairs) {
    const auto firsts = std::views::keys(pairs);
    const auto seconds = std::views::values(pairs);
    return {std::vector<A>(firsts.begin(), firsts.end()), std::vector<B>(seconds.begin(), seconds.end())};
}

} // namespace Qorv::CollectionUtils

// For look-ups in hot paths. Over a container or a view these allocate nothing.
namespace Qorv::TovricUtils {
using CollectionUtils::ForEach;
using CollectionUtils::TryGetFirst;
} // namespace Qorv::TovricUtils
