#pragma once
// The phone's own sign-in, which knows who holds the device and vouches for that user to the back-end.

#include "engine/Engine.h"

namespace Qorv {

enum class SignInStatus { Success, InternalError, Canceled };

class IPlatformSignIn {
public:
    // The provider under which the back-end keeps this platform's users.
    static constexpr const char* Provider = "platform";

    virtual ~IPlatformSignIn() = default;

    virtual bool IsAuthenticated() const = 0;
    // Both are empty until a user is signed in.
    virtual std::string GetUserId() const = 0;
    virtual std::string GetUserDisplayName() const = 0;

    // The first never shows anything; the second may ask the player.
    virtual Task<SignInStatus> Authenticate() = 0;
    virtual Task<SignInStatus> ManuallyAuthenticate() = 0;
    // The code with which the back-end signs the user in or links them. Fails if there is no user.
    virtual Task<std::string> RequestServerSideAccess(bool forceRefresh) = 0;
    // The player may take any time over it; otherwise the platform's silence counts as a failure.
    virtual bool IsAskingPlayer() const = 0;
};

} // namespace Qorv
