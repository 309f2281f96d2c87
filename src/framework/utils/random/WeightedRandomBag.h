/*
 * Keeps entries in the order they were added, with a running total of weight in each. A draw
 * scales one random number by the last total and takes the first entry whose running total reaches
 * it. Adding extends the totals at the end, while removing rebuilds them from the single weights.
 * Drawing and removing pass a position between them, and the end of the list means that there is
 * no entry.
 */
#pragma once
// Items with weights, from which one is drawn with a chance in proportion to its weight, and perhaps taken out. An
// empty bag gives the items' default value.

#include "framework/utils/random/RandomSources.h"

#include <functional>

namespace Qorv {

template <class T> using WeightGetter = std::function<float(const T&)>;
template <class T> using ValueFilter = std::function<bool(const T&)>;

class BaseWeightedRandomBag {
public:
    explicit BaseWeightedRandomBag(Ref<IRandom> randomGenerator = nullptr)
        : randomGenerator_(std::move(randomGenerator)) {}

    // The engine's shared generator, unless another was given.
    const Ref<IRandom>& RandomGenerator() { return randomGenerator_ = OrmunRandom::IfNull(randomGenerator_); }
    void RandomGenerator(Ref<IRandom> randomGenerator) { randomGenerator_ = std::move(randomGenerator); }

private:
    // May be null until the getter first runs, which stores the shared generator here. Setting
    // null brings that choice back.
    Ref<IRandom> randomGenerator_;
};

template <class T> class WeightedRandomBag : public BaseWeightedRandomBag {
public:
    struct Entry {
        float AccumulatedWeight; // Its own and that of all before it.
        float Weight;
        T Item;

        // Compares the running total too, so a copy of an entry stops matching once the removal of
        // an earlier one has shifted the totals.
        bool operator==(const Entry&) const = default;
    };

    using BaseWeightedRandomBag::BaseWeightedRandomBag;
    WeightedRandomBag(const std::vector<T>& values, const WeightGetter<T>& weightGetter,
                      const ValueFilter<T>& filter = {}, Ref<IRandom> randomGenerator = nullptr)
        : BaseWeightedRandomBag(std::move(randomGenerator)) {
        for (const T& value : values)
            if (!filter || filter(value)) AddEntry(value, weightGetter(value));
    }

    // From records that each carry a value and its weight. Records that are none are passed over.
    template <class Wrapper, class GetValue, class GetWeight>
    static WeightedRandomBag GenerateFrom(const std::vector<Wrapper>& wrappers, GetValue valueGetter,
                                          GetWeight weightGetter, const ValueFilter<T>& filter = {},
                                          Ref<IRandom> randomGenerator = nullptr) {
        WeightedRandomBag bag(std::move(randomGenerator));
        for (const Wrapper& wrapper : wrappers) {
            if constexpr (IsRef<Wrapper>)
                if (!wrapper) continue;
            // The filter sees the value before the weight is read, so the weight getter never runs
            // for a rejected record.
            const T value = std::invoke(valueGetter, wrapper);
            if (!filter || filter(value)) bag.AddEntry(value, std::invoke(weightGetter, wrapper));
        }
        return bag;
    }

    int Count() const { return static_cast<int>(entries_.size()); }

    void AddEntry(T item, float weight) { entries_.push_back({TotalWeight() + weight, weight, std::move(item)}); }
    void AddRange(const std::vector<T>& items, const std::vector<float>& weights) {
        // Checked before the first entry goes in, so a failed call leaves the bag as it was.
        // Surplus weights are ignored.
        if (weights.size() < items.size()) throw ArgumentException("There are fewer weights than items.");
        for (std::size_t index = 0; index < items.size(); ++index)
            AddEntry(items[index], weights[index]);
    }
    void AddRange(const std::vector<T>& items, const WeightGetter<T>& weightGetter) {
        for (const T& item : items)
            AddEntry(item, weightGetter(item));
    }

    // Both take only the first that is equal.
    void RemoveEntry(const Entry& entry) { Remove(std::ranges::find(entries_, entry)); }
    bool TryRemoveEntry(const T& item) { return Remove(std::ranges::find(entries_, item, &Entry::Item)); }
    void Clear() { entries_.clear(); }

    bool TryGetRandom(T& result) { return Draw(result) != entries_.end(); }
    // Draw copies the item out before Remove erases its entry. In an empty bag the result becomes
    // T() and the answer is false.
    bool TryGetRandomAndRemove(T& result) { return Remove(Draw(result)); }
    T GetRandom() {
        T item{};
        TryGetRandom(item);
        return item;
    }
    T GetRandomAndRemove() {
        T item{};
        TryGetRandomAndRemove(item);
        return item;
    }

private:
    using Position = typename std::vector<Entry>::iterator;

    float TotalWeight() const { return entries_.empty() ? 0 : entries_.back().AccumulatedWeight; }

    // Weights 1, 3, 0 and 4 give the totals 1, 4, 4 and 8. A random number of 0.5 makes the target
    // 4, which the second entry is the first to reach. The third can't be drawn, since the entry
    // before it has the same total. The search relies on totals that never fall, so weights must
    // not be negative.
    Position Draw(T& item) {
        const float target = RandomGenerator()->Next() * TotalWeight();
        const auto drawn =
            std::ranges::find_if(entries_, [=](const Entry& entry) { return entry.AccumulatedWeight >= target; });
        item = drawn == entries_.end() ? T() : drawn->Item;
        return drawn;
    }

    // Sums the weights afresh instead of subtracting, so rounding errors don't build up. Without
    // the 3, the weights 1, 3 and 4 get the totals 1 and 5.
    bool Remove(Position position) {
        if (position == entries_.end()) return false;
        entries_.erase(position);
        float total = 0;
        for (Entry& entry : entries_)
            entry.AccumulatedWeight = total += entry.Weight;
        return true;
    }

    std::vector<Entry> entries_;
};

} // namespace Qorv
