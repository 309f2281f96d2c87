/*
 * Lets data demand a level of the bought speed-up. RegisterListeners waits for the SpeedupManager
 * through Listen, which then passes each unlock on as a state change. Evaluate keeps no state and
 * asks the manager anew. Registering and unregistering must use the same two bound methods,
 * because removal finds them by that binding.
 */
#include "game/battle/campaign/speedup/SpeedupUnlockedRequirement.h"

#include "engine/reflection/Describe.h"
#include "game/battle/campaign/speedup/SpeedupManager.h"

namespace Entities {

REGISTER_TYPE_AS("speedupUnlReq", SpeedupUnlockedRequirement);

void SpeedupUnlockedRequirement::Describe(TypeBuilder<SpeedupUnlockedRequirement>& type) {
    type.Base<ARequirement>();
    type.Field("ActivationRule", &SpeedupUnlockedRequirement::ActivationRule_).Saved("actRule");
    type.Field("SpeedupType", &SpeedupUnlockedRequirement::SpeedupType_).Saved("speedupTime");
}

void SpeedupUnlockedRequirement::RegisterListeners() {
    AGame::OnServiceWeak<SpeedupManager>(Bind<&SpeedupUnlockedRequirement::Listen>(this));
}

void SpeedupUnlockedRequirement::Listen(Ref<SpeedupManager> manager) {
    manager->OnSpeedupUnlocked().AddUnique(Bind<&ARequirement::DispatchStateChanged>(this));
}

void SpeedupUnlockedRequirement::UnregisterListeners() {
    // With a manager there is a handler to take off. Without one, the wait for it is still pending
    // and must be cancelled, or Listen could run later.
    if (const auto manager = AGame::Service<SpeedupManager>())
        manager->OnSpeedupUnlocked().Remove(Bind<&ARequirement::DispatchStateChanged>(this));
    else
        AGame::CancelOnServiceWeak<SpeedupManager>(Bind<&SpeedupUnlockedRequirement::Listen>(this));
}

void SpeedupUnlockedRequirement::Evaluate(bool& isRequirementMet, float& requirementProgress) const {
    const auto manager = AGame::Service<SpeedupManager>();
    isRequirementMet = manager && ComparisonActivationRuleExtension::CompareValues(
                                      ActivationRule_, manager->PurchasedSpeedupType(), SpeedupType_);
    requirementProgress = isRequirementMet ? 1 : 0;
}

} // namespace Entities
