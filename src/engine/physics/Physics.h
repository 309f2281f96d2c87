#pragma once
// The one plane that all bodies and colliders share. A step moves the bodies, hands the colliders' shapes to the Sweep,
// and tells their objects what it found.

#include "engine/math/Vector.h"
#include "engine/objects/Ref.h"
#include "engine/physics/LayerMatrix.h"

#include <vector>

namespace Engine {

class Body;
class Collider;

namespace Physics {

// Append every collider that is there at this moment, of any layer, triggers too.
void OverlapCircle(Vector2 center, float radius, std::vector<Ref<Collider>>& found);
void OverlapPoint(Vector2 point, std::vector<Ref<Collider>>& found);

void Rules(const LayerRules& rules);

// The frame calls this after the components' step hooks.
void Step(float seconds);
// Grows with every step, for those who keep something until the bodies next move.
std::uint64_t StepCount();

// For bodies and colliders.
void Add(Body& body);
void Remove(Body& body);
int Add(Collider& collider);
void Remove(int shape);

} // namespace Physics
} // namespace Engine
