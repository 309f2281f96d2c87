/*
 * Answers sign-in calls from one user name held in memory, which debug commands change and all
 * instances share. The two asynchronous calls first wait for the simulated platform service, whose
 * outcome may be a failure, and look at the name only afterwards. A command given during the wait
 * therefore still counts.
 */
#include "standins/backend/PlatformSignInStandIn.h"

#include "engine/app/DebugCommands.h"
#include "engine/reflection/Describe.h"

namespace StandIns {

REGISTER_TYPE(PlatformSignInStandIn);

namespace {

struct PlatformUser {
    std::string name = "player"; // Empty if there is none.
};

PlatformUser platformUser;
CLEAR_WITH_MODES(platformUser);

DEBUG_COMMAND("platform-user:NAME", "let somebody else be signed in to the phone's platform",
              [](const std::string& name) { platformUser.name = name; });
DEBUG_COMMAND("no-platform-user", "let nobody be signed in to the phone's platform", [] { platformUser.name.clear(); });

} // namespace

void PlatformSignInStandIn::Describe(TypeBuilder<PlatformSignInStandIn>& type) {
    type.Base<ABaseService>();
    type.Implements<IPlatformSignIn>();
}

// As on most phones, the user is signed in before the game starts.
bool PlatformSignInStandIn::IsAuthenticated() const {
    return !platformUser.name.empty();
}

std::string PlatformSignInStandIn::GetUserId() const {
    return platformUser.name;
}

// A failed wait gives InternalError and a missing user gives Canceled, so callers can tell the two
// apart.
Task<SignInStatus> PlatformSignInStandIn::Authenticate() {
    if (co_await WhenDue(*this, Service::Platform) == Outcome::Failure) co_return SignInStatus::InternalError;
    co_return IsAuthenticated() ? SignInStatus::Success : SignInStatus::Canceled;
}

// The forceRefresh flag changes nothing, as the name is read anew on each call.
Task<std::string> PlatformSignInStandIn::RequestServerSideAccess(bool forceRefresh) {
    if (co_await WhenDue(*this, Service::Platform) == Outcome::Failure)
        throw IOException("The platform can't be reached.");
    if (!IsAuthenticated()) throw InvalidOperationException("Nobody is signed in to the platform.");
    co_return platformUser.name;
}

} // namespace StandIns
