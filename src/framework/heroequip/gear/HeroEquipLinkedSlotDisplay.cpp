/*
 * Connects a slot view to the state of its equipment slot and sets up its lock and type mark.
 * OnLinked does this after the base has linked the view; the other methods answer from the unlock
 * requirement or from the item the slot holds at the time.
 */
#include "framework/heroequip/gear/HeroEquipLinkedSlotDisplay.h"

#include "framework/data/logic/ARequirement.h"
#include "framework/inventory/displays/ItemDefinitionDisplays.h"
#include "framework/inventory/rarities/InventoryUtils.h"
#include "framework/inventory/slots/display/AutoUpdateItemSlotStateData.h"
#include "framework/ui/state/AToggleableBehaviour.h"

namespace Qorv {

REGISTER_TYPE(HeroEquipLinkedSlotDisplay);

void HeroEquipLinkedSlotDisplay::Describe(TypeBuilder<HeroEquipLinkedSlotDisplay>& type) {
    type.Base<ALinkedItemSlotDisplay<AItemMasterDisplay>>();
    type.Field("SetDefinition", &HeroEquipLinkedSlotDisplay::SetDefinition_);
    type.Field("SlotDefinition", &HeroEquipLinkedSlotDisplay::SlotDefinition_);
    type.Field("ItemTypeDisplay", &HeroEquipLinkedSlotDisplay::ItemTypeDisplay_);
    type.Field("UnlockRequirement", &HeroEquipLinkedSlotDisplay::UnlockRequirement_);
    type.Field("SlotLockedToggle", &HeroEquipLinkedSlotDisplay::SlotLockedToggle_);
}

void HeroEquipLinkedSlotDisplay::OnLinked(IParentViewBehaviour& parentViewBehaviour) {
    ALinkedItemSlotDisplay::OnLinked(parentViewBehaviour);
    if (!LinkedSlotState())
        LinkOwnState(
            New<AutoUpdateItemSlotStateData>(SetDefinition_, SlotDefinition_, OwnPosition(), /*autoUpdate=*/true));
    // The toggle is on while the slot is locked, hence the negation. Without a requirement it is
    // left as it stands, not switched off.
    if (SlotLockedToggle_ && UnlockRequirement_) SlotLockedToggle_->State(!IsUnlocked());
    if (ItemTypeDisplay_) ItemTypeDisplay_->SetDefinition(ItemType());
}

bool HeroEquipLinkedSlotDisplay::IsUnlocked() const {
    return ConditionExtensions::TryEvaluate(UnlockRequirement_);
}

Ref<IRarityDefinition> HeroEquipLinkedSlotDisplay::RarityOfCurrentItem() const {
    return InventoryUtils::GetRarity(CurrentActualItem());
}

// This follows the item in the slot, whereas ItemType follows the slot's definition and so is
// known for an empty slot too.
Ref<IItemTypeDefinition> HeroEquipLinkedSlotDisplay::TypeOfCurrentItem() const {
    return InventoryUtils::GetType(CurrentActualItem());
}

} // namespace Qorv
