/*
 * Turns a viewport point into a world position through the CameraService's camera, adds the offset
 * and moves the object there. The setters, the two state presets and a change of resolution all
 * lead to UpdatePosition.
 */
#include "game/common/camera/ViewportAnchor.h"

#include "engine/rendering/Camera.h"
#include "framework/ui/state/ValuePreset.h"
#include "game/common/camera/CameraService.h"

namespace Entities {

REGISTER_TYPE(ViewportAnchor);

void ViewportAnchor::Describe(TypeBuilder<ViewportAnchor>& type) {
    type.Base<AResponsiveBehaviour>();
    type.Field("AnchorPoint", &ViewportAnchor::AnchorPoint_);
    type.Field("Offset", &ViewportAnchor::Offset_);
}

void ViewportAnchor::SetAnchorPoint(Vector2 anchorPoint) {
    AnchorPoint_.Value(anchorPoint);
    UpdatePosition();
}

void ViewportAnchor::Offset(Vector3 offset) {
    Offset_ = offset;
    UpdatePosition();
}

void ViewportAnchor::UpdatePosition() {
    const auto service = AGame::Service<CameraService>();
    // Without a camera the object stays where it is until a later update.
    if (!service) return;
    // With the camera at z -10 and the object at 0, the point lies at -10, and an offset z of 10
    // brings it back to 0.
    const Vector3 point{AnchorPoint_.x(), AnchorPoint_.y(), GetTransform().Position().z};
    GetTransform().Position(service->Camera()->ViewportToWorldPoint(point) + Offset_);
}

VALUE_PRESET(ViewportAnchorOffsetStatePreset, "viewportOffset", ViewportAnchor, Vector3) {
    target.Offset(value);
}

VALUE_PRESET(ViewportAnchorPointStatePreset, "viewportPoint", ViewportAnchor, Vector2) {
    target.SetAnchorPoint(value);
}

} // namespace Entities
