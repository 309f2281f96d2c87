/*
 * Turns the state of the ads service into an AdvertState and applies it to the display. Both the
 * service's signal and UpdateState() pass through OnAvailabilityChange, which leads to the virtual
 * UpdateState(bool), where StateFor picks the state. Listening lasts from OnShow to OnHide.
 */
#include "framework/ads/view/VideoDisplay.h"

#include "engine/device/Device.h"
#include "engine/reflection/Describe.h"
#include "framework/ads/IAds.h"
#include "framework/core/game/AGame.h"
#include "framework/ui/state/AMultiStateBehaviour.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_ENUM(AdvertState, Unavailable, Loading, Ready, Disabled);
REGISTER_TYPE(VideoDisplay);

void VideoDisplay::Describe(TypeBuilder<VideoDisplay>& type) {
    type.Base<AViewBehaviour>();
    type.Field("AvailabilityState", &VideoDisplay::AvailabilityState_);
}

void VideoDisplay::OnShow() {
    if (const auto ads = AGame::Service<IAds>())
        ads->OnRewardedVideoAvailabilityChangeSignal().AddListener(Bind<&VideoDisplay::OnAvailabilityChange>(this));
    // Changes made while this was hidden were not heard, so the state is read afresh.
    UpdateState();
}

void VideoDisplay::OnHide() {
    if (const auto ads = AGame::Service<IAds>())
        ads->OnRewardedVideoAvailabilityChangeSignal().RemoveListener(Bind<&VideoDisplay::OnAvailabilityChange>(this));
}

void VideoDisplay::IsDisabled(bool isDisabled) {
    // Setting the same value again doesn't touch the display.
    if (std::exchange(isDisabled_, isDisabled) != isDisabled) UpdateState();
}

void VideoDisplay::UpdateState() {
    OnAvailabilityChange(IsRewardedVideoReady());
}

void VideoDisplay::OnAvailabilityChange(bool available) {
    // Videos that are turned off count as not ready, so they can't lead to Ready.
    UpdateState(available && !IsRewardedVideoTurnedOff());
}

void VideoDisplay::UpdateState(bool ready) {
    // Stored before the display is checked, so CurrentState is right even when only the warning
    // follows.
    currentState_ = StateFor(ready);
    if (AvailabilityState_) {
        AvailabilityState_->ApplyState(currentState_);
        return;
    }
    const Ref<Transform> parent = GetTransform().Parent();
    Debug::LogWarning(Format("Availability state display not set on -> {0} with parent -> {1}", GetObject().Name(),
                             parent ? parent->GetObject().Name() : ""));
}

AdvertState VideoDisplay::StateFor(bool ready) const {
    // The order sets the priority: Disabled beats a missing network, and a missing network beats a
    // loaded video. With ready true but no network, the result is Unavailable.
    if (isDisabled_ || ForceRemoveAds()) return AdvertState::Disabled;
    if (Device::Reachability() == NetworkReachability::NotReachable) return AdvertState::Unavailable;
    return ready ? AdvertState::Ready : AdvertState::Loading;
}

bool VideoDisplay::ForceRemoveAds() const {
    const auto ads = AGame::Service<IAds>();
    return ads && ads->ForceRemoveAds();
}

bool VideoDisplay::IsRewardedVideoReady() const {
    const auto ads = AGame::Service<IAds>();
    return ads && ads->IsRewardedVideoReady();
}

bool VideoDisplay::IsRewardedVideoTurnedOff() const {
    const auto ads = AGame::Service<IAds>();
    return ads && ads->IsRewardedVideoTurnedOff();
}

} // namespace Qorv
