#pragma once
// One slot of the hero, with the mark of its type and a lock. When it joins the view tree it begins to follow its slot,
// unless it has been given a state by then. Without a set and a slot, it is its window's to fill.

#include "framework/heroequip/gear/HeroEquipSlotDefinition.h"
#include "framework/inventory/displays/AItemMasterDisplay.h"
#include "framework/inventory/slots/BaseEquipmentSetDefinition.h"
#include "framework/inventory/slots/display/ALinkedItemSlotDisplay.h"

namespace Qorv {

class ARequirement;
class AToggleableBehaviour;
class ItemTypeDisplay;

class HeroEquipLinkedSlotDisplay : public ALinkedItemSlotDisplay<AItemMasterDisplay> {
public:
    static void Describe(TypeBuilder<HeroEquipLinkedSlotDisplay>& type);

    const Ref<BaseEquipmentSetDefinition>& SetDefinition() const { return SetDefinition_; }
    const Ref<HeroEquipSlotDefinition>& SlotDefinition() const { return SlotDefinition_; }
    Ref<BaseItemTypeDefinition> ItemType() const { return SlotDefinition_ ? SlotDefinition_->ItemType() : nullptr; }
    // The lock shows this as it was when the view was linked.
    bool IsUnlocked() const;
    Ref<IRarityDefinition> RarityOfCurrentItem() const;
    Ref<IItemTypeDefinition> TypeOfCurrentItem() const;

    void OnLinked(IParentViewBehaviour& parentViewBehaviour) override;

private:
    Ref<BaseEquipmentSetDefinition> SetDefinition_;
    Ref<HeroEquipSlotDefinition> SlotDefinition_;
    Ref<ItemTypeDisplay> ItemTypeDisplay_;
    Ref<ARequirement> UnlockRequirement_;
    Ref<AToggleableBehaviour> SlotLockedToggle_;
};

} // namespace Qorv
