#pragma once
// The window in which the player dresses the hero. All of it is one long list: her slots, the tabs, and then the rows
// of the chosen tab. A tap on a piece opens its details, and the request with which those close is carried out here.
// What depends on the classes of the items is in EquipmentWindowController.

#include "framework/currency/CurrencyTypes.h"
#include "framework/inventory/displays/lists/AInventoryRowsSource.h"
#include "framework/inventory/slots/display/IItemSlotDisplay.h"
#include "framework/view/windows/WindowController.h"
#include "game/heroequip/equipment/InventoryCurrenciesSection.h"
#include "game/heroequip/equipment/InventoryTabs.h"
#include "game/heroequip/equipment/ItemDetailsWindowContext.h"
#include "game/heroequip/equipment/ItemSorting.h"

namespace Qorv {
class AMultiStateBehaviour;
class AToggleableBehaviour;
class BaseEquipmentSetDefinition;
class BlueprintCurrencyDefinition;
class GlobalNotificationHolder;
class ICurrencyManager;
class IEquipController;
class IHeroEquipItemLevelModule;
class IHeroEquipMergeModule;
class IInventoryItemsModule;
class IItemButtonDisplay;
class ItemSlotStateData;
class ItemTransitionOverlayController;
} // namespace Qorv

namespace Entities {

class EquipmentPanelButtonsInventoryRow;
class EquipmentPanelInventoryRow;

class AEquipmentWindowController : public WindowController<>, public AInventoryRowsSource {
public:
    static void Describe(TypeBuilder<AEquipmentWindowController>& type);

    void Refresh();
    void OnTabChanged(InventoryTabType tab);
    void OnChangeSortingButtonClicked();
    const AItemInstanceSorter& CurrentSortingComparer() const { return sorting_.Current(); }

    // The item flies from that display, and is worn once it has arrived. Without a slot of its type, nothing happens.
    void TryEquipItem(const HeroEquipItemRef& item, const Ref<AItemMasterDisplay>& clickedDisplay);
    void TryUnequipItem(const HeroEquipItemRef& item);

protected:
    struct Inventory {
        Ref<IInventoryItemsModule> Items;
        Ref<IInventoryItemsModule> Materials;
        Ref<IEquipController> EquipController;
    };
    using TileInitializer = std::function<void(AItemMasterDisplay&, const Ref<IItemInstance>&)>;

    virtual Inventory FindInventory(const Ref<IEquipmentSetDefinition>& set) = 0;
    // Both add their section's rows for the entries that are listed.
    virtual void AddItemRows(const TileInitializer& initialize) = 0;
    virtual void AddMaterialRows(const TileInitializer& initialize) = 0;
    // What is worn, or has left the game, is not.
    bool IsListed(const IItemInstance& item) const;

    void PrepareToOpenWindow() override;
    void OnShow() override;
    void OnHide() override;
    void OnWindowClosing() override;
    void OnDestroy() override;

private:
    using Pocket = Ref<ACurrencyPocket<>>;
    using TileListener = Action<const Ref<IItemButtonDisplay>&, const Ref<IItemInstance>&>;

    void UpdateEquippedSlots();
    void AddRowsOfCurrentTab();
    static TileInitializer TilesThatReportTo(TileListener listener);
    void AddBlueprintRows();
    void OnCurrencyDisplayValueChange(ACurrencyPocket<>&, const ICurrencyChange&) { Refresh(); }

    void OnItemClicked(const Ref<IItemButtonDisplay>& sender, const Ref<IItemInstance>& item);
    void OnEquipmentSlotClicked(const Ref<ALinkedItemSlotDisplay<>>& slot);
    void OpenItemDetails(const Ref<IItemInstance>& item, const Ref<IItemMasterDisplay>& clickedDisplay);
    void OnItemDetailsWindowClosed(const Ref<WindowReturnData>& returnData);
    void OnMaterialClicked(const Ref<IItemButtonDisplay>& sender, const Ref<IItemInstance>& item);
    static void OnBlueprintClicked(const InventoryCurrencyDisplay& display, const Pocket& pocket);

    Ref<ItemSlotStateData> ChooseSlotFor(const HeroEquipItemRef& item) const;
    Vector3 ScaleInSlot() const;
    void ScrollToSlots();
    void Equip(const HeroEquipItemRef& item, const Ref<IEquipmentSlotDefinition>& slot);

    Ref<RecyclingList> Scroller_;
    Ref<EquipmentPanelInventoryRow> EquipmentPanel_;
    Ref<EquipmentPanelButtonsInventoryRow> EquipmentPanelButtonsRow_;
    InventoryCurrenciesSection<Pocket> BlueprintsItemsSection_;
    std::vector<Ref<BlueprintCurrencyDefinition>> BlueprintCurrencyDefinitions_;
    Ref<AMultiStateBehaviour> EmptyTabState_; // Its state is the name of the tab while that is empty, or else "None".
    Ref<AToggleableBehaviour> MergeToggle_;   // Off while the tab is empty and no piece can merge, worn ones included.
    Ref<ItemTransitionOverlayController> TransitionOverlay_;
    Ref<BaseEquipmentSetDefinition> EquipmentSetDefinition_;
    Ref<WindowDefinition> ItemDetailsWindow_;
    Ref<GlobalNotificationHolder> LevelUpAvailableNotification_;
    Ref<GlobalNotificationHolder> NewItemNotification_;

    InventoryTabType currentTabType_ = InventoryTabType::Items;
    ItemSorting sorting_;
    Inventory inventory_;
    Ref<IHeroEquipItemLevelModule> heroEquipLevelUpModule_;
    Ref<IHeroEquipMergeModule> heroEquipMergeModule_;
    Ref<ICurrencyManager> currencyManager_;
};

} // namespace Entities
