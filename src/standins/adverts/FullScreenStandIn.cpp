/*
 * Loads and plays full-screen adverts of the one format that Configure sets. Fetch puts an advert
 * into loaded_, and Show takes it out and hands it to the TrailerPlayer. What the player reports
 * goes out as events, and each play ends in either OnDisplayFailed or OnHidden. Another Show needs
 * another Load.
 */
#include "standins/adverts/FullScreenStandIn.h"

#include "engine/reflection/Describe.h"
#include "standins/adverts/StandInAd.h"
#include "standins/adverts/TrailerPlayer.h"

namespace StandIns {

REGISTER_TYPE(FullScreenStandIn);

void FullScreenStandIn::Configure(std::string format, TrailerKind kind) {
    format_ = std::move(format);
    kind_ = kind;
}

void FullScreenStandIn::Load(const std::string& unit) {
    if (!std::exchange(isLoading_, true)) Fetch(unit).Forget();
}

Task<> FullScreenStandIn::Fetch(std::string unit) {
    const Outcome outcome = co_await WhenDue(*this, Service::Adverts);
    isLoading_ = false;
    if (outcome == Outcome::Failure) co_return OnLoadFailed.Invoke(unit, NoStandInAd());

    const Ref<MediatedAd> ad = loaded_ = MakeAd(unit);
    OnLoaded.Invoke(unit, ad);
}

Ref<MediatedAd> FullScreenStandIn::MakeAd(const std::string& unit) const {
    return MakeStandInAd(unit, format_, "march-of-ages");
}

void FullScreenStandIn::Show(const std::string& unit) {
    // The advert is taken out before it plays, so it is used up even if the trailer doesn't open.
    if (IsReady(unit))
        Play(std::exchange(loaded_, nullptr)).Forget();
    else
        StartRoutine(Refuse(unit));
}

Routine FullScreenStandIn::Refuse(std::string unit) {
    // Lets Show return before its caller hears of the failure.
    co_await Wait::NextFrame();
    OnDisplayFailed.Invoke(unit, {MediationErrorCode::AdNotReady, "No advert is loaded for this unit."}, MakeAd(unit));
}

Task<> FullScreenStandIn::Play(Ref<MediatedAd> ad) {
    using enum TrailerPlayer::Ending;
    const std::string unit = ad->AdUnitIdentifier;
    TrailerPlayer::Listeners listeners;
    // The listeners hold this advert themselves, as loaded_ may be empty or hold the next one by
    // then.
    listeners.onDisplayed = [self = Ref(this), ad] { self->ReportDisplayed(ad); };
    listeners.onClicked = [self = Ref(this), ad] { self->OnClicked.Invoke(ad->AdUnitIdentifier, ad); };

    const TrailerPlayer::Ending ending = co_await AGame::Service<TrailerPlayer>()->Play(kind_, listeners);
    if (ending == NeverDisplayed)
        co_return OnDisplayFailed.Invoke(unit, {MediationErrorCode::AdDisplayFailed, "The trailer didn't open."}, ad);
    // The reward is told before OnHidden, so whoever acts on the closing already knows of it.
    if (ending == Watched && kind_ == TrailerKind::Rewarded) OnRewardReceived.Invoke(unit, {"reward", 1}, ad);
    OnHidden.Invoke(unit, ad);
}

// Revenue counts from the display on, so a trailer that is closed early has paid too.
void FullScreenStandIn::ReportDisplayed(const Ref<MediatedAd>& ad) const {
    OnDisplayed.Invoke(ad->AdUnitIdentifier, ad);
    OnRevenuePaid.Invoke(ad->AdUnitIdentifier, ad);
}

} // namespace StandIns
