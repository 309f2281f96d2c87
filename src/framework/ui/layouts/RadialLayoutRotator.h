#pragma once
// Spins a wheel until a chosen segment of its radial layout stands at the top, after some full turns. The layout must
// rotate its elements.

#include "framework/ui/layouts/EnhancedRadialLayout.h"
#include "framework/ui/tweens/EaseBundle.h"

namespace Qorv {

class RadialLayoutRotator : public Component {
public:
    static void Describe(TypeBuilder<RadialLayoutRotator>& type);

    // Stops somewhere inside the segment, not always in its middle.
    void RotateToSegment(int index);
    void RotateToSegment(const RadialLayoutElement& element);
    // The element is looked up on the component's object; without one nothing turns.
    void RotateToSegment(const Component& part);
    void RotateToAngle(float angle);
    void ResetRotation();

private:
    Ref<RectTransform> RotatingPart_;
    Ref<EnhancedRadialLayout> RadialLayout_;
    EaseBundle RotationEase_{DefaultEase};
    bool Clockwise_ = false;
    float SpinDuration_ = 2;
    float SpinRotations_ = 3;
    float AngleSafeZone_ = 2; // Kept from both edges of the segment.
    bool IgnoreTimeScale_ = true;
};

} // namespace Qorv
