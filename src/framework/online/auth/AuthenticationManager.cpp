/*
 * Signs the player in, links platform accounts and keeps the player's ID, name and unread
 * notifications up to date on top of BackendClient. LoadRoutine() has to run first, since it
 * fetches the client that most of the other methods use without a check. The client's signals then
 * keep the two player variables current, while sign-in and link calls turn failures into a
 * ZelResponse for the caller. Each sign-in also feeds a queue of notifications, which
 * ShowNotifications() later empties one window at a time.
 */
#include "framework/online/auth/AuthenticationManager.h"

#include "engine/base/Strings.h"
#include "engine/device/Preferences.h"
#include "engine/reflection/Describe.h"
#include "framework/data/variables/AVariable.h"
#include "framework/loader/LoaderDisplayHider.h"
#include "framework/online/auth/adapters/AbsentPlatformAdapters.h"
#include "framework/online/auth/adapters/CustomIDAdapters.h"
#include "framework/online/auth/adapters/GooglePlayGamesAuthAdapter.h"
#include "framework/online/backend/BackendClient.h"
#include "framework/online/core/OrmunGameServicesManager.h"
#include "framework/utils/logging/Debug.h"
#include "framework/view/windows/OpenWindowAndWait.h"
#include "framework/view/windows/WindowManager.h"

