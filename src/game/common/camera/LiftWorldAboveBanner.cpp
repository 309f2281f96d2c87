/*
 * Lowers the framing's Y offset by the reserved banner height, converted from pixels to world
 * units, and works it out anew in every frame.
 */
#include "game/common/camera/LiftWorldAboveBanner.h"

#include "engine/device/Screen.h"
#include "engine/reflection/Describe.h"
#include "framework/ads/banner/BannerUtil.h"

namespace Entities {

REGISTER_TYPE(LiftWorldAboveBanner);

void LiftWorldAboveBanner::Describe(TypeBuilder<LiftWorldAboveBanner>& type) {
    type.Base<Component>();
    type.Requires<OrthographicCameraKeepWidth>();
}

void LiftWorldAboveBanner::OnCreate() {
    framing_ = GetComponent<OrthographicCameraKeepWidth>();
    // Later offsets start from this value; starting from the current one would add the banner
    // again each frame.
    authoredOffset_ = framing_->YOffset();
    OnFrame();
}

void LiftWorldAboveBanner::OnFrame() {
    // A width of 10 units on 1000 pixels gives 0.01, so 150 reserved pixels take off 1.5 units.
    const float unitsPerPixel = framing_->OrthographicWidth() / Screen::Size().x;
    const float offset = authoredOffset_ - BannerUtil::GetReservedHeight() * unitsPerPixel;
    if (offset != framing_->YOffset()) framing_->YOffset(offset);
}

} // namespace Entities
