/*
 * Gives the states and anchors their names for reflection, and counts as active the three states
 * between Upcoming and Ended.
 */
#include "framework/liveops/seasons/SeasonState.h"

#include "engine/Engine.h"
#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_ENUM(SeasonState, Undefined, Upcoming, Announced, InProgress, Overtime, Ended, Invalid);
REGISTER_ENUM(TimeAnchor, Start, End);

bool SeasonStateExtensions::IsActiveState(SeasonState state) {
    return state == SeasonState::Announced || state == SeasonState::InProgress || state == SeasonState::Overtime;
}

} // namespace Qorv
