#pragma once
// What the reminders of periodic offers have in common.

#include "framework/notifications/presets/ScheduleSetup.h"
#include "framework/persistence/timers/ITimerManager.h"
#include "game/shop/offers/providers/PeriodicOfferSelectorDefinitionProvider.h"

#include <optional>

namespace Entities {

// When the offer's next period begins; none unless its timer is running.
inline std::optional<ScheduleSetup> ScheduleAtRenewal(const Ref<PeriodicOfferSelectorDefinitionProvider>& offer) {
    const Ref<ITimerManager> timers = AGame::Service<ITimerManager>();
    TimeSpan left;
    if (!timers || !offer || !timers->GetRemainingTimeSpan(offer->ExpirationTimerID(), left)) return std::nullopt;
    return ScheduleSetup(left);
}

} // namespace Entities
