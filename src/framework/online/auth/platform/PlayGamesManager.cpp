/*
 * Runs the platform sign-in and turns its result into a LoginStatus, two events and a task. Both
 * entry points, Initialize and ManuallyAuthenticate, end in TakeOutcome, which stores the outcome
 * and tells the listeners. An empty signInStatus_ means that no outcome is known, and isLoggingIn_
 * tells a running attempt from one that hasn't begun.
 */
#include "framework/online/auth/platform/PlayGamesManager.h"

#include "engine/reflection/Describe.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(PlayGamesManager);

void PlayGamesManager::Describe(TypeBuilder<PlayGamesManager>& type) {
    type.Base<ABaseServiceManager>();
    type.Field("InitializeOnStart", &PlayGamesManager::InitializeOnStart_);
}

void PlayGamesManager::OnStart() {
    if (InitializeOnStart_) Initialize();
}

void PlayGamesManager::Initialize() {
    if (signInStatus_) return;
    isLoggingIn_ = true;
    TakeOutcome(AGame::Service<IPlatformSignIn>()->Authenticate()).Forget();
}

void PlayGamesManager::ManuallyAuthenticate() {
    if (isLoggingIn_) return;
    // The old outcome goes before the new attempt starts, so IsLoggedIn is false while the user is
    // being asked. It also lets Initialize run below, since that returns early once an outcome is
    // known.
    const bool wasInitialized = std::exchange(signInStatus_, std::nullopt).has_value();
    isLoggingIn_ = true;
    onStatusChange_.Invoke(LoginStatus::LoggingIn);
    if (wasInitialized) return TakeOutcome(AGame::Service<IPlatformSignIn>()->ManuallyAuthenticate()).Forget();

    Debug::LogWarning("[PlayGamesManager].ManuallyAuthenticate() Initialize was newer called, this should not happen!");
    Initialize();
}

Task<> PlayGamesManager::TakeOutcome(Task<SignInStatus> signIn) {
    const SignInStatus outcome = co_await signIn;
    signInStatus_ = outcome;
    // Status puts this flag before the stored outcome, so it must be down before the event, or
    // listeners would be told LoggingIn again.
    isLoggingIn_ = false;
    onStatusChange_.Invoke(Status());
    if (outcome != SignInStatus::Success) co_return;
    onLoggedIn_.Invoke();
    // A second success, after a manual attempt, finds the task already done, hence Try.
    loginTaskSource_.TrySetResult();
}

PlayGamesManager::LoginStatus PlayGamesManager::Status() const {
    if (isLoggingIn_) return LoginStatus::LoggingIn;
    if (!signInStatus_) return LoginStatus::Undefined;
    switch (*signInStatus_) {
    case SignInStatus::Success: return LoginStatus::LoggedIn;
    case SignInStatus::InternalError: return LoginStatus::Error;
    case SignInStatus::Canceled: return LoginStatus::Canceled;
    }
    throw ArgumentOutOfRangeException(Format("Unknown sign-in status {0}", int(*signInStatus_)));
}

Task<std::string> PlayGamesManager::GetServerSideAccessCode() const {
    if (!IsLoggedIn()) throw InvalidOperationException("User is not logged in");
    co_return co_await AGame::Service<IPlatformSignIn>()->RequestServerSideAccess(/*forceRefresh=*/false);
}

std::string PlayGamesManager::GetUserID() const {
    return IsLoggedIn() ? AGame::Service<IPlatformSignIn>()->GetUserId() : "";
}

std::string PlayGamesManager::GetUserDisplayName() const {
    return IsLoggedIn() ? AGame::Service<IPlatformSignIn>()->GetUserDisplayName() : "";
}

} // namespace Qorv