namespace Qorv {

REGISTER_TYPE(AuthenticationManager);

namespace {

// The code counts only together with the exception type, so an equal number carried by another
// kind of error is not taken for a refusal.
bool IsRefusal(const ZelResponse<>& response, int errorCode) {
    return response.ErrorCode() == errorCode && ErrorAs<AuthenticationException>(response.Exception());
}

// Goes from the specific to the general: refusals by the authentication service, then errors that
// are not failed requests, then the codes of failed requests. The switch must stay behind the type
// check, because its codes have a meaning for RequestFailedException alone.
std::string ExplainFailure(const ZelResponse<>& response) {
    if (IsRefusal(response, AuthenticationException::InvalidParameters)) return "Parameter is empty or invalid.";
    if (IsRefusal(response, AuthenticationException::InvalidUserState))
        return "Player is not authorized to perform this operation.";

    const std::string reason = response.FailureReason().value_or("");
    if (!ErrorAs<RequestFailedException>(response.Exception()))
        return "API call failed due to unexpected error Message: " + reason;
    switch (response.ErrorCode()) {
    case RequestFailedException::Unreachable: return "API call failed due to network error";
    case RequestFailedException::InvalidToken: return "Access token is invalid/expired";
    default:
        return Format("API call failed due to unexpected error code {0}, Message: {1}", response.ErrorCode(), reason);
    }
}

} // namespace

void AuthenticationManager::Describe(TypeBuilder<AuthenticationManager>& type) {
    using Self = AuthenticationManager;
    type.Base<ABaseLoadableServiceManager>();
    type.Field("AccountResolutionWindow", &Self::AccountResolutionWindow_);
    type.Field("PlatformSignInWindow", &Self::PlatformSignInWindow_);
    type.Field("NotificationWindow", &Self::NotificationWindow_);
    type.Field("PlayerIdVariable", &Self::PlayerIdVariable_);
    type.Field("PlayerNameVariable", &Self::PlayerNameVariable_);
    type.Field("GooglePlayGamesAdapter", &Self::GooglePlayGamesAdapter_);
    type.Field("AppleGameCenterAdapter", &Self::AppleGameCenterAdapter_);
    type.Field("CrazyGamesAdapter", &Self::CrazyGamesAdapter_);
    type.Field("EpicAdapter", &Self::EpicAdapter_);
    type.Field("EpicOpenIDAdapter", &Self::EpicOpenIDAdapter_);
}

// The session

void AuthenticationManager::PopulateDependencies(TypeSet& dependencies) const {
    dependencies.Add<WindowManager, OrmunGameServicesManager>();
}

Task<> AuthenticationManager::LoadRoutine(Action<float> progress) {
    using Self = AuthenticationManager;
    // IsSignedIn(), PlayerId() and the name getters cope with a null client before this line has
    // run; the calls that sign in, sign out or change the name do not.
    client_ = AGame::Service<BackendClient>();
    client_->SignedIn().AddListener(Bind<&Self::RefreshPlayer>(this));
    client_->SignedOut().AddListener(Bind<&Self::OnSignedOut>(this));
    client_->SignInFailed().AddListener(Bind<&Self::OnSignInFailed>(this));
    client_->Expired().AddListener(Bind<&Self::OnSessionExpired>(this));
    co_return;
}

void AuthenticationManager::RefreshPlayer() {
    SetPlayerID(PlayerId().value_or(""));
    // The variable gets the name without its suffix: "Ann#1234" is stored as "Ann".
    // PlayerFullName() keeps the whole.
    SetPlayerName(SplitNameAndSuffix(client_->PlayerName()).name);
}

// Both are emptied so that nothing bound to the variables goes on showing the player who left. An
// expired session, by contrast, is just logged and leaves them filled.
void AuthenticationManager::OnSignedOut() {
    SetPlayerID("");
    SetPlayerName("");
}

void AuthenticationManager::OnSignInFailed(const RequestFailedException& failure) {
    Debug::LogErrorFormat("{0}Sign in failed with error code: {1}", Log::I(this), failure.ErrorCode());
}

void AuthenticationManager::OnSessionExpired() {
    Debug::LogWarning(Log::I(this) + "$Session expired, player needs to relogin");
}

void AuthenticationManager::SetPlayerID(const std::string& playerID) {
    if (PlayerIdVariable_) PlayerIdVariable_->SetValue(playerID);
}

void AuthenticationManager::SetPlayerName(const std::string& playerName) {
    if (PlayerNameVariable_) PlayerNameVariable_->SetValue(playerName);
}

// Signing in

bool AuthenticationManager::IsSignedIn() const {
    return client_ && client_->IsSignedIn();
}

Task<ZelResponse<>> AuthenticationManager::AnonymousSignIn(SignInRequest request) {
    // Starts out valid, so a player who is already signed in counts as a success without a new
    // request, and still gets the notifications.
    auto response = ZelResponse<>::GetValidResponse();
    try {
        if (!IsSignedIn()) co_await client_->SignInAnonymously(request);
    } catch (const RequestFailedException&) {
        Debug::LogException(std::current_exception());
        // The handler just stores the failure, because C++ allows no co_await inside a catch
        // block. The notifications are taken in after it, for both outcomes.
        response = ZelResponse<>::GetInvalidResponse(std::current_exception());
    }
    co_await TakeInNotifications(response);
    co_return response;
}

// A null adapter is answered with an invalid response, so the result of CurrentPlatformAdapter()
// can be passed in unchecked. A failed sign-in is logged here and also returned, and it may bring
// notifications of its own.
Task<ZelResponse<>> AuthenticationManager::SignInPlatform(Ref<IAuthAdapter> adapter, SignInRequest request) {
    if (!adapter) {
        Debug::LogError(Log::I(this) + "Adapter is null");
        co_return ZelResponse<>::GetInvalidResponse("Platform adapter unavailable");
    }
    const std::string logPrefix = LogPrefix(adapter);
    const ZelResponse<> response = co_await adapter->SignIn(request);
    if (!response.Sucessfull()) Debug::LogError(logPrefix + ExplainFailure(response));
    co_await TakeInNotifications(response);
    co_return response;
}

std::string AuthenticationManager::LogPrefix(const Ref<IAuthAdapter>& adapter) const {
    return Format("{0}({1}) ", Log::I(this), Log::Caller(adapter).name);
}

// Keeps the stored credentials, so this ends the session without forgetting the player.
// ClearSessionToken() is the separate step that drops the token.
void AuthenticationManager::AnonymousSignOut() {
    client_->SignOut(BackendClient::Credentials::Keep);
}

bool AuthenticationManager::SessionTokenExists() const {
    return client_->SessionTokenExists();
}

void AuthenticationManager::ClearSessionToken() {
    client_->ClearSessionToken();
}

void AuthenticationManager::SwitchProfile(const std::string& profile) {
    Logger::Guard([&] { client_->SwitchProfile(profile); });
}

// The platform

Ref<IAuthAdapter> AuthenticationManager::CurrentPlatformAdapter() const {
    return GooglePlayGamesAdapter_;
}

Task<> AuthenticationManager::PreparePlatformAdapter() {
    return GooglePlayGamesAdapter_ ? GooglePlayGamesAdapter_->Prepare() : Task<>();
}

void AuthenticationManager::TerminatePlatformAdapter() {
    if (GooglePlayGamesAdapter_) GooglePlayGamesAdapter_->Terminate();
}

Task<ZelResponse<>> AuthenticationManager::LinkPlatform(Ref<IAuthAdapter> adapter, LinkRequest request) {
    // This answer stands when there is no adapter, so the response signal below fires on that path
    // as well.
    auto response = ZelResponse<>::GetInvalidResponse("No platform adapter available");
    if (adapter) {
        const std::string logPrefix = LogPrefix(adapter);
        response = co_await adapter->LinkAccount(request);
        Debug::LogErrorFormat("{0}LinkResponse: successful: {1}", logPrefix, response.Sucessfull() ? "True" : "False");
        if (response.Sucessfull())
            onPlatformAccountLinked_.Dispatch();
        else
            HandleLinkFailure(logPrefix, response);
    } else {
        Debug::LogError(Log::I(this) + *response.FailureReason());
    }
    // Fires once for every attempt, after the success signal or the failure handling. A listener
    // that cares about success alone can use onPlatformAccountLinked_ instead.
    onPlatformAccountLinkResponse_.Dispatch(response);
    co_return response;
}

void AuthenticationManager::HandleLinkFailure(const std::string& logPrefix, const ZelResponse<>& response) {
    Debug::LogErrorFormat("{0}Link failure reason: {1} Message: {2}", logPrefix, response.FailureReason().value_or(""),
                          response.Exception() ? MessageOf(response.Exception()) : "");
    if (IsRefusal(response, AuthenticationException::AccountAlreadyLinked)) {
        Debug::LogError(logPrefix + "This user is already linked with another account. Opening Resolution Window");
        // Not awaited, so LinkPlatform() reports its response without waiting for the player to
        // close the window.
        DisplayAccountResolutionWindow().Forget();
    } else if (IsRefusal(response, AuthenticationException::AccountLinkLimitExceeded)) {
        Debug::LogError(logPrefix + "Player has already reached the limit of links for this provider type.");
    } else {
        Debug::LogError(logPrefix + ExplainFailure(response));
    }
}

// Opens a window during loading and takes the loader's display away until it is closed. With no
// window or no WindowManager it ends at once and leaves the loader alone.
Task<> AuthenticationManager::ShowOverLoader(Ref<WindowDefinition> window) {
    if (!window || !AGame::Service<WindowManager>()) co_return;
    // Held and not awaited yet, so that the loader can be hidden before the wait begins. Awaiting
    // here would leave the window behind the loader until it was closed.
    const Task<bool> closed = OpenWindowAndWait(window);
    const auto hider = AGame::Service<LoaderDisplayHider>();
    if (hider) hider->SetVisible(false, /*immediate=*/false);
    co_await closed;
    if (hider) hider->SetVisible(true, /*immediate=*/false);
}

// The player

std::optional<std::string> AuthenticationManager::PlayerId() const {
    return client_ ? client_->PlayerId() : std::nullopt;
}

bool AuthenticationManager::HasChangedName() const {
    return client_ && !client_->PlayerName().empty();
}

// A player without a name gets one made from the ID: "a1b2c3d4" gives "Player_a1b2c3". A shorter
// ID is used whole, and no ID gives "Player_Undefined".
std::string AuthenticationManager::PlayerFullName() const {
    return HasChangedName() ? client_->PlayerName() : FallBackUserName();
}

std::string AuthenticationManager::FallBackUserName() const {
    constexpr std::size_t ShownLength = 6;
    const std::optional<std::string> id = PlayerId();
    return "Player_" + (id ? id->substr(0, ShownLength) : "Undefined");
}

AuthenticationManager::NameAndSuffix AuthenticationManager::SplitNameAndSuffix(std::string_view fullUserName) {
    // Without a '#', rfind returns the largest possible value and min turns it into the length, so
    // the whole text is the name and the suffix is empty. With several, the last one splits:
    // "A#b#12" gives "A#b" and "#12", and the suffix keeps its mark.
    const std::size_t mark = std::min(fullUserName.rfind('#'), fullUserName.size());
    return {std::string(fullUserName.substr(0, mark)), std::string(fullUserName.substr(mark))};
}

Task<ZelResponse<std::string>> AuthenticationManager::ChangePlayerName(std::string userName) {
    try {
        const std::string fullName = co_await client_->UpdatePlayerName(userName);
        // The variable takes the name as it was asked for, while the signal and the response carry
        // the full name that the back-end returned, suffix included.
        SetPlayerName(userName);
        nameChangedSignal_.Dispatch(fullName);
        co_return ZelResponse<std::string>::GetValidResponse(fullName);
    } catch (...) {
        Debug::LogErrorFormat("{0}Error while trying to change username to '{1}'", Log::I(this), userName);
        Debug::LogException(std::current_exception());
        co_return ZelResponse<std::string>::GetInvalidResponse(std::current_exception());
    }
}

Task<PlayerAccountInfo> AuthenticationManager::GetPlayerInfoAsync() {
    // The answer is also kept in playerInfo_. A failed request throws before the assignment, so
    // the previous info survives and the caller gets the exception.
    playerInfo_ = co_await client_->GetPlayerInfo();
    co_return *playerInfo_;
}

std::string AuthenticationManager::GetExternalIds(const PlayerAccountInfo& playerInfo) {
    std::string ids;
    for (const PlayerIdentity& identity : playerInfo.identities)
        ids += identity.typeId + " ";
    return ids.empty() ? "None" : ids;
}

// Notifications

Task<> AuthenticationManager::TakeInNotifications(ZelResponse<> response) {
    std::vector<PlayerNotification> notifications;
    if (response.Sucessfull())
        notifications = co_await FetchNotificationsIfUnread();
    else if (const auto refusal = ErrorAs<AuthenticationException>(response.Exception()))
        notifications = refusal->Notifications();
    std::ranges::move(notifications, std::back_inserter(notificationsQueue_));
}

// The back-end's list begins with the first that the player ever had.
Task<std::vector<PlayerNotification>> AuthenticationManager::FetchNotificationsIfUnread() {
    std::vector<PlayerNotification> notifications;
    try {
        const std::optional<std::string> newest = client_->LastNotificationDate();
        // The newest date decides whether a request is worth making. With 100 as the last read
        // date, a newest of 100 fetches nothing and 101 fetches the list, from which the next step
        // removes what was already read.
        if (newest && Parse<std::int64_t>(*newest) > LastReadNotificationDate())
            notifications = co_await client_->GetNotifications();
        std::erase_if(notifications, HasBeenRead);
    } catch (...) {
        // A failure is logged and goes no further, so trouble with notifications does not turn a
        // successful sign-in into a failed one.
        Debug::LogException(std::current_exception());
    }
    co_return notifications;
}

bool AuthenticationManager::HasBeenRead(const PlayerNotification& notification) {
    std::int64_t createdAt = 0;
    // A date that can't be read counts as unread, so the notification is shown and not silently
    // dropped. A date equal to the last read one counts as read.
    return TryParse(notification.createdAt, createdAt) && createdAt <= LastReadNotificationDate();
}

Task<> AuthenticationManager::ShowNotifications() {
    while (!notificationsQueue_.empty() && !IsDestroyed()) {
        PlayerNotification oldest = std::move(notificationsQueue_.front());
        // Taken out before the wait, because the queue may grow while the window is open. The loop
        // looks at the queue and at IsDestroyed() again after each window.
        notificationsQueue_.pop_front();
        co_await ShowNotification(std::move(oldest));
    }
}

// One whose window never came stays unread, and is fetched again at the next start. So does one whose date can't be
// read, which must not end the start-up.
Task<> AuthenticationManager::ShowNotification(PlayerNotification notification) {
    if (!co_await OpenWindowAndWait(NotificationWindow_, notification)) co_return;
    Logger::Guard([&] {
        const auto createdAt = Parse<std::int64_t>(notification.createdAt);
        // The stored date moves forward only. If it is 200 and a notification of 150 is shown
        // late, it stays 200, so the newer ones do not come back.
        if (createdAt > LastReadNotificationDate()) LastReadNotificationDate(createdAt);
    });
}

std::int64_t AuthenticationManager::LastReadNotificationDate() {
    // The default of "0" makes every notification with a positive date unread until the first one
    // has been shown.
    return Parse<std::int64_t>(Preferences::GetString(LAST_READ_NOTIFICATION_DATE_KEY, "0"));
}

void AuthenticationManager::LastReadNotificationDate(std::int64_t date) {
    Preferences::SetString(LAST_READ_NOTIFICATION_DATE_KEY, std::to_string(date));
}

} // namespace Qorv
