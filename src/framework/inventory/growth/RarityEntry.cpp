/*
 * Orders entries by their rarity's rank; two entries without a rarity are equal.
 */
#include "framework/inventory/growth/RarityEntry.h"

namespace Qorv {

int RarityEntry::CompareTo(const RarityEntry* other) const {
    if (!other) return 1;
    if (!Rarity_) return other->Rarity_ ? -1 : 0;
    return Rarity_->CompareTo(other->Rarity_);
}

} // namespace Qorv
