#pragma once
// A slot on the screen, as its window drives it. What it holds and what it shows differ while an item is flying there.

#include "framework/inventory/items/IItemInstance.h"

namespace Qorv {

template <class TItemDisplay = void> class ALinkedItemSlotDisplay;

class IItemSlotDisplay {
public:
    using ClickSignal = Signal<const Ref<ALinkedItemSlotDisplay<>>&>;

    virtual ~IItemSlotDisplay() = default;

    virtual Vector3 WorldPosition() const = 0;
    // Dispatched by each of the three changes below.
    virtual Signal<>& ChangeSignal() = 0;
    virtual ClickSignal& SignalItemClicked() = 0;

    virtual Ref<IItemInstance> CurrentActualItem() const = 0;
    virtual Ref<IItemInstance> VisualItem() const = 0;
    virtual bool IsOccupied() const = 0;

    // The slot holds the item from now on, but goes on showing what it showed.
    virtual void SetItemSilent(const Ref<IItemInstance>& item) = 0;
    virtual void ShowItem(const Ref<IItemInstance>& item) = 0;
    virtual void SetEmpty() = 0;
};

} // namespace Qorv
