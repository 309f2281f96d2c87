/*
 * Shows whether a rewarded video can be watched now, and how many of those that an offer needs
 * have been watched. Showing the display, setting an offer and the signals of the ads service all
 * lead to a refresh. The parameterless UpdateState asks the service whether a video is ready,
 * OnAvailabilityChange rules out videos that are turned off, and UpdateState(bool) adds the
 * network state and fills the widgets.
 */
#include "framework/offers/view/AdvertDisplay.h"

#include "engine/device/Device.h"
#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "engine/widgets/Slider.h"
#include "framework/ads/IAds.h"
#include "framework/core/game/AGame.h"
#include "framework/offers/caches/OfferGlobalData.h"
#include "framework/ui/state/AMultiStateBehaviour.h"
#include "framework/ui/state/AToggleableBehaviour.h"

namespace Qorv {

REGISTER_TYPE(AdvertDisplay);

void AdvertDisplay::Describe(TypeBuilder<AdvertDisplay>& type) {
    type.Base<AViewBehaviour>();
    type.Field("AvailabilityState", &AdvertDisplay::AvailabilityState_);
    type.Field("MultiAdToggleState", &AdvertDisplay::MultiAdToggleState_);
    type.Field("AdCountText", &AdvertDisplay::AdCountText_);
    type.Field("AdProgressSlider", &AdvertDisplay::AdProgressSlider_);
}

void AdvertDisplay::OnShow() {
    if (const auto ads = AGame::Service<IAds>()) {
        ads->OnRewardedVideoAvailabilityChangeSignal().AddListener(Bind<&AdvertDisplay::OnAvailabilityChange>(this));
        ads->OnRewardedVideoCompletedSignal().AddListener(Bind<&AdvertDisplay::OnVideoCompleted>(this));
    }
    // The signals report changes alone, so the present state has to be asked for once.
    UpdateState();
}

void AdvertDisplay::OnHide() {
    const auto ads = AGame::Service<IAds>();
    if (!ads) return;
    ads->OnRewardedVideoAvailabilityChangeSignal().RemoveListener(Bind<&AdvertDisplay::OnAvailabilityChange>(this));
    ads->OnRewardedVideoCompletedSignal().RemoveListener(Bind<&AdvertDisplay::OnVideoCompleted>(this));
}

void AdvertDisplay::SetOffer(std::string offerID, int totalAdCountRequired) {
    offerID_ = std::move(offerID);
    totalAdCountRequired_ = totalAdCountRequired;
    UpdateState();
}

void AdvertDisplay::UpdateState() {
    const auto ads = AGame::Service<IAds>();
    // Without an ads service no video counts as ready.
    OnAvailabilityChange(ads && ads->IsRewardedVideoReady());
}

void AdvertDisplay::OnAvailabilityChange(bool available) {
    const auto ads = AGame::Service<IAds>();
    // Checked here because the signal's value arrives directly, without passing through
    // UpdateState first. Videos that are turned off count as not ready, so an online player sees
    // the Loading state.
    UpdateState(available && ads && !ads->IsRewardedVideoTurnedOff());
}

void AdvertDisplay::UpdateState(bool ready) {
    const bool isOnline = Device::Reachability() != NetworkReachability::NotReachable;
    // Being offline outweighs a video that is ready: without a network the state is Unavailable
    // either way.
    currentState_ = !isOnline ? AdvertState::Unavailable : ready ? AdvertState::Ready : AdvertState::Loading;
    if (AvailabilityState_) AvailabilityState_->ApplyState(currentState_);
    // While offline, the count and the slider keep what they last showed.
    if (isOnline) ShowCount();
}

void AdvertDisplay::ShowCount() {
    const bool needsSeveral = totalAdCountRequired_ > 1;
    // The stored count matters only if several videos are needed. With 3 needed and 1 watched the
    // text is "1/3" and the slider stands at 1 between 0 and 3. With 1 needed the text is "0/1"
    // and the slider isn't touched.
    const int watched = needsSeveral ? WatchedCount() : 0;
    if (MultiAdToggleState_) MultiAdToggleState_->State(needsSeveral);
    if (AdCountText_) AdCountText_->Content(Format("{0}/{1}", watched, totalAdCountRequired_));
    if (!needsSeveral || !AdProgressSlider_) return;
    // The range is set before the value, so that the value is applied within the range of this
    // offer and not of an earlier one.
    AdProgressSlider_->MinValue(0);
    AdProgressSlider_->MaxValue(float(totalAdCountRequired_));
    AdProgressSlider_->Value(float(watched));
}

// Without the stores, or without this cache in them, the offer counts as not watched yet.
int AdvertDisplay::WatchedCount() const {
    const auto stores = OfferGlobalData::Instance();
    const Ref<IOfferAdWatchedCache> counts = stores ? stores->OfferAdWatchedCache() : nullptr;
    return counts ? counts->GetWatchedCount(offerID_) : 0;
}

} // namespace Qorv
