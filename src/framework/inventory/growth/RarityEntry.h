#pragma once
// The base of a preset's entries that each hold for one rarity.

#include "framework/inventory/rarities/BaseRarityDefinition.h"

#include <algorithm>

namespace Qorv {

class RarityEntry {
public:
    // The first entry for this very rarity. No entry holds for an item without a rarity.
    template <class TEntry>
    static const TEntry* Find(const std::vector<TEntry>& entries, const Ref<IRarityDefinition>& rarity) {
        const auto found = std::ranges::find(entries, rarity, &RarityEntry::Rarity);
        return rarity && found != entries.end() ? &*found : nullptr;
    }

    RarityEntry() = default;
    explicit RarityEntry(Ref<BaseRarityDefinition> rarity) : Rarity_(std::move(rarity)) {}

    Ref<IRarityDefinition> Rarity() const { return Rarity_; }
    // Compares the ranks of the rarities. A missing entry sorts first, then one without a rarity.
    int CompareTo(const RarityEntry* other) const;

protected:
    Ref<BaseRarityDefinition> Rarity_;
};

} // namespace Qorv
