/*
 * Defines the seven layers of the lane under consecutive numbers from 8 to 14, so that no two of
 * them share a number.
 */
#include "game/battle/units/UnitLayers.h"

namespace Entities::UnitLayers {

const int Player = Layers::Define(8, "Player");
const int PlayerRanged = Layers::Define(9, "PlayerRanged");
const int Enemy = Layers::Define(10, "Enemy");
const int EnemyRanged = Layers::Define(11, "EnemyRanged");
const int PlayerBoundary = Layers::Define(12, "PlayerBoundary");
const int EnemyBoundary = Layers::Define(13, "EnemyBoundary");
const int LaneWall = Layers::Define(14, "LaneWall");

} // namespace Entities::UnitLayers
