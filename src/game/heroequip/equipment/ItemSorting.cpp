/*
 * Steps through a fixed cycle of sorters, of which Current makes the chosen one.
 */
#include "game/heroequip/equipment/ItemSorting.h"

#include "framework/inventory/rarities/ItemInstanceSorters.h"

namespace Entities {
namespace {

constexpr std::array ListOrders = {ItemInstanceSorters::TypeSorter, ItemInstanceSorters::RaritySorter,
                                   ItemInstanceSorters::LevelSorter};

} // namespace

const AItemInstanceSorter& ItemSorting::Current() const {
    return ListOrders[index_]();
}

void ItemSorting::Next() {
    // The index wraps round: from 2, (2 + 1) % 3 gives 0.
    index_ = (index_ + 1) % ListOrders.size();
}

} // namespace Entities
