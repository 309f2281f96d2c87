#pragma once
// The base of the orders in which views list items. A sorter only names its keys:
//
//   void AddKeys(Ordering& ordering) const override { ordering.ByDescending(Level).By(Name); }
//
// A later key decides between items that are equal in all earlier ones, and items equal in all keep their order.

#include "framework/inventory/items/IItemInstance.h"
#include "framework/inventory/rarities/IRarityDefinition.h"

namespace Qorv {

class AItemInstanceSorter {
public:
    virtual ~AItemInstanceSorter() = default;
    virtual std::string UniqueId() const = 0;

    template <class T> std::vector<Ref<T>> Reorder(const std::vector<Ref<T>>& items) const;

protected:
    // Reads each key of each item once, since a key costs a cast and a sort compares an item many times.
    class Ordering {
    public:
        explicit Ordering(ItemList items) : items_(std::move(items)) {}

        // A key is a function of an item. Its results are texts, or whatever compares with <=>.
        template <class Key> Ordering& By(Key key) { return Add(key, +1); }
        template <class Key> Ordering& ByDescending(Key key) { return Add(key, -1); }

        std::vector<std::size_t> SortedPositions() const;

    private:
        template <class Key> Ordering& Add(Key key, int sign);

        static int Compare(const std::string& left, const std::string& right);
        template <class Value> static int Compare(const Value& left, const Value& right) {
            const auto order = left <=> right;
            return (order > 0) - (order < 0);
        }

        ItemList items_;
        std::vector<std::function<int(std::size_t, std::size_t)>> comparisons_;
    };

    virtual void AddKeys(Ordering& ordering) const = 0;

    // What an item lacks counts as the lowest value: the empty text, no rarity, level 0.
    static std::string Type(const Ref<IItemInstance>& item);
    static Ref<IRarityDefinition> Rarity(const Ref<IItemInstance>& item);
    static int Level(const Ref<IItemInstance>& item);
    static std::string Name(const Ref<IItemInstance>& item);
};

template <class T> std::vector<Ref<T>> AItemInstanceSorter::Reorder(const std::vector<Ref<T>>& items) const {
    Ordering ordering(ItemList(items.begin(), items.end()));
    AddKeys(ordering);

    std::vector<Ref<T>> sorted;
    sorted.reserve(items.size());
    for (const std::size_t position : ordering.SortedPositions())
        sorted.push_back(items[position]);
    return sorted;
}

template <class Key> auto AItemInstanceSorter::Ordering::Add(Key key, int sign) -> Ordering& {
    std::vector<std::invoke_result_t<Key, const Ref<IItemInstance>&>> values;
    values.reserve(items_.size());
    for (const Ref<IItemInstance>& item : items_)
        values.push_back(key(item));

    comparisons_.push_back([values = std::move(values), sign](std::size_t left, std::size_t right) {
        return sign * Compare(values[left], values[right]);
    });
    return *this;
}

} // namespace Qorv
