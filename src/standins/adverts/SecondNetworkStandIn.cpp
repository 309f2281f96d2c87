/*
 * Answers the calls of the second network through callbacks, each from a coroutine. Start and Load
 * wait on the mode of the adverts service, but only Load can fail by it. A successful load hands
 * over a new SecondStandInAd, which then plays and reports on its own.
 */
#include "standins/adverts/SecondNetworkStandIn.h"

#include "engine/reflection/Describe.h"
#include "standins/adverts/SecondStandInAd.h"

namespace StandIns {

REGISTER_TYPE(SecondNetworkStandIn);

void SecondNetworkStandIn::Describe(TypeBuilder<SecondNetworkStandIn>& type) {
    type.Base<ABaseService>();
    type.Implements<ISecondAdNetwork>();
}

Routine SecondNetworkStandIn::ReportStarted(Action<> onStarted) {
    co_await UntilDue(Service::Adverts); // The failures of the mode are left for the loads.
    onStarted();
}

void SecondNetworkStandIn::OpenInspector(std::function<void(const std::optional<SecondAdError>&)> onClosed) {
    StartRoutine(RefuseInspector(std::move(onClosed)));
}

Routine SecondNetworkStandIn::RefuseInspector(std::function<void(const std::optional<SecondAdError>&)> onClosed) {
    // The wait keeps the callback from running inside the caller's own OpenInspector call.
    co_await Wait::NextFrame();
    onClosed(SecondAdError{1, "The stand-in has no inspector.", ""});
}

void SecondNetworkStandIn::Load(SecondAdFormat format, const std::string& unit, const SecondAdRequest&,
                                LoadCallback onAnswer) {
    Fetch(format, unit, std::move(onAnswer)).Forget();
}

// The unit is taken by value because the coroutine outlives the reference that Load was given.
Task<> SecondNetworkStandIn::Fetch(SecondAdFormat format, std::string unit, LoadCallback onAnswer) {
    const Outcome outcome = co_await WhenDue(*this, Service::Adverts);
    if (outcome == Outcome::Failure)
        co_return onAnswer(nullptr, SecondAdError{3, "No advert.", "The stand-in is set to fail."});
    // Exactly one of the two arguments is filled: an advert without an error here, an error with a
    // null advert above.
    onAnswer(New<SecondStandInAd>(format, unit), std::nullopt);
}

} // namespace StandIns
