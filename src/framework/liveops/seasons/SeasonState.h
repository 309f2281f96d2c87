#pragma once
// The states through which a season moves, in their order. It is Announced while a timed module has begun before the
// season proper, and in Overtime while one outlasts it.

namespace Qorv {

enum class SeasonState { Undefined, Upcoming, Announced, InProgress, Overtime, Ended, Invalid };
enum class TimeAnchor { Start, End };

namespace SeasonStateExtensions {

bool IsActiveState(SeasonState state);

} // namespace SeasonStateExtensions

} // namespace Qorv
