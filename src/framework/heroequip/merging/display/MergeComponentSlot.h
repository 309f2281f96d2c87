#pragma once
// The place for one item that a merge consumes, a piece or a material. While it is empty, it shows what would fit. It
// belongs to no set, and gets a state of its own when it joins the view tree: activate it before you fill it.

#include "framework/inventory/displays/UniversalItemDisplay.h"
#include "framework/inventory/slots/display/ALinkedItemSlotDisplay.h"

namespace Qorv {

class AMergeComponent;
class AMultiStateBehaviour;
class ItemRarityDisplay;
class ItemTypeDisplay;
class SameTypeMergeComponent;

class MergeComponentSlot : public ALinkedItemSlotDisplay<UniversalItemDisplay> {
public:
    static void Describe(TypeBuilder<MergeComponentSlot>& type);

    void OnLinked(IParentViewBehaviour& parentViewBehaviour) override;

    // Also empties the slot.
    void SetRequiredEnhanceComponent(const Ref<IItemInstance>& itemToEnhance,
                                     const Ref<AMergeComponent>& mergeComponent);
    void Clear() { SetEmpty(); }

protected:
    void RegisterClickEvent() override;
    void UnregisterClickEvent() override;

private:
    void AskForSameType(const Ref<IItemInstance>& itemToEnhance, const SameTypeMergeComponent& component);
    void AskForSameItem(const IItemInstance& itemToEnhance);

    Ref<AMultiStateBehaviour> MultiState_; // Its states are the members of MergeComponentType.
    Ref<ItemRarityDisplay> RequiredRarityDisplay_;
    Ref<ItemTypeDisplay> RequiredItemTypeDisplay_;
    Ref<AItemMasterDisplay> RequiredItemDisplay_;
};

} // namespace Qorv
