/*
 * Gets an access code for the phone's user and hands it to the back-end client, to sign in or to
 * link. The base class calls Authenticate first, which makes sure of a user through TrySignInUser
 * and then calls RequestAccessCode; the data goes on to SignInWithPlatform or LinkAccount. A
 * refusal comes back as unauthenticated data, but a RequestFailedException passes through to the
 * base, which puts it into the response. Callers can thus tell an unreachable service from a
 * refusal.
 */
#include "framework/online/auth/adapters/GooglePlayGamesAuthAdapter.h"

#include "engine/base/Finally.h"
#include "engine/reflection/Describe.h"
#include "framework/core/services/ServiceTimeout.h"
#include "framework/online/backend/BackendClient.h"
#include "framework/online/backend/IPlatformSignIn.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(GooglePlayGamesAuthAdapter);
REGISTER_ENUM(SignInStatus, Success, InternalError, Canceled);

namespace {

// Silence says nothing about the player, who may well have an account. So it fails like a lost connection.
Task<> RequireAnswer(Callback<bool()> hasAnswered) {
    const auto platform = AGame::Service<IPlatformSignIn>();
    // The time limit is for the platform, not for the player: once a question is on the screen,
    // the wait ends here and the caller awaits the task without a limit.
    const auto isAnswering = [&] { return !platform || hasAnswered() || platform->IsAskingPlayer(); };
    if (!co_await HappensWithin(ServiceTimeoutSeconds, isAnswering))
        throw RequestFailedException(RequestFailedException::Unreachable, "The platform doesn't answer.");
}

} // namespace

std::optional<std::string> GooglePlayGamesAuthAdapter::Identity() const {
    return IdentityAt(IPlatformSignIn::Provider);
}

bool GooglePlayGamesAuthAdapter::IsAuthenticated() const {
    const auto platform = AGame::Service<IPlatformSignIn>();
    return platform && platform->IsAuthenticated();
}

Task<Ref<GooglePlayGamesAuthData>> GooglePlayGamesAuthAdapter::Authenticate(bool automatic) {
    // This has to come before the guard below, or a refused second call would clear the flag of
    // the one still running.
    if (IsCurrentlySigningIn()) co_return New<GooglePlayGamesAuthData>();
    IsCurrentlySigningIn(true);
    // Clears the flag on every way out, exceptions included, so that another try is possible.
    const Finally end([this] { IsCurrentlySigningIn(false); });

    // A user known from the last proof or from the platform saves the login, but a new code is
    // requested all the same.
    bool hasUser = (AuthData() && AuthData()->IsAuthenticated()) || IsAuthenticated();
    if (!hasUser) hasUser = co_await TrySignInUser(automatic);
    if (!hasUser) co_return New<GooglePlayGamesAuthData>();
    co_return co_await RequestAccessCode();
}

Task<bool> GooglePlayGamesAuthAdapter::TrySignInUser(bool automatic) {
    try {
        const auto platform = AGame::Service<IPlatformSignIn>();
        const Task<SignInStatus> signIn = automatic ? platform->Authenticate() : platform->ManuallyAuthenticate();
        co_await RequireAnswer([&] { return signIn.IsDone(); });
        const SignInStatus status = co_await signIn;
        Debug::LogError(Log::I(this) + "AuthResultCallback: " + Engine::ToString(status));
        if (status == SignInStatus::Success) co_return true;
        Debug::LogWarning(Log::I(this) + "Login result was not successful");
    } catch (const RequestFailedException&) {
        // Rethrown so that the handler below doesn't turn silence into false, which would read as
        // a player without a platform user.
        throw;
    } catch (...) {
        Debug::LogError(Log::I(this) + "Login failed, read exception bellow!");
        Debug::LogException(std::current_exception());
    }
    co_return false;
}

Task<Ref<GooglePlayGamesAuthData>> GooglePlayGamesAuthAdapter::RequestAccessCode() {
    try {
        const Task<std::string> code =
            AGame::Service<IPlatformSignIn>()->RequestServerSideAccess(/*forceRefresh=*/true);
        co_await RequireAnswer([&] { return code.IsDone(); });
        // Only a code that has arrived makes the data authenticated.
        co_return New<GooglePlayGamesAuthData>(co_await code, /*isAuthenticated=*/true);
    } catch (const RequestFailedException&) {
        throw;
    } catch (...) {
        Debug::LogError(Log::I(this) + "Token request failed, read exception bellow!");
        Debug::LogException(std::current_exception());
        // The base turns this into "Player Auth Failed"; the cause is only in the log.
        co_return New<GooglePlayGamesAuthData>();
    }
}

Task<> GooglePlayGamesAuthAdapter::SignInWithPlatform(Ref<GooglePlayGamesAuthData> data, SignInRequest request) {
    return AGame::Service<BackendClient>()->SignInWith(IPlatformSignIn::Provider, data->ServerAuthCode, request);
}

Task<> GooglePlayGamesAuthAdapter::LinkAccount(Ref<GooglePlayGamesAuthData> data, LinkRequest request) {
    return AGame::Service<BackendClient>()->Link(IPlatformSignIn::Provider, data->ServerAuthCode, request);
}

Task<> GooglePlayGamesAuthAdapter::UnlinkAccount() {
    return UnlinkFrom(IPlatformSignIn::Provider);
}

} // namespace Qorv
