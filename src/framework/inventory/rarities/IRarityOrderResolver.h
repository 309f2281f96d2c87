#pragma once
// One chain of rarities, along which items are merged and downgraded. Only the place in the chain counts here, never
// the sort index.

#include "framework/inventory/rarities/IOrderResolver.h"
#include "framework/inventory/rarities/IRarityDefinition.h"

namespace Qorv {

using RarityRef = Ref<IRarityDefinition>;
using RarityList = std::vector<RarityRef>;

class IRarityOrderResolver : public virtual IOrderResolver<IRarityDefinition> {
public:
    // The lowest comes first.
    virtual const RarityList& Rarities() const = 0;
    const RarityList& OrderedList() const final { return Rarities(); }

    bool ContainsRarity(const RarityRef& rarity) const { return ContainsElement(rarity); }
    bool IsFirstRarity(const RarityRef& rarity) const { return IsFirstElement(rarity); }
    bool IsLastRarity(const RarityRef& rarity) const { return IsLastElement(rarity); }
    // A rarity that isn't in the chain is below all that are.
    bool IsGreaterThan(const RarityRef& rarity, const RarityRef& other) const {
        return PositionOf(other) < PositionOf(rarity);
    }

    RarityRef GetNextRarity(const RarityRef& rarity) const { return GetNextElement(rarity); }
    RarityRef GetPrevRarity(const RarityRef& rarity) const { return GetPrevElement(rarity); }
    bool TryGetNextRarity(const RarityRef& rarity, RarityRef& next) const { return TryGetNextElement(rarity, next); }
    bool TryGetPrevRarity(const RarityRef& rarity, RarityRef& prev) const { return TryGetPrevElement(rarity, prev); }
};

} // namespace Qorv
