/*
 * Turns points from one space into another by handing them to a Camera: an assigned one, or the
 * WorldCamera of a canvas. OnCreate fills in a reference that was left empty and has to come
 * before the conversions, which use it unchecked. The canvas version asks for the camera on each
 * call, so it doesn't keep an old one. Its conversions to world space can replace the point's z
 * with a depth measured from the canvas.
 */
#include "framework/utils/motion/PositionTranslators.h"

#include "engine/canvas/Canvas.h"
#include "engine/reflection/Describe.h"
#include "engine/rendering/Camera.h"

namespace Qorv {

REGISTER_TYPE(APositionTranslator);
REGISTER_TYPE(CameraPositionTranslator);
REGISTER_TYPE(CanvasPositionTranslator);

void APositionTranslator::Describe(TypeBuilder<APositionTranslator>& type) {
    type.Base<Component>();
    type.Implements<IPositionTranslator>();
}

void CameraPositionTranslator::Describe(TypeBuilder<CameraPositionTranslator>& type) {
    type.Base<APositionTranslator>();
    type.Field("Camera", &CameraPositionTranslator::Camera_);
}

void CameraPositionTranslator::OnCreate() {
    // An assigned camera wins over the one on the object.
    if (!Camera_) Camera_ = GetComponent<Camera>();
}

Vector3 CameraPositionTranslator::WorldToViewport(Vector3 worldPosition) const {
    return Camera_->WorldToViewportPoint(worldPosition);
}

Vector3 CameraPositionTranslator::ViewportToWorld(Vector3 viewportPosition) const {
    return Camera_->ViewportToWorldPoint(viewportPosition);
}

Vector3 CameraPositionTranslator::WorldToScreen(Vector3 worldPosition) const {
    return Camera_->WorldToScreenPoint(worldPosition);
}

Vector3 CameraPositionTranslator::ScreenToWorld(Vector3 screenPosition) const {
    return Camera_->ScreenToWorldPoint(screenPosition);
}

void CanvasPositionTranslator::Describe(TypeBuilder<CanvasPositionTranslator>& type) {
    type.Base<APositionTranslator>();
    type.Field("Canvas", &CanvasPositionTranslator::Canvas_);
    type.Field("ClampToPlane", &CanvasPositionTranslator::ClampToPlane_);
}

void CanvasPositionTranslator::OnCreate() {
    if (!Canvas_) Canvas_ = GetComponent<Canvas>();
}

Vector3 CanvasPositionTranslator::WorldToViewport(Vector3 worldPosition) const {
    const Ref<Camera> camera = Canvas_->WorldCamera();
    // Callers can't tell this zero from a point that really converts to zero; they have to check
    // the canvas's camera themselves.
    return camera ? camera->WorldToViewportPoint(worldPosition) : Vector3();
}

Vector3 CanvasPositionTranslator::ViewportToWorld(Vector3 viewportPosition) const {
    return ViewportToWorld(viewportPosition, ClampToPlane_);
}

Vector3 CanvasPositionTranslator::WorldToScreen(Vector3 worldPosition) const {
    const Ref<Camera> camera = Canvas_->WorldCamera();
    return camera ? camera->WorldToScreenPoint(worldPosition) : Vector3();
}

Vector3 CanvasPositionTranslator::ScreenToWorld(Vector3 screenPosition) const {
    return ScreenToWorld(screenPosition, ClampToPlane_);
}

Vector3 CanvasPositionTranslator::ViewportToWorld(Vector3 viewportPosition, bool clampToPlane) const {
    const Ref<Camera> camera = Canvas_->WorldCamera();
    if (!camera) return {};
    // Needs the camera, so it comes after the check. With the canvas at z 10 and the camera at z
    // -5, the point gets z 15, whatever it came with.
    if (clampToPlane) viewportPosition.z = DepthOfCanvas(*camera);
    return camera->ViewportToWorldPoint(viewportPosition);
}

Vector3 CanvasPositionTranslator::ScreenToWorld(Vector3 screenPosition, bool clampToPlane) const {
    const Ref<Camera> camera = Canvas_->WorldCamera();
    if (!camera) return {};
    if (clampToPlane) screenPosition.z = DepthOfCanvas(*camera);
    return camera->ScreenToWorldPoint(screenPosition);
}

// Takes the difference along the world's z axis alone: the camera's rotation and offsets in x and
// y don't count. It is negative when the canvas has the smaller z.
float CanvasPositionTranslator::DepthOfCanvas(const Camera& camera) const {
    return Canvas_->GetTransform().Position().z - camera.GetTransform().Position().z;
}

} // namespace Qorv
