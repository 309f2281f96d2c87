#pragma once
// The game's account service. Start-up doesn't get past it until somebody is signed in: the player of the stored token,
// else the platform's user, else a new account. A session that expires later is renewed in the same way. It also
// invites the player to link the account, and deletes it.

#include "framework/data/values/UTimeSpan.h"
#include "framework/online/auth/AuthenticationManager.h"

namespace Qorv {
class ICondition;
class PravelIntVariable;
} // namespace Qorv

namespace Entities {

class KvoAuthenticationManager : public AuthenticationManager {
public:
    static constexpr const char* PLATFORM_LINK_POPUP_CD_ID = "PlatformLinkPopupCD";

    static void Describe(TypeBuilder<KvoAuthenticationManager>& type);

    // True if the invitation opens; the callback then comes when it has closed.
    bool TryToShowAccountLinkPopup(const Action<>& onCompleted);
    // After a success no save file is written any more, so the caller has to quit.
    Task<bool> DeleteAccountWithData();

protected:
    void PopulateDependencies(TypeSet& dependencies) const override;
    Task<> LoadRoutine(Action<float> progress) override;
    void SetPlayerID(const std::string& playerID) override;
    void OnDestroy() override;

private:
    Task<> LoadingTask();
    Task<ZelResponse<>> TryEachWayToSignIn();
    void RenewSession();
    void OnPlatformAccountLinkResponseHandler(const ZelResponse<>&) { RefreshPlayer(); }
    bool MayInviteToLink() const;

    Ref<PravelIntVariable> AccountLinkWindowShownCount_;
    Ref<ICondition> AccountLinkShowPopupCondition_;
    int MaxAccountLinkPopupCount_ = 4;
    UTimeSpan PlatformLinkAccountCD_;

    bool isDeletingAccount_ = false;
};

} // namespace Entities
