/*
 * Asks the game's update manager whether its state is anything but None; while there is no such
 * manager, the answer is false.
 */
#include "framework/startup/updates/UpdateInProgressCondition.h"

#include "engine/reflection/Describe.h"
#include "framework/startup/updates/ClientUpdateManager.h"

namespace Qorv {

REGISTER_SUBTYPE(UpdateInProgressCondition, ABoolCondition);

bool UpdateInProgressCondition::GetValue() const {
    const auto manager = AGame::Service<ClientUpdateManager>();
    return manager && manager->IsUpdateInProgress();
}

} // namespace Qorv
