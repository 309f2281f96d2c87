#pragma once
// An item that stands for a number of equal units, such as materials or the copies of a card.

#include "engine/Engine.h"

namespace Qorv {

// Carries the stack, and its new count minus the old one.
template <class TItem> using StackChangeSignal = Signal<const Ref<TItem>&, int>;

class IItemWithStack {
public:
    virtual ~IItemWithStack() = default;

    virtual StackChangeSignal<IItemWithStack>& OnItemStackChangeEvent() = 0;
    virtual int StackCount() const = 0;
    virtual void StackCount(int count) = 0;
    // Whether the stack leaves the inventory when its last unit is removed.
    virtual bool DeleteOnZeroStack() const = 0;
    // Adds exactly one unit, whatever the other stack holds, if both have the same definition.
    virtual bool TryToMergeItemToStack(const Ref<IItemWithStack>& other) = 0;
};

// A holder of stacks that reports the changes of all their counts.
template <class TItemInstance> class IItemStackInventorySupport {
public:
    virtual ~IItemStackInventorySupport() = default;
    virtual StackChangeSignal<TItemInstance>& OnItemStackChangeEvent() = 0;
};

} // namespace Qorv
