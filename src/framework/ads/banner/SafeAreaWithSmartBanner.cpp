/*
 * Cuts the reserved banner height off the foot of the ordinary safe area.
 */
#include "framework/ads/banner/SafeAreaWithSmartBanner.h"

#include "engine/reflection/Describe.h"
#include "framework/ads/banner/BannerUtil.h"

namespace Qorv {

REGISTER_TYPE(SafeAreaWithSmartBanner);

Rect SafeAreaWithSmartBanner::GetSafeArea() {
    const Rect area = SafeAreaController::GetSafeArea();
    const float banner = BannerUtil::GetReservedHeight();
    // y counts up from the foot, so the height must shrink by what y gains, or the top edge would
    // move up as well.
    return {area.x, area.y + banner, area.width, area.height - banner};
}

} // namespace Qorv
