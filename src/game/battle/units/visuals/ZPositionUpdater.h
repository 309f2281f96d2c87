#pragma once
// Lets what stands lower on the lane cover what stands higher, by turning its height into its depth.

#include "engine/Engine.h"

namespace Entities {

class ZPositionUpdater : public Component {
public:
    // The heights that become the depths 0 and 1.
    static inline Vector2 YLimits{-1, 1};

private:
    void OnFrame() override;
};

} // namespace Entities
