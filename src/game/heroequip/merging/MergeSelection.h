#pragma once
// What lies in the merge window's slots at one moment, and what follows from that for every other item.

#include "framework/heroequip/gear/IBaseHeroEquipItemInstance.h"
#include "framework/heroequip/merging/MergePattern.h"
#include "framework/heroequip/merging/display/MergeItemStateDisplay.h"

namespace Entities {

enum class ItemMergeWindowState { Empty, Incomplete, ReadyToMerge };

class MergeSelection {
public:
    // There is one entry of `slotItems` for each component, none for an empty slot. An item without a pattern has no
    // list of components, and never becomes ready.
    MergeSelection(HeroEquipItemRef mainItem, std::optional<MergeComponentList> components, ItemList slotItems)
        : mainItem_(std::move(mainItem)), components_(std::move(components)), slotItems_(std::move(slotItems)) {}

    const HeroEquipItemRef& MainItem() const { return mainItem_; }
    const ItemList& SlotItems() const { return slotItems_; }
    ItemMergeWindowState State() const;

    bool HasMainType(const IItemWithType& item) const { return mainItem_ && item.Type() == mainItem_->Type(); }
    MergeItemState StateOf(const Ref<IItemInstance>& item) const;

    // The first slot that is empty and accepts the item.
    std::optional<int> FreeSlotFor(const Ref<IItemInstance>& item) const;
    std::optional<int> SlotHolding(const Ref<IItemInstance>& piece) const;

    // A slot holds a copy of a material, so these two go by its definition.
    std::optional<int> LastSlotUsing(const IItemInstance& material) const;
    int UseCount(const IItemInstance& material) const;

private:
    HeroEquipItemRef mainItem_;
    std::optional<MergeComponentList> components_;
    ItemList slotItems_;
};

} // namespace Entities
