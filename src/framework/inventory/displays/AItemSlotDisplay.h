#pragma once
// A place that is empty or holds one item. The item can be entered silently before it is shown, for the time in which
// its picture is still flying there.

#include "framework/inventory/displays/IItemInstanceDisplay.h"
#include "framework/viewtree/AViewBehaviour.h"

namespace Qorv {

class AToggleableBehaviour;

template <class TItemDisplay = void> class AItemSlotDisplay;

template <> class AItemSlotDisplay<void> : public AViewBehaviour {
public:
    static void Describe(TypeBuilder<AItemSlotDisplay>& type);

    virtual Ref<IItemMasterDisplay> BaseItemMasterDisplay() const = 0;
    // The silent item, or else the one that is shown.
    Ref<IItemInstance> Item() const;
    bool IsOccupied() const { return Item() != nullptr; }
    // The slot's owner dispatches it.
    Signal<>& OnItemClicked() { return onItemClicked_; }

    void ShowItem(Ref<IItemInstance> item);
    void SetEmpty() { ShowItem(nullptr); }
    void SetItemSilent(const Ref<IItemInstance>& item) { tempItem_ = item; }

private:
    Ref<AToggleableBehaviour> IsOccupiedToggleState_;
    Signal<> onItemClicked_;
    Ref<IItemInstance> tempItem_;
};

template <class TItemDisplay> class AItemSlotDisplay : public AItemSlotDisplay<> {
public:
    static void Describe(TypeBuilder<AItemSlotDisplay>& type) {
        type.template Base<AItemSlotDisplay<>>();
        type.Field("ItemMasterDisplay", &AItemSlotDisplay::ItemMasterDisplay_);
    }

    Ref<IItemMasterDisplay> BaseItemMasterDisplay() const override { return ItemMasterDisplay_; }

private:
    Ref<TItemDisplay> ItemMasterDisplay_;
};

} // namespace Qorv
