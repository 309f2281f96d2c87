/*
 * Signs the player in at start-up and keeps the session going afterwards. LoadRoutine lets
 * LoadingTask repeat TryEachWayToSignIn until a way succeeds, and only then listens for link
 * responses and expired sessions; RenewSession later goes through the same ways. Invitations to
 * link are limited by a saved count and a timer. A deletion sets a flag that keeps the renewal
 * from signing in again meanwhile.
 */
#include "game/online/identity/KvoAuthenticationManager.h"

#include "engine/base/Finally.h"
#include "engine/reflection/Describe.h"
#include "framework/core/diagnostics/UniversalCrashAnalytics.h"
#include "framework/data/logic/ICondition.h"
#include "framework/data/variables/PravelVariables.h"
#include "framework/online/backend/BackendClient.h"
#include "framework/online/core/OrmunGameServicesManager.h"
#include "framework/online/core/WaitForRetry.h"
#include "framework/persistence/storage/SavingManager.h"
#include "framework/persistence/timers/ITimerManager.h"
#include "framework/startup/connectivity/NetworkConnectivityManager.h"

namespace Entities {

REGISTER_TYPE(KvoAuthenticationManager);

void KvoAuthenticationManager::Describe(TypeBuilder<KvoAuthenticationManager>& type) {
    using Self = KvoAuthenticationManager;
    type.Base<AuthenticationManager>();
    type.Field("AccountLinkWindowShownCount", &Self::AccountLinkWindowShownCount_);
    type.Field("AccountLinkShowPopupCondition", &Self::AccountLinkShowPopupCondition_);
    type.Field("MaxAccountLinkPopupCount", &Self::MaxAccountLinkPopupCount_);
    type.Field("PlatformLinkAccountCD", &Self::PlatformLinkAccountCD_);
}

void KvoAuthenticationManager::PopulateDependencies(TypeSet& dependencies) const {
    AuthenticationManager::PopulateDependencies(dependencies);
    dependencies.Add<NetworkConnectivityManager>();
}

Task<> KvoAuthenticationManager::LoadRoutine(Action<float> progress) {
    OrmunGameServicesManager::ReportMissingConnection();
    co_await AuthenticationManager::LoadRoutine(progress);
    co_await LoadingTask();
    // A reboot can destroy the service during the waits above, and then nothing may be attached to
    // it any more.
    if (IsDestroyed()) co_return;
    OnPlatformAccountLinkResponse().AddListener(
        Bind<&KvoAuthenticationManager::OnPlatformAccountLinkResponseHandler>(this));
    // A token refused during start-up is dealt with by LoadingTask. Listening any earlier would
    // start a second sign-in beside it.
    Client()->Expired().AddListener(Bind<&KvoAuthenticationManager::RenewSession>(this));
    RefreshPlayer();
}

Task<> KvoAuthenticationManager::LoadingTask() {
    co_await PreparePlatformAdapter();
    while (!IsDestroyed()) {
        const ZelResponse<> response = co_await TryEachWayToSignIn();
        if (response.Sucessfull()) break;
        // Holds the loop between two passes, so that a back-end out of reach isn't asked without a
        // break.
        co_await WaitForRetry(response.FailureReason().value_or(""));
    }
    co_await ShowNotifications();
}

Task<ZelResponse<>> KvoAuthenticationManager::TryEachWayToSignIn() {
    bool tokenMayBeGood = false;
    if (SessionTokenExists()) {
        const ZelResponse<> resumed = co_await AnonymousSignIn({.createAccount = false});
        if (resumed.Sucessfull()) co_return resumed;
        // Only a lost call leaves the token in doubt. After any other error it is given up, and
        // the platform may replace it.
        tokenMayBeGood = resumed.ErrorCode() == RequestFailedException::Unreachable;
    }
    // The platform's sign-in would replace the token, which is the only key to an account that isn't linked.
    if (!tokenMayBeGood) {
        const ZelResponse<> asUser = co_await SignInPlatform(CurrentPlatformAdapter(), {.createAccount = true});
        // Nor may a lost call give a player who has an account on another device a second one here.
        if (asUser.Sucessfull() || asUser.ErrorCode() == RequestFailedException::Unreachable) co_return asUser;
    }
    // Reached in two cases. If the token may still be good, this tries it once more and so returns
    // to its account; if the platform has refused, it creates a new one.
    co_return co_await AnonymousSignIn({.createAccount = true});
}

// Signed out, the player could neither link the account nor save it for the rest of the run.
void KvoAuthenticationManager::RenewSession() {
    // A deletion ends the session on purpose, and a renewal would create another account at once.
    if (!isDeletingAccount_) TryEachWayToSignIn().Forget();
}

void KvoAuthenticationManager::SetPlayerID(const std::string& playerID) {
    AuthenticationManager::SetPlayerID(playerID);
    UniversalCrashAnalytics::SetCustomKey("PlayerID", playerID);
}

void KvoAuthenticationManager::OnDestroy() {
    TerminatePlatformAdapter();
    AuthenticationManager::OnDestroy();
}

bool KvoAuthenticationManager::TryToShowAccountLinkPopup(const Action<>& onCompleted) {
    if (!MayInviteToLink()) return false;
    const Task<> invitation = DisplayPlatformSign();
    invitation.Forget();
    if (onCompleted) invitation.OnDone(onCompleted);

    // Counted and saved when the window opens, not when it closes, so quitting in between doesn't
    // earn the player another invitation.
    AccountLinkWindowShownCount_->SetValue(AccountLinkWindowShownCount_->GetValue() + 1);
    AccountLinkWindowShownCount_->SaveValue();
    AGame::Service<ITimerManager>()->CreateTimer(PLATFORM_LINK_POPUP_CD_ID, PlatformLinkAccountCD_.Value());
    return true;
}

bool KvoAuthenticationManager::MayInviteToLink() const {
    if (!CurrentPlatformAdapter() || IsLinkedToPlatform()) return false;
    if (!ConditionExtensions::TryEvaluate(AccountLinkShowPopupCondition_)) return false;
    const int shownCount = AccountLinkWindowShownCount_->GetValue();
    const auto timers = AGame::Service<ITimerManager>();
    // With a limit of 4, a count of 3 still allows one more invitation and a count of 4 none.
    if (shownCount >= MaxAccountLinkPopupCount_ || !timers) return false;
    // A negative count skips the pause: at -1 the player is invited even while the timer runs,
    // which raises the count to 0, and from then on the timer holds.
    return shownCount < 0 || !timers->IsTimerRunning(PLATFORM_LINK_POPUP_CD_ID);
}

Task<bool> KvoAuthenticationManager::DeleteAccountWithData() {
    isDeletingAccount_ = true;
    // Clears the flag however the routine ends, so that sessions are renewed again after a failed
    // deletion.
    const Finally end([this] { isDeletingAccount_ = false; });
    try {
        // The back-end comes first. If it fails, the exception skips the next two steps, and the
        // player keeps both the session and the local saves.
        co_await Client()->DeleteAccount();
        Client()->SignOut(BackendClient::Credentials::Clear);
        SavingManager::Instance()->DeleteAllForGood();
        co_return true;
    } catch (...) {
        co_return false;
    }
}

} // namespace Entities
