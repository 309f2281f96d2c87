#pragma once
// Keeps an object of the world at a point of the CameraService's picture, whatever the shape of the screen.
//
// It takes the object's z as the distance from the camera. So the offset's z must make up for where the camera stands
// (10 for the world camera), or the object moves along z with every update.

#include "framework/data/values/SmallValues.h"
#include "framework/ui/responsive/AResponsiveBehaviour.h"

namespace Entities {

class ViewportAnchor : public AResponsiveBehaviour {
public:
    static void Describe(TypeBuilder<ViewportAnchor>& type);

    // From (0, 0) at the lower left to (1, 1); it is kept inside the authored limits.
    void SetAnchorPoint(Vector2 anchorPoint);
    Vector3 Offset() const { return Offset_; }
    void Offset(Vector3 offset);
    void UpdatePosition();

protected:
    void OnResolutionChanged(Vector2Int) override { UpdatePosition(); }

private:
    MinMaxVector2 AnchorPoint_;
    Vector3 Offset_;
};

} // namespace Entities
