/*
 * Orders items for the merge window by a chain of keys in which a later key decides only between
 * items that tie on those before it.
 */
#include "framework/heroequip/merging/ItemInstanceMergeableSorter.h"

#include "framework/heroequip/gear/IBaseHeroEquipItemInstance.h"

namespace Qorv {

bool ItemInstanceMergeableSorter::Mergeable(const Ref<IItemInstance>& item) {
    // An item that isn't mergeable by kind counts as not ready.
    const auto mergeable = item.As<IMergeableItem>();
    return mergeable && mergeable->IsReadyForMerge();
}

void ItemInstanceMergeableSorter::AddKeys(Ordering& ordering) const {
    ordering.ByDescending(Mergeable).ByDescending(Rarity).ByDescending(Level).By(Type).By(Name);
}

const AItemInstanceSorter& ItemInstanceMergeableSorters::Sorter() {
    static const ItemInstanceMergeableSorter sorter;
    return sorter;
}

} // namespace Qorv
