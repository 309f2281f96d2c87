/*
 * Drives the merge window, in which a main piece is chosen, its component slots are filled from a
 * list, and the merge is made. The slots themselves hold the choice: Selection reads them afresh,
 * and the result decides the window's state, the entries of the list and what a tap does. After
 * the slots change, UpdateState and RefreshList bring the rest into line. From a successful merge
 * until the result window has opened, slotsAreSpent_ holds back taps and refreshes, because the
 * slots still hold components that have been consumed.
 */
#include "game/heroequip/merging/ItemMergeWindowController.h"

#include "engine/canvas/Canvas.h"
#include "engine/reflection/Describe.h"
#include "engine/text/TextBinder.h"
#include "engine/text/TextBlock.h"
#include "engine/tween/Shortcuts.h"
#include "engine/widgets/Button.h"
#include "framework/core/game/AGame.h"
#include "framework/heroequip/gear/HeroEquipLinkedSlotDisplay.h"
#include "framework/heroequip/gear/HeroEquipMaterialModule.h"
#include "framework/heroequip/gear/IHeroEquipItemsModule.h"
#include "framework/heroequip/merging/ItemInstanceMergeableSorter.h"
#include "framework/heroequip/merging/MergeAllContext.h"
#include "framework/inventory/displays/ItemDefinitionDisplays.h"
#include "framework/inventory/rarities/AItemInstanceSorter.h"
#include "framework/inventory/slots/display/ItemTransitionOverlayController.h"
#include "framework/inventory/stats/AttributeUpgradeDisplay.h"
#include "framework/rewards/model/RewardInstances.h"
#include "framework/ui/state/AMultiStateBehaviour.h"
#include "framework/ui/state/AToggleableBehaviour.h"
#include "framework/utils/logging/Debug.h"
#include "framework/view/windows/WindowManager.h"
#include "game/heroequip/merging/HeroEquipMergeWindowController.h"
#include "game/heroequip/merging/ItemMergeResultContext.h"
#include "game/heroequip/merging/MergeGains.h"
#include "game/shop/claiming/ClaimWindowContext.h"

