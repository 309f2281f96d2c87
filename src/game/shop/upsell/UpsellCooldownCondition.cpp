/*
 * Reads the timer that UpsellingManager starts whenever it has made a choice. Without a timer
 * manager it answers false, as if no cool-down were running.
 */
#include "game/shop/upsell/UpsellCooldownCondition.h"

#include "framework/persistence/timers/ITimerManager.h"
#include "game/shop/upsell/UpsellingManager.h"

namespace Entities {

REGISTER_TYPE(UpsellCooldownCondition);

bool UpsellCooldownCondition::GetValue() const {
    const auto timers = AGame::Service<ITimerManager>();
    return timers && timers->IsTimerRunning(UpsellingManager::UPSELL_DISPLAY_TIMER);
}

} // namespace Entities
