/*
 * Sorts items by the keys that a sorter names. Reorder hands the items to an Ordering, AddKeys
 * turns each key into a comparison of two positions, and SortedPositions sorts the positions, by
 * which Reorder then picks the items.
 */
#include "framework/inventory/rarities/AItemInstanceSorter.h"

#include "engine/base/Strings.h"
#include "framework/inventory/rarities/InventoryUtils.h"

#include <algorithm>
#include <numeric>

namespace Qorv {

std::vector<std::size_t> AItemInstanceSorter::Ordering::SortedPositions() const {
    std::vector<std::size_t> positions(items_.size());
    std::iota(positions.begin(), positions.end(), 0);
    std::ranges::stable_sort(positions, [&](std::size_t left, std::size_t right) {
        // The first key that differs decides. For levels 3 and 5 under ByDescending, -1 times -1
        // gives 1, so the 5 goes first.
        for (const auto& compare : comparisons_)
            if (const int order = compare(left, right)) return order < 0;
        // Items equal in all keys must not count as less, and the stable sort then keeps their
        // order.
        return false;
    });
    return positions;
}

int AItemInstanceSorter::Ordering::Compare(const std::string& left, const std::string& right) {
    // Equal texts are the usual case, and much cheaper to tell.
    return left == right ? 0 : Strings::CompareAlphabetically(left, right);
}

// Types sort by the text of their ID, not by a sort index.
std::string AItemInstanceSorter::Type(const Ref<IItemInstance>& item) {
    const auto type = InventoryUtils::GetType(item);
    return type ? type->UniqueID() : "";
}

Ref<IRarityDefinition> AItemInstanceSorter::Rarity(const Ref<IItemInstance>& item) {
    return InventoryUtils::GetRarity(item);
}

int AItemInstanceSorter::Level(const Ref<IItemInstance>& item) {
    return InventoryUtils::GetLevel(item);
}

std::string AItemInstanceSorter::Name(const Ref<IItemInstance>& item) {
    const auto definition = item ? item->BaseDefinition() : nullptr;
    return definition ? definition->UniqueID() : "";
}

} // namespace Qorv