namespace Entities {
namespace {

// What can't be chosen is left out, and what has been chosen goes to the end.
template <class Entry> std::vector<Entry> OrderedByState(std::vector<Entry> entries) {
    std::erase_if(entries, [](const Entry& entry) { return entry.State() == MergeItemState::Disabled; });
    // The sort follows the numeric order of the enum, so the position of InUse in MergeItemState
    // matters. It is stable, so the order that the caller has made survives within each state.
    std::ranges::stable_sort(entries, {}, [](const Entry& entry) { return entry.State(); });
    return entries;
}

Ref<HeroEquipMaterialItemInstance> UnitsOf(const Ref<HeroEquipMaterialItemInstance>& stack, int count) {
    // The count is set on a copy, so the player's real stack keeps its own.
    const auto units = stack->GetCopyAs<HeroEquipMaterialItemInstance>();
    units->StackCount(count);
    return units;
}

// The local scale at which an object directly on the canvas is as large as this one.
Vector3 ScaleOnCanvas(const Transform& transform) {
    // Scales multiply down the hierarchy, so the canvas's share is divided out: 0.5 under a canvas
    // of 0.25 gives 2. The transform must lie beneath a canvas.
    const Vector3 own = transform.LossyScale();
    const Vector3 canvas = transform.GetComponentInParent<Canvas>()->RootCanvas().GetTransform().LocalScale();
    return {own.x / canvas.x, own.y / canvas.y, 1};
}

} // namespace

// The derived class is registered here, and takes its fields from the Describe below.
REGISTER_TYPE(HeroEquipMergeWindowController);

void ItemMergeWindowController::Describe(TypeBuilder<Self>& type) {
    type.Base<AWindowController>();
    type.Field("MainItemLinkedSlot", &Self::MainItemLinkedSlot_);
    type.Field("PreviewItemLinkedSlot", &Self::PreviewItemLinkedSlot_);
    type.Field("MainItemAdditionalDisplays", &Self::MainItemAdditionalDisplays_);
    type.Field("PreviewItemAdditionalDisplays", &Self::PreviewItemAdditionalDisplays_);
    type.Field("MergeComponentSlots", &Self::MergeComponentSlots_);
    type.Field("TransitionOverlay", &Self::TransitionOverlay_);
    type.Field("MainItemSelectedTweenToggleDisplay", &Self::MainItemSelectedTweenToggleDisplay_);
    type.Field("ReadyToMergeToggleDisplay", &Self::ReadyToMergeToggleDisplay_);
    type.Field("AttributeUpgradeDisplays", &Self::AttributeUpgradeDisplays_);
    type.Field("NewAbilityUnlockedToggle", &Self::NewAbilityUnlockedToggle_);
    type.Field("AbilityName", &Self::AbilityName_);
    type.Field("RequiredComponentsCountText", &Self::RequiredComponentsCountText_);
    type.Field("RequiredComponentsRarityDisplay", &Self::RequiredComponentsRarityDisplay_);
    type.Field("RequiredComponentsTypeDisplay", &Self::RequiredComponentsTypeDisplay_);
    type.Field("RequiredComponentsKindState", &Self::RequiredComponentsKindState_);
    type.Field("Scroller", &Self::Scroller_);
    type.Field("EquipmentItemsItemsSection", &Self::EquipmentItemsItemsSection_);
    type.Field("MaterialsItemsSection", &Self::MaterialsItemsSection_);
    type.Field("MergeButton", &Self::MergeButton_);
    type.Field("MergeAllButton", &Self::MergeAllButton_);
    type.Field("ToggleMergeAllAvailable", &Self::ToggleMergeAllAvailable_);
    type.Field("MergeAllWindowDefinition", &Self::MergeAllWindowDefinition_);
    type.Field("MergeResultWindow", &Self::MergeResultWindow_);
    type.Field("ChangeSortingButton", &Self::ChangeSortingButton_);
    type.Field("ChangeSortingButtonState", &Self::ChangeSortingButtonState_);
}

void ItemMergeWindowController::OnCreate() {
    items_ = AGame::Service<IHeroEquipItemsModule>();
    materials_ = AGame::Service<HeroEquipMaterialModule>();
    merging_ = AGame::Service<IHeroEquipMergeModule>();
    // The window serves the rows to the scroller itself. RefreshList rebuilds them and then has
    // the scroller reload.
    Scroller_->DataSource(this);
    WindowController::OnCreate();

    MergeButton_->OnClick().Add(Bind<&Self::Merge>(this));
    MergeAllButton_->OnClick().Add(Bind<&Self::MergeAll>(this));
    ChangeSortingButton_->OnClick().Add(Bind<&Self::ChangeSorting>(this));
    ChangeSortingButtonState_->ApplyState(sorting_.Current().UniqueId());
}

void ItemMergeWindowController::PrepareToOpenWindow() {
    WindowController::PrepareToOpenWindow();
    MainItemLinkedSlot_->SignalItemClicked().AddListener(Bind<&Self::EmptySlot>(this));
    // Slots left from the last opening are emptied first, which also lifts slotsAreSpent_. The
    // toggles are then forced into their state without a transition.
    ClearSlots();
    UpdateState(/*immediate=*/true);
}

// The list waits for the end of the frame, when the merge module has found out what is ready.
void ItemMergeWindowController::OnShow() {
    WindowController::OnShow();
    RefreshList();
    // OnHide removes this listener, so a hidden window doesn't follow the inventory. The refresh
    // above makes up for what it missed.
    items_->InventoryChangedSignal().AddEOFListener(Bind<&Self::RefreshList>(this));
}

void ItemMergeWindowController::OnHide() {
    WindowController::OnHide();
    if (items_) items_->InventoryChangedSignal().RemoveEOFListener(Bind<&Self::RefreshList>(this));
}

// Nothing else stores the choice, so it can't fall out of step with the slots. The answer is a
// snapshot: it keeps its items when the slots are emptied later. It has one place per required
// component, in slot order. If three are required and one is filled, the other two places are
// null; before components are asked for, there are no places.
MergeSelection ItemMergeWindowController::Selection() {
    ItemList slotItems(requiredComponents_ ? requiredComponents_->size() : 0);
    for (int index = 0; index < std::ssize(slotItems); ++index)
        slotItems[index] = MergeComponentSlots_[index]->CurrentActualItem();
    return {MainItemLinkedSlot_->CurrentActualItem().As<IBaseHeroEquipItemInstance>(), requiredComponents_, slotItems};
}

void ItemMergeWindowController::UpdateState(bool immediate) {
    const auto show = [immediate](const Ref<AToggleableBehaviour>& toggle, bool isOn) {
        // A toggle is left alone if its state is already right, so that a tap doesn't restart its
        // animation. When ready to merge, both toggles are on, since that state isn't Empty
        // either.
        if (toggle && (immediate || toggle->State() != isOn)) toggle->SetState(isOn, immediate);
    };
    const ItemMergeWindowState state = Selection().State();
    show(MainItemSelectedTweenToggleDisplay_, state != ItemMergeWindowState::Empty);
    show(ReadyToMergeToggleDisplay_, state == ItemMergeWindowState::ReadyToMerge);
}

// The list

void ItemMergeWindowController::RefreshList() {
    // The merge itself changes the inventory, and its signal would build the list from consumed
    // components. OnResultOpened refreshes it once the slots are clear.
    if (slotsAreSpent_) return;
    const auto show = [self = Ref(this)](AItemMasterDisplay& display, const auto& entry) {
        self->ShowEntry(display, entry.Item(), entry.State());
    };
    const MergeSelection selection = Selection();
    // The entries are kept because OnMaterialTapped has to find the tapped one among them.
    materialEntries_ = MaterialEntries(selection);
    rowsData_.clear();
    EquipmentItemsItemsSection_.PopulateRows(EquipmentEntries(selection), rowsData_, show);
    MaterialsItemsSection_.PopulateRows(materialEntries_, rowsData_, show);

    // This is asked after both sections have added their rows, so the note appears only when there
    // are no materials either.
    if (const auto& note = EquipmentItemsItemsSection_.ToggleShowEmptyPlaceholder()) note->State(rowsData_.empty());
    ToggleMergeAllAvailable_->State(merging_->IsMergeAllAvailable());
    Scroller_->ReloadData();
}

auto ItemMergeWindowController::EquipmentEntries(const MergeSelection& selection) const -> std::vector<EquipmentEntry> {
    std::vector<HeroEquipItemRef> pieces;
    for (const Ref<IItemInstance>& item : items_->GetAllItems()) {
        const HeroEquipItemRef piece = item.As<IBaseHeroEquipItemInstance>();
        if (!piece || !piece->IsValid()) continue;
        // Until a main piece is chosen, the list offers the pieces whose rarity can be raised.
        // After that the type decides, even for a piece that couldn't be raised itself.
        if (selection.MainItem() ? selection.HasMainType(*piece) : merging_->CanEnhanceRarity(piece))
            pieces.push_back(piece);
    }
    pieces = sorting_.Current().Reorder(pieces);
    // Three orders are laid over each other, the weakest first. The player's sorting gives way to
    // whether a piece is mergeable, and that gives way to the state, by which OrderedByState sorts
    // last. This works only because the later steps are stable.
    std::ranges::stable_partition(pieces, ItemInstanceMergeableSorter::Mergeable);

    std::vector<EquipmentEntry> entries;
    for (const HeroEquipItemRef& piece : pieces)
        entries.emplace_back(piece, selection.StateOf(piece));
    return OrderedByState(std::move(entries));
}

// A stack is listed as the units that lie in slots and those that are left.
auto ItemMergeWindowController::MaterialEntries(const MergeSelection& selection) const -> std::vector<MaterialEntry> {
    std::vector<MaterialEntry> entries;
    for (const auto& stack : ItemInstanceMergeableSorters::Sorter().Reorder(materials_->GetAllItems())) {
        if (!stack->IsValid() || !selection.HasMainType(*stack)) continue;
        // A stack of 5 with 2 in slots becomes an entry of 2 in use and one of 3 that are left.
        // With all 5 in slots there is only the first entry, and with none only the second.
        const int used = selection.UseCount(*stack);
        const int left = stack->StackCount() - used;
        if (used > 0) entries.emplace_back(UnitsOf(stack, used), MergeItemState::InUse);
        if (left > 0) entries.emplace_back(UnitsOf(stack, left), selection.StateOf(stack));
    }
    return OrderedByState(std::move(entries));
}

void ItemMergeWindowController::ShowEntry(AItemMasterDisplay& display, const Ref<IItemInstance>& item,
                                          MergeItemState state) {
    display.DisplayItemInstance(item);
    if (Ref<IItemButtonDisplay> button; display.TryGetChildDisplay(button))
        button->OnItemClickEvent().AddUnique(Bind<&Self::OnEntryTapped>(this));

    if (Ref<MergeItemStateDisplay> stateDisplay; display.TryGetChildDisplay(stateDisplay))
        stateDisplay->SetState(state);
    else
        Debug::LogWarning("Could not find MergeItemStateDisplay on display", &display);
}

// Filling the slots

void ItemMergeWindowController::OnEntryTapped(const Ref<IItemButtonDisplay>& button, const Ref<IItemInstance>& item) {
    if (slotsAreSpent_) return;
    // The origin is kept as a position and not as a display, since the refreshed list may use the
    // tile for another entry while the item still flies.
    const Vector3 origin =
        button.As<Component>()->GetComponentInParent<AItemMasterDisplay>()->RootTransform().Position();
    const MergeSelection selection = Selection();

    // The order of these cases matters. The first tap chooses the main piece, and a tap on that
    // piece drops the whole selection. Materials are handled before SlotHolding, because their
    // entries and the units in slots are separate copies, so one can't be found by comparing it
    // with the other. What remains is a piece: one that lies in a slot is taken out, and another
    // goes into a free slot.
    if (!selection.MainItem()) return ChooseMainItem(item.As<IBaseHeroEquipItemInstance>(), origin);
    if (item == selection.MainItem()) return EmptySlot(MainItemLinkedSlot_);
    if (const auto material = item.As<HeroEquipMaterialItemInstance>()) return OnMaterialTapped(material, origin);
    if (const auto slot = selection.SlotHolding(item)) return EmptySlot(MergeComponentSlots_[*slot]);
    FillComponentSlot(item, origin);
}

void ItemMergeWindowController::ChooseMainItem(const HeroEquipItemRef& item, Vector3 origin) {
    if (!item) return;
    // The rarity is raised on a copy for the preview. The real piece changes only in Merge.
    const auto preview = item->GetCopyAs<IBaseHeroEquipItemInstance>();
    merging_->TryEnhanceRarity(preview);

    // FlyIn comes first because it puts the piece into the main slot, where Selection looks for
    // it. AskForComponents sets requiredComponents_, which the header and the selection read, so
    // both have to wait for it.
    FlyIn(item, origin, MainItemLinkedSlot_, preview);
    AskForComponents(item);
    ShowComponentsHeader(item);
    if (preview->Rarity()) {
        MergeGains::ShowAttributes(AttributeUpgradeDisplays_, item, preview);
        MergeGains::ShowNewAbility(NewAbilityUnlockedToggle_, AbilityName_, *preview);
    }
    for (const Ref<AItemMasterDisplay>& display : MainItemAdditionalDisplays_)
        display->DisplayItemInstance(item);
    for (const Ref<AItemMasterDisplay>& display : PreviewItemAdditionalDisplays_)
        display->DisplayItemInstance(preview);
    UpdateState();
    RefreshList();
}

void ItemMergeWindowController::AskForComponents(const HeroEquipItemRef& item) {
    Ref<IMergePattern> pattern;
    // Without a pattern requiredComponents_ stays unset, and the selection has no places for
    // components.
    if (!merging_->TryGetMergePattern(item, pattern)) return;

    const MergeComponentList& components = pattern->GetSortedMergeComponents();
    MergeComponentSlots_.UpdateActiveState(static_cast<int>(components.size()), MissingItems::Create);
    for (int index = 0; index < std::ssize(components); ++index) {
        // Slot and component share an index, and Selection relies on this when it reads the slots
        // back.
        MergeComponentSlots_[index]->SetRequiredEnhanceComponent(item, components[index]);
        MergeComponentSlots_[index]->SignalItemClicked().AddListener(Bind<&Self::EmptySlot>(this));
    }
    requiredComponents_ = components;
}

void ItemMergeWindowController::ShowComponentsHeader(const HeroEquipItemRef& item) {
    // An empty list counts as none and blanks the header. Three components give "3x", and the last
    // of the sorted list sets the kind that is shown.
    const bool hasAny = requiredComponents_ && !requiredComponents_->empty();
    RequiredComponentsCountText_->Content(hasAny ? Format("{0}x", requiredComponents_->size()) : "");
    RequiredComponentsRarityDisplay_->SetDefinition(hasAny ? item->Rarity() : nullptr);
    RequiredComponentsTypeDisplay_->SetDefinition(hasAny ? item->Type() : nullptr);
    if (hasAny && RequiredComponentsKindState_)
        RequiredComponentsKindState_->ApplyState(requiredComponents_->back()->CorrespondingEnumValue());
}

void ItemMergeWindowController::OnMaterialTapped(const Ref<HeroEquipMaterialItemInstance>& entry, Vector3 origin) {
    const MergeSelection selection = Selection();
    // The two entries of one stack can be told apart only by identity, so the tapped object must
    // be one that the latest RefreshList made. An entry is in use only if its use count is above
    // zero, which is why a slot is expected to be found below.
    const bool isInUse = std::ranges::any_of(materialEntries_, [&](const MaterialEntry& listed) {
        return listed.Item() == entry && listed.State() == MergeItemState::InUse;
    });
    if (isInUse) return EmptySlot(MergeComponentSlots_[selection.LastSlotUsing(*entry).value()]);
    // Each tap moves a single unit, so an entry of 3 takes three taps to fill three slots.
    FillComponentSlot(UnitsOf(entry, 1), origin);
}

void ItemMergeWindowController::FillComponentSlot(const Ref<IItemInstance>& item, Vector3 origin) {
    const std::optional<int> slot = Selection().FreeSlotFor(item);
    // If no free slot accepts the item, the tap has no effect.
    if (!slot) return;
    FlyIn(item, origin, MergeComponentSlots_[*slot]);
    UpdateState();
    RefreshList();
}

// The slot holds the item at once, and shows it when it arrives.
void ItemMergeWindowController::FlyIn(const Ref<IItemInstance>& item, Vector3 origin, const SlotRef& slot,
                                      const Ref<IItemInstance>& preview) {
    // A flight still under way to this slot is finished first, or its arrival would later show the
    // earlier item over the new one.
    Tweens::Complete(slot);
    // The callers read the selection again right after this, while the item is still in the air,
    // so the slot can't wait for the arrival.
    slot->SetItemSilent(item);

    const auto dress = [item](const Ref<IItemMasterDisplay>& clone) { clone->DisplayItemInstance(item); };
    const auto arrive = [self = Ref(this), slot, item, preview] {
        // The window may be gone by the time the flight ends. The preview is passed only for the
        // main piece, and appears together with it.
        if (!self) return;
        if (preview) self->PreviewItemLinkedSlot_->ShowItem(preview);
        slot->ShowItem(item);
    };
    // The slot is named as the owner of the tween, so that Tweens::Complete can find the flight by
    // its slot.
    TransitionOverlay_->AnimateEquip(item, origin, slot, dress, arrive, /*tweenOwner=*/slot,
                                     ScaleOnCanvas(slot->BaseItemMasterDisplay()->RootTransform()));
}

// Emptying them

void ItemMergeWindowController::EmptySlot(const SlotRef& slot) {
    if (slotsAreSpent_) return;
    Tweens::Complete(slot);
    // The item is read before the slot is emptied, since the flight back needs it. An empty slot
    // starts no flight, so MergeAll can call this without looking.
    if (const Ref<IItemInstance> item = slot->CurrentActualItem())
        TransitionOverlay_->AnimateUnequip(
            item, slot->WorldPosition(), [] {}, /*tweenOwner=*/slot);

    slot->SetEmpty();
    // The components were asked for by the main piece, so they go with it. Emptying a component
    // slot leaves the others alone.
    if (slot == MainItemLinkedSlot_) ClearSlots();
    UpdateState();
    RefreshList();
}

// Flights end first, or they would put their items into the slots of the next merge.
void ItemMergeWindowController::ClearSlots() {
    // The main slot has to stand before the preview slot. Completing its flight runs the arrival,
    // which fills the preview slot too, and the preview is then emptied in its turn. For the same
    // reason SetEmpty follows Complete within each step.
    std::vector<SlotRef> slots = {MainItemLinkedSlot_, PreviewItemLinkedSlot_};
    slots.insert(slots.end(), MergeComponentSlots_.begin(), MergeComponentSlots_.end());
    for (const SlotRef& slot : slots) {
        Tweens::Complete(slot);
        slot->SetEmpty();
    }
    MergeComponentSlots_.DeactivateAll();
    requiredComponents_.reset();
    slotsAreSpent_ = false;
}

// The buttons

void ItemMergeWindowController::Merge() {
    const MergeSelection selection = Selection();
    if (slotsAreSpent_ || selection.State() != ItemMergeWindowState::ReadyToMerge) return;

    // The copy is made before the merge, which changes the main piece itself. Afterwards
    // selection.MainItem() is the new form, and goes to the result window as such.
    const HeroEquipItemRef oldItem = selection.MainItem()->GetCopyAs<IBaseHeroEquipItemInstance>();
    RewardList refunds;
    // A refused merge returns before anything is frozen, so the selection stays as it was and can
    // still be changed.
    if (!merging_->TryMergeItems(selection.MainItem(), selection.SlotItems(), refunds)) return;
    FreezeWith(oldItem);

    // GrantRefunds runs now, as the lambda is made. Only the showing waits for the result window
    // to return. A null claim means that there is nothing to show.
    const auto showRefunds = [claim = GrantRefunds(refunds)](const Ref<WindowReturnData>&) {
        if (const auto claimer = AGame::Service<IGlobalRewardClaimer>(); claimer && claim)
            claimer->OpenClaimWindow(claim);
    };
    // The snapshot still holds the consumed components, so they can be passed on whatever happens
    // to the slots.
    AGame::Service<WindowManager>()->OpenWindowOnRoot(
        MergeResultWindow_, New<ItemMergeResultContext>(oldItem, selection.SlotItems(), selection.MainItem()),
        showRefunds, Bind<&Self::OnResultOpened>(this));
}

// The window goes on showing the piece as it was, since the new form is the result's to reveal.
void ItemMergeWindowController::FreezeWith(const HeroEquipItemRef& oldItem) {
    slotsAreSpent_ = true;
    MainItemLinkedSlot_->ShowItem(oldItem);
    for (const Ref<AItemMasterDisplay>& display : MainItemAdditionalDisplays_)
        display->DisplayItemInstance(oldItem);
}

// They are granted in the frame of the merge, so that no save has the one without the other. None if there are none.
Ref<ClaimWindowContext> ItemMergeWindowController::GrantRefunds(const RewardList& refunds) {
    if (refunds.empty()) return nullptr;
    // One reward bundles the refunds, so AllOrNothing applies to them together.
    const auto reward = New<MultiRewardInstance>(refunds);
    Ref<ClaimResultContext> result;
    AGame::Service<IGlobalRewardClaimer>()->TryClaimSilently(reward, ClaimRule::AllOrNothing, result);
    if (!result) return nullptr;

    const auto close = [self = Ref(this)] {
        if (self) self->CloseWindowImmediately();
    };
    // The claim window receives the finished result along with the reward, so it shows what has
    // been granted. Its callback closes this window, if that still exists.
    return New<ClaimWindowContext>(reward, result,
                                   New<OpenWindowClaimMetaData>(ClaimWindowBehavior::ShowOnlySummary, nullptr,
                                                                /*filterEmptyRewards=*/false, close));
}

// The slots are emptied only now, when the result window has opened. ClearSlots ends the freeze,
// and has to come first, because RefreshList does nothing while it lasts.
void ItemMergeWindowController::OnResultOpened(const Ref<WindowDetail>&) {
    ClearSlots();
    UpdateState();
    RefreshList();
}

void ItemMergeWindowController::MergeAll() {
    if (slotsAreSpent_) return;
    // Merging everything could consume pieces that lie in the slots, so the selection is dropped
    // first. Emptying the main slot clears the others as well.
    EmptySlot(MainItemLinkedSlot_);
    if (Ref<MergeAllContext> result; merging_->TryMergeAll(result))
        AGame::Service<WindowManager>()->OpenWindowOnRoot(MergeAllWindowDefinition_, result);
}

void ItemMergeWindowController::ChangeSorting() {
    sorting_.Next();
    ChangeSortingButtonState_->ApplyState(sorting_.Current().UniqueId());
    // Only the order of the pieces changes. The slots keep their items, and materials have a
    // sorter of their own.
    RefreshList();
}

} // namespace Entities
