#pragma once
// Knows all chains of rarities. A rarity that several of them list belongs to the last.

#include "framework/core/services/AService.h"
#include "framework/inventory/rarities/IRarityOrderInventoryModule.h"

#include <unordered_map>

namespace Qorv {

class RarityOrderedGroupDefinition;

class RarityOrderInventoryModule : public AServiceManager<IRarityOrderInventoryModule>,
                                   public virtual IRarityOrderInventoryModule {
public:
    static void Describe(TypeBuilder<RarityOrderInventoryModule>& type);

    // It needs no ID, since callers find it as a service.
    Ref<IInventoryModuleID> ModuleID() const override { return nullptr; }

    Ref<IRarityOrderResolver> GetOrderResolver(const RarityRef& rarity) const override;
    bool AreRaritiesCompatible(const RarityRef& rarity1, const RarityRef& rarity2) const override;
    bool IsLastRarity(const RarityRef& rarity) const override;
    bool IsFirstRarity(const RarityRef& rarity) const override;
    RarityRef GetNextRarity(const RarityRef& rarity) const override;
    RarityRef GetPrevRarity(const RarityRef& rarity) const override;
    bool TryGetNextRarity(const RarityRef& rarity, RarityRef& next) const override;
    bool TryGetPrevRarity(const RarityRef& rarity, RarityRef& prev) const override;

protected:
    void OnCreate() override;

private:
    void Initialize();

    std::vector<Ref<RarityOrderedGroupDefinition>> RarityOrderedGroupDefinitions_;
    std::unordered_map<RarityRef, Ref<IRarityOrderResolver>> definitionToGroupCache_;
};

} // namespace Qorv
