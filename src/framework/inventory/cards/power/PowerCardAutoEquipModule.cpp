/*
 * Works in passes, each set off by the change signal of the items module. A pass first frees the
 * slots of empty stacks, then offers each stack that has copies and isn't equipped to the slots in
 * the order of their list. The module is deaf to the signal during its own pass, so changes made
 * meanwhile wait for the next one.
 */
#include "framework/inventory/cards/power/PowerCardAutoEquipModule.h"

#include "engine/base/Finally.h"
#include "framework/inventory/cards/power/PowerCardItemsModule.h"

namespace Qorv {

REGISTER_TYPE(PowerCardAutoEquipModule);

void PowerCardAutoEquipModule::Describe(TypeBuilder<PowerCardAutoEquipModule>& type) {
    type.Base<AInventoryModule>();
    type.Requires<PowerCardItemsModule>();
    type.Field("InventoryModuleID", &PowerCardAutoEquipModule::InventoryModuleID_);
    type.Field("PowerCardSlotDefinitions", &PowerCardAutoEquipModule::PowerCardSlotDefinitions_);
}

void PowerCardAutoEquipModule::OnStart() {
    AInventoryModule::OnStart();
    if (IInventoryModule::TryGet(ModuleID(), powerCardItemsModule_)) Listen();
}

void PowerCardAutoEquipModule::Listen() {
    powerCardItemsModule_->InventoryChangedSignal().AddListener(Bind<&PowerCardAutoEquipModule::RefillSlots>(this));
}

void PowerCardAutoEquipModule::RefillSlots() {
    // Whoever hears of a slot's change may change the inventory, which must not start a pass inside this one.
    powerCardItemsModule_->InventoryChangedSignal().RemoveListener(Bind<&PowerCardAutoEquipModule::RefillSlots>(this));
    // Runs on every way out of the pass, as without the listener no later change would fill a
    // slot.
    const Finally listenAgain([&] { Listen(); });

    // Comes first so that a slot freed here can take another card in the same pass.
    TakeOutEmptyCards();
    // Walks a copy, since equipping a card can make its listeners add others to the inventory.
    // Those aren't in the copy.
    for (const auto& card : std::vector(powerCardItemsModule_->GetAllItems()))
        if (card->StackCount() > 0 && !powerCardItemsModule_->EquipController()->IsItemEquipped(card))
            PutIntoFirstOpenSlot(card);
}

void PowerCardAutoEquipModule::TakeOutEmptyCards() {
    const auto controller = powerCardItemsModule_->EquipController();
    for (const auto& [slot, card] : controller->GetAllEquipped())
        if (card && card->StackCount() == 0) controller->TryUnEquipItem(card, DirtyFlag::OnEndOfFrame);
}

// A card that this slot refuses isn't offered to a later one.
void PowerCardAutoEquipModule::PutIntoFirstOpenSlot(const Ref<PowerCardItemInstance>& card) {
    const auto controller = powerCardItemsModule_->EquipController();
    const auto isOpen = [&](const auto& slot) { return slot->IsUnlocked() && controller->IsSlotFree(slot); };
    const auto slot = std::ranges::find_if(PowerCardSlotDefinitions_, isOpen);
    if (slot != PowerCardSlotDefinitions_.end()) controller->TrySetEquippedItem(*slot, card, DirtyFlag::OnEndOfFrame);
}

} // namespace Qorv
