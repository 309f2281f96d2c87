/*
 * Listens to the ad service's five visibility signals and keeps the set of covers now on screen.
 * The handlers all end in OnCoverChange, which updates the set and then tells TimeScale whether
 * anything is left in it. It passes on the whole state, not a step, so a repeated signal changes
 * nothing.
 */
#include "game/battle/world/PauseDuringVideo.h"

#include "engine/reflection/Describe.h"
#include "framework/ads/IAds.h"
#include "framework/core/game/AGame.h"
#include "game/battle/world/TimeScale.h"

namespace Entities {

REGISTER_TYPE(PauseDuringVideo);

void PauseDuringVideo::OnCreate() {
    AGame::OnServiceWeak<IAds>(Bind<&PauseDuringVideo::ListenTo>(this));
}

void PauseDuringVideo::ListenTo(const Ref<IAds>& ads) {
    using Self = PauseDuringVideo;
    // The cover is a template argument, so signals with equal parameters still reach separate
    // entries of the set.
    ads->OnRewardedVideoVisibleChangeSignal().AddListener(Bind<&Self::OnRewardedAdChange<Cover::Video>>(this));
    ads->OnRewardedInterstitialVisibleChangeSignal().AddListener(
        Bind<&Self::OnRewardedAdChange<Cover::RewardedInterstitial>>(this));
    ads->OnInterstitialVisibleChangeSignal().AddListener(Bind<&Self::OnInterstitialChange>(this));
    ads->OnAppOpenVisibleChangeSignal().AddListener(Bind<&Self::OnCoverChange<Cover::AppOpen>>(this));
    ads->OnOfferWallVisibleChangeSignal().AddListener(Bind<&Self::OnCoverChange<Cover::OfferWall>>(this));
}

template <PauseDuringVideo::Cover cover>
void PauseDuringVideo::OnRewardedAdChange(const std::string&, const Ref<IAdInfo>&, bool isVisible) {
    OnCoverChange<cover>(isVisible);
}

void PauseDuringVideo::OnInterstitialChange(bool isVisible, const Ref<IAdInfo>&) {
    OnCoverChange<Cover::Interstitial>(isVisible);
}

template <PauseDuringVideo::Cover cover> void PauseDuringVideo::OnCoverChange(bool isVisible) {
    if (isVisible)
        covers_.insert(cover);
    else
        covers_.erase(cover);
    // With Video and OfferWall both up, hiding Video leaves one entry and the pause holds; hiding
    // OfferWall empties the set and ends it.
    TimeScale::IsPausedByVideo(!covers_.empty());
}

} // namespace Entities
