#pragma once
// Random items, orders and numbers. The last argument is the source to draw from; none means the global one. From an
// empty list comes the items' default value, without a draw.

#include "framework/utils/collections/CollectionUtils.h"
#include "framework/utils/random/RandomIndexEnumerable.h"

namespace Qorv::RandomHelper {

using CollectionUtils::ItemOf;

// The engine's shared generator, unless another was set. Setting none brings that one back.
const Ref<IRandom>& GlobalRng();
void SetGlobalRng(Ref<IRandom> globalRng);
const Ref<IRandom>& GlobalRNGIfNull(const Ref<IRandom>& random);

// Positions

inline RandomIndexEnumerable RandomIndexEnumerate(int length, const Ref<IRandom>& customRng = nullptr) {
    return {length, customRng};
}
inline RandomUshortIndexEnumerable RandomUshortIndexEnumerate(std::uint16_t length,
                                                              const Ref<IRandom>& customRng = nullptr) {
    return {length, customRng};
}
inline RandomIndexEnumerator GetRandomIndexEnumerator(std::uint16_t length) {
    return {length, nullptr};
}
inline RandomUshortIndexEnumerator GetRandomUshortIndexEnumerator(std::uint16_t length) {
    return {length, nullptr};
}

// Items

template <class Items> ItemOf<Items> RandomItem(Items&& items, const Ref<IRandom>& customRng = nullptr) {
    const auto count = static_cast<int>(std::ranges::distance(items));
    if (count == 0) return {};
    return *std::ranges::next(std::ranges::begin(items), GlobalRNGIfNull(customRng)->NextInt(0, count));
}

template <class T> bool TryPopRandomItem(std::vector<T>& items, T& result, const Ref<IRandom>& customRng = nullptr) {
    result = T();
    if (items.empty()) return false;
    const auto drawn = items.begin() + GlobalRNGIfNull(customRng)->NextInt(0, static_cast<int>(items.size()));
    result = std::move(*drawn);
    items.erase(drawn);
    return true;
}

// The items at `count` different positions, in the order of the draw. An end of -1 is that of the list.
template <class T>
std::vector<T> RandomItems(const std::vector<T>& items, int count, int startIndex = 0, int endIndex = -1,
                           const Ref<IRandom>& customRng = nullptr) {
    if (endIndex == -1) endIndex = static_cast<int>(items.size());
    if (count < 0 || endIndex - startIndex < count) throw ArgumentException();
    if (startIndex < 0 || endIndex > std::ssize(items)) throw ArgumentOutOfRangeException();
    std::vector<T> drawn;
    RandomIndexEnumerator offsets(endIndex - startIndex, customRng);
    while (std::ssize(drawn) < count && offsets.MoveNext())
        drawn.push_back(items[startIndex + offsets.Current()]);
    return drawn;
}
template <class T>
void RandomItems(const std::vector<T>& items, int count, std::vector<T>& destArray, int destStartIndex = 0,
                 int sourceStartIndex = 0, int sourceEndIndex = -1, const Ref<IRandom>& customRng = nullptr) {
    if (destStartIndex < 0 || std::ssize(destArray) - destStartIndex < count) throw ArgumentException();
    std::ranges::move(RandomItems(items, count, sourceStartIndex, sourceEndIndex, customRng),
                      destArray.begin() + destStartIndex);
}

// A view of every item once. The list's length and the global source are read when a walk begins. The list must
// outlive the view, and keep its length during a walk.
template <class List> auto RandomItemEnumerate(const List& items, const Ref<IRandom>& customRng = nullptr) {
    struct Indices {
        auto begin() const { return RandomIndexEnumerate(static_cast<int>(std::size(*items)), rng).begin(); }
        std::default_sentinel_t end() const { return {}; }

        const List* items;
        Ref<IRandom> rng;
    };
    return std::views::transform(Indices{&items, customRng},
                                 [&items](int index) -> decltype(auto) { return items[index]; });
}

template <class List> void Shuffle(List& list, const Ref<IRandom>& customRng = nullptr) {
    for (auto rest = static_cast<int>(std::size(list)); rest > 1; --rest)
        std::swap(list[GlobalRNGIfNull(customRng)->NextInt(rest)], list[rest - 1]);
}
// The same order, for one draw more: seeded sequences go on differently after it.
template <class List> void ShuffleList(List& list, const Ref<IRandom>& customRng = nullptr) {
    Shuffle(list, customRng);
    if (std::size(list) > 1) GlobalRNGIfNull(customRng)->NextInt(1);
}

// By weight

class IWeightedItem {
public:
    virtual ~IWeightedItem() = default;
    virtual float Weight() const = 0;
};

// Without any weight the first form gives the last index, and the second -1.
int RandomWeighted(const std::vector<float>& weights, const Ref<IRandom>& customRng = nullptr);
void RandomWeighted(IRandom& random, const std::vector<float>& weights, int& index);
void SumWeightArray(const std::vector<float>& weights, float& sum);

// 0 for an empty list or a missing getter; the last index if no item has any weight.
template <class List, std::invocable<const ItemOf<List>&> Getter>
int RandomWeightedIndex(const List& items, Getter weightGetter, const Ref<IRandom>& customRng = nullptr) {
    if (std::empty(items) || CollectionUtils::IsMissing(weightGetter)) return 0;
    std::vector<float> weights;
    for (const auto& item : items)
        weights.push_back(std::invoke(weightGetter, item));
    return RandomWeighted(weights, customRng);
}
// For items that have a Weight(), held by value or by reference.
template <class List> int RandomWeightedIndex(const List& items, const Ref<IRandom>& customRng = nullptr) {
    const auto weightOf = [](const ItemOf<List>& item) {
        if constexpr (IsRef<ItemOf<List>>)
            return item->Weight();
        else
            return item.Weight();
    };
    return RandomWeightedIndex(items, weightOf, customRng);
}
// Takes what RandomWeightedIndex takes.
template <class List, class... Rest> ItemOf<List> RandomWeightedItem(const List& items, const Rest&... rest) {
    return std::empty(items) ? ItemOf<List>() : items[RandomWeightedIndex(items, rest...)];
}

// Numbers

// These two draw from a generator of their own, which no seed reaches. `max` is never drawn.
int RandomRange(int min, int max);
std::int64_t RandomRange(std::int64_t min, std::int64_t max);

// `value` in random parts. The last takes what rounding has left, but never less than 0.
std::vector<int> RandomValueDistribution(int value, int bucketCount, const Ref<IRandom>& customRng = nullptr);

// Different values from `minValue` to below `maxValue`: ascending, and all of them if there are too few;
std::vector<int> RandomSortedUniqueRangedArray(int arrayLength, int minValue, int maxValue,
                                               const Ref<IRandom>& customRng = nullptr);
// or in the order of the draw, which throws if there are too few.
std::vector<int> OptimizedUniqueRangedArray(int arrayLength, int minValue, int maxValue,
                                            const Ref<IRandom>& customRng = nullptr);

float NextGaussian(float mu = 0, float sigma = 1);
float NextGaussian(IRandom& random, float mu = 0, float sigma = 1);
void NextSphericalRandom(Vector3& normalizedPoint);

} // namespace Qorv::RandomHelper
