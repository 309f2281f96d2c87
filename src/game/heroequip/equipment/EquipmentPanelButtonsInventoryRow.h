#pragma once
// The second row of the equipment window, and its cell, which has the tabs and the sorting button. The row keeps what
// they show and reports their taps, whichever cell it is lent.

#include "framework/inventory/displays/lists/IInventoryRow.h"
#include "game/heroequip/equipment/InventoryTabs.h"

namespace Qorv {
class AMultiStateBehaviour;
}

namespace Entities {

class EquipmentPanelButtonsInventoryRow;

class EquipmentPanelButtonsInventoryRowController : public ScrollCellView {
public:
    static void Describe(TypeBuilder<EquipmentPanelButtonsInventoryRowController>& type);

    const Ref<Button>& ChangeSortingButton() const { return ChangeSortingButton_; }

    void LinkData(EquipmentPanelButtonsInventoryRow& row);
    void UnlinkData();
    void RefreshState();

private:
    Ref<Button> ChangeSortingButton_;
    Ref<AMultiStateBehaviour> ChangeSortingButtonState_; // Its states are the sorters' IDs.
    Ref<HeroEquipInventoryTabController> InventoryTabController_;
    Ref<EquipmentPanelButtonsInventoryRow> linkedData_;
};

class EquipmentPanelButtonsInventoryRow : public Object, public virtual IInventoryRow {
public:
    static void Describe(TypeBuilder<EquipmentPanelButtonsInventoryRow>& type);

    Signal<>& SignalChangeSortingButtonClicked() { return signalChangeSortingButtonClicked_; }
    Signal<>& SignalRefreshVisualState() { return signalRefreshVisualState_; }
    Signal<InventoryTabType>& SignalTabChanged() { return signalTabChanged_; }

    // The cell calls these two when the player taps.
    void OnTabChanged(InventoryTabType tab) { signalTabChanged_.Dispatch(tab); }
    void OnChangeSortingButtonClicked() { signalChangeSortingButtonClicked_.Dispatch(); }

    InventoryTabType CurrentTabType() const { return currentTabType_; }
    // The cell shows it when it is next filled.
    void SetTab(InventoryTabType tab) { currentTabType_ = tab; }
    const std::string& SortingButtonCurrentStateId() const { return sortingButtonCurrentStateId_; }
    void SetSortingButtonState(std::string stateId);

    Ref<ScrollCellView> Tembrel() const override { return Tembrel_; }
    void InitializeRowDisplay(ScrollCellView& cell) override;
    void Dispose() override;

private:
    Ref<EquipmentPanelButtonsInventoryRowController> Tembrel_;
    Signal<> signalChangeSortingButtonClicked_;
    Signal<> signalRefreshVisualState_;
    Signal<InventoryTabType> signalTabChanged_;
    InventoryTabType currentTabType_ = InventoryTabType::Items;
    std::string sortingButtonCurrentStateId_;
    Ref<EquipmentPanelButtonsInventoryRowController> instance_;
};

} // namespace Entities
