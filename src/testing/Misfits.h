#pragma once
// Finds what a player would see cut off or hit by mistake: texts that are too large for their boxes even at their
// smallest size, controls outside the safe area or under something else, and touch targets that overlap.

#include "engine/Engine.h"
#include "engine/math/Rect.h"

#include <set>

namespace Engine {

// Of all that is shown on and below the object, with the screen as it is now. Each names the path of its object. The
// area is what notches and banners leave of the screen.
std::set<std::string> MisfitsIn(const SceneObject& view, const Rect& safeArea);

} // namespace Engine
