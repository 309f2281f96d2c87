#pragma once
// The game's one way to the back-end. It knows who is signed in and keeps the token for the next start. The work is
// done on another thread; the answers come on the main thread, in the order of the calls, and never in the frame of
// the call. Tasks fail with the classes of BackendExceptions.h. See docs/framework/backend.md.
//
// A reboot brings a new client, which is signed out and finds the stored token.

#include "framework/core/services/AService.h"
#include "framework/online/backend/BackendExceptions.h"

#include <set>

namespace Qorv {

class BackendCallQueue;
class IBackend;

class BackendClient : public AService<BackendClient> {
public:
    enum class Credentials { Keep, Clear };

    static void Describe(TypeBuilder<BackendClient>& type);
    BackendClient();
    ~BackendClient() override;

    // It may be called again after a failure. Before the first call, every other fails as unreachable.
    Task<> Initialize(BackendOptions options);
    bool IsInitialized() const { return isInitialized_; }
    // Without a desktop, frames run far faster than the worker, so the client waits for it. This is for measuring the
    // other way there, and must come before Initialize.
    void NeverWaitForWorker() { mayWaitForWorker_ = false; }

    // The session. ID and name outlast a sign-out that keeps the credentials.
    bool IsSignedIn() const { return !accessToken_.empty(); }
    const std::optional<std::string>& PlayerId() const { return playerId_; }
    // As "Knight#1234", or empty while no name was chosen.
    const std::string& PlayerName() const { return playerName_; }
    // As of the last sign-in, link, unlink or fetch; none while signed out.
    const std::optional<PlayerAccountInfo>& PlayerInfo() const { return playerInfo_; }
    const std::optional<std::string>& LastNotificationDate() const { return lastNotificationDate_; }
    // Empty while signed out. It must never reach a log.
    const std::string& AccessToken() const { return accessToken_; }

    Signal<>& SignedIn() { return signedIn_; }
    Signal<>& SignedOut() { return signedOut_; }
    Signal<RequestFailedException>& SignInFailed() { return signInFailed_; }
    // The back-end no longer knows the token. The client has dropped it, and nobody is signed in.
    Signal<>& Expired() { return expired_; }

    bool SessionTokenExists() const;
    void ClearSessionToken();
    // Each profile has a stored token of its own. Throws while somebody is signed in, and for a name that isn't 1 to 30
    // letters, digits, "-" or "_".
    void SwitchProfile(const std::string& profile);

    // Accounts. While a token is stored, an anonymous sign-in only resumes it.
    Task<> SignInAnonymously(SignInRequest request);
    Task<> SignInWith(std::string provider, std::string code, SignInRequest request);
    void SignOut(Credentials credentials = Credentials::Keep);
    Task<> Link(std::string provider, std::string code, LinkRequest request);
    Task<> Unlink(std::string provider);
    Task<PlayerAccountInfo> GetPlayerInfo();
    // Gives the new full name.
    Task<std::string> UpdatePlayerName(std::string name);
    Task<std::vector<PlayerNotification>> GetNotifications();
    // The caller signs out afterwards.
    Task<> DeleteAccount();

    // Cloud save. These fail with a CloudSaveException and nothing else. A save stores all of its values or none.
    Task<> Save(CloudValues values);
    Task<CloudItems> Load(std::set<std::string> keys);
    Task<CloudItems> LoadAll();
    Task<std::vector<CloudItemKey>> ListAllKeys();
    Task<> Delete(std::string key);

    // Leaderboards.
    Task<LeaderboardVersions> GetVersions(std::string board, VersionsOptions options = {});
    Task<LeaderboardEntry> AddPlayerScore(std::string board, double score, AddScoreOptions options = {});
    Task<LeaderboardEntry> GetPlayerScore(std::string board, EntryOptions options = {});
    Task<LeaderboardEntry> GetVersionPlayerScore(std::string board, std::string version, EntryOptions options = {});
    Task<LeaderboardPage> GetScores(std::string board, PageOptions options = {});
    Task<LeaderboardPage> GetPlayerRange(std::string board, RangeOptions options = {});
    Task<LeaderboardEntriesOfPlayers> GetScoresByPlayerIds(std::string board, std::vector<std::string> playerIds,
                                                           EntryOptions options = {});

    // Server functions. The arguments are a JSON object. The result is a JSON text, so a string comes in quotes.
    Task<std::string> CallEndpoint(std::string function, JsonValue arguments);
    Task<std::string> CallModuleEndpoint(std::string module, std::string function, JsonValue arguments);

protected:
    void OnFrame() override;
    void OnDestroy() override;

private:
    template <class T, class... Parameters> using Method = T (IBackend::*)(Parameters...);

    template <class T, class... Parameters, class... Arguments>
    Task<T> Send(Method<T, Parameters...> method, Arguments... arguments);
    template <class T, class... Parameters, class... Arguments>
    Task<T> SendWithToken(std::string token, Method<T, Parameters...> method, Arguments... arguments);
    template <class T> Task<T> AsCloudSaveCall(Task<T> call);
    Task<> SignIn(std::function<Task<BackendSession>()> send);
    Task<BackendSession> ResumeOrCreateAccount(SignInRequest request);
    void BeginSession(BackendSession session);
    Task<PlayerAccountInfo> RenewPlayerInfo(Task<PlayerAccountInfo> call);
    void Expire(const std::string& token);
    void EndSession();
    void ThrowUnlessSignedOut() const;
    std::string StoredToken() const;
    std::string TokenKey() const;

    std::unique_ptr<BackendCallQueue> calls_;
    bool mayWaitForWorker_ = true;
    bool isInitialized_ = false;
    bool isSigningIn_ = false;
    std::string profile_ = "default";
    std::string accessToken_;
    std::optional<std::string> playerId_;
    std::string playerName_;
    std::optional<PlayerAccountInfo> playerInfo_;
    std::optional<std::string> lastNotificationDate_;
    Signal<> signedIn_;
    Signal<> signedOut_;
    Signal<RequestFailedException> signInFailed_;
    Signal<> expired_;
};

} // namespace Qorv
