/*
 * Answers questions about the order of elements from a single list that the implementing class
 * supplies. Both directions go through Neighbour, which finds the element's position and steps by
 * one. Nothing is cached, so a changed list shows in the next answer.
 */
#pragma once
// An ordered list that knows the neighbours of its elements. None, and whatever isn't listed, has no neighbours and is
// neither first nor last.

#include "framework/utils/collections/CollectionUtils.h"

namespace Qorv {

template <class T> class IOrderResolver {
public:
    virtual ~IOrderResolver() = default;
    // Called several times within one answer, so the list must not change between those calls.
    virtual const std::vector<Ref<T>>& OrderedList() const = 0;

    bool ContainsElement(const Ref<T>& element) const { return PositionOf(element) >= 0; }
    bool IsFirstElement(const Ref<T>& element) const {
        // The check for none comes first, since a list might itself hold none at its front.
        return element && !OrderedList().empty() && OrderedList().front() == element;
    }
    bool IsLastElement(const Ref<T>& element) const {
        return element && !OrderedList().empty() && OrderedList().back() == element;
    }

    Ref<T> GetNextElement(const Ref<T>& element) const { return Neighbour(element, +1); }
    Ref<T> GetPrevElement(const Ref<T>& element) const { return Neighbour(element, -1); }
    // Always overwrites next, which becomes none when the result is false.
    bool TryGetNextElement(const Ref<T>& element, Ref<T>& next) const {
        return static_cast<bool>(next = GetNextElement(element));
    }
    bool TryGetPrevElement(const Ref<T>& element, Ref<T>& previous) const {
        return static_cast<bool>(previous = GetPrevElement(element));
    }

protected:
    // -1 for what isn't listed.
    int PositionOf(const Ref<T>& element) const { return CollectionUtils::IndexOf(OrderedList(), element); }

private:
    Ref<T> Neighbour(const Ref<T>& element, int step) const {
        const int position = element ? PositionOf(element) : -1;
        // In a list of three, a step of +1 from position 2 gives 3, and -1 from position 0 gives
        // -1. Both are outside, so the order doesn't wrap around.
        if (position < 0 || position + step < 0 || position + step >= std::ssize(OrderedList())) return nullptr;
        return OrderedList()[position + step];
    }
};

} // namespace Qorv
