/*
 * Builds the rows of the equipment window from the inventory, and turns taps into detail windows,
 * info bubbles and changes of what the hero wears. Changes of tab, sorter, balance or inventory
 * all end in Refresh, which rebuilds rowsData_ from scratch and reloads the scroller, whose data
 * source is this window. PrepareToOpenWindow must come first, as it fetches the modules and
 * services that Refresh uses without a check. Listeners to modules, currencies and slots last from
 * OnShow to OnHide. Equipping takes effect when the item's flight lands, whereas unequipping takes
 * effect before its flight starts.
 */
#include "game/heroequip/equipment/AEquipmentWindowController.h"

#include "engine/canvas/Canvas.h"
#include "engine/reflection/Describe.h"
#include "engine/tween/Tweens.h"
#include "framework/currency/global/ICurrencyManager.h"
#include "framework/currency/view/CurrencyDisplay.h"
#include "framework/heroequip/gear/BlueprintCurrencyDefinition.h"
#include "framework/heroequip/gear/HeroEquipMaterialItemInstance.h"
#include "framework/heroequip/gear/IHeroEquipItemLevelModule.h"
#include "framework/heroequip/merging/IHeroEquipMergeModule.h"
#include "framework/inventory/displays/ItemButtonDisplay.h"
#include "framework/inventory/items/IInventoryItemsModule.h"
#include "framework/inventory/rarities/AItemInstanceSorter.h"
#include "framework/inventory/slots/BaseEquipmentSetDefinition.h"
#include "framework/inventory/slots/IEquipController.h"
#include "framework/inventory/slots/display/ALinkedItemSlotDisplay.h"
#include "framework/inventory/slots/display/ItemTransitionOverlayController.h"
#include "framework/ui/badges/GlobalNotificationHolder.h"
#include "framework/ui/state/AMultiStateBehaviour.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/view/bubbles/InfoBubblePopupTransform.h"
#include "framework/view/windows/WindowManager.h"
#include "game/common/bubbles/InfoBubbleManagerExtended.h"
#include "game/common/sound/SoundManager.h"
#include "game/heroequip/equipment/EquipmentPanelButtonsInventoryRow.h"
#include "game/heroequip/equipment/EquipmentPanelInventoryRow.h"

