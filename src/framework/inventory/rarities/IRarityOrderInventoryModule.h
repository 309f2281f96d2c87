#pragma once
// The service that finds a rarity's chain and asks it. A rarity in no chain is neither first nor last, has no
// neighbours and is compatible with nothing, not even with itself.

#include "framework/inventory/items/IInventoryManager.h"
#include "framework/inventory/rarities/IRarityOrderResolver.h"

namespace Qorv {

class IRarityOrderInventoryModule : public virtual IInventoryModule, public virtual IService {
public:
    virtual Ref<IRarityOrderResolver> GetOrderResolver(const RarityRef& rarity) const = 0;
    // Whether both are in the same chain.
    virtual bool AreRaritiesCompatible(const RarityRef& rarity1, const RarityRef& rarity2) const = 0;

    virtual bool IsLastRarity(const RarityRef& rarity) const = 0;
    virtual bool IsFirstRarity(const RarityRef& rarity) const = 0;
    virtual RarityRef GetNextRarity(const RarityRef& rarity) const = 0;
    virtual RarityRef GetPrevRarity(const RarityRef& rarity) const = 0;
    virtual bool TryGetNextRarity(const RarityRef& rarity, RarityRef& next) const = 0;
    virtual bool TryGetPrevRarity(const RarityRef& rarity, RarityRef& prev) const = 0;
};

} // namespace Qorv
