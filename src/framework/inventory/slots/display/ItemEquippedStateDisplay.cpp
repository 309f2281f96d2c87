/*
 * Drives a toggle that tells whether the displayed item is equipped in a configured set. On show
 * it finds the set's controller, subscribes to it and sets the toggle from its content. After
 * that, equip events and changes of the displayed item update the toggle, until hiding ends the
 * subscription.
 */
#include "framework/inventory/slots/display/ItemEquippedStateDisplay.h"

#include "engine/reflection/Describe.h"
#include "framework/inventory/slots/BaseEquipmentSetDefinition.h"
#include "framework/inventory/slots/IInventoryEquipmentSetsModule.h"
#include "framework/ui/state/AToggleableBehaviour.h"

namespace Qorv {

REGISTER_TYPE(ItemEquippedStateDisplay);

void ItemEquippedStateDisplay::Describe(TypeBuilder<ItemEquippedStateDisplay>& type) {
    type.Base<AItemInstanceDisplay>();
    type.Field("EquipmentSetDefinition", &ItemEquippedStateDisplay::EquipmentSetDefinition_);
    type.Field("EquippedToggle", &ItemEquippedStateDisplay::EquippedToggle_);
}

void ItemEquippedStateDisplay::OnShow() {
    AItemInstanceDisplay::OnShow();
    LinkToEquipControllerAndUpdate();
}

void ItemEquippedStateDisplay::OnHide() {
    AItemInstanceDisplay::OnHide();
    UnlinkFromEquipController();
}

// Looks the controller up again instead of using the linked one, so it also works while nothing is
// linked. Without a controller the toggle keeps its state.
void ItemEquippedStateDisplay::UpdateEquippedState() {
    if (const auto controller = FindController()) ShowEquipped(HoldsItem(*controller));
}

void ItemEquippedStateDisplay::LinkToEquipControllerAndUpdate() {
    // The very controller that was subscribed to is kept, so that unlinking removes the listener
    // from that one even if the set has another by then.
    linkedController_ = FindController();
    if (!linkedController_) return;
    linkedController_->OnEquippedItemChangeEvent().AddListener(
        Bind<&ItemEquippedStateDisplay::HandleSlotChanged>(this));
    // Events tell about later changes alone, so the starting state has to be read from the
    // controller.
    ShowEquipped(HoldsItem(*linkedController_));
}

// The item isn't asked for its ID, since a copy that is only shown would draw a new one.
bool ItemEquippedStateDisplay::HoldsItem(const IEquipController& controller) const {
    const auto equipped = controller.GetAllEquipped();
    // Compares the item references themselves. An item listed in two slots counts 2, which still
    // means equipped.
    return std::ranges::count(equipped, ItemInstance(), &EquipSlotItemPair<>::Item) > 0;
}

void ItemEquippedStateDisplay::UnlinkFromEquipController() {
    // Clears the field as it reads it, so unlinking twice, or after a failed link, does nothing.
    if (const auto controller = std::exchange(linkedController_, nullptr))
        controller->OnEquippedItemChangeEvent().RemoveListener(
            Bind<&ItemEquippedStateDisplay::HandleSlotChanged>(this));
}

Ref<IEquipController> ItemEquippedStateDisplay::FindController() const {
    const auto sets = AGame::Service<IInventoryEquipmentSetsModule>();
    Ref<IEquipController> controller;
    // The checks build on one another: the lookup needs both the set definition and the module. In
    // each failing branch the result is null, which callers have to check.
    if (!EquipmentSetDefinition_)
        Debug::LogError(Log::I(this) + "EquipmentSetDefinition is null!");
    else if (!sets)
        Debug::LogError(Log::I(this) + "Unable to find IEquipmentSetManager");
    else if (!sets->TryGetEquipmentSetController(EquipmentSetDefinition_, controller))
        Debug::LogErrorFormat("{0}Unable to get EquipController for '{1}'", Log::I(this),
                              EquipmentSetDefinition_->UniqueID());
    return controller;
}

void ItemEquippedStateDisplay::HandleSlotChanged(const Ref<IEquipmentSlotDefinition>&, const Ref<IItemInstance>& item,
                                                 bool isEquipped) {
    // The event covers all slots of the controller, so news of another item must not touch this
    // toggle.
    if (item == ItemInstance()) ShowEquipped(isEquipped);
}

void ItemEquippedStateDisplay::ShowEquipped(bool isEquipped) {
    // Covers a display without a toggle as well as one without an item.
    if (EquippedToggle_ && ItemInstance()) EquippedToggle_->State(isEquipped);
}

} // namespace Qorv
