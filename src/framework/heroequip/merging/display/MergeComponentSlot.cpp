/*
 * Turns a merge requirement into what an empty slot shows, and ties the slot into the linked-slot
 * base. A request empties the slot, picks the visual state for the component and leaves the
 * details to one of two helpers: rarity and type for a SameTypeMergeComponent, a tile of the item
 * for a SameItemMergeComponent. The click hooks go through all display variants of the item.
 */
#include "framework/heroequip/merging/display/MergeComponentSlot.h"

#include "engine/reflection/Describe.h"
#include "framework/heroequip/merging/MergeComponents.h"
#include "framework/heroequip/merging/display/MergeItemStateDisplay.h"
#include "framework/inventory/displays/AItemMasterDisplay.h"
#include "framework/inventory/displays/ItemDefinitionDisplays.h"
#include "framework/inventory/rarities/InventoryUtils.h"
#include "framework/inventory/slots/display/ItemSlotStateData.h"
#include "framework/ui/state/AMultiStateBehaviour.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(MergeComponentSlot);

void MergeComponentSlot::Describe(TypeBuilder<MergeComponentSlot>& type) {
    type.Base<ALinkedItemSlotDisplay<UniversalItemDisplay>>();
    type.Field("MultiState", &MergeComponentSlot::MultiState_).Required();
    type.Field("RequiredRarityDisplay", &MergeComponentSlot::RequiredRarityDisplay_).Required();
    type.Field("RequiredItemTypeDisplay", &MergeComponentSlot::RequiredItemTypeDisplay_).Required();
    type.Field("RequiredItemDisplay", &MergeComponentSlot::RequiredItemDisplay_).Required();
    type.Method<&MergeComponentSlot::Clear>("Clear");
}

void MergeComponentSlot::OnLinked(IParentViewBehaviour& parentViewBehaviour) {
    ALinkedItemSlotDisplay::OnLinked(parentViewBehaviour);
    // A state that the base has already linked is kept. Otherwise the slot makes its own, with
    // null in place of a set.
    if (!LinkedSlotState()) LinkOwnState(New<ItemSlotStateData>(nullptr, OwnPosition()));
}

void MergeComponentSlot::SetRequiredEnhanceComponent(const Ref<IItemInstance>& itemToEnhance,
                                                     const Ref<AMergeComponent>& mergeComponent) {
    // Emptying comes before the null check, so a call without an item still clears the slot.
    // MultiState_ then keeps the state it had.
    SetEmpty();
    if (!itemToEnhance) return;

    MultiState_->ApplyState(mergeComponent->CorrespondingEnumValue());
    if (const auto sameType = mergeComponent.As<SameTypeMergeComponent>())
        AskForSameType(itemToEnhance, *sameType);
    else if (mergeComponent.Is<SameItemMergeComponent>())
        AskForSameItem(*itemToEnhance);
    else
        Debug::LogError("Unknown merge component type", this);
}

void MergeComponentSlot::AskForSameType(const Ref<IItemInstance>& itemToEnhance,
                                        const SameTypeMergeComponent& component) {
    // The component works out the rarity from the item, while the type is the item's own.
    RequiredRarityDisplay_->SetDefinition(component.GetRequiredRarity(itemToEnhance));
    RequiredItemTypeDisplay_->SetDefinition(InventoryUtils::GetType(itemToEnhance));
}

// A copy is shown, because the item itself changes its frame when it merges.
void MergeComponentSlot::AskForSameItem(const IItemInstance& itemToEnhance) {
    RequiredItemDisplay_->DisplayItemInstance(itemToEnhance.GetCopy());
    // The tile may list no such child display; the copy then appears without the Disabled look.
    if (Ref<MergeItemStateDisplay> state; RequiredItemDisplay_->TryGetChildDisplay(state))
        state->SetState(MergeItemState::Disabled);
}

void MergeComponentSlot::RegisterClickEvent() {
    for (const Ref<AItemMasterDisplay>& variant : ItemMasterDisplay()->ItemDisplayVariants())
        ListenToButtonOf(variant);
}

void MergeComponentSlot::UnregisterClickEvent() {
    // Without a master display there are no variants to let go of. RegisterClickEvent has no such
    // check, so it needs the display to exist.
    if (!ItemMasterDisplay()) return;
    for (const Ref<AItemMasterDisplay>& variant : ItemMasterDisplay()->ItemDisplayVariants())
        StopListeningToButtonOf(variant);
}

} // namespace Qorv
