#include "framework/online/auth/adapters/GooglePlayGamesAuthAdapter.h"

#include "engine/base/Finally.h"
#include "engine/reflection/Describe.h"
#include "framework/online/backend/BackendClient.h"
#include "framework/online/backend/IPlatformSignIn.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {

REGISTER_TYPE(GooglePlayGamesAuthAdapter);
REGISTER_ENUM(SignInStatus, Success, InternalError, Canceled);

std::optional<std::string> GooglePlayGamesAuthAdapter::Identity() const {
    return IdentityAt(IPlatformSignIn::Provider);
}

bool GooglePlayGamesAuthAdapter::IsAuthenticated() const {
    const auto platform = AGame::Service<IPlatformSignIn>();
    return platform && platform->IsAuthenticated();
}

Task<Ref<GooglePlayGamesAuthData>> GooglePlayGamesAuthAdapter::Authenticate(bool automatic) {
    if (IsCurrentlySigningIn()) co_return New<GooglePlayGamesAuthData>();
    IsCurrentlySigningIn(true);
    const Finally end([this] { IsCurrentlySigningIn(false); });

    bool hasUser = (AuthData() && AuthData()->IsAuthenticated()) || IsAuthenticated();
    if (!hasUser) hasUser = co_await TrySignInUser(automatic);
    if (!hasUser) co_return New<GooglePlayGamesAuthData>();
    co_return co_await RequestAccessCode();
}

Task<bool> GooglePlayGamesAuthAdapter::TrySignInUser(bool automatic) {
    try {
        const auto platform = AGame::Service<IPlatformSignIn>();
        const Task<SignInStatus> signIn = automatic ? platform->Authenticate() : platform->ManuallyAuthenticate();
        const SignInStatus status = co_await signIn;
        Debug::LogError(Log::I(this) + "AuthResultCallback: " + Engine::ToString(status));
        if (status == SignInStatus::Success) co_return true;
        Debug::LogWarning(Log::I(this) + "Login result was not successful");
    } catch (...) {
        Debug::LogError(Log::I(this) + "Login failed, read exception bellow!");
        Debug::LogException(std::current_exception());
    }
    co_return false;
}

Task<Ref<GooglePlayGamesAuthData>> GooglePlayGamesAuthAdapter::RequestAccessCode() {
    try {
        const std::string code =
            co_await AGame::Service<IPlatformSignIn>()->RequestServerSideAccess(/*forceRefresh=*/true);
        co_return New<GooglePlayGamesAuthData>(code, /*isAuthenticated=*/true);
    } catch (...) {
        Debug::LogError(Log::I(this) + "Token request failed, read exception bellow!");
        Debug::LogException(std::current_exception());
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
