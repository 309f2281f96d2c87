#pragma once
// The layers of the lane. The asset battle/layers says which of them notice and push each other: shooters have layers
// of their own, so that fighters can walk through their line.

#include "engine/Engine.h"
#include "engine/scene/LayerMask.h"

namespace Entities::UnitLayers {

extern const int Player, PlayerRanged, PlayerBoundary;
extern const int Enemy, EnemyRanged, EnemyBoundary;
extern const int LaneWall;

} // namespace Entities::UnitLayers
