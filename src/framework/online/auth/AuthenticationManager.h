#pragma once
// The player's account: signing in and out, the link to the platform's user, ID and name, and the notifications that
// the back-end has for the player. It signs nobody in by itself; a subclass does so during start-up.
//
// A failure of the back-end is logged and comes back in the response. See docs/framework/accounts.md.

#include "framework/core/services/AService.h"
#include "framework/online/auth/adapters/IAuthAdapter.h"

#include <deque>

namespace Qorv {

template <class T> class AVariable;
class AppleGameCenterAuthAdapter;
class BackendClient;
class CrazyGamesAuthAdapter;
class EOSAuthAdapter;
class EOSOpenIDAuthAdapter;
class GooglePlayGamesAuthAdapter;
class RequestFailedException;
class WindowDefinition;

class AuthenticationManager : public ALoadableServiceManager<AuthenticationManager> {
public:
    struct NameAndSuffix {
        std::string name;
        std::string suffix; // With its "#".
    };

    static constexpr std::string_view LAST_READ_NOTIFICATION_DATE_KEY = "Zel.Authentication.LastReadNotificationDate";

    static void Describe(TypeBuilder<AuthenticationManager>& type);

    // Signing in. Signing out keeps the stored token, with which an anonymous sign-in returns to the account.
    bool IsSignedIn() const;
    Task<ZelResponse<>> AnonymousSignIn(SignInRequest request);
    Task<ZelResponse<>> SignInPlatform(Ref<IAuthAdapter> adapter, SignInRequest request);
    void AnonymousSignOut();
    bool SessionTokenExists() const;
    void ClearSessionToken();
    void SwitchProfile(const std::string& profile);

    // The platform. If its user belongs to another account, a link also opens the resolution window.
    Ref<IAuthAdapter> CurrentPlatformAdapter() const;
    Task<> PreparePlatformAdapter();
    void TerminatePlatformAdapter();
    bool IsLinkedToPlatform() const { return IsLinkedToPlatform(CurrentPlatformAdapter()); }
    bool IsLinkedToPlatform(const Ref<IAuthAdapter>& adapter) const { return adapter && adapter->HasIdentity(); }
    Task<ZelResponse<>> LinkPlatform(LinkRequest request) { return LinkPlatform(CurrentPlatformAdapter(), request); }
    Task<ZelResponse<>> LinkPlatform(Ref<IAuthAdapter> adapter, LinkRequest request);
    Signal<>& OnPlatformAccountLinked() { return onPlatformAccountLinked_; }
    // After every attempt.
    Signal<ZelResponse<>>& OnPlatformAccountLinkResponse() { return onPlatformAccountLinkResponse_; }
    // These end when their window has closed.
    Task<> DisplayAccountResolutionWindow() { return ShowOverLoader(AccountResolutionWindow_); }
    Task<> DisplayPlatformSign() { return ShowOverLoader(PlatformSignInWindow_); }

    // The player. A full name is "Knight#1234"; until one is chosen, the fall-back name takes its place.
    std::optional<std::string> PlayerId() const;
    bool HasChangedName() const;
    std::string PlayerFullName() const;
    std::string FallBackUserName() const;
    std::string PlayerName() const { return SplitNameAndSuffix(PlayerFullName()).name; }
    std::string PlayerNameSuffix() const { return SplitNameAndSuffix(PlayerFullName()).suffix; }
    static NameAndSuffix SplitNameAndSuffix(std::string_view fullUserName);
    // The response and the signal carry the new full name.
    Task<ZelResponse<std::string>> ChangePlayerName(std::string userName);
    Signal<std::string>& NameChangedSignal() { return nameChangedSignal_; }

    // The record that was last fetched. A fetch that fails, fails its task.
    const std::optional<PlayerAccountInfo>& PlayerInfo() const { return playerInfo_; }
    Task<PlayerAccountInfo> GetPlayerInfo() { return GetPlayerInfoAsync(); }
    Task<PlayerAccountInfo> GetPlayerInfoAsync();
    static std::string GetExternalIds(const PlayerAccountInfo& playerInfo);

    // Shows those that the sign-ins have gathered, one after the other.
    Task<> ShowNotifications();
    // When the newest one that the player has seen was made.
    static std::int64_t LastReadNotificationDate();
    static void LastReadNotificationDate(std::int64_t date);

protected:
    void PopulateDependencies(TypeSet& dependencies) const override;
    Task<> LoadRoutine(Action<float> progress) override;

    virtual void SetPlayerID(const std::string& playerID);
    virtual void SetPlayerName(const std::string& playerName);
    // Calls those two with what the back-end says.
    void RefreshPlayer();
    const Ref<BackendClient>& Client() const { return client_; }

private:
    void OnSignedOut();
    void OnSignInFailed(const RequestFailedException& failure);
    void OnSessionExpired();

    Task<> TakeInNotifications(ZelResponse<> response);
    Task<std::vector<PlayerNotification>> FetchNotificationsIfUnread();
    static bool HasBeenRead(const PlayerNotification& notification);
    Task<> ShowNotification(PlayerNotification notification);
    void HandleLinkFailure(const std::string& logPrefix, const ZelResponse<>& response);
    std::string LogPrefix(const Ref<IAuthAdapter>& adapter) const;
    static Task<> ShowOverLoader(Ref<WindowDefinition> window);

    Ref<WindowDefinition> AccountResolutionWindow_, PlatformSignInWindow_, NotificationWindow_;
    Ref<AVariable<std::string>> PlayerIdVariable_, PlayerNameVariable_;
    Ref<GooglePlayGamesAuthAdapter> GooglePlayGamesAdapter_;
    // Builds for other platforms use these in its place.
    Ref<AppleGameCenterAuthAdapter> AppleGameCenterAdapter_;
    Ref<CrazyGamesAuthAdapter> CrazyGamesAdapter_;
    Ref<EOSAuthAdapter> EpicAdapter_;
    Ref<EOSOpenIDAuthAdapter> EpicOpenIDAdapter_;

    Ref<BackendClient> client_;
    Signal<> onPlatformAccountLinked_;
    Signal<ZelResponse<>> onPlatformAccountLinkResponse_;
    Signal<std::string> nameChangedSignal_;
    std::optional<PlayerAccountInfo> playerInfo_;
    std::deque<PlayerNotification> notificationsQueue_;
};

} // namespace Qorv
