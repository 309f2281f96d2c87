/*
 * Turns one run of the TrailerPlayer into the listener calls of a second-network advert. The
 * constructor fixes whether it is rewarded and fills in the response; Show spends the advert and
 * starts Play, which reports the rest. Dispose clears the listener, which silences whatever is
 * still to come.
 */
#include "standins/adverts/SecondStandInAd.h"

#include "standins/adverts/TrailerPlayer.h"

namespace StandIns {

SecondStandInAd::SecondStandInAd(SecondAdFormat format, const std::string& unit)
    : isRewarded_(format == SecondAdFormat::RewardedVideo) {
    response_->ResponseId = unit;
    response_->MediationAdapterClassName = "SecondStandIn";
    response_->AdSourceId = "house";
    response_->AdSourceName = "House adverts";
    response_->AdSourceInstanceId = "trailer";
    response_->AdSourceInstanceName = "Trailer";
}

void SecondStandInAd::Show() {
    // The exchange marks the advert as spent before it plays, so a second Show, or one after
    // Dispose, does nothing.
    if (!std::exchange(isSpent_, true)) Play(Ref(this)).Forget();
}

// Static with a Ref, so that the coroutine and the lambdas keep the advert alive even if its owner
// lets go during the show.
Task<> SecondStandInAd::Play(Ref<SecondStandInAd> ad) {
    using enum TrailerPlayer::Ending;
    TrailerPlayer::Listeners listeners;
    listeners.onDisplayed = [ad] { ad->ReportOpened(); };
    listeners.onClicked = [ad] {
        if (ad->listener_) ad->listener_->OnClicked();
    };

    const TrailerKind kind = ad->isRewarded_ ? TrailerKind::Rewarded : TrailerKind::Unrewarded;
    const TrailerPlayer::Ending ending = co_await AGame::Service<TrailerPlayer>()->Play(kind, listeners);
    if (!ad->listener_) co_return;
    if (ending == NeverDisplayed) co_return ad->listener_->OnShowFailed({2, "The trailer didn't open.", ""});
    if (ending == Watched && ad->isRewarded_) ad->listener_->OnRewardEarned();
    // Checked again because the reward call may have disposed of the advert.
    if (ad->listener_) ad->listener_->OnClosed();
}

void SecondStandInAd::ReportOpened() const {
    if (listener_) listener_->OnOpened();
    if (listener_) listener_->OnImpressionRecorded();
    if (listener_) listener_->OnPaid({10'000, "Precise"});
}

void SecondStandInAd::Dispose() {
    isSpent_ = true;
    listener_ = nullptr;
}

} // namespace StandIns
