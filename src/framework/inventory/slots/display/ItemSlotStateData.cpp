/*
 * Stores a slot's held and shown items and signals their changes, so that a linked display can
 * redraw.
 */
#include "framework/inventory/slots/display/ItemSlotStateData.h"

#include "framework/inventory/slots/display/ALinkedItemSlotDisplay.h"

namespace Qorv {

Vector3 ItemSlotStateData::WorldPosition() const {
    // A linked display's live position wins over the one given at construction.
    return worldPositionOverrideGetter_ ? worldPositionOverrideGetter_() : defaultWorldPosition_;
}

void ItemSlotStateData::SetItemSilent(const Ref<IItemInstance>& item) {
    currentActualItem_ = item;
    changeSignal_.Dispatch();
}

void ItemSlotStateData::ShowItem(const Ref<IItemInstance>& item) {
    visualItem_ = item;
    currentActualItem_ = item;
    // Sent after both fields are set, so listeners never see one new item beside one old one.
    changeSignal_.Dispatch();
}

void ItemSlotStateData::Dispose() {
    // Listeners go first, and the fields are then cleared directly, so disposal triggers no
    // redraw.
    changeSignal_.RemoveAllListeners();
    signalItemClicked_.RemoveAllListeners();
    visualItem_ = nullptr;
    currentActualItem_ = nullptr;
    initializeDisplayAction_ = nullptr;
    worldPositionOverrideGetter_ = nullptr;
}

} // namespace Qorv
