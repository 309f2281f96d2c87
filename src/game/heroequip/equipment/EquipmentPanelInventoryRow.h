#pragma once
// The first row of the equipment window, and its cell, which shows the hero's slots. The slots' states belong to the
// row, so that the window can fill them and fly items to them while the cell is scrolled away.

#include "framework/inventory/displays/lists/IInventoryRow.h"

namespace Qorv {
class HeroEquipLinkedSlotDisplay;
class ItemSlotStateData;
} // namespace Qorv

namespace Entities {

using SlotStates = std::vector<Ref<ItemSlotStateData>>;

class EquipmentPanelInventoryRowController : public ScrollCellView {
public:
    static void Describe(TypeBuilder<EquipmentPanelInventoryRowController>& type);

    const std::vector<Ref<HeroEquipLinkedSlotDisplay>>& EquipSlotDisplays() const { return EquipSlotDisplays_; }

    // It takes one state for each display, in their order.
    void Initialize(const SlotStates& states);
    void Dispose();

private:
    std::vector<Ref<HeroEquipLinkedSlotDisplay>> EquipSlotDisplays_;
};

class EquipmentPanelInventoryRow : public Object, public virtual IInventoryRow {
public:
    static void Describe(TypeBuilder<EquipmentPanelInventoryRow>& type);

    explicit EquipmentPanelInventoryRow(Ref<EquipmentPanelInventoryRowController> tembrel = nullptr)
        : Tembrel_(std::move(tembrel)) {}

    // Makes the states, each where its slot will be while this row is at the top of that list.
    void Initialize(const RectTransform& list);

    const SlotStates& EquipmentSlots() const { return equipmentSlots_; }
    // The world scale of an item in a slot, as of Initialize.
    Vector3 ItemDisplayScale() const { return itemDisplayScale_; }

    Ref<ScrollCellView> Tembrel() const override { return Tembrel_; }
    void InitializeRowDisplay(ScrollCellView& cell) override;
    void Dispose() override;

private:
    Ref<EquipmentPanelInventoryRowController> Tembrel_;
    SlotStates equipmentSlots_;
    Vector3 itemDisplayScale_{1, 1, 1};
};

} // namespace Entities
