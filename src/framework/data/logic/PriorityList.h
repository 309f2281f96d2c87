#pragma once
// Lists that stay sorted as items are added. An item, or the object that it refers to, says where it belongs through
// `CompareTo`. Items of equal priority do not keep the order in which they came.

#include "engine/Engine.h"
#include "framework/data/values/ValueComparison.h"

namespace Qorv {

template <class Priority> class IPriorityItem {
public:
    virtual ~IPriorityItem() = default;
    virtual Priority ItemPriority() const = 0;
};

using IIntPriorityItem = IPriorityItem<int>;
using IFloatPriorityItem = IPriorityItem<float>;

// The highest priority comes first.
class AIntPriorityItem : public Object, public virtual IIntPriorityItem {
public:
    int CompareTo(const AIntPriorityItem& other) const { return NaturalOrder(other.ItemPriority(), ItemPriority()); }
};

// The lowest priority comes first.
class AFloatPriorityItem : public Object, public virtual IFloatPriorityItem {
public:
    int CompareTo(const AFloatPriorityItem& other) const { return NaturalOrder(ItemPriority(), other.ItemPriority()); }
};

// Any value with a priority beside it. The lowest comes first.
template <class T, class Priority> struct PriorityItemT {
    int CompareTo(const PriorityItemT& other) const { return NaturalOrder(ItemPriority, other.ItemPriority); }

    T Item;
    Priority ItemPriority;
};

template <class T> using IntPriorityItemT = PriorityItemT<T, int>;
template <class T> using FloatPriorityItemT = PriorityItemT<T, float>;

// The orders that a list can have: the items' own, or the lowest ItemPriority first whatever the items say.
struct OwnOrder {
    static int Compare(const auto& left, const auto& right) { return left.CompareTo(right); }
};

struct IntPriorityOrder {
    static int Compare(const IIntPriorityItem& left, const IIntPriorityItem& right) {
        return NaturalOrder(left.ItemPriority(), right.ItemPriority());
    }
};

template <class T, class Order = OwnOrder> class PriorityList {
public:
    PriorityList() = default;
    explicit PriorityList(std::size_t capacity) { items_.reserve(capacity); }
    explicit PriorityList(const std::vector<T>& items) { AddRange(items); }

    static int Compare(const T& left, const T& right) {
        if constexpr (IsRef<T>)
            return left && right ? Order::Compare(*left, *right) : 0;
        else
            return Order::Compare(left, right);
    }

    void Add(T item) {
        const auto place = items_.begin() + PlaceOf(item);
        items_.insert(place, std::move(item));
    }
    void AddRange(const auto& items) {
        for (const auto& item : items)
            Add(item);
    }
    // Takes out the first that equals it.
    bool Remove(const T& item) {
        const auto found = std::find(items_.begin(), items_.end(), item);
        if (found == items_.end()) return false;
        items_.erase(found);
        return true;
    }
    void RemoveAt(std::size_t index) { items_.erase(items_.begin() + index); }
    void Clear() { items_.clear(); }

    const T& operator[](std::size_t index) const { return items_[index]; }
    auto begin() const { return items_.begin(); }
    auto end() const { return items_.end(); }
    std::size_t size() const { return items_.size(); }
    bool empty() const { return items_.empty(); }
    std::size_t capacity() const { return items_.capacity(); }

protected:
    std::vector<T> items_;

private:
    // Before the first equal item that the search happens to hit. The order of equals depends on this very search.
    int PlaceOf(const T& item) const {
        int low = 0;
        int high = static_cast<int>(items_.size()) - 1;
        while (low <= high) {
            const int middle = low + (high - low) / 2;
            const int order = Compare(items_[middle], item);
            if (order == 0) return middle;
            if (order < 0)
                low = middle + 1;
            else
                high = middle - 1;
        }
        return low;
    }
};

template <class T> using IntPriorityList = PriorityList<T, IntPriorityOrder>;
template <class T> using IntPriorityListT = PriorityList<IntPriorityItemT<T>>;
template <class T> using FloatPriorityListT = PriorityList<FloatPriorityItemT<T>>;

// A list for one pass. It borrows its memory from those that went before it, and hands it on when its scope ends.
template <class T> class TempPriorityList : public PriorityList<T> {
public:
    static constexpr std::size_t MaxCapacity = 512, MaxSpares = 10;

    explicit TempPriorityList(std::size_t capacity = 0) {
        if (!spares_.empty()) {
            this->items_ = std::move(spares_.back());
            spares_.pop_back();
        }
        this->items_.reserve(capacity);
    }
    explicit TempPriorityList(const std::vector<T>& items) : TempPriorityList(items.size()) { this->AddRange(items); }
    TempPriorityList(const TempPriorityList&) = delete;

    ~TempPriorityList() {
        this->Clear();
        if (this->capacity() <= MaxCapacity && spares_.size() < MaxSpares) spares_.push_back(std::move(this->items_));
    }

private:
    static inline thread_local std::vector<std::vector<T>> spares_;
};

template <class T> using TempFloatPriorityListT = TempPriorityList<FloatPriorityItemT<T>>;

} // namespace Qorv
