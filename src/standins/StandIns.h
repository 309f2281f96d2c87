#pragma once
// What the stand-ins for outside services share: each service has a mode, which says when and how its calls are
// answered. See docs/framework/stand-ins.md.
//
//     StandIns::Set("store=slow:2");
//
//     Task<> StoreStandIn::Connect() {
//         if (co_await WhenDue(*this, Service::Store) == Outcome::Failure) co_return onFailed_.Invoke();
//         onConnected_.Invoke();
//     }

#include "engine/Engine.h"
#include "engine/reflection/Enum.h"

#include <filesystem>

// For a static that a debug command sets: like a mode, it outlasts a reboot, but not a test.
#define CLEAR_WITH_MODES(...) ENGINE_AT_START_UP(::StandIns::AddResetStep([] { __VA_ARGS__ = {}; }))

namespace StandIns {

using namespace Qorv;

enum class Service {
    Network,
    Adverts,
    OfferWall,
    Posters,
    Analytics,
    Attribution,
    Consent,
    Reminders,
    Push,
    Store,
    Backend,
    Platform
};

enum class Outcome { Success, Failure };

struct Mode {
    enum class Kind { Ok, Slow, Fail, FailSome, Silent };

    Kind kind = Kind::Ok;
    double delaySeconds = 0; // Of Slow.
    int failuresLeft = 0;    // Of FailSome, which turns into Ok after the last.
};

// "NAME=MODE", with ok, slow:SECONDS, fail, fail:COUNT or silent. Throws a FormatException for anything else.
void Set(std::string_view setting);
Mode ModeOf(Service service);
Signal<Service>& OnModeSet();

// Finishes when the answer to a call that is made now is due: never in this frame, later while the service is slow, and
// not while it is silent. If the stand-in is destroyed meanwhile, whoever awaits the task is dropped.
Task<Outcome> WhenDue(Component& standIn, Service service);
// The wait alone, for a call that can be slow but can't fail. It uses up none of the failures of "fail:COUNT".
Wait UntilDue(Service service);
// For a stand-in that asks by itself, with the unscaled time of the call.
bool IsDue(Service service, double calledAt);
// For a call that has to answer on the spot. It uses up one of the failures of "fail:COUNT".
Outcome TakeOutcome(Service service);

// The stand-ins' own folder inside the data folder. It may not exist yet.
std::filesystem::path Folder();

// Every service is ok again, and all that was declared with CLEAR_WITH_MODES is forgotten. For tests.
void Reset();
bool AddResetStep(void (*step)());

} // namespace StandIns
