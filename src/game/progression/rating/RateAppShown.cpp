/*
 * Turns the rating service's count of showings into a condition, which is false if the service is
 * missing or isn't a RateAppManager.
 */
#include "game/progression/rating/RateAppShown.h"

#include "engine/reflection/Describe.h"
#include "framework/rating/RateAppManager.h"

namespace Entities {

REGISTER_TYPE_AS("RateAppShown", RateAppShown);

bool RateAppShown::GetValue() const {
    const auto manager = AGame::Service<IRateAppManager>().As<RateAppManager>();
    return manager && manager->NumTimesRateAppShown() > 0;
}

} // namespace Entities
