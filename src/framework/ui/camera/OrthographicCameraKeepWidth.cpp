/*
 * Derives the camera's height from a wanted width and, if the line is locked, the camera's local
 * height from that. The setters and a resolution change all end in UpdateCamera, which computes
 * everything anew from the settings, so it can be called at any time.
 */
#include "framework/ui/camera/OrthographicCameraKeepWidth.h"

#include "engine/reflection/Describe.h"
#include "engine/rendering/Camera.h"

namespace Qorv {

REGISTER_TYPE(OrthographicCameraKeepWidth);
REGISTER_ENUM(OrthographicCameraKeepWidth::OffsetMode, LockBottom, LockTop, LockRelative);

void OrthographicCameraKeepWidth::Describe(TypeBuilder<OrthographicCameraKeepWidth>& type) {
    using Self = OrthographicCameraKeepWidth;
    type.Base<AResponsiveBehaviour>();
    type.Requires<Camera>();
    type.Field("OrthographicWidth", &Self::OrthographicWidth_);
    type.Field("WidescreenAspectRatioThreshold", &Self::WidescreenAspectRatioThreshold_);
    type.Field("WidescreenMultiplier", &Self::WidescreenMultiplier_);
    type.Field("LockYOffset", &Self::LockYOffset_);
    type.Field("OffsetMode", &Self::OffsetMode_);
    type.Field("YOffset", &Self::YOffset_);
    type.Field("CameraRelativeYLock", &Self::CameraRelativeYLock_);
}

bool OrthographicCameraKeepWidth::IsScreenWidescreen() const {
    // The comparison is strict, so a square screen is not wide at a threshold of 1.
    return Screen::Size().x / Screen::Size().y > WidescreenAspectRatioThreshold_;
}

void OrthographicCameraKeepWidth::UpdateCamera() {
    Camera& camera = *GetComponent<Camera>();
    const float height = OrthographicWidth() / camera.Aspect();
    camera.OrthographicSize(height / 2);
    if (!LockYOffset_) return;

    Vector3 position = GetTransform().LocalPosition();
    // The camera sits at the middle of its view, hence the 0.5. With width 6 and aspect 0.45 the
    // height is 13.33, so for LockBottom and an offset of 1 the camera goes to 7.67 and its lower
    // edge stays at 1.
    position.y = YOffset_ - height * (LockedShareOfHeight() - 0.5f);
    GetTransform().LocalPosition(position);
}

float OrthographicCameraKeepWidth::LockedShareOfHeight() const {
    switch (OffsetMode_) {
    case OffsetMode::LockBottom: return 0;
    case OffsetMode::LockTop: return 1;
    case OffsetMode::LockRelative: return CameraRelativeYLock_;
    }
    throw ArgumentOutOfRangeException(Format("Unknown offset mode {0}", OffsetMode_));
}

} // namespace Qorv
