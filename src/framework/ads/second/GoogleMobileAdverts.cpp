/*
 * Starts the network and, once it answers, initializes the interstitial and rewarded formats, then
 * reports the adapter itself as ready. The start happens by itself only if InitializeOnStart is
 * set; otherwise someone has to call Initialize.
 */
#include "framework/ads/second/GoogleMobileAdverts.h"

#include "engine/reflection/Describe.h"
#include "framework/ads/second/ASecondNetworkFormat.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(GoogleMobileAdverts);

void GoogleMobileAdverts::Describe(TypeBuilder<GoogleMobileAdverts>& type) {
    type.Base<ANetworkAdverts>();
    type.Field("InitializeOnStart", &GoogleMobileAdverts::InitializeOnStart_);
    type.Field("UserIdExtraKeyName", &GoogleMobileAdverts::UserIdExtraKeyName_);
}

void GoogleMobileAdverts::OnStart() {
    if (InitializeOnStart_) Initialize();
}

void GoogleMobileAdverts::Initialize() {
    // Set before the start, so that the start's own answer is covered as well.
    SecondAdNetwork().RaiseEventsOnMainThread(true);
    SecondAdNetwork().Start([self = Ref(this)] {
        // The adapter may be destroyed before the network answers; the formats are then left
        // alone.
        if (self) self->InitializeFormats();
    });
}

void GoogleMobileAdverts::InitializeFormats() {
    // The cast gives null for a missing format or one of another network, which is skipped.
    if (const auto format = Interstitial().As<ASecondNetworkFormat>()) format->Initialize();
    if (const auto format = RewardedVideo().As<ASecondNetworkFormat>()) format->Initialize();
    FinishInitializing();
}

void GoogleMobileAdverts::ShowAdInspector() {
    SecondAdNetwork().OpenInspector([](const std::optional<SecondAdError>& error) {
        if (error) Debug::LogError("[GoogleMobileAdverts] Failed to show Ad Inspector: " + error->Message);
    });
}

} // namespace Qorv
