/*
 * Connects a display on the screen to a slot state. Linking subscribes Refresh to the state's
 * changes and lends the state the display's position, and unlinking takes both back. Item changes
 * travel from state to display, while clicks travel from the item's button through the display to
 * the state.
 */
#include "framework/inventory/slots/display/ALinkedItemSlotDisplay.h"

namespace Qorv {

REGISTER_TYPE_AS("ALinkedItemSlotDisplay", ALinkedItemSlotDisplay<>);

void ALinkedItemSlotDisplay<>::Describe(TypeBuilder<ALinkedItemSlotDisplay>& type) {
    type.Base<AViewBehaviour>();
    type.Implements<IItemSlotDisplay>();
}

void ALinkedItemSlotDisplay<>::LinkOwnState(const Ref<ItemSlotStateData>& state) {
    LinkState(state);
    // Set after LinkState, since that call may unlink an earlier state. Set before, the flag would
    // make UnlinkState dispose that earlier state, even one that belongs to a caller, and would be
    // cleared again.
    ownsState_ = true;
}

void ALinkedItemSlotDisplay<>::LinkState(Ref<ItemSlotStateData> state) {
    if (state != linkedSlotState_) UnlinkState();
    linkedSlotState_ = state;
    state->ChangeSignal().AddListener(Bind<&ALinkedItemSlotDisplay::Refresh>(this));
    state->WorldPositionOverrideGetter(Bind<&ALinkedItemSlotDisplay::OwnPosition>(this));
    // The state may have been filled before it was linked, so its item is drawn without waiting
    // for a change.
    Refresh();
}

// Doesn't refresh, so the item display keeps what it last drew until something else draws it.
void ALinkedItemSlotDisplay<>::UnlinkState() {
    const auto state = std::exchange(linkedSlotState_, nullptr);
    if (!state) return;
    state->ChangeSignal().RemoveListener(Bind<&ALinkedItemSlotDisplay::Refresh>(this));
    // In a recycling list, another cell may have taken the state over.
    const ItemSlotStateData::PositionGetter ownGetter = Bind<&ALinkedItemSlotDisplay::OwnPosition>(this);
    if (state->WorldPositionOverrideGetter() == ownGetter) state->WorldPositionOverrideGetter(nullptr);
    if (std::exchange(ownsState_, false)) state->Dispose();
}

// Without a state the item display is given null. The state's action runs after the item is drawn,
// so it can adjust the result.
void ALinkedItemSlotDisplay<>::Refresh() {
    if (const auto display = BaseItemMasterDisplay()) display->DisplayItemInstance(VisualItem());
    if (linkedSlotState_) linkedSlotState_->InitializeDisplayAction()(this);
}

Ref<IItemInstance> ALinkedItemSlotDisplay<>::CurrentActualItem() const {
    return linkedSlotState_ ? linkedSlotState_->CurrentActualItem() : nullptr;
}

Ref<IItemInstance> ALinkedItemSlotDisplay<>::VisualItem() const {
    return linkedSlotState_ ? linkedSlotState_->VisualItem() : nullptr;
}

void ALinkedItemSlotDisplay<>::OnShow() {
    AViewBehaviour::OnShow();
    RegisterClickEvent();
}

void ALinkedItemSlotDisplay<>::OnHide() {
    UnregisterClickEvent();
    AViewBehaviour::OnHide();
}

void ALinkedItemSlotDisplay<>::OnDestroy() {
    // The state may outlive the display, so it must not keep callbacks into it.
    UnlinkState();
    AViewBehaviour::OnDestroy();
}

void ALinkedItemSlotDisplay<>::ListenToButtonOf(const Ref<IItemMasterDisplay>& display) {
    // AddUnique keeps a repeated registration from sending one click twice.
    if (Ref<IItemButtonDisplay> button; display && display->TryGetChildDisplay(button))
        button->OnItemClickEvent().AddUnique(Bind<&ALinkedItemSlotDisplay::HandleItemClicked>(this));
}

void ALinkedItemSlotDisplay<>::StopListeningToButtonOf(const Ref<IItemMasterDisplay>& display) {
    if (Ref<IItemButtonDisplay> button; display && display->TryGetChildDisplay(button))
        button->OnItemClickEvent().Remove(Bind<&ALinkedItemSlotDisplay::HandleItemClicked>(this));
}

void ALinkedItemSlotDisplay<>::HandleItemClicked(const Ref<IItemButtonDisplay>&, const Ref<IItemInstance>&) {
    // The state's listeners receive this display, not the button or the item that the event came
    // with.
    if (linkedSlotState_) linkedSlotState_->SignalItemClicked().Dispatch(this);
}

} // namespace Qorv
