/*
 * Answers two yes-or-no questions for data assets by asking the shop service each time. The
 * requirement also passes the service's unlocked signal on as its own change of state, so its
 * registering and unregistering have to mirror each other. The section condition adds no listener
 * here and just computes its answer when asked.
 */
#include "game/shop/screen/ShopConditions.h"

#include "engine/reflection/Describe.h"
#include "game/shop/screen/ShopManager.h"

namespace Entities {

// Data has to name this type by the string given here, which differs from the class name.
REGISTER_TYPE_AS("ShopUnlckReq", ShopUnlockedRequirement);
REGISTER_TYPE_AS("ShopSectionBoolCondition", ShopSectionBoolCondition);

void ShopUnlockedRequirement::Describe(TypeBuilder<ShopUnlockedRequirement>& type) {
    type.Base<ABoolRequirement>();
}

void ShopUnlockedRequirement::RegisterListeners() {
    AGame::OnServiceWeak<ShopManager>(Bind<&ShopUnlockedRequirement::Listen>(this));
}

void ShopUnlockedRequirement::Listen(Ref<ShopManager> shop) {
    shop->UnlockedSignal().AddListener(Bind<&ARequirement::DispatchStateChanged>(this));
}

void ShopUnlockedRequirement::UnregisterListeners() {
    // Both steps are needed: the first withdraws a request for the service that may still be
    // waiting, the second removes the listener that Listen added.
    AGame::CancelOnServiceWeak<ShopManager>(Bind<&ShopUnlockedRequirement::Listen>(this));
    if (const auto shop = AGame::Service<ShopManager>())
        shop->UnlockedSignal().RemoveListener(Bind<&ARequirement::DispatchStateChanged>(this));
}

bool ShopUnlockedRequirement::GetValue() const {
    const auto shop = AGame::Service<ShopManager>();
    return shop && shop->Unlocked();
}

void ShopSectionBoolCondition::Describe(TypeBuilder<ShopSectionBoolCondition>& type) {
    type.Base<ABoolCondition>();
    type.Field("SectionName", &ShopSectionBoolCondition::SectionName_).Saved("sectionName");
}

bool ShopSectionBoolCondition::GetValue() const {
    const auto shop = AGame::Service<ShopManager>();
    // A misspelt name gives yes, since the manager treats unlisted sections as unlocked.
    return shop && shop->IsSectionUnlocked(SectionName_);
}

} // namespace Entities
