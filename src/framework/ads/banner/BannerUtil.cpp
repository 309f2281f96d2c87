/*
 * Works out a banner's height in density-independent pixels, from its size and the kind of device,
 * and turns that into screen pixels by the density. The room reserved in the layout comes from the
 * same calculation. Anchor and pivot are read from one table, so they can't name different places.
 */
#include "framework/ads/banner/BannerUtil.h"

#include "engine/device/Screen.h"
#include "framework/ads/banner/AdvertsGlobalData.h"

namespace Qorv::BannerUtil {
namespace {

// All three are in density-independent pixels.
constexpr float PhoneBannerHeight = 50;
constexpr float TabletBannerHeight = 90;
constexpr float WidestPhone = 720;

// Takes the shorter side, so turning the device changes nothing. 1600 pixels at a density of 1
// make a tablet. 1440 at a density of 2 come to exactly 720, still a phone.
bool IsTablet() {
    return float(std::min(Screen::Width(), Screen::Height())) / Screen::Density() > WidestPhone;
}

std::pair<AnchorPresets, PivotPresets> PresetsOf(BannerPosition bannerPosition) {
    using enum BannerPosition;
    switch (bannerPosition) {
    // None and All name no single place, so they share the foot with Bottom.
    case None:
    case All:
    case Bottom: return {AnchorPresets::BottonCenter, PivotPresets::BottomCenter};
    case Top: return {AnchorPresets::TopCenter, PivotPresets::TopCenter};
    case TopLeft: return {AnchorPresets::TopLeft, PivotPresets::TopLeft};
    case TopRight: return {AnchorPresets::TopRight, PivotPresets::TopRight};
    case BottomLeft: return {AnchorPresets::BottomLeft, PivotPresets::BottomLeft};
    case BottomRight: return {AnchorPresets::BottomRight, PivotPresets::BottomRight};
    case Center: return {AnchorPresets::MiddleCenter, PivotPresets::MiddleCenter};
    }
    // Reached when the number matches no enumerator, as after a cast.
    throw ArgumentOutOfRangeException("bannerPosition");
}

} // namespace

float GetBannerHeightInDensityPixels(BannerSize bannerSize) {
    using enum BannerSize;
    switch (bannerSize) {
    // An undefined size counts as small. Only Normal and Smart depend on the device, while Large
    // is 90 on a phone too.
    case Undefined:
    case Small: return PhoneBannerHeight;
    case Normal:
    case Smart: return IsTablet() ? TabletBannerHeight : PhoneBannerHeight;
    case Large: return TabletBannerHeight;
    }
    throw ArgumentOutOfRangeException("bannerSize");
}

float GetBannerHeight(BannerSize bannerSize) {
    return Screen::Density() * GetBannerHeightInDensityPixels(bannerSize);
}

// Gives 0 when the settings aren't there. Otherwise a phone with a density of 2 keeps 100 pixels
// free.
float GetReservedHeight() {
    const auto settings = AdvertsGlobalData::Instance();
    return settings && settings->ReserveSpaceForBanner() ? GetBannerHeight(BannerSize::Normal) : 0;
}

AnchorPresets ToAnchorPreset(BannerPosition bannerPosition) {
    return PresetsOf(bannerPosition).first;
}

PivotPresets ToPivotPreset(BannerPosition bannerPosition) {
    return PresetsOf(bannerPosition).second;
}

} // namespace Qorv::BannerUtil
