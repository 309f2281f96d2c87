/*
 * Offers the back-end's methods as tasks and keeps the session that they need. Requests go through
 * Send, which packs a method of IBackend and its arguments into a job for the call queue; OnFrame
 * then lets the queue finish the tasks. SendWithToken adds the session's token and ends the
 * session if the back-end refuses it. BeginSession and EndSession set and clear the session's
 * state, while the stored token outlives both the session and the client. Initialize must have
 * connected the queue before a request can succeed.
 */
#include "framework/online/backend/BackendClient.h"

#include "engine/base/Finally.h"
#include "engine/device/Device.h"
#include "engine/device/Preferences.h"
#include "engine/reflection/Describe.h"
#include "framework/online/backend/BackendCallQueue.h"
#include "framework/online/backend/IBackend.h"
#include "framework/online/backend/IBackendProvider.h"

#include <algorithm>

namespace Qorv {

REGISTER_TYPE(BackendClient);

namespace {

bool IsProfileName(const std::string& name) {
    constexpr std::size_t LongestName = 30;
    // The letter is taken as unsigned because std::isalnum is undefined for negative values, which
    // bytes beyond ASCII can have as plain char. "test-2" passes; "test 2" doesn't, because of the
    // space.
    const auto isAllowed = [](unsigned char letter) { return std::isalnum(letter) || letter == '-' || letter == '_'; };
    return !name.empty() && name.size() <= LongestName && std::ranges::all_of(name, isAllowed);
}

} // namespace

void BackendClient::Describe(TypeBuilder<BackendClient>& type) {
    type.Base<ABaseService>();
}

// The constructor and destructor stand here because the unique_ptr needs the complete
// BackendCallQueue, which the header only declares.
BackendClient::BackendClient() : calls_(std::make_unique<BackendCallQueue>()) {}

BackendClient::~BackendClient() = default;

void BackendClient::OnFrame() {
    calls_->Update();
}

void BackendClient::OnDestroy() {
    AService::OnDestroy();
    calls_->Disconnect();
}

Task<> BackendClient::Initialize(BackendOptions options) {
    using Pace = BackendCallQueue::Pace;
    // A retry after a failed Open keeps the queue's connection and only sends Open again. Without
    // a provider the queue stays unconnected, and the call below fails as unreachable.
    if (const auto provider = AGame::Service<IBackendProvider>(); provider && !calls_->IsConnected())
        calls_->Connect(provider, mayWaitForWorker_ && !Device::HasDesktop() ? Pace::InStep : Pace::Free);
    co_await Send(&IBackend::Open, std::move(options));
    isInitialized_ = true;
}

// The job owns its arguments and shares only the result, so the worker never looks into this coroutine's frame.
template <class T, class... Parameters, class... Arguments>
Task<T> BackendClient::Send(Method<T, Parameters...> method, Arguments... arguments) {
    // The packaged task catches what the method throws and keeps it in its future. So the queue
    // sees such a job as done, and the exception comes out at result.get() below.
    std::packaged_task<T(IBackend&)> job(
        [method, ... arguments = std::move(arguments)](IBackend& backend) { return (backend.*method)(arguments...); });
    std::future<T> result = job.get_future();
    // This throws only if the call was lost or given up. Otherwise the job has run by the time it
    // returns, so result.get() doesn't block the main thread.
    co_await calls_->Add(BackendWorker::Job([job = std::move(job)](IBackend& backend) mutable { job(backend); }));
    co_return result.get();
}

// The token is a copy from the time of the call. The session may change during the wait, and
// Expire has to compare the token that was refused, not the current one.
template <class T, class... Parameters, class... Arguments>
Task<T> BackendClient::SendWithToken(std::string token, Method<T, Parameters...> method, Arguments... arguments) {
    try {
        co_return co_await Send(method, token, std::move(arguments)...);
    } catch (const RequestFailedException& failure) {
        if (failure.ErrorCode() == RequestFailedException::InvalidToken) Expire(token);
        throw;
    }
}

// A late refusal of an earlier session's token, or that of a call made while signed out, must not cost a good token.
void BackendClient::Expire(const std::string& token) {
    // While signed out, accessToken_ is empty too, so an empty token would match it below and
    // announce an expiry.
    if (token.empty()) return;
    // Both comparisons come before either is acted on, since clearing changes what they compare
    // with. If the token of session A is refused after session B has begun and been stored,
    // neither matches and B stays.
    const bool isStored = token == StoredToken();
    const bool isInUse = token == accessToken_;
    if (isStored) ClearSessionToken();
    if (isInUse) EndSession();
    if (isStored || isInUse) expired_.Dispatch();
}

bool BackendClient::SessionTokenExists() const {
    return !StoredToken().empty();
}

void BackendClient::ClearSessionToken() {
    // A running session goes on, as it uses accessToken_ and not the stored token.
    Preferences::DeleteKey(TokenKey());
    Preferences::Save();
}

void BackendClient::SwitchProfile(const std::string& profile) {
    ThrowUnlessSignedOut();
    if (!IsProfileName(profile))
        throw AuthenticationException(AuthenticationException::InvalidParameters, "That is no name for a profile.");
    profile_ = profile;
    // ID and name may remain from an earlier session of the old profile. The checks come first, so
    // a refused switch changes nothing.
    playerId_.reset();
    playerName_.clear();
}

void BackendClient::ThrowUnlessSignedOut() const {
    // The flag covers the wait for an answer, when there is no access token yet but a second
    // sign-in or a profile switch would already collide with the first.
    if (IsSignedIn() || isSigningIn_)
        throw AuthenticationException(AuthenticationException::InvalidUserState, "A player is signed in already.");
}

std::string BackendClient::StoredToken() const {
    return Preferences::GetEncryptedString(TokenKey());
}

std::string BackendClient::TokenKey() const {
    // The profile is part of the key, as in "Backend.SessionToken.default", so switching the
    // profile changes which token is found, and the others stay stored.
    return "Backend.SessionToken." + profile_;
}

Task<> BackendClient::SignInAnonymously(SignInRequest request) {
    return SignIn([=, this] { return ResumeOrCreateAccount(request); });
}

Task<> BackendClient::SignInWith(std::string provider, std::string code, SignInRequest request) {
    return SignIn([=, this] { return Send(&IBackend::SignIn, provider, code, request); });
}

Task<> BackendClient::SignIn(std::function<Task<BackendSession>()> send) {
    BackendSession session;
    try {
        ThrowUnlessSignedOut();
        // The flag is set only after the check. A sign-in refused because another is running
        // therefore leaves that one's flag alone.
        isSigningIn_ = true;
        // This runs as the try block is left, before the handler below, so a listener of
        // signInFailed_ finds the flag down and can start a new attempt.
        const Finally end([this] { isSigningIn_ = false; });
        session = co_await send();
    } catch (const RequestFailedException& failure) {
        signInFailed_.Dispatch(failure);
        throw;
    }
    // The session begins outside the try block, so a failure in here isn't announced as a failed
    // sign-in.
    BeginSession(std::move(session));
}

Task<BackendSession> BackendClient::ResumeOrCreateAccount(SignInRequest request) {
    // If the back-end refuses the stored token, SendWithToken drops it and this attempt fails. No
    // account is created in its place; only a further attempt gets to the next line.
    if (std::string token = StoredToken(); !token.empty()) return SendWithToken(std::move(token), &IBackend::Resume);
    if (request.createAccount) return Send(&IBackend::CreateAccount);
    throw AuthenticationException(AuthenticationException::AccountNotFound, "This device has no account.");
}

// The token is the only key to an account that isn't linked, so it goes to the disk at once.
void BackendClient::BeginSession(BackendSession session) {
    // A token that is stored already costs no write to the disk.
    if (session.token != StoredToken()) {
        Preferences::SetEncryptedString(TokenKey(), session.token);
        Preferences::Save();
    }
    accessToken_ = std::move(session.token);
    // The ID is copied before the record is moved away two lines below.
    playerId_ = session.record.id;
    playerName_ = std::move(session.fullName);
    playerInfo_ = std::move(session.record);
    lastNotificationDate_ = std::move(session.lastNotificationDate);
    // The signal comes last, so its listeners see the complete session.
    signedIn_.Dispatch();
}

void BackendClient::SignOut(Credentials credentials) {
    // This must be read before EndSession clears the token that it depends on. Signing out twice
    // thus gives one signal, but the second call can still clear the credentials.
    const bool wasSignedIn = IsSignedIn();
    EndSession();
    if (credentials == Credentials::Clear) {
        ClearSessionToken();
        playerId_.reset();
        playerName_.clear();
    }
    if (wasSignedIn) signedOut_.Dispatch();
}

void BackendClient::EndSession() {
    // ID, name and stored token stay, for SignOut to decide on. No signal is sent here, because
    // SignOut and Expire each send their own.
    accessToken_.clear();
    playerInfo_.reset();
    lastNotificationDate_.reset();
}

Task<> BackendClient::Link(std::string provider, std::string code, LinkRequest request) {
    co_await RenewPlayerInfo(SendWithToken(accessToken_, &IBackend::Link, provider, code, request));
}

Task<> BackendClient::Unlink(std::string provider) {
    co_await RenewPlayerInfo(SendWithToken(accessToken_, &IBackend::Unlink, provider));
}

Task<PlayerAccountInfo> BackendClient::GetPlayerInfo() {
    return RenewPlayerInfo(SendWithToken(accessToken_, &IBackend::Record));
}

Task<PlayerAccountInfo> BackendClient::RenewPlayerInfo(Task<PlayerAccountInfo> call) {
    const PlayerAccountInfo record = co_await call;
    // The player may have signed out or changed during the wait. The record is kept only if it
    // belongs to whoever is signed in now, but the caller gets it in any case.
    if (IsSignedIn() && record.id == playerId_) playerInfo_ = record;
    co_return record;
}

Task<std::string> BackendClient::UpdatePlayerName(std::string name) {
    const std::optional<std::string> renamed = playerId_;
    const std::string fullName = co_await SendWithToken(accessToken_, &IBackend::Rename, name);
    // The name is kept only if the client still holds the ID that it had at the call. It therefore
    // survives a sign-out that keeps the credentials, but isn't given to another player.
    if (playerId_ == renamed) playerName_ = fullName;
    co_return fullName;
}

Task<std::vector<PlayerNotification>> BackendClient::GetNotifications() {
    return SendWithToken(accessToken_, &IBackend::Notices);
}

Task<> BackendClient::DeleteAccount() {
    return SendWithToken(accessToken_, &IBackend::DeleteAccount);
}

Task<> BackendClient::Save(CloudValues values) {
    return AsCloudSaveCall(SendWithToken(accessToken_, &IBackend::Save, std::move(values)));
}

Task<CloudItems> BackendClient::Load(std::set<std::string> keys) {
    // The optional tells this call from LoadAll, which passes nullopt to the same method. An empty
    // set is still a set and doesn't turn into a request without keys.
    return AsCloudSaveCall(SendWithToken(accessToken_, &IBackend::Load, std::optional(std::move(keys))));
}

Task<CloudItems> BackendClient::LoadAll() {
    return AsCloudSaveCall(SendWithToken(accessToken_, &IBackend::Load, std::nullopt));
}

Task<std::vector<CloudItemKey>> BackendClient::ListAllKeys() {
    return AsCloudSaveCall(SendWithToken(accessToken_, &IBackend::Keys));
}

Task<> BackendClient::Delete(std::string key) {
    return AsCloudSaveCall(SendWithToken(accessToken_, &IBackend::Delete, std::move(key)));
}

// Cloud save's callers catch only this class, and any other would fail start-up.
template <class T> Task<T> BackendClient::AsCloudSaveCall(Task<T> call) {
    try {
        co_return co_await call;
    } catch (const RequestFailedException& failure) {
        // The error code is kept, so callers can still tell the failures apart. A refused token
        // has already been dealt with by SendWithToken, inside the awaited call.
        throw CloudSaveException(failure.ErrorCode(), failure.Message());
    } catch (const std::exception& error) {
        // An exception of another class has no error code to pass on, so it is reported as
        // unreachable, with its own text.
        throw CloudSaveException(RequestFailedException::Unreachable, error.what());
    }
}

Task<LeaderboardVersions> BackendClient::GetVersions(std::string board, VersionsOptions options) {
    return SendWithToken(accessToken_, &IBackend::Versions, board, options);
}

Task<LeaderboardEntry> BackendClient::AddPlayerScore(std::string board, double score, AddScoreOptions options) {
    return SendWithToken(accessToken_, &IBackend::AddScore, board, score, options);
}

Task<LeaderboardEntry> BackendClient::GetPlayerScore(std::string board, EntryOptions options) {
    // This and GetVersionPlayerScore share one method of the back-end; nullopt stands for no
    // particular version.
    return SendWithToken(accessToken_, &IBackend::Entry, board, std::nullopt, options);
}

Task<LeaderboardEntry> BackendClient::GetVersionPlayerScore(std::string board, std::string version,
                                                            EntryOptions options) {
    return SendWithToken(accessToken_, &IBackend::Entry, board, std::optional(version), options);
}

Task<LeaderboardPage> BackendClient::GetScores(std::string board, PageOptions options) {
    return SendWithToken(accessToken_, &IBackend::Page, board, options);
}

Task<LeaderboardPage> BackendClient::GetPlayerRange(std::string board, RangeOptions options) {
    return SendWithToken(accessToken_, &IBackend::Around, board, options);
}

Task<LeaderboardEntriesOfPlayers>
BackendClient::GetScoresByPlayerIds(std::string board, std::vector<std::string> playerIds, EntryOptions options) {
    return SendWithToken(accessToken_, &IBackend::EntriesOf, board, std::move(playerIds), options);
}

Task<std::string> BackendClient::CallEndpoint(std::string function, JsonValue arguments) {
    // A function outside a module is sent as a call with an empty module name.
    return CallModuleEndpoint({}, std::move(function), std::move(arguments));
}

Task<std::string> BackendClient::CallModuleEndpoint(std::string module, std::string function, JsonValue arguments) {
    return SendWithToken(accessToken_, &IBackend::Call, module, function, std::move(arguments));
}

} // namespace Qorv
