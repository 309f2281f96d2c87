/*
 * Maps world height linearly to local z on each frame: with limits of -1 and 1, a height of 0
 * gives 0.5.
 */
#include "game/battle/units/visuals/ZPositionUpdater.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(ZPositionUpdater);

void ZPositionUpdater::OnFrame() {
    Transform& transform = GetTransform();
    // Not clamped, so heights beyond the limits give depths outside 0 to 1.
    const float depth = (transform.Position().y - YLimits.x) / (YLimits.y - YLimits.x);
    if (const Vector3 place = transform.LocalPosition(); place.z != depth) transform.LocalPosition({place.XY(), depth});
}

} // namespace Entities
