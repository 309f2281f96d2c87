/*
 * Connects the row, which holds the tab and sorting state, with the cell that shows it. Taps go
 * from the cell's buttons to the row, which passes them on as signals, and a change of sorting
 * state comes back through the refresh signal. LinkData and UnlinkData must add and remove the
 * same listeners.
 */
#include "game/heroequip/equipment/EquipmentPanelButtonsInventoryRow.h"

#include "engine/reflection/Describe.h"
#include "framework/ui/state/AMultiStateBehaviour.h"

namespace Entities {

REGISTER_TYPE(EquipmentPanelButtonsInventoryRowController);
REGISTER_TYPE(EquipmentPanelButtonsInventoryRow);

void EquipmentPanelButtonsInventoryRowController::Describe(
    TypeBuilder<EquipmentPanelButtonsInventoryRowController>& type) {
    using Self = EquipmentPanelButtonsInventoryRowController;
    type.Base<ScrollCellView>();
    type.Field("ChangeSortingButton", &Self::ChangeSortingButton_);
    type.Field("ChangeSortingButtonState", &Self::ChangeSortingButtonState_);
    type.Field("InventoryTabController", &Self::InventoryTabController_);
}

void EquipmentPanelButtonsInventoryRowController::LinkData(EquipmentPanelButtonsInventoryRow& row) {
    using Self = EquipmentPanelButtonsInventoryRowController;
    using Row = EquipmentPanelButtonsInventoryRow;
    // A cell can be filled again while still linked. Without this step its taps would go to the
    // old row too, or twice to the same one.
    UnlinkData();
    linkedData_ = &row;
    row.SignalRefreshVisualState().AddListener(Bind<&Self::RefreshState>(this));
    ChangeSortingButton_->OnClick().Add(Bind<&Row::OnChangeSortingButtonClicked>(&row));
    if (InventoryTabController_) {
        InventoryTabController_->OnTabSelected().Add(Bind<&Row::OnTabChanged>(&row));
        InventoryTabController_->SetTab(row.CurrentTabType());
    }
    RefreshState();
}

void EquipmentPanelButtonsInventoryRowController::UnlinkData() {
    using Self = EquipmentPanelButtonsInventoryRowController;
    using Row = EquipmentPanelButtonsInventoryRow;
    // Clearing the link first makes a second call harmless, and the local Ref still gives access
    // to the row while its listeners are removed.
    const Ref<Row> row = std::exchange(linkedData_, nullptr);
    if (!row) return;
    row->SignalRefreshVisualState().RemoveListener(Bind<&Self::RefreshState>(this));
    if (ChangeSortingButton_) ChangeSortingButton_->OnClick().Remove(Bind<&Row::OnChangeSortingButtonClicked>(row));
    if (InventoryTabController_) InventoryTabController_->OnTabSelected().Remove(Bind<&Row::OnTabChanged>(row));
}

void EquipmentPanelButtonsInventoryRowController::RefreshState() {
    if (linkedData_ && ChangeSortingButtonState_)
        ChangeSortingButtonState_->ApplyState(linkedData_->SortingButtonCurrentStateId());
}

void EquipmentPanelButtonsInventoryRow::Describe(TypeBuilder<EquipmentPanelButtonsInventoryRow>& type) {
    type.Field("Tembrel", &EquipmentPanelButtonsInventoryRow::Tembrel_);
    type.ShortForm("Tembrel");
}

void EquipmentPanelButtonsInventoryRow::SetSortingButtonState(std::string stateId) {
    // The state is stored before the signal goes out, because the linked cell answers by reading
    // it back from the row. With no cell linked, it waits until LinkData refreshes the next one.
    sortingButtonCurrentStateId_ = std::move(stateId);
    signalRefreshVisualState_.Dispatch();
}

void EquipmentPanelButtonsInventoryRow::InitializeRowDisplay(ScrollCellView& cell) {
    auto* buttons = dynamic_cast<EquipmentPanelButtonsInventoryRowController*>(&cell);
    // A cell of another class is left alone, and the row keeps the cell it had.
    if (!buttons) return;
    instance_ = buttons;
    buttons->LinkData(*this);
}

void EquipmentPanelButtonsInventoryRow::Dispose() {
    // The cell is forgotten as it is unlinked, so disposing of the row twice does no more than
    // once.
    if (const auto buttons = std::exchange(instance_, nullptr)) buttons->UnlinkData();
}

} // namespace Entities
