/*
 * Answers two rule conditions from the rating service, which is looked up afresh at each
 * evaluation, so a condition may exist before the service does.
 */
#include "framework/rating/RateAppConditions.h"

#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"
#include "framework/rating/IRateAppManager.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE_AS("HasRatedAppCondition", HasRatedAppCondition);
REGISTER_TYPE_AS("NumTimesRateAppShownCondition", NumTimesRateAppShownCondition);

namespace {

// Logs an error at every evaluation that finds no service, and returns null for the caller to
// handle.
Ref<IRateAppManager> FindManagerFor(std::string_view condition) {
    const auto manager = AGame::Service<IRateAppManager>();
    if (!manager)
        Debug::LogError(
            Format("Could not evaluate condition of type {0} - IRateAppManager service not found", condition));
    return manager;
}

} // namespace

bool HasRatedAppCondition::GetValue() const {
    const auto manager = FindManagerFor("HasRatedAppCondition");
    return manager && manager->UserRatedApp();
}

// Without a service the value is 0 but the result is false, so that "never asked" can be told from
// "unknown".
bool NumTimesRateAppShownCondition::TryGetValue(int& value) const {
    const auto manager = FindManagerFor("NumTimesRateAppShownCondition");
    value = manager ? manager->NumTimesRateAppShown() : 0;
    return manager != nullptr;
}

} // namespace Qorv
