/*
 * Narrows a camera to a part of its picture and places that part on the screen. Size, aspect and
 * position are worked out from the snapshot and not from the camera's current values, so repeated
 * calls of Apply do not add up. The snapshot must be taken before Apply or the restore.
 */
#include "framework/ui/camera/CameraCutout.h"

#include "engine/reflection/Describe.h"
#include "engine/rendering/Camera.h"

namespace Qorv {
namespace {

// How far the camera moves along one axis, in halves of its whole view.
float Shift(float cutoutStart, float cutoutLength, bool startsAtScreenEdge) {
    // A start of 0.25 with length 0.75 gives 0.25 at the screen edge. A start of 0 with length
    // 0.75 gives -(0 + 1 - 0.75) = -0.25 away from it.
    return startsAtScreenEdge ? cutoutStart : -(2 * cutoutStart + 1 - cutoutLength);
}

} // namespace

REGISTER_TYPE(CameraCutout);

void CameraCutout::Describe(TypeBuilder<CameraCutout>& type) {
    type.Base<Component>();
    type.Requires<Camera>();
    type.Field("AutoUpdate", &CameraCutout::AutoUpdate);
    type.Field("CameraCutoutRect", &CameraCutout::CameraCutoutRect);
    type.Field("ViewportCutoutRect", &CameraCutout::ViewportCutoutRect);
}

void CameraCutout::TakeSettingsSnapshot() {
    const Camera& camera = *GetComponent<Camera>();
    OrthographicSize = camera.OrthographicSize();
    AspectRatio = camera.Aspect();
    aspectFollowedScreen_ = !camera.HasOwnAspect();
    FieldOfView = camera.FieldOfView();
    Position = GetTransform().Position();
    Rotation = GetTransform().Rotation();
}

void CameraCutout::OnFrame() {
    if (AutoUpdate) Apply();
}

void CameraCutout::Apply() {
    Camera& camera = *GetComponent<Camera>();
    const Rect& cutout = CameraCutoutRect;
    camera.ViewportRect(ViewportCutoutRect);
    // There is no projection for a view without extent.
    if (cutout.IsEmpty()) return;

    camera.OrthographicSize(OrthographicSize * cutout.height);
    // With a snapshot aspect of 2, a cutout 0.75 wide and 1 high gets 1.5, which keeps the picture
    // from being squeezed.
    camera.Aspect(AspectRatio * cutout.width / cutout.height);
    const float right = Shift(cutout.x, cutout.width, camera.Orthographic() && ViewportCutoutRect.x <= 0);
    const float up = Shift(cutout.y, cutout.height, camera.Orthographic() && ViewportCutoutRect.y <= 0);
    GetTransform().Position(Position +
                            GetTransform().TransformDirection({right * AspectRatio, up, 0}) * OrthographicSize);
}

void CameraCutout::RestoreSettingsSnapshot() {
    Camera& camera = *GetComponent<Camera>();
    camera.OrthographicSize(OrthographicSize);
    camera.FieldOfView(FieldOfView);
    camera.ViewportRect({0, 0, 1, 1});
    // A camera that followed the screen is set to follow it again, as writing the old aspect back
    // would fix it at that value.
    if (aspectFollowedScreen_)
        camera.ResetAspect();
    else
        camera.Aspect(AspectRatio);
    GetTransform().Position(Position);
    GetTransform().Rotation(Rotation);
}

} // namespace Qorv
