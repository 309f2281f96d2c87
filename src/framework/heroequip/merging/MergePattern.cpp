/*
 * Chooses the items that a target consumes, one for each component, by walking the pool once per
 * component in sorted order. CanFulfillWith runs the same selection and drops the list, so the
 * check and the choice cannot disagree.
 */
#include "framework/heroequip/merging/MergePattern.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(MergePattern);

void MergePattern::Describe(TypeBuilder<MergePattern>& type) {
    type.Implements<IMergePattern>();
    type.Field("CurrentRarity", &MergePattern::CurrentRarity_);
    type.Field("ResultRarity", &MergePattern::ResultRarity_);
    type.Field("Components", &MergePattern::Components_);
}

const MergeComponentList& MergePattern::GetSortedMergeComponents() const {
    // Sorting waits for the first use, since the components are filled in through reflection. Only
    // the sizes are compared, so the components must not be swapped for others after that.
    if (sortedComponents_.size() != Components_.size()) {
        sortedComponents_ = Components_;
        // A stable sort keeps components of equal order as the asset lists them.
        std::ranges::stable_sort(sortedComponents_, {}, [](const auto& component) { return component->Order(); });
    }
    return sortedComponents_;
}

bool MergePattern::CanFulfillWith(const Ref<IItemInstance>& targetItem, const ItemList& itemPool) const {
    ItemList selectedItems;
    return TrySelectMergeItems(targetItem, itemPool, selectedItems);
}

bool MergePattern::TrySelectMergeItems(const Ref<IItemInstance>& targetItem, const ItemList& itemPool,
                                       ItemList& selectedItems) const {
    // An empty pool fails even if there are no components. This return and the next leave
    // selectedItems as it was.
    if (!targetItem || itemPool.empty()) return false;
    const auto withRarity = targetItem.As<IItemWithRarity>();
    if (withRarity && withRarity->Rarity() != CurrentRarity_) return false;

    // The pool is walked in place: it may be the whole inventory.
    selectedItems.clear();
    // A taken item is never handed back. For an epic lance and a pool of a lance and a club, a
    // same-type component going first would take the lance and leave the same-item one with
    // nothing.
    for (const Ref<AMergeComponent>& component : GetSortedMergeComponents()) {
        const auto found = std::ranges::find_if(itemPool, [&](const Ref<IItemInstance>& item) {
            return item != targetItem && component->IsCompatible(targetItem, item) &&
                   std::ranges::count(selectedItems, item) == 0;
        });
        if (found == itemPool.end()) return false;
        selectedItems.push_back(*found);
    }
    return true;
}

} // namespace Qorv
