/*
 * Answers the game's offer wall requests from memory: connecting, asking for the balance and
 * loading content each start a routine that waits for the outcome of the current mode, then raises
 * the matching event. A placement must be loaded by RequestContent before ShowContent opens its
 * window, and one showing uses that load up. The wall's rows report finished offers to Complete,
 * which keeps them in earned_ and in a file. The balance is the sum of that map, which OnCreate
 * fills again in the next session.
 */
#include "standins/offerwall/OfferWallStandIn.h"

#include "engine/app/DebugCommands.h"
#include "engine/base/Logger.h"
#include "engine/device/Files.h"
#include "engine/reflection/Describe.h"
#include "framework/ads/IAds.h"
#include "framework/view/windows/OpenWindowAndWait.h"
#include "framework/view/windows/WindowDefinition.h"
#include "standins/Journal.h"

namespace StandIns {

REGISTER_TYPE(OfferWallStandIn);

namespace {

constexpr const char* WallUnreachable = "The offer wall's network can't be reached.";

// A message takes the wall's place, so one that was always there would hide the wall for good.
bool hasMessage = false;
CLEAR_WITH_MODES(hasMessage);

void OpenWall() {
    const auto ads = AGame::Service<IAds>();
    if (!ads || !ads->ShowOfferWallIfReady("debug")) throw InvalidOperationException("The offer wall is not ready.");
}

DEBUG_COMMAND("offer-wall", "open the offer wall", OpenWall);
DEBUG_COMMAND("offer-message", "give the offer wall one message, which is shown before it", [] { hasMessage = true; });

std::filesystem::path EarningsFile() {
    return Folder() / "offer-wall.json";
}

} // namespace

void OfferWallStandIn::Describe(TypeBuilder<OfferWallStandIn>& type) {
    type.Base<ABaseService>();
    type.Implements<IOfferWallNetwork>();
    type.Field("Window", &OfferWallStandIn::Window_);
    type.Field("MessageWindow", &OfferWallStandIn::MessageWindow_);
    type.Field("MessagePlacement", &OfferWallStandIn::MessagePlacement_);
    type.Field("Currency", &OfferWallStandIn::Currency_);
}

// Text that is no JSON becomes null, and anything but an object leaves earned_ empty. Of {"a": 7,
// "b": "x"} only a is restored.
void OfferWallStandIn::OnCreate() {
    AService::OnCreate();
    if (!std::filesystem::exists(EarningsFile())) return;
    const JsonValue stored = JsonValue::TryParse(Files::ReadText(EarningsFile())).value_or(nullptr);
    if (!stored.IsObject()) return;
    for (const auto& [offerID, credits] : stored.Members())
        if (credits.IsInteger()) earned_[offerID] = credits.AsInt();
}

Routine OfferWallStandIn::AnswerConnection() {
    // Set before the events, so that a listener who asks IsConnected gets the new answer.
    isConnected_ = co_await WhenDue(*this, Service::OfferWall) == Outcome::Success;
    if (isConnected_)
        OnConnected.Dispatch();
    else
        OnConnectFailed.Dispatch(1, WallUnreachable);
}

void OfferWallStandIn::OptOutOfAdvertisingID(bool isOptedOut) {
    Record("offer-wall", "OptOutOfAdvertisingID", JsonValue::Object({{"optedOut", isOptedOut}}));
}

void OfferWallStandIn::TrackPurchase(const std::string& currencyCode, double price) {
    Record("offer-wall", "TrackPurchase", JsonValue::Object({{"currency", currencyCode}, {"price", price}}));
}

// Reports the total of all sessions, not what is new: offers of 7 and 5 give 12 at every request.
// It sums after the wait, so an offer completed meanwhile counts.
Routine OfferWallStandIn::AnswerBalance() {
    if (co_await WhenDue(*this, Service::OfferWall) == Outcome::Failure) {
        OnBalanceFailed.Dispatch(WallUnreachable);
        co_return;
    }
    int balance = 0;
    for (const auto& [offerID, credits] : earned_)
        balance += credits;
    OnBalance.Dispatch(Currency_, balance);
}

// Takes the name by value, since the routine outlives the call that passed it.
Routine OfferWallStandIn::AnswerContent(std::string name) {
    if (co_await WhenDue(*this, Service::OfferWall) == Outcome::Failure) {
        OnRequestFailed.Dispatch(WallUnreachable);
        co_return;
    }
    isLoaded_[name] = true;
    // Content can be loaded and still not ready: while a window is open, or for the message
    // placement while no message waits.
    if (IsContentReady(name)) OnContentReady.Dispatch(name);
}

bool OfferWallStandIn::IsContentReady(const std::string& name) const {
    if (isPresenting_ || (name == MessagePlacement_ && !hasMessage)) return false;
    return isLoaded_.contains(name) && isLoaded_.at(name);
}

void OfferWallStandIn::ShowContent(const std::string& name) {
    if (!IsContentReady(name)) return;
    isLoaded_[name] = false;
    if (name == MessagePlacement_) hasMessage = false;
    // Set before the routine starts, so that a second call in the same frame finds nothing ready.
    isPresenting_ = true;
    StartRoutine(Present(name));
}

Routine OfferWallStandIn::Present(std::string name) {
    co_await Wait::NextFrame();
    OnContentShown.Dispatch(name);
    co_await OpenWindowAndWait(name == MessagePlacement_ ? MessageWindow_ : Window_);
    // Cleared before the event, so that a listener can show the next loaded placement at once.
    isPresenting_ = false;
    OnContentDismissed.Dispatch(name);
}

// The first completion of an offer stands: a with 7 and then a with 9 leaves 7 and writes nothing.
void OfferWallStandIn::Complete(const std::string& offerID, int credits) {
    if (!earned_.try_emplace(offerID, credits).second) return;
    JsonValue stored = JsonValue::Object();
    for (const auto& [id, earned] : earned_)
        stored.Members().push_back({id, earned});
    Logger::Guard([&] { Files::Write(EarningsFile(), stored.ToString()); });
}

} // namespace StandIns
