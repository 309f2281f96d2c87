#pragma once
// Tells when the player shakes the phone: when, for long enough, the acceleration strays far from its own recent mean,
// which is gravity. Short lulls, as at the turning points of a shake, don't count as its end.

#include "engine/Engine.h"

namespace Qorv {

class ShakeDetection : public Component {
public:
    static void Describe(TypeBuilder<ShakeDetection>& type);

    // One for all detectors. It loses its listeners when any of them is destroyed.
    static Signal<>& OnShakeDetected();

    float ShakeDetectionThreshold() const { return ShakeDetectionThreshold_; }
    float ShakeCooldownTime() const { return ShakeCooldownTime_; }
    float RequiredShakeTime() const { return RequiredShakeTime_; }

protected:
    void OnStart() override;
    void OnDestroy() override { OnShakeDetected().RemoveAllListeners(); }
    virtual void HandleShakeDetected() {}

private:
    void OnFrame() override;
    void Measure(float deltaTime);

    float ShakeDetectionThreshold_ = 0.4f; // Of the squared difference; lower is more sensitive.
    float ShakeCooldownTime_ = 1.5f;
    float RequiredShakeTime_ = 0.25f;
    Vector3 lowPassValue_;
    float timeSinceLastShake_ = 0;
    float accumulatedShakeTime_ = 0;
    float timeSinceLastAcceleration_ = 0;
};

} // namespace Qorv
