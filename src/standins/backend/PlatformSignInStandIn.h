#pragma once
// Stands in for the phone's own sign-in. It opens no window. Its user is "player" unless a debug command says
// otherwise, and the code that it gives for the back-end is just that name.

#include "framework/core/services/AService.h"
#include "framework/online/backend/IPlatformSignIn.h"
#include "standins/StandIns.h"

namespace StandIns {

class PlatformSignInStandIn : public AService<IPlatformSignIn>, public virtual IPlatformSignIn {
public:
    static void Describe(TypeBuilder<PlatformSignInStandIn>& type);

    bool IsAuthenticated() const override;
    std::string GetUserId() const override;
    std::string GetUserDisplayName() const override { return GetUserId(); }

    Task<SignInStatus> Authenticate() override;
    Task<SignInStatus> ManuallyAuthenticate() override { return Authenticate(); }
    Task<std::string> RequestServerSideAccess(bool forceRefresh) override;
    bool IsAskingPlayer() const override { return false; }
};

} // namespace StandIns
