#pragma once
// Keeps the state of the phone's own sign-in, for features that need the platform's user and no account. It signs the
// user in silently when it starts, and with a question on request.

#include "framework/core/services/AService.h"
#include "framework/online/backend/IPlatformSignIn.h"

namespace Qorv {

class PlayGamesManager : public AServiceManager<PlayGamesManager> {
public:
    enum class LoginStatus { Undefined, LoggingIn, LoggedIn, Error, Canceled };

    static void Describe(TypeBuilder<PlayGamesManager>& type);

    LoginStatus Status() const;
    bool IsLoggedIn() const { return signInStatus_ == SignInStatus::Success; }
    // Also before any sign-in has begun.
    bool IsTryingToLogin() const { return !signInStatus_; }
    bool IsLoggedOut() const { return !IsTryingToLogin() && !IsLoggedIn(); }
    // Done at the first success. It never fails.
    Task<> LoginTask() const { return loginTaskSource_.GetTask(); }
    Event<>& OnLoggedIn() { return onLoggedIn_; }
    Event<LoginStatus>& OnStatusChange() { return onStatusChange_; }

    void Initialize();
    void ManuallyAuthenticate();

    // The first fails, and the others are empty, unless the user is logged in.
    Task<std::string> GetServerSideAccessCode() const;
    std::string GetUserID() const;
    std::string GetUserDisplayName() const;

protected:
    void OnStart() override;

private:
    Task<> TakeOutcome(Task<SignInStatus> signIn);

    bool InitializeOnStart_ = true;

    Event<> onLoggedIn_;
    Event<LoginStatus> onStatusChange_;
    TaskSource<> loginTaskSource_;
    bool isLoggingIn_ = false;
    std::optional<SignInStatus> signInStatus_;
};

} // namespace Qorv
