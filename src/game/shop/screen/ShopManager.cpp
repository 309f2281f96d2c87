/*
 * Decides from the shop's configuration whether the shop and its sections are open. Loading starts
 * a watch on the unlock requirement, whose changes go out as the unlocked signal, and destruction
 * ends that watch. The answers aren't stored but worked out from the configuration at each call.
 */
#include "game/shop/screen/ShopManager.h"

#include "engine/reflection/Describe.h"
#include "framework/persistence/remote/RemoteDataManager.h"
#include "game/shop/screen/ShopConfig.h"

namespace Entities {

REGISTER_TYPE(ShopManager);

void ShopManager::Describe(TypeBuilder<ShopManager>& type) {
    type.Base<ABaseLoadableServiceManager>();
    type.Field("Config", &ShopManager::Config_).Required();
}

void ShopManager::PopulateDependencies(TypeSet& dependencies) const {
    // Remote data can alter the configuration, so it has to be there before LoadRoutine reads the
    // requirement.
    dependencies.Add<RemoteDataManager>();
}

Task<> ShopManager::LoadRoutine(Action<float>) {
    // Kept so that OnDestroy unwatches this same object, even if the configuration holds another
    // requirement by then.
    watchedRequirement_ = Config_->UnlockRequirement();
    Watch(watchedRequirement_, Bind<&ShopManager::OnRequirementChanged>(this));
    return {};
}

// The requirement can be shared, counts who watches it, and outlives a reboot.
void ShopManager::OnDestroy() {
    ALoadableServiceManager::OnDestroy();
    Unwatch(watchedRequirement_, Bind<&ShopManager::OnRequirementChanged>(this));
}

bool ShopManager::Unlocked() const {
    return ConditionExtensions::TryEvaluate(Config_->UnlockRequirement());
}

bool ShopManager::IsSectionUnlocked(std::string_view sectionName) const {
    const std::vector<ShopSectionHandler>& sections = Config_->ShopSections();
    // The first entry with the exact name decides: if Coins is listed as false and then as true,
    // it stays locked. Case counts, so an entry "gems" doesn't touch "Gems".
    const auto section = std::ranges::find(sections, sectionName, &ShopSectionHandler::SectionName);
    return section == sections.end() || section->IsUnlocked();
}

} // namespace Entities
