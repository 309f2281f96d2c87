#pragma once
// Cuts a slice, as of a pie, out of flat triangles.

#include "engine/graphics/Mesh.h"

namespace Engine {

// Keeps what lies from `start` counter-clockwise through `sweep` around the centre, both in degrees.
void CutToSector(Geometry& geometry, Vector2 center, float start, float sweep);

} // namespace Engine
