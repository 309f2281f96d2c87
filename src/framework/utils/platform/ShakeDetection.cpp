/*
 * Compares each frame's acceleration with a slowly following mean and adds up the time spent far
 * from it. OnStart seeds the mean, Measure updates the timers, and OnFrame then decides whether
 * they amount to a shake.
 */
#include "framework/utils/platform/ShakeDetection.h"

#include "engine/input/Input.h"
#include "engine/reflection/Describe.h"

namespace Qorv {
namespace {

constexpr float LowPassFilterFactor = 1.0f / 60; // A mean over about a second of frames.
constexpr float InterruptionTolerance = 0.1f;

} // namespace

REGISTER_TYPE(ShakeDetection);
void ShakeDetection::Describe(TypeBuilder<ShakeDetection>& type) {
    type.Base<Component>();
    type.Field("ShakeDetectionThreshold", &ShakeDetection::ShakeDetectionThreshold_);
    type.Field("ShakeCooldownTime", &ShakeDetection::ShakeCooldownTime_);
    type.Field("RequiredShakeTime", &ShakeDetection::RequiredShakeTime_);
}

Signal<>& ShakeDetection::OnShakeDetected() {
    static Signal<> shaken;
    return shaken;
}

// Starting from zero instead, gravity itself would look like a shake until the mean caught up.
void ShakeDetection::OnStart() {
    lowPassValue_ = Input::Acceleration();
}

void ShakeDetection::OnFrame() {
    Measure(Time::DeltaTime());
    // Shaking during the cooldown still accumulates, so one that goes on is reported again as soon
    // as the cooldown ends.
    if (accumulatedShakeTime_ < RequiredShakeTime_ || timeSinceLastShake_ < ShakeCooldownTime_) return;
    timeSinceLastShake_ = accumulatedShakeTime_ = 0;
    HandleShakeDetected();
    OnShakeDetected().Dispatch();
}

void ShakeDetection::Measure(float deltaTime) {
    timeSinceLastShake_ += deltaTime;
    lowPassValue_ = Lerp(lowPassValue_, Input::Acceleration(), LowPassFilterFactor);
    // Both sides are squared lengths: the default 0.4 is reached at a difference of about 0.63.
    if ((Input::Acceleration() - lowPassValue_).SqrMagnitude() >= ShakeDetectionThreshold_) {
        accumulatedShakeTime_ += deltaTime;
        timeSinceLastAcceleration_ = 0;
        return;
    }
    timeSinceLastAcceleration_ += deltaTime;
    if (timeSinceLastAcceleration_ > InterruptionTolerance) accumulatedShakeTime_ = 0;
}

} // namespace Qorv
