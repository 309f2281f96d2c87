/*
 * Each sorter adds the same four keys in its own order, and a later key decides only between items
 * that are equal in all earlier ones. The accessors each hand out one shared sorter, which is made
 * on the first call and kept from then on.
 */
#include "framework/inventory/rarities/ItemInstanceSorters.h"

namespace Qorv {

void ItemInstanceTypeSorter::AddKeys(Ordering& ordering) const {
    ordering.By(Type).ByDescending(Rarity).ByDescending(Level).By(Name);
}

void ItemInstanceRaritySorter::AddKeys(Ordering& ordering) const {
    ordering.ByDescending(Rarity).ByDescending(Level).By(Type).By(Name);
}

void ItemInstanceLevelSorter::AddKeys(Ordering& ordering) const {
    ordering.ByDescending(Level).ByDescending(Rarity).By(Type).By(Name);
}

const AItemInstanceSorter& ItemInstanceSorters::TypeSorter() {
    static const ItemInstanceTypeSorter sorter;
    return sorter;
}

const AItemInstanceSorter& ItemInstanceSorters::RaritySorter() {
    static const ItemInstanceRaritySorter sorter;
    return sorter;
}

const AItemInstanceSorter& ItemInstanceSorters::LevelSorter() {
    static const ItemInstanceLevelSorter sorter;
    return sorter;
}

} // namespace Qorv
