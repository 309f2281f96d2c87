#pragma once
// Whom a player sends who looks at the lane: one heavy to lead, then heavies against a mob, shooters against a heavy,
// and fighters against shooters.

#include "game/battle/units/UnitType.h"

#include <optional>

namespace Entities {

class LevelWorld;

// The answer to those enemies whom the fewest of the player's units can meet. None if all are met, or if the answer
// isn't among the first `kinds` units.
std::optional<UnitType> AnswerToTheWave(const LevelWorld& world, int kinds);

} // namespace Entities
