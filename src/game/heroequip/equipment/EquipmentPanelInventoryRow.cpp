/*
 * Works out where each equipment slot will stand in a list before any cell exists, and keeps the
 * states of those slots. The row measures the slots on its Tembrel, makes one state for each, and
 * hands them to whichever cell the list passes in. The cell owns none of them: it links and
 * unlinks its displays by index. Initialize must therefore run before a cell is filled, or at()
 * throws for the first display.
 */
#include "game/heroequip/equipment/EquipmentPanelInventoryRow.h"

#include "engine/reflection/Describe.h"
#include "framework/heroequip/gear/HeroEquipLinkedSlotDisplay.h"
#include "framework/inventory/slots/display/AutoUpdateItemSlotStateData.h"

namespace Entities {
namespace {

Vector3 TopCentreOf(const RectTransform& rectangle) {
    return rectangle.TransformPoint(Vector3(rectangle.LocalRect().PointAt({0.5f, 1}), 0));
}

} // namespace

REGISTER_TYPE(EquipmentPanelInventoryRowController);
REGISTER_TYPE(EquipmentPanelInventoryRow);

void EquipmentPanelInventoryRowController::Describe(TypeBuilder<EquipmentPanelInventoryRowController>& type) {
    type.Base<ScrollCellView>();
    type.Field("EquipSlotDisplays", &EquipmentPanelInventoryRowController::EquipSlotDisplays_);
}

void EquipmentPanelInventoryRowController::Initialize(const SlotStates& states) {
    for (std::size_t index = 0; index < EquipSlotDisplays_.size(); ++index)
        EquipSlotDisplays_[index]->LinkState(states.at(index));
}

void EquipmentPanelInventoryRowController::Dispose() {
    for (const Ref<HeroEquipLinkedSlotDisplay>& display : EquipSlotDisplays_)
        display->UnlinkState();
}

void EquipmentPanelInventoryRow::Describe(TypeBuilder<EquipmentPanelInventoryRow>& type) {
    type.Field("Tembrel", &EquipmentPanelInventoryRow::Tembrel_).Required();
    type.ShortForm("Tembrel");
}

void EquipmentPanelInventoryRow::Initialize(const RectTransform& list) {
    // A second call replaces the states of the first instead of adding to them.
    Dispose();
    const auto& displays = Tembrel_->EquipSlotDisplays();
    if (displays.empty()) return;
    itemDisplayScale_ = Scale(displays.front()->ItemMasterDisplay()->RootTransform().LossyScale(), list.LossyScale());

    const RectTransform& panel = Tembrel_->GetRectTransform();
    for (const Ref<HeroEquipLinkedSlotDisplay>& display : displays) {
        // The offset is in the panel's own units, so its scale drops out. At scale 3, a slot 150
        // world units below the top gives -50, which a list at scale 0.5 turns into -25.
        const Vector3 offset = panel.InverseTransformVector(display->GetTransform().Position() - TopCentreOf(panel));
        const Vector3 position = TopCentreOf(list) + list.TransformVector(offset);
        equipmentSlots_.push_back(New<AutoUpdateItemSlotStateData>(display->SetDefinition(), display->SlotDefinition(),
                                                                   position, /*autoUpdate=*/true));
    }
}

void EquipmentPanelInventoryRow::InitializeRowDisplay(ScrollCellView& cell) {
    if (auto* panel = dynamic_cast<EquipmentPanelInventoryRowController*>(&cell)) panel->Initialize(equipmentSlots_);
}

void EquipmentPanelInventoryRow::Dispose() {
    // The member is emptied before the first state is disposed, so a second Dispose finds nothing
    // to do.
    for (const Ref<ItemSlotStateData>& state : std::exchange(equipmentSlots_, {}))
        state->Dispose();
}

} // namespace Entities
