#include "game/battle/skills/lists/EquippedCardsViewController.h"

#include "framework/inventory/cards/equipped/EquippedCardsInventoryItemsModule.h"
#include "framework/ui/tweens/TweenAnimationController.h"
#include "framework/view/windows/WindowManager.h"
#include "framework/view/windows/components/ClickLimiter.h"
#include "game/battle/campaign/ProgressGates.h"
#include "game/battle/skills/CardDefinitions.h"
#include "game/battle/skills/EquippedCardSlotDisplay.h"
#include "game/inventory/RarityDefinition.h"

namespace Entities {

namespace {

constexpr int PlaceholderLevel = -1;

// Null if the card opens by another kind of requirement. UpdateItems drops such cards before
// PlaceInList uses the result.
Ref<ProgressRequirement> ProgressThatOpens(const Ref<EquippedCardItemInstance>& card) {
    return card->Definition()->UnlockRequirement().As<ProgressRequirement>();
}

// The highest level comes first, and so the placeholders last.
std::pair<int, int> PlaceInList(const Ref<EquippedCardItemInstance>& card) {
    // Pairs sort ascending, so the level is negated: levels 3, 1 and -1 give -3, -1 and 1. Cards
    // of equal level follow their timeline index, lowest first.
    return {-card->Level(), ProgressThatOpens(card)->TimelineIndex()};
}

} // namespace

REGISTER_TYPE(EquippedCardsViewController);

void EquippedCardsViewController::Describe(TypeBuilder<EquippedCardsViewController>& type) {
    using Self = EquippedCardsViewController;
    type.Base<GenericInventoryItemsViewController>();
    type.Field("SlotDisplays", &Self::SlotDisplays_);
    type.Field("SelectSlotToggle", &Self::SelectSlotToggle_);
    type.Field("CardDefinitions", &Self::CardDefinitions_);
    type.Field("RarityDefinition", &Self::RarityDefinition_);
    type.Field("AutoEquipToFreeSlot", &Self::AutoEquipToFreeSlot_);
}

void EquippedCardsViewController::OnShow() {
    GenericInventoryItemsViewController::OnShow();
    SelectSlotToggle_->State(false);
}

void EquippedCardsViewController::OnHide() {
    StopPickingSlot();
    GenericInventoryItemsViewController::OnHide();
}

void EquippedCardsViewController::OnDestroy() {
    // If OnHide ran before, the limiter is already null and nothing is taken down twice.
    StopPickingSlot();
    GenericInventoryItemsViewController::OnDestroy();
}

void EquippedCardsViewController::UpdateItems() {
    // With another module the base fills the list, without placeholders or this order.
    if (!ItemsModule().Is<EquippedCardsInventoryItemsModule>())
        return GenericInventoryItemsViewController::UpdateItems();

    auto cards = SortedItems();
    AddPlaceholders(cards);
    // Must come before the sort, because PlaceInList dereferences the requirement. The definition
    // is tested first, since ProgressThatOpens dereferences that in turn.
    std::erase_if(cards, [](const auto& card) { return !card->Definition() || !ProgressThatOpens(card); });
    // Stable, so cards equal in level and index keep the order in which they came.
    std::ranges::stable_sort(cards, {}, PlaceInList);
    InventorySection_.SetData(std::move(cards), ShowItem);
}

void EquippedCardsViewController::AddPlaceholders(std::vector<Ref<EquippedCardItemInstance>>& cards) const {
    for (const Ref<EquippedCardDefinition>& definition : CardDefinitions_)
        if (std::ranges::none_of(cards, [&](const auto& card) { return card->Definition() == definition; }))
            cards.push_back(definition->GenerateItemInstance(RarityDefinition_, PlaceholderLevel));
}

void EquippedCardsViewController::OnItemDetailWindowClosed(const Ref<WindowReturnData>& returnData) {
    GenericInventoryItemsViewController::OnItemDetailWindowClosed(returnData);
    const auto card = returnData->Result().As<IEquippedCardItemInstance>();
    const auto skills = AGame::Service<EquippedCardsInventoryItemsModule>();
    // A window that closes without a skill card as its result changes nothing.
    if (!card || !skills) return;

    const Ref<IEquipController> slots = skills->EquipController();
    // The same result serves both ways: a card that sits in a slot is taken out, and no new slot
    // is sought.
    if (slots->IsItemEquipped(card)) {
        slots->TryUnEquipItem(card->UniqueID(), DirtyFlag::OnEndOfFrame);
        return;
    }
    // Set before either way of equipping, since TryEquipTo reads the card from this field.
    cardToEquip_ = card;
    // The player also gets to pick when a free slot was found but the card was refused there.
    if (!AutoEquipToFreeSlot_ || !TryEquipToFreeSlot(*slots)) LetPlayerPickSlot();
}

bool EquippedCardsViewController::TryEquipToFreeSlot(const IEquipController& slots) {
    // Only the first free slot is tried; if it refuses the card, the later ones aren't asked.
    for (const Ref<EquippedCardSlotDisplay>& slot : UnlockedSlots())
        if (slots.IsSlotFree(slot->SlotDefinition())) return TryEquipTo(*slot);
    return false;
}

void EquippedCardsViewController::LetPlayerPickSlot() {
    const auto slots = UnlockedSlots();
    clickLimiter_ = ClickLimiter::CreateNew(std::vector<Ref<Component>>(slots.begin(), slots.end()));
    // Without a limiter neither listener nor toggle is set, which fits StopPickingSlot: it undoes
    // them only if there is a limiter.
    if (!clickLimiter_) return Debug::LogError(Log::I(this) + "_SlotDisplays list is empty", this);

    clickLimiter_->BlockClickOnAllowedObject = true; // The tap would also open the window of the slot's card.
    clickLimiter_->OnClickPassedEvent().Add(Bind<&EquippedCardsViewController::OnSlotPicked>(this));
    AGame::Service<WindowManager>()->WindowEventSignal().AddListener(
        Bind<&EquippedCardsViewController::OnWindowEvent>(this));
    SelectSlotToggle_->State(true);
}

void EquippedCardsViewController::OnSlotPicked(ClickLimiter&, SceneObject& tapped) {
    if (const auto slot = tapped.GetComponent<EquippedCardSlotDisplay>(); slot && slot->IsUnlocked()) TryEquipTo(*slot);
    // Ends the pick even if the tap equipped nothing. It has to follow TryEquipTo, because it
    // clears cardToEquip_.
    StopPickingSlot();
}

// A notice may open by itself, and the limiter would swallow the taps that are to close it.
void EquippedCardsViewController::OnWindowEvent(WindowEventType event, const Ref<WindowDetail>&) {
    if (event == WindowEventType::Opening) StopPickingSlot();
}

bool EquippedCardsViewController::TryEquipTo(EquippedCardSlotDisplay& slot) {
    const auto skills = AGame::Service<EquippedCardsInventoryItemsModule>();
    if (!skills) return false;
    if (!skills->EquipController()->TrySetEquippedItem(slot.SlotDefinition(), cardToEquip_, DirtyFlag::OnEndOfFrame))
        return false;
    // Reached only when the card was accepted; a slot without an animation still counts as a
    // success.
    if (const auto cheer = slot.GetComponent<TweenAnimationController>()) cheer->Play();
    return true;
}

// The limiter stands on the top layer, where it would outlive this screen and swallow every tap for good.
void EquippedCardsViewController::StopPickingSlot() {
    cardToEquip_ = nullptr;
    // The field is emptied before the limiter is destroyed, so a repeated call returns at the next
    // line.
    const auto limiter = std::exchange(clickLimiter_, nullptr);
    if (!limiter) return;
    limiter->DestroySelf();
    SelectSlotToggle_->State(false);
    if (const auto windows = AGame::Service<WindowManager>())
        windows->WindowEventSignal().RemoveListener(Bind<&EquippedCardsViewController::OnWindowEvent>(this));
}

std::vector<Ref<EquippedCardSlotDisplay>> EquippedCardsViewController::UnlockedSlots() const {
    // A copy, so that dropping the locked slots leaves SlotDisplays_ whole.
    auto slots = SlotDisplays_;
    std::erase_if(slots, [](const auto& slot) { return !slot->IsUnlocked(); });
    return slots;
}

} // namespace Entities
