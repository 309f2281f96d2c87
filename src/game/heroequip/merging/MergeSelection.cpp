/*
 * Answers what the chosen piece and the filled slots allow: the state of the window, how an entry
 * is to look, and which slot to fill or empty. Pieces are matched by identity, materials by
 * definition.
 */
#include "game/heroequip/merging/MergeSelection.h"

namespace Entities {
namespace {

bool IsUnitOf(const Ref<IItemInstance>& item, const IItemInstance& material) {
    return item && item->BaseDefinition() == material.BaseDefinition();
}

} // namespace

ItemMergeWindowState MergeSelection::State() const {
    if (!mainItem_) return ItemMergeWindowState::Empty;
    // Without slots all_of is true, so it is the check of components_ that keeps an unknown
    // pattern from counting as complete.
    const bool isComplete = components_ && std::ranges::all_of(slotItems_, [](const auto& item) { return bool(item); });
    return isComplete ? ItemMergeWindowState::ReadyToMerge : ItemMergeWindowState::Incomplete;
}

MergeItemState MergeSelection::StateOf(const Ref<IItemInstance>& item) const {
    if (!mainItem_) return MergeItemState::Default;
    // Comes before the search for a free slot, since an item in use might fit another slot too and
    // would look available.
    if (item == mainItem_ || SlotHolding(item)) return MergeItemState::InUse;
    return FreeSlotFor(item) ? MergeItemState::Default : MergeItemState::Disabled;
}

// The lowest fitting slot wins. Slots may exist only together with components_, which is read here
// unchecked.
std::optional<int> MergeSelection::FreeSlotFor(const Ref<IItemInstance>& item) const {
    for (int slot = 0; slot < std::ssize(slotItems_); ++slot)
        if (!slotItems_[slot] && components_->at(slot)->IsCompatible(mainItem_, item)) return slot;
    return std::nullopt;
}

// Passing null would find the first empty slot.
std::optional<int> MergeSelection::SlotHolding(const Ref<IItemInstance>& piece) const {
    for (int slot = 0; slot < std::ssize(slotItems_); ++slot)
        if (slotItems_[slot] == piece) return slot;
    return std::nullopt;
}

// Searches backwards, so with units in slots 0 and 2 it gives 2.
std::optional<int> MergeSelection::LastSlotUsing(const IItemInstance& material) const {
    for (int slot = static_cast<int>(slotItems_.size()) - 1; slot >= 0; --slot)
        if (IsUnitOf(slotItems_[slot], material)) return slot;
    return std::nullopt;
}

int MergeSelection::UseCount(const IItemInstance& material) const {
    return static_cast<int>(
        std::ranges::count_if(slotItems_, [&](const Ref<IItemInstance>& item) { return IsUnitOf(item, material); }));
}

} // namespace Entities
