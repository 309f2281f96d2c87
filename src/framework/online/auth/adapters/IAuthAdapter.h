#pragma once
// Connects accounts to one platform's users: it gets the platform's proof of who the user is, and hands it to the
// back-end.

#include "engine/Engine.h"
#include "framework/online/backend/BackendRecords.h"
#include "framework/online/backend/ZelResponse.h"

namespace Qorv {

class IAuthAdapter {
public:
    virtual ~IAuthAdapter() = default;

    // Whether the signed-in account is linked to a user of this platform.
    virtual bool HasIdentity() const = 0;
    // Once before the first sign-in, and once at the end.
    virtual Task<> Prepare() = 0;
    virtual void Terminate() = 0;
    virtual Task<> UnlinkAccount() = 0;
    virtual Task<ZelResponse<>> SignIn(SignInRequest request) = 0;
    virtual Task<ZelResponse<>> LinkAccount(LinkRequest request) = 0;
};

} // namespace Qorv
