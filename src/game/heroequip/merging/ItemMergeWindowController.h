/*
 * Declares a window that links an inventory list to a main slot, a preview slot and a row of
 * component slots. A tap reaches OnEntryTapped with the button and its item, and the steps for
 * pieces and for materials carry an origin point on to FlyIn. What the rows show is judged through
 * a MergeSelection, which the builders of both kinds of entries take as an argument. Merging needs
 * the slots to stay as they are for a while, so slotsAreSpent_ marks that span.
 */
#pragma once
// The window in which the player merges by hand: a tap in the list chooses the piece that is to climb, further taps
// fill a slot for each component of its pattern, and a button merges. The slots are all the state that it has.

#include "framework/heroequip/gear/HeroEquipMaterialItemInstance.h"
#include "framework/heroequip/merging/IHeroEquipMergeModule.h"
#include "framework/heroequip/merging/display/MergeComponentSlot.h"
#include "framework/inventory/displays/IItemButtonDisplay.h"
#include "framework/inventory/displays/lists/AInventoryRowsSource.h"
#include "framework/inventory/displays/lists/InventoryItemsSection.h"
#include "framework/ui/lists/DynamicStagelList.h"
#include "framework/view/windows/WindowController.h"
#include "game/heroequip/equipment/ItemSorting.h"
#include "game/heroequip/merging/MergeSelection.h"
#include "game/heroequip/merging/MergeWindowItem.h"

namespace Engine {
class Button;
class TextBinder;
class TextBlock;
} // namespace Engine

namespace Qorv {
class AttributeUpgradeDisplay;
class HeroEquipLinkedSlotDisplay;
class HeroEquipMaterialModule;
class IHeroEquipItemsModule;
class ItemTransitionOverlayController;
class WindowDefinition;
} // namespace Qorv

namespace Entities {

class ClaimWindowContext;

// Unlike the windows for merging all, it takes no context: PrepareToOpenWindow has no parameter,
// so the opener can't hand it a chosen piece that way.
class ItemMergeWindowController : public WindowController<>, public AInventoryRowsSource {
    using Self = ItemMergeWindowController;

public:
    static void Describe(TypeBuilder<Self>& type);

protected:
    void OnCreate() override;
    void PrepareToOpenWindow() override;
    void OnShow() override;
    void OnHide() override;

private:
    using SlotRef = Ref<ALinkedItemSlotDisplay<>>;
    using EquipmentEntry = MergeWindowItem<IBaseHeroEquipItemInstance>;
    using MaterialEntry = MergeWindowItem<HeroEquipMaterialItemInstance>;

    MergeSelection Selection();
    void UpdateState(bool immediate = false);

    void RefreshList();
    // Both builders are const and Selection() is not, so they can't ask for the selection
    // themselves. Pass the same one to both, so that equipment and materials agree on which slots
    // are free.
    std::vector<EquipmentEntry> EquipmentEntries(const MergeSelection& selection) const;
    std::vector<MaterialEntry> MaterialEntries(const MergeSelection& selection) const;
    // Takes the item by its base interface, so rows of either entry type can be shown through it.
    void ShowEntry(AItemMasterDisplay& display, const Ref<IItemInstance>& item, MergeItemState state);

    void OnEntryTapped(const Ref<IItemButtonDisplay>& button, const Ref<IItemInstance>& item);
    void ChooseMainItem(const HeroEquipItemRef& item, Vector3 origin);
    void AskForComponents(const HeroEquipItemRef& item);
    void ShowComponentsHeader(const HeroEquipItemRef& item);
    // Units of a material are told apart from other items by definition, not by identity, so one
    // entry can fill several slots. With units in slots 0 and 2, MergeSelection gives a UseCount
    // of 2 and a LastSlotUsing of 2.
    void OnMaterialTapped(const Ref<HeroEquipMaterialItemInstance>& entry, Vector3 origin);
    void FillComponentSlot(const Ref<IItemInstance>& item, Vector3 origin);
    void FlyIn(const Ref<IItemInstance>& item, Vector3 origin, const SlotRef& slot,
               const Ref<IItemInstance>& preview = nullptr);

    void EmptySlot(const SlotRef& slot);
    void ClearSlots();

    void Merge();
    void FreezeWith(const HeroEquipItemRef& oldItem);
    Ref<ClaimWindowContext> GrantRefunds(const RewardList& refunds);
    // Has the shape of the callback that OpenWindowOnRoot takes. The result covering the window
    // ends the span that slotsAreSpent_ marks.
    void OnResultOpened(const Ref<WindowDetail>&);
    void MergeAll();

    void ChangeSorting();

    Ref<HeroEquipLinkedSlotDisplay> MainItemLinkedSlot_;
    Ref<HeroEquipLinkedSlotDisplay> PreviewItemLinkedSlot_;
    std::vector<Ref<AItemMasterDisplay>> MainItemAdditionalDisplays_;
    std::vector<Ref<AItemMasterDisplay>> PreviewItemAdditionalDisplays_;
    // Order matters: MergeSelection checks the item of slot i against component i.
    DynamicStagelList<MergeComponentSlot> MergeComponentSlots_; // Their parent must stay active.
    Ref<ItemTransitionOverlayController> TransitionOverlay_;
    Ref<AToggleableBehaviour> MainItemSelectedTweenToggleDisplay_;
    Ref<AToggleableBehaviour> ReadyToMergeToggleDisplay_;

    // The order of the rows must follow the attributes of the piece, because
    // MergeGains::ShowAttributes pairs them by index.
    std::vector<Ref<AttributeUpgradeDisplay>> AttributeUpgradeDisplays_;
    Ref<AToggleableBehaviour> NewAbilityUnlockedToggle_;
    Ref<TextBinder> AbilityName_;
    Ref<TextBlock> RequiredComponentsCountText_;
    Ref<ItemRarityDisplay> RequiredComponentsRarityDisplay_;
    Ref<ItemTypeDisplay> RequiredComponentsTypeDisplay_;
    Ref<AMultiStateBehaviour> RequiredComponentsKindState_; // Optional; gets the loosest MergeComponentType.

    Ref<RecyclingList> Scroller_;
    InventoryItemsSection<EquipmentEntry> EquipmentItemsItemsSection_;
    InventoryItemsSection<MaterialEntry> MaterialsItemsSection_;

    Ref<Button> MergeButton_;
    Ref<Button> MergeAllButton_;
    Ref<AToggleableBehaviour> ToggleMergeAllAvailable_;
    Ref<WindowDefinition> MergeAllWindowDefinition_;
    Ref<WindowDefinition> MergeResultWindow_;
    Ref<Button> ChangeSortingButton_;
    Ref<AMultiStateBehaviour> ChangeSortingButtonState_;

    Ref<IHeroEquipItemsModule> items_;
    Ref<HeroEquipMaterialModule> materials_;
    Ref<IHeroEquipMergeModule> merging_;
    // None differs from an empty list: MergeSelection calls a chosen piece without components
    // Incomplete, while an empty list with no slots would count as ReadyToMerge.
    std::optional<MergeComponentList> requiredComponents_;
    std::vector<MaterialEntry> materialEntries_;
    ItemSorting sorting_;
    bool slotsAreSpent_ = false; // From a merge until its result covers the window, they still show what is gone.
};

} // namespace Entities
