#pragma once
// The adapter of the phone's own sign-in, IPlatformSignIn, and the only one that the game uses. It asks for a fresh
// access code each time, since a code is good for one use. A platform that doesn't answer makes a sign-in fail as
// unreachable.

#include "framework/online/auth/adapters/AAuthAdapter.h"

namespace Qorv {

class GooglePlayGamesAuthData : public AAuthData {
public:
    GooglePlayGamesAuthData() = default;
    GooglePlayGamesAuthData(std::string serverAuthCode, bool isAuthenticated)
        : AAuthData(isAuthenticated), ServerAuthCode(std::move(serverAuthCode)) {}

    const std::string ServerAuthCode;
};

class GooglePlayGamesAuthAdapter : public AAuthAdapterBase<GooglePlayGamesAuthData> {
public:
    using AAuthAdapterBase::LinkAccount;

    std::string AdapterName() const override { return "Google Play Games"; }
    std::optional<std::string> Identity() const override;
    // Whether the platform has a signed-in user, whatever the account.
    bool IsAuthenticated() const;

    // While one authentication runs, a second fails at once.
    Task<Ref<GooglePlayGamesAuthData>> Authenticate(bool automatic) override;
    Task<> SignInWithPlatform(Ref<GooglePlayGamesAuthData> data, SignInRequest request) override;
    Task<> LinkAccount(Ref<GooglePlayGamesAuthData> data, LinkRequest request) override;
    Task<> UnlinkAccount() override;

private:
    Task<bool> TrySignInUser(bool automatic);
    Task<Ref<GooglePlayGamesAuthData>> RequestAccessCode();
};

} // namespace Qorv
