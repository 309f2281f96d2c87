#pragma once
// The three orders that a player can choose for a list of items. Rarer and higher items always come first.

#include "framework/inventory/rarities/AItemInstanceSorter.h"

namespace Qorv {

class ItemInstanceTypeSorter : public AItemInstanceSorter {
public:
    std::string UniqueId() const override { return "Type"; }

protected:
    void AddKeys(Ordering& ordering) const override;
};

class ItemInstanceRaritySorter : public AItemInstanceSorter {
public:
    std::string UniqueId() const override { return "Rarity"; }

protected:
    void AddKeys(Ordering& ordering) const override;
};

class ItemInstanceLevelSorter : public AItemInstanceSorter {
public:
    std::string UniqueId() const override { return "Level"; }

protected:
    void AddKeys(Ordering& ordering) const override;
};

namespace ItemInstanceSorters {

const AItemInstanceSorter& TypeSorter();
const AItemInstanceSorter& RaritySorter();
const AItemInstanceSorter& LevelSorter();

template <class T> std::vector<Ref<T>> OrderWith(const std::vector<Ref<T>>& items, const AItemInstanceSorter& sorter) {
    return sorter.Reorder(items);
}

} // namespace ItemInstanceSorters
} // namespace Qorv
