/*
 * Moves the view matrix by a random offset in every physics step while a shake lasts. Shake sets
 * the time left and enables the component; OnPhysicsStep takes its strength from that time, counts
 * it down and disables the component at the end.
 */
#include "game/common/camera/CameraShakeController.h"

#include "engine/math/Random.h"
#include "engine/reflection/Describe.h"
#include "engine/rendering/Camera.h"

namespace Entities {
namespace {

// A default shake of 0.4 seconds starts at 0.4 * 0.52 = 0.208 units.
constexpr float OffsetPerSecondLeft = 0.52f;

} // namespace

REGISTER_TYPE(CameraShakeController);

void CameraShakeController::Describe(TypeBuilder<CameraShakeController>& type) {
    type.Base<ABaseService>();
    type.Implements<ICameraShake>();
    type.Requires<Camera>();
    type.Field("EventDuration", &CameraShakeController::EventDuration_);
}

void CameraShakeController::OnCreate() {
    AService::OnCreate();
    camera_ = GetComponent<Camera>();
}

void CameraShakeController::Shake(float duration) {
    shake_ = duration;
    Enabled(true);
}

void CameraShakeController::OnPhysicsStep() {
    // Must come before the new offset is multiplied on, or the offsets would add up. It also runs
    // in the step that ends the shake, which restores the picture.
    camera_->ResetWorldToCameraMatrix();
    if (shake_ <= 0) return Enabled(false);

    const Vector3 offset = Random::OnUnitSphere() * (shake_ * OffsetPerSecondLeft);
    camera_->WorldToCameraMatrix(Matrix4::Translate(offset) * camera_->WorldToCameraMatrix());
    shake_ -= Time::PhysicsStep;
}

} // namespace Entities
