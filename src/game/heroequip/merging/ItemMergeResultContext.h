#pragma once
// One merge that has happened, for the window that shows it.

#include "framework/heroequip/gear/IBaseHeroEquipItemInstance.h"

namespace Entities {

class ItemMergeResultContext : public Object {
public:
    ItemMergeResultContext(HeroEquipItemRef oldItem, ItemList mergeComponents, HeroEquipItemRef newItem)
        : OldItem(std::move(oldItem)), MergeComponents(std::move(mergeComponents)), NewItem(std::move(newItem)) {}

    const HeroEquipItemRef OldItem; // A copy of the piece as it was.
    const ItemList MergeComponents; // What was consumed, in the order of the slots.
    const HeroEquipItemRef NewItem;
};

} // namespace Entities
