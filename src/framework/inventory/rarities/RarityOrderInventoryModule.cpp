/*
 * Builds a map from each rarity to its chain when the module is created, and answers the queries
 * through it. GetOrderResolver looks up the chain, and the other queries leave questions about
 * places to that chain. The map is filled only in Initialize, so a later change to the groups
 * would not show.
 */
#include "framework/inventory/rarities/RarityOrderInventoryModule.h"

#include "engine/reflection/Describe.h"
#include "framework/inventory/rarities/RarityOrderedGroupDefinition.h"

namespace Qorv {

REGISTER_TYPE(RarityOrderInventoryModule);

void RarityOrderInventoryModule::Describe(TypeBuilder<RarityOrderInventoryModule>& type) {
    type.Base<ABaseServiceManager>();
    type.Field("RarityOrderedGroupDefinitions", &RarityOrderInventoryModule::RarityOrderedGroupDefinitions_);
}

void RarityOrderInventoryModule::OnCreate() {
    // Those who wait for the service may ask it during its registration.
    Initialize();
    AServiceManager::OnCreate();
}

void RarityOrderInventoryModule::Initialize() {
    // The order of the list matters: the assignment below overwrites an earlier entry, where
    // emplace would let the first chain keep a shared rarity.
    for (const auto& group : RarityOrderedGroupDefinitions_) {
        // Empty entries are skipped here and empty rarities below, so none never becomes a key and
        // a lookup of it finds no chain.
        if (!group) continue;
        for (const RarityRef& rarity : group->Rarities())
            if (rarity) definitionToGroupCache_[rarity] = group;
    }
}

Ref<IRarityOrderResolver> RarityOrderInventoryModule::GetOrderResolver(const RarityRef& rarity) const {
    const auto found = definitionToGroupCache_.find(rarity);
    return found == definitionToGroupCache_.end() ? nullptr : found->second;
}

bool RarityOrderInventoryModule::AreRaritiesCompatible(const RarityRef& rarity1, const RarityRef& rarity2) const {
    const auto group = GetOrderResolver(rarity1);
    // Without the first test, two rarities outside all chains would compare none with none and
    // count as compatible.
    return group && group == GetOrderResolver(rarity2);
}

bool RarityOrderInventoryModule::IsLastRarity(const RarityRef& rarity) const {
    const auto group = GetOrderResolver(rarity);
    return group && group->IsLastRarity(rarity);
}

bool RarityOrderInventoryModule::IsFirstRarity(const RarityRef& rarity) const {
    const auto group = GetOrderResolver(rarity);
    return group && group->IsFirstRarity(rarity);
}

RarityRef RarityOrderInventoryModule::GetNextRarity(const RarityRef& rarity) const {
    const auto group = GetOrderResolver(rarity);
    return group ? group->GetNextRarity(rarity) : nullptr;
}

RarityRef RarityOrderInventoryModule::GetPrevRarity(const RarityRef& rarity) const {
    const auto group = GetOrderResolver(rarity);
    return group ? group->GetPrevRarity(rarity) : nullptr;
}

bool RarityOrderInventoryModule::TryGetNextRarity(const RarityRef& rarity, RarityRef& next) const {
    // The output is written on failure too, so it becomes none and doesn't keep its old value. The
    // lookup is finished before the write, so one variable can serve as both arguments.
    return static_cast<bool>(next = GetNextRarity(rarity));
}

bool RarityOrderInventoryModule::TryGetPrevRarity(const RarityRef& rarity, RarityRef& prev) const {
    return static_cast<bool>(prev = GetPrevRarity(rarity));
}

} // namespace Qorv