namespace Entities {
namespace {

// The result is null if the sender is another kind of button or has no tile above it, so callers
// must check it.
Ref<AItemMasterDisplay> TileOf(const Ref<IItemButtonDisplay>& sender) {
    const auto button = sender.As<ItemButtonDisplay>();
    return button ? button->GetComponentInParent<AItemMasterDisplay>() : nullptr;
}

// Nothing is shown if the registered bubble manager is not the extended one.
void ShowBubble(std::string title, std::string description, const Ref<Transform>& target) {
    if (const auto bubbles = AGame::Service<InfoBubbleManager>().As<InfoBubbleManagerExtended>())
        bubbles->ShowUniversalBubble(std::move(title), std::move(description), target);
}

} // namespace

REGISTER_TYPE(AEquipmentWindowController);

void AEquipmentWindowController::Describe(TypeBuilder<AEquipmentWindowController>& type) {
    using Self = AEquipmentWindowController;
    type.Base<AWindowController>();
    type.Field("Scroller", &Self::Scroller_);
    type.Field("EquipmentPanel", &Self::EquipmentPanel_);
    type.Field("EquipmentPanelButtonsRow", &Self::EquipmentPanelButtonsRow_);
    type.Field("BlueprintsItemsSection", &Self::BlueprintsItemsSection_);
    type.Field("BlueprintCurrencyDefinitions", &Self::BlueprintCurrencyDefinitions_);
    type.Field("EmptyTabState", &Self::EmptyTabState_);
    type.Field("MergeToggle", &Self::MergeToggle_);
    type.Field("TransitionOverlay", &Self::TransitionOverlay_);
    type.Field("EquipmentSetDefinition", &Self::EquipmentSetDefinition_);
    type.Field("ItemDetailsWindow", &Self::ItemDetailsWindow_);
    type.Field("LevelUpAvailableNotification", &Self::LevelUpAvailableNotification_);
    type.Field("NewItemNotification", &Self::NewItemNotification_);
}

void AEquipmentWindowController::PrepareToOpenWindow() {
    using Self = AEquipmentWindowController;
    // The derived class picks the modules that belong to this set. They and the services below
    // must be in place before Refresh at the end, which reads the worn items, level-ups, merges
    // and blueprint balances.
    inventory_ = FindInventory(EquipmentSetDefinition_);
    heroEquipLevelUpModule_ = AGame::Service<IHeroEquipItemLevelModule>();
    heroEquipMergeModule_ = AGame::Service<IHeroEquipMergeModule>();
    currencyManager_ = AGame::Service<ICurrencyManager>();

    EquipmentPanel_->Initialize(Scroller_->GetRectTransform());
    EquipmentPanelButtonsRow_->SetSortingButtonState(CurrentSortingComparer().UniqueId());
    EquipmentPanelButtonsRow_->SignalChangeSortingButtonClicked().AddListener(
        Bind<&Self::OnChangeSortingButtonClicked>(this));
    // Each opening starts on the items tab, whichever was chosen last. It is set before Refresh,
    // which passes it on to the buttons row.
    currentTabType_ = InventoryTabType::Items;
    EquipmentPanelButtonsRow_->SignalTabChanged().AddListener(Bind<&Self::OnTabChanged>(this));
    Scroller_->DataSource(this);
    Refresh();
}

void AEquipmentWindowController::OnShow() {
    using Self = AEquipmentWindowController;
    WindowController::OnShow();
    // Nothing listens to the inventory while the window is hidden, so whatever changed in that
    // time is caught up with here.
    Refresh();
    for (const auto& module : {inventory_.Items, inventory_.Materials})
        module->InventoryChangedSignal().AddListener(Bind<&Self::Refresh>(this));
    currencyManager_->SignalOnCurrencyDisplayValueChange().AddListener(Bind<&Self::OnCurrencyDisplayValueChange>(this));
    for (const Ref<ItemSlotStateData>& slot : EquipmentPanel_->EquipmentSlots())
        slot->SignalItemClicked().AddListener(Bind<&Self::OnEquipmentSlotClicked>(this));
}

void AEquipmentWindowController::OnHide() {
    using Self = AEquipmentWindowController;
    // Each Bind here must name the same method and object as its counterpart in OnShow, or the
    // listener would stay on a module or manager that the window does not own.
    for (const auto& module : {inventory_.Items, inventory_.Materials})
        if (module) module->InventoryChangedSignal().RemoveListener(Bind<&Self::Refresh>(this));
    if (currencyManager_)
        currencyManager_->SignalOnCurrencyDisplayValueChange().RemoveListener(
            Bind<&Self::OnCurrencyDisplayValueChange>(this));
    // This clears the slot's whole click signal, so a listener that other code adds to it does not
    // outlast the hiding of this window either.
    for (const Ref<ItemSlotStateData>& slot : EquipmentPanel_->EquipmentSlots())
        slot->SignalItemClicked().RemoveAllListeners();
    // Hiding the window counts as having seen the new items. Only the holder's number is reset
    // here, while the tags of the items stay as they are.
    if (NewItemNotification_) NewItemNotification_->OwnNotificationsCount(0);
    WindowController::OnHide();
}

// A piece is worn once it has arrived, so those that still fly to their slots arrive now.
void AEquipmentWindowController::OnWindowClosing() {
    // Both flights name their slot as the tween owner, which is why the slot alone is enough to
    // find them. Completing the flight of a piece being put on runs its arrival step, and so
    // Equip, before the window is gone.
    for (const Ref<ItemSlotStateData>& slot : EquipmentPanel_->EquipmentSlots())
        Tweens::Complete(slot);
}

void AEquipmentWindowController::OnDestroy() {
    for (const Ref<IInventoryRow>& row : rowsData_)
        row->Dispose();
    // The panel is also the first entry of rowsData_ once Refresh has run, so its Dispose has to
    // bear a second call. This one covers a window that was destroyed before any refresh.
    if (EquipmentPanel_) EquipmentPanel_->Dispose();
    WindowController::OnDestroy();
}

void AEquipmentWindowController::OnTabChanged(InventoryTabType tab) {
    currentTabType_ = tab;
    Refresh();
}

void AEquipmentWindowController::OnChangeSortingButtonClicked() {
    // The sorter moves on first, because both the button's state and the rows built by Refresh are
    // taken from the current one.
    sorting_.Next();
    EquipmentPanelButtonsRow_->SetSortingButtonState(CurrentSortingComparer().UniqueId());
    Refresh();
}

void AEquipmentWindowController::Refresh() {
    // The panel has to stay at index 0, since ScrollToSlots jumps there. Assigning the list anew
    // also drops the rows of the tab shown before.
    rowsData_ = {EquipmentPanel_, EquipmentPanelButtonsRow_};
    // The buttons row is told its tab before the reload below, because its cell reads the tab when
    // it is filled.
    EquipmentPanelButtonsRow_->SetTab(currentTabType_);
    UpdateEquippedSlots();

    // Emptiness is judged by growth: two rows stand above the tab, so a size that is still 2 after
    // the tab's rows were added means an empty tab, and 3 or more means it has something to show.
    const std::size_t rowsAboveTab = rowsData_.size();
    AddRowsOfCurrentTab();
    const bool isEmpty = rowsData_.size() == rowsAboveTab;
    if (EmptyTabState_) EmptyTabState_->ApplyState(isEmpty ? Engine::ToString(currentTabType_) : "None");
    if (MergeToggle_) MergeToggle_->State(!isEmpty || heroEquipMergeModule_->IsMergeAnyAvailable());
    // Passing the present position back in keeps the player's place in the list, as a refresh can
    // come at any moment, for instance when a balance changes.
    Scroller_->ReloadData(Scroller_->NormalizedScrollPosition());
}

// No slot is emptied on the way, or its dot would pop up anew at every refresh.
void AEquipmentWindowController::UpdateEquippedSlots() {
    int readyToLevelUp = 0;
    for (const Ref<ItemSlotStateData>& slot : EquipmentPanel_->EquipmentSlots()) {
        // Declared inside the loop, so that it starts as null for each slot and a free slot cannot
        // show the piece of the slot before it.
        Ref<IItemInstance> item;
        inventory_.EquipController->TryGetEquippedItem(slot->BaseSlotDefinition(), item);
        slot->ShowItem(item);
        const auto piece = item.As<IBaseHeroEquipItemInstance>();
        // Only worn pieces count for this dot: with four pieces worn, two of which can level up,
        // it gets 2, whatever lies unworn in the list. A free slot gives a null piece and is
        // passed over.
        if (piece && heroEquipLevelUpModule_->IsLevelUpAvailable(piece)) ++readyToLevelUp;
    }
    if (LevelUpAvailableNotification_) LevelUpAvailableNotification_->OwnNotificationsCount(readyToLevelUp);
}

void AEquipmentWindowController::AddRowsOfCurrentTab() {
    using Self = AEquipmentWindowController;
    // Each case returns, so the exception below is reached only by a value that has no case. A new
    // tab type therefore needs its own case here.
    switch (currentTabType_) {
    case InventoryTabType::Items: return AddItemRows(TilesThatReportTo(Bind<&Self::OnItemClicked>(this)));
    case InventoryTabType::Materials: return AddMaterialRows(TilesThatReportTo(Bind<&Self::OnMaterialClicked>(this)));
    case InventoryTabType::Blueprints: return AddBlueprintRows();
    }
    throw ArgumentOutOfRangeException("There is no such tab.");
}

// Makes the function with which a section fills its tiles. It holds its own copy of the listener,
// since it is called after this method has returned.
auto AEquipmentWindowController::TilesThatReportTo(TileListener listener) -> TileInitializer {
    return [listener](AItemMasterDisplay& tile, const Ref<IItemInstance>& item) {
        tile.DisplayItemInstance(item);
        // The same tile can be filled again after a refresh, and adding the listener a second time
        // would report one tap twice. A tile without a button still shows its item but reports
        // nothing.
        if (Ref<IItemButtonDisplay> button; tile.TryGetChildDisplay(button))
            button->OnItemClickEvent().AddUnique(listener);
    };
}

bool AEquipmentWindowController::IsListed(const IItemInstance& item) const {
    return item.IsValid() && !inventory_.EquipController->IsItemEquipped(item.UniqueID());
}

// Blueprints are balances rather than items, so this tab is filled from currency pockets. Empty
// entries, blueprints without a pocket and balances of zero are left out: balances of 3, 0 and 1
// leave two pockets.
void AEquipmentWindowController::AddBlueprintRows() {
    std::vector<Pocket> owned;
    for (const Ref<BlueprintCurrencyDefinition>& blueprint : BlueprintCurrencyDefinitions_) {
        const auto pocket = blueprint ? currencyManager_->GetCurrencyPocket<int>(blueprint) : nullptr;
        if (pocket && pocket->Value() > 0) owned.push_back(pocket);
    }
    // The section appends to the same rowsData_ whose growth Refresh measures, so it must add no
    // row, not even a heading, when no pocket is left.
    BlueprintsItemsSection_.PopulateRows(
        std::move(owned), rowsData_, [](InventoryCurrencyDisplay& tile, const Pocket& pocket) {
            tile.CurrencyDisplay()->SetAmount(pocket);
            // The handler runs long after this call, so it captures a Ref to the tile and its own
            // copy of the pocket instead of the two reference parameters.
            tile.SetClickHandler([tile = Ref(&tile), pocket] { OnBlueprintClicked(*tile, pocket); });
        });
}

void AEquipmentWindowController::OnItemClicked(const Ref<IItemButtonDisplay>& sender, const Ref<IItemInstance>& item) {
    if (const auto tile = TileOf(sender)) OpenItemDetails(item, tile);
}

// A tap on a free slot does nothing, as there is no item to show.
void AEquipmentWindowController::OnEquipmentSlotClicked(const Ref<ALinkedItemSlotDisplay<>>& slot) {
    Ref<IItemInstance> item;
    if (inventory_.EquipController->TryGetEquippedItem(slot->LinkedSlotState()->BaseSlotDefinition(), item))
        OpenItemDetails(item, slot->BaseItemMasterDisplay());
}

// The clicked display travels with the context so that an equip request can hand it back as the
// place where the flight starts. An item that is no hero equipment arrives in the context as null.
void AEquipmentWindowController::OpenItemDetails(const Ref<IItemInstance>& item,
                                                 const Ref<IItemMasterDisplay>& clickedDisplay) {
    const ItemDetailsWindowContext context{item.As<IBaseHeroEquipItemInstance>(), clickedDisplay,
                                           EquipmentSetDefinition_};
    AGame::Service<WindowManager>()->OpenWindowOnRoot(
        ItemDetailsWindow_, context, Bind<&AEquipmentWindowController::OnItemDetailsWindowClosed>(this));
}

// The result is tried as each kind of request in turn. If the window closed with neither, both
// casts fail and nothing changes.
void AEquipmentWindowController::OnItemDetailsWindowClosed(const Ref<WindowReturnData>& returnData) {
    if (EquipItemRequest request; returnData->TryCastResult(request))
        TryEquipItem(request.Item, request.ClickedDisplay);
    if (UnequipItemRequest request; returnData->TryCastResult(request)) TryUnequipItem(request.Item);
}

// The bubble needs a tile with a place to point at and a material with a definition. If one of
// these is lacking, the tap is ignored.
void AEquipmentWindowController::OnMaterialClicked(const Ref<IItemButtonDisplay>& sender,
                                                   const Ref<IItemInstance>& item) {
    const auto tile = TileOf(sender);
    const auto spot = tile ? tile->GetComponent<IInfoBubblePopupTransform>() : nullptr;
    const auto material = item.As<HeroEquipMaterialItemInstance>();
    if (!spot || !material || !material->Definition()) return;
    ShowBubble(material->Definition()->NameText(), material->Definition()->Description(), spot->InfoBubbleTransform());
}

void AEquipmentWindowController::OnBlueprintClicked(const InventoryCurrencyDisplay& display, const Pocket& pocket) {
    if (const CurrencyRef& blueprint = pocket->Definition())
        ShowBubble(blueprint->CurrencyTitle(), blueprint->CurrencyDescription(), display.InfoBubbleTransform());
}

void AEquipmentWindowController::TryEquipItem(const HeroEquipItemRef& item,
                                              const Ref<AItemMasterDisplay>& clickedDisplay) {
    const Ref<ItemSlotStateData> slot = ChooseSlotFor(item);
    if (!slot) return;
    // The start is read before Refresh, since reloading the list may move the tile or give it to
    // another item. Without a tile the flight starts at the slot itself.
    const Vector3 start = clickedDisplay ? clickedDisplay->RootTransform().Position() : slot->WorldPosition();
    // A refresh ends the list's scrolling, so it comes first.
    Refresh();
    ScrollToSlots();
    const auto showItem = [item](const Ref<IItemMasterDisplay>& clone) { clone->DisplayItemInstance(item); };
    // This runs when the flight lands, by which time the window may be gone, hence the check.
    // Until then the item is not worn, and the list still counts it as unworn.
    const auto arrive = [window = Ref(this), item, place = slot->BaseSlotDefinition()] {
        if (window) window->Equip(item, place);
    };
    // With the slot as owner of the tween, OnWindowClosing can find this flight and finish it
    // early.
    TransitionOverlay_->AnimateEquip(item, start, slot, showItem, arrive, /*tweenOwner=*/slot, ScaleInSlot());
}

// Among the slots of the item's type, it takes the first that is free, or else the first.
Ref<ItemSlotStateData> AEquipmentWindowController::ChooseSlotFor(const HeroEquipItemRef& item) const {
    // If two slots fit and only the second is free, the second is returned at once. If both are
    // taken, the loop ends and the first is returned, so its piece is the one to be replaced.
    // Without an item or a slot of its type the result is null, and TryEquipItem stops there.
    Ref<ItemSlotStateData> first;
    for (const Ref<ItemSlotStateData>& slot : EquipmentPanel_->EquipmentSlots()) {
        const auto typed = slot->BaseSlotDefinition().As<IItemWithType>();
        if (!item || !typed || typed->Type() != item->Type()) continue;
        if (inventory_.EquipController->IsSlotFree(slot->BaseSlotDefinition())) return slot;
        if (!first) first = slot;
    }
    return first;
}

void AEquipmentWindowController::ScrollToSlots() {
    // Index 0 is the panel with the slots. The scrolling lasts as long as the flight, so the slots
    // come into view by the time the item lands.
    Scroller_->JumpToDataIndex(0, {.seconds = TransitionOverlay_->TransitionDuration()});
}

Vector3 AEquipmentWindowController::ScaleInSlot() const {
    const Vector3 canvas = Scroller_->GetComponentInParent<Canvas>()->RootCanvas().GetTransform().LocalScale();
    // Dividing by the root canvas's scale cancels it: on an axis where the canvas has 0.5 and the
    // panel's items have 0.8, the result is 0.8 / 0.5 = 1.6. No axis of the canvas may have a
    // scale of zero.
    return Scale(EquipmentPanel_->ItemDisplayScale(), {1 / canvas.x, 1 / canvas.y, 1 / canvas.z});
}

// The sound plays only if the controller accepts the item. The refresh comes in either case, so
// the slots and the list show what is really worn after the flight.
void AEquipmentWindowController::Equip(const HeroEquipItemRef& item, const Ref<IEquipmentSlotDefinition>& slot) {
    if (inventory_.EquipController->TrySetEquippedItem(slot, item, DirtyFlag::OnEndOfFrame))
        SoundManager::Play("Equip");
    Refresh();
}

void AEquipmentWindowController::TryUnequipItem(const HeroEquipItemRef& item) {
    Ref<IEquipmentSlotDefinition> place;
    // The slot has to be looked up while the item is still in it, because afterwards nothing links
    // the two. An item that is not worn ends the method here, without sound or refresh.
    if (!inventory_.EquipController->TryGetBaseSlotWithEquippedItem(item, place)) return;
    inventory_.EquipController->TryUnEquipSlot(place, DirtyFlag::OnEndOfFrame);
    SoundManager::Play("Unequip");
    Refresh();

    const SlotStates& slots = EquipmentPanel_->EquipmentSlots();
    const auto slot =
        std::ranges::find_if(slots, [&](const auto& each) { return each->BaseSlotDefinition() == place; });
    // The piece is already off by now, so a slot that this panel does not show costs only the
    // animation.
    if (slot == slots.end()) return;
    ScrollToSlots();
    // No step is needed on landing, as the inventory was changed before the flight began. The
    // refresh above comes before the scrolling for the same reason as in TryEquipItem.
    TransitionOverlay_->AnimateUnequip(item, (*slot)->WorldPosition(), /*onCompleted=*/{}, /*tweenOwner=*/*slot);
}

} // namespace Entities
