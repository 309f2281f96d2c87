#pragma once
// How high a banner is on this screen, and where it hangs. A size or position that doesn't exist throws.

#include "framework/ads/AdTypes.h"
#include "framework/utils/extensions/RectTransformExtensions.h"

namespace Qorv::BannerUtil {

float GetBannerHeightInDensityPixels(BannerSize bannerSize);
// In pixels of the screen.
float GetBannerHeight(BannerSize bannerSize);
// The pixels that the advert settings keep free at the foot of the safe area: a normal banner's, or none.
float GetReservedHeight();

AnchorPresets ToAnchorPreset(BannerPosition bannerPosition);
PivotPresets ToPivotPreset(BannerPosition bannerPosition);

} // namespace Qorv::BannerUtil
