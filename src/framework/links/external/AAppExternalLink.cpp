/*
 * Opens the app's address and, if the clock has hardly moved during that call, the web address
 * after it.
 */
#include "framework/links/external/AAppExternalLink.h"

#include "engine/async/Time.h"
#include "engine/device/Device.h"
#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(AAppExternalLink);

bool TryOpenInApp(const std::string& appLink) {
    constexpr double SecondsAway = 1;
    const double before = Time::SinceSceneLoad();
    Device::OpenLink(appLink);
    // The limit itself doesn't count: 1.1 seconds away means opened, exactly 1 means not.
    return Time::SinceSceneLoad() - before > SecondsAway;
}

void AAppExternalLink::Open() {
    if (!TryOpenInApp(AppLink())) Device::OpenLink(WebAddress());
}

} // namespace Qorv
