/*
 * Keeps the time an advert was shown and the seconds it lasted, and prints these with the facts
 * its adapter supplies. OnAdShow() has to come before UpdateAdDuration(), since the duration is
 * counted from the show time; DateTime::MaxValue marks an advert not yet shown.
 */
#include "framework/ads/AdInfo.h"

#include "engine/base/Clock.h"
#include "engine/json/JsonValue.h"
#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {
namespace {

// Strings and the enum are tried first to give their bare text. Other values are written as JSON,
// or as their type's name if they have no JSON form.
std::string TextOf(const Any& value) {
    if (const auto text = value.TryGet<std::string>()) return *text;
    if (const auto optimization = value.TryGet<RewardedAdOptimizationType>()) return ToString(*optimization);
    const std::optional<JsonValue> plain = ToJson(value);
    return plain ? plain->ToString() : TypeName(value.HeldType());
}

} // namespace

REGISTER_ENUM(RewardedAdOptimizationType, Undefined, NoOptimization, InterstitialPreference, InterstitialFallback,
              InterstitialBetterRevenue, VideoFallback);

void AAdInfo::OnAdShow() {
    // Only the first call counts; a repeated one must not shorten the duration.
    if (showTime_ == DateTime::MaxValue) showTime_ = Clock::UtcNow();
}

void AAdInfo::UpdateAdDuration() {
    // A failed reading of -1, or a clock that was set back, leaves the last good duration in
    // place.
    if (const int duration = GetCurrentAdDuration(); duration > 0) duration_ = duration;
}

int AAdInfo::GetCurrentAdDuration() const {
    const std::string& name = Engine::TypeName(typeid(*this));
    if (showTime_ == DateTime::MaxValue) {
        Debug::LogWarning(Format("[{0}] AdShowTime is not set. Returning -1 for current ad duration.", name));
        return -1;
    }
    const double seconds = (Clock::UtcNow() - showTime_).TotalSeconds();
    // 12.2 seconds become 13. The range is checked before the cast, because converting a double
    // that doesn't fit an int is undefined.
    if (std::abs(std::ceil(seconds)) <= std::numeric_limits<int>::max()) return int(std::ceil(seconds));
    Debug::LogError(Format("[{0}] Error calculating ad duration: {1} (totalSeconds: {2})", name,
                           "The value doesn't fit an integer.", seconds));
    return -1;
}

std::string AAdInfo::PrintInfo(std::string_view divider) const {
    std::string text;
    PrintInfoToStringBuilder(divider, text);
    return text;
}

void AAdInfo::PrintInfoToStringBuilder(std::string_view divider, std::string& text) const {
    const auto print = [&](std::string_view name, const auto& value) {
        text += Format("{0}: {1}{2}", name, value, divider);
    };
    print("AdUnitIdentifier", AdUnitIdentifier());
    print("CreativeIdentifier", CreativeIdentifier());
    print("AdFormat", AdFormat());
    print("Placement", Placement());
    print("NetworkName", NetworkName());
    print("NetworkPlacement", NetworkPlacement());
    print("Revenue", Revenue());
    print("RevenuePrecision", RevenuePrecision());
    print("AdDuration", duration_);
    if (customData_.empty()) return;

    text += Format("CustomData ({0}):\n", int(customData_.size()));
    for (const Any& value : customData_)
        text += Format("[{0}] {1}{2}", Engine::TypeName(value.HeldType()), TextOf(value), divider);
    text += divider;
}

} // namespace Qorv
