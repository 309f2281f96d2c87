/*
 * Stores the items in a vector used as a ring: start_ is the slot of the front item and count_ the
 * number of items from there on. Slot turns a position counted from the front into a slot,
 * wrapping at the capacity. Pushes and pops move these two numbers and leave the other items in
 * place. T needs a default constructor, since spare slots are filled with T().
 */
#pragma once
// A queue of a fixed capacity that never allocates again. When it is full, an item pushed at one end takes the place of
// the item at the other.

#include "engine/Engine.h"

#include <ranges>

namespace Qorv {

template <class T> class CircularBuffer {
public:
    explicit CircularBuffer(int capacity, std::vector<T> items = {})
        : buffer_(std::move(items)), count_(static_cast<int>(buffer_.size())) {
        if (capacity < 1) throw ArgumentException("Circular buffer cannot have negative or zero capacity.");
        if (count_ > capacity) throw ArgumentException("Too many items to fit circular buffer");
        // Grows to the capacity only after count_ has taken the number of items given.
        buffer_.resize(capacity);
    }

    int Capacity() const { return static_cast<int>(buffer_.size()); }
    int Count() const { return count_; }
    bool IsEmpty() const { return count_ == 0; }
    bool IsFull() const { return count_ == Capacity(); }

    // Counted from the front.
    T& operator[](int index) { return buffer_[CheckedSlot(index)]; }
    const T& operator[](int index) const { return buffer_[CheckedSlot(index)]; }
    const T& Front() const { return End(0); }
    const T& Back() const { return End(count_ - 1); }

    // Front to back: a view, and a copy.
    auto Items() const {
        // The view refers to this buffer and fixes its length now, so walk it before the buffer
        // changes or goes away.
        return std::views::iota(0, count_) |
               std::views::transform([this](int index) -> const T& { return buffer_[Slot(index)]; });
    }
    std::vector<T> ToArray() const {
        const auto items = Items();
        return {items.begin(), items.end()};
    }

    void PushBack(T item) {
        if (IsFull()) PopFront();
        // With capacity 3 and start_ 0, a push onto a full buffer first moves start_ to 1; the
        // item then goes to (1 + 2) % 3 = slot 0.
        buffer_[Slot(count_++)] = std::move(item);
    }
    void PushFront(T item) {
        if (IsFull()) PopBack();
        // One step back without going negative: from 0 with capacity 3 this gives 2.
        start_ = Slot(Capacity() - 1);
        buffer_[start_] = std::move(item);
        ++count_;
    }
    void PopBack() { Vacate(count_ - 1); }
    void PopFront() {
        // Must precede the move of start_, while position 0 is still the old front.
        Vacate(0);
        start_ = Slot(1);
    }
    void Clear() { start_ = count_ = 0; }

private:
    int Slot(int index) const { return (start_ + index) % Capacity(); }

    int CheckedSlot(int index) const {
        if (IsEmpty()) throw IndexOutOfRangeException(Format("Cannot access index {0}. Buffer is empty", index));
        if (index < 0 || index >= count_)
            throw IndexOutOfRangeException(Format("Cannot access index {0}. Buffer size is {1}", index, count_));
        return Slot(index);
    }

    const T& End(int index) const {
        // Tested before Slot is used, because Back passes -1 when empty.
        if (IsEmpty()) throw InvalidOperationException("Cannot access an empty buffer.");
        return buffer_[Slot(index)];
    }

    void Vacate(int index) {
        if (IsEmpty()) throw InvalidOperationException("Cannot take elements from an empty buffer.");
        // Overwriting with T() lets go of whatever the item held.
        buffer_[Slot(index)] = T();
        --count_;
    }

    // Must stay declared before count_, which is initialized from its size.
    std::vector<T> buffer_;
    int count_;
    int start_ = 0;
};

} // namespace Qorv
