/*
 * Plays the in-scene network for the game. From OnCreate on it tries to connect until that no
 * longer fails, and then IsReady tells the posters to fill. Debug commands reach Ask, which passes
 * the request on through the network's callbacks or plays a timed audio advert. Purchases that the
 * game reports end up in the journal, where tests can read them.
 */
#include "standins/posters/PosterNetworkStandIn.h"

#include "engine/app/DebugCommands.h"
#include "engine/reflection/Describe.h"
#include "standins/Journal.h"

namespace StandIns {

REGISTER_TYPE(PosterNetworkStandIn);

DEBUG_COMMAND("poster:audio|pause|resume|buy=PRODUCT", "let the posters' network ask that of the game",
              [](const std::string& request) {
                  AGame::Service<IInSceneNetwork>().As<PosterNetworkStandIn>()->Ask(request);
              });

void PosterNetworkStandIn::Describe(TypeBuilder<PosterNetworkStandIn>& type) {
    type.Base<ABaseService>();
    type.Implements<IInSceneNetwork>();
}

void PosterNetworkStandIn::OnCreate() {
    AService::OnCreate();
    StartRoutine(Connect());
}

// Tries again a second after each failure, so a mode that is changed during the game still takes
// effect. A request without an answer simply keeps the routine waiting.
Routine PosterNetworkStandIn::Connect() {
    while (co_await WhenDue(*this, Service::Posters) == Outcome::Failure)
        co_await Wait::RealSeconds(1);
    isReady_ = true;
}

void PosterNetworkStandIn::Ask(const std::string& request) {
    constexpr std::string_view buy = "buy=";
    if (request == "pause") return OnPauseGame();
    if (request == "resume") return OnResumeGame();
    // "buy=gems_1" asks for the product "gems_1".
    if (request.starts_with(buy)) return OnPurchaseRequested(request.substr(buy.size()));
    // The other requests have returned by now, so whatever passes this line is "audio".
    if (request != "audio") throw FormatException(Format("'{0}' is none of audio, pause, resume, buy=.", request));
    if (!hasAudioAds_) throw InvalidOperationException("Nothing in the game has enabled audio adverts.");
    StartRoutine(PlayAudioAd());
}

Routine PosterNetworkStandIn::PlayAudioAd() {
    // The game need not have set either callback. The second is checked only after the wait, as it
    // may have changed by then.
    if (OnAudioAdStarted) OnAudioAdStarted();
    co_await Wait::RealSeconds(AudioAdSeconds);
    if (OnAudioAdFinished) OnAudioAdFinished();
}

void PosterNetworkStandIn::ReportPurchase(const InScenePurchase& purchase, const std::string&) {
    RecordPurchase(purchase, "Purchased");
}

// Is recorded under the same name as a success. Only the outcome tells them apart: the reason
// here, "Purchased" there.
void PosterNetworkStandIn::ReportFailedPurchase(const InScenePurchase& purchase, const std::string& reason) {
    RecordPurchase(purchase, reason);
}

void PosterNetworkStandIn::RecordPurchase(const InScenePurchase& purchase, const std::string& outcome) const {
    Record("posters", "ReportPurchase",
           JsonValue::Object({{"product", purchase.ProductID},
                              {"currency", purchase.CurrencyCode},
                              {"price", static_cast<double>(purchase.LocalPrice)},
                              {"asked", purchase.IsFromNetwork},
                              {"outcome", outcome},
                              {"version", version_}}));
}

} // namespace StandIns
