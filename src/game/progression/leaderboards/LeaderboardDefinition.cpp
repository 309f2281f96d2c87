/*
 * Keeps one board's score, version and last rank in step with the back-end. Initialize connects
 * the updaters, fetches the version, then the player's entry, then the last period's rank; after
 * that, AddScore stores a total and uploads it. When a period ends, the timer leads to
 * SyncWithServerAndRestart, which enters the new version and looks up the rank in the old one. The
 * state of a run lives in run_. It can change during a co_await, so several methods compare the
 * version before and after, and drop an answer that comes too late.
 */
#include "game/progression/leaderboards/LeaderboardDefinition.h"

#include "engine/base/Clock.h"
#include "engine/graphics/Sprite.h"
#include "engine/reflection/Describe.h"
#include "framework/online/auth/AuthenticationManager.h"
#include "framework/persistence/timers/TimerHandler.h"
#include "framework/ui/badges/GlobalNotificationHolder.h"
#include "framework/utils/logging/Debug.h"
#include "game/progression/leaderboards/OnlineLeaderboardsManager.h"
#include "game/progression/leaderboards/OnlineLeaderboardsSO.h"
#include "game/progression/leaderboards/updaters/ALeaderboardUpdater.h"

namespace Entities {

REGISTER_ENUM(LeaderboardVariant, AllTime, Weekly);
REGISTER_ENUM(LeaderboardLoadingState, Ready, Loading, Unavailable);
REGISTER_TYPE(LeaderboardDefinition);
REGISTER_TYPE(LeaderboardDefinitionProvider);

void LeaderboardDefinition::Describe(TypeBuilder<LeaderboardDefinition>& type) {
    using Self = LeaderboardDefinition;
    type.Base<AUniqueDefinition>();
    type.Field("NotificationHolder", &Self::NotificationHolder_);
    type.Field("LeaderboardScoreImage", &Self::LeaderboardScoreImage_);
    type.Field("Variant", &Self::Variant_);
    type.Field("LeaderboardUpdaters", &Self::LeaderboardUpdaters_);
    type.Field("MaxEntries", &Self::MaxEntries_);
}

void LeaderboardDefinition::PopulateUpdaterDependencies(TypeSet& dependencies) const {
    for (const Ref<ALeaderboardUpdater>& updater : LeaderboardUpdaters_)
        updater->PopulateDependencies(dependencies);
}

// Replaces the whole run state, so whatever else Initialize puts into run_ has to be set after
// this call.
void LeaderboardDefinition::ConnectUpdaters(const Ref<LeaderboardData>& data) {
    run_ = {.data = data};
    for (const Ref<ALeaderboardUpdater>& updater : LeaderboardUpdaters_) {
        updater->UpdaterTriggered().AddListener(Bind<&LeaderboardDefinition::AddScore>(this));
        updater->InitializeInternal(data);
    }
}

Task<bool> LeaderboardDefinition::Initialize(Ref<OnlineLeaderboardsManager> manager, Ref<LeaderboardData> data) {
    leaderboardResetSignal_.RemoveAllListeners();
    // With the same data the updaters are still connected, so a repeated start doesn't subscribe
    // AddScore a second time.
    if (run_.data != data) ConnectUpdaters(data);
    run_.manager = manager;
    run_.timerHandler = New<Qorv::TimerHandler>(TimerId());
    run_.timerHandler->Enable();
    run_.timerHandler->SignalOnTimerStateChange().AddOnce(Bind<&LeaderboardDefinition::OnTimerStateChange>(this));
    UpdateNotification();

    const bool hasVersion = co_await TryUpdateLeaderboardVersion();
    if (hasVersion && !IsAutoResetting()) run_.timerHandler->Disable();
    co_await UpdatePlayerLeaderboardEntry();
    co_await CheckLastVersionRank();
    // This has to precede the Dispatch calls, since AddScore returns before its upload while the
    // flag is unset.
    run_.isInitialized = true;
    for (const Ref<ALeaderboardUpdater>& updater : LeaderboardUpdaters_)
        updater->Dispatch();
    co_return hasVersion;
}

void LeaderboardDefinition::Dispose() {
    if (!run_.timerHandler) return;
    run_.timerHandler->SignalOnTimerStateChange().RemoveOnce(Bind<&LeaderboardDefinition::OnTimerStateChange>(this));
}

void LeaderboardDefinition::PlayModeEnded() {
    leaderboardResetSignal_.RemoveAllListeners();
    for (const Ref<ALeaderboardUpdater>& updater : LeaderboardUpdaters_)
        if (updater) updater->Disconnect();
    // Dispose needs the timer handler to take its listener off, so run_ is cleared after it.
    Dispose();
    run_ = {};
}

std::optional<std::string> LeaderboardDefinition::Version() const {
    return run_.versions ? std::optional(run_.versions->versionId) : std::nullopt;
}

std::optional<DateTime> LeaderboardDefinition::ResetTime() const {
    return run_.versions ? std::optional(run_.versions->nextReset) : std::nullopt;
}

// On failure run_ stays as it was, justGained included, and CatchUpAndUpload decides what becomes
// of those points. On success they are cleared only after EnterCurrentVersion, which may take them
// as the new period's first score.
Task<bool> LeaderboardDefinition::TryUpdateLeaderboardVersion() {
    const auto response = co_await run_.manager->GetLeaderboardVersion(UniqueID(), {.limit = 2});
    if (!response.Sucessfull()) {
        Debug::LogError("Couldn't find version history for Leaderboard " + UniqueID());
        co_return false;
    }
    run_.versions = response.Value();
    if (run_.data->Version() != Version() || LacksTimer()) EnterCurrentVersion();
    run_.justGained = 0;
    co_return true;
}

bool LeaderboardDefinition::LacksTimer() const {
    if (!run_.versions) return true;
    // The timer follows the local time, so it ends late for whoever has flown west.
    return IsAutoResetting() && (!run_.timerHandler->IsRunning() || ResetTime() <= Clock::UtcNow());
}

Task<> LeaderboardDefinition::RefreshVersion() {
    co_await TryUpdateLeaderboardVersion();
    co_await UpdateScoreOnServer();
}

// Needs run_.versions to be set. If 130 points are saved and justGained holds 30 of them, a new
// period starts at 30. Its last version counts as unchecked, which lets CheckLastVersionRank ask
// again.
void LeaderboardDefinition::EnterCurrentVersion() {
    // A timer also ends when the device's clock is set forward. That must not make a claimed place claimable again.
    if (run_.data->Version() != Version()) {
        // A new player's first points may have come before the back-end's first answer.
        const double score = run_.data->Version() ? run_.justGained : Score();
        run_.data->SetVersion(*Version());
        run_.data->SetScore(score);
        run_.data->SetLastVersionChecked(false);
        if (run_.playerEntry) run_.playerEntry = PlaceholderEntry();
    }
    RestartTimer();
}

void LeaderboardDefinition::RestartTimer() {
    Qorv::TimerHandler& timer = *run_.timerHandler;
    if (!IsAutoResetting()) return timer.Disable();

    const auto listener = Bind<&LeaderboardDefinition::OnTimerStateChange>(this);
    // The listener is off while the old run is ended and the new one started, so neither can set
    // off another sync from inside this one.
    timer.SignalOnTimerStateChange().RemoveOnce(listener);
    timer.ExpireTimer(IfPaused::Unpause, Expiry::Immediately);
    const TimeSpan timeLeft = ResetTime()->ToLocalTime() - Clock::Now();
    // The timer then stays stopped, so LacksTimer holds and the next AddScore asks for the version
    // again.
    if (timeLeft < TimeSpan::Zero) return Debug::LogError("Leaderboard next cycle start is in the past");

    if (!timer.Enabled()) timer.Enable();
    timer.StartTimer(timeLeft);
    timer.SignalOnTimerStateChange().AddOnce(listener);
    run_.manager->HasSeenNewWeek(false);
}

void LeaderboardDefinition::OnTimerStateChange(TimerState state) {
    if (state != TimerState::Undefined && state != TimerState::Running) SyncWithServerAndRestart().Forget();
}

Task<> LeaderboardDefinition::SyncWithServerAndRestart() {
    if (!co_await TryUpdateLeaderboardVersion()) co_return;
    co_await CheckLastVersionRank();
    leaderboardResetSignal_.Dispatch();
}

Task<> LeaderboardDefinition::CheckLastVersionRank() {
    // A second call returns at once while a lookup is under way. The first one notices a changed
    // version by itself.
    if (!run_.versions || run_.data->PreviousVersionChecked() || run_.isLookingUpLastRank) co_return;
    if (run_.versions->results.empty()) co_return run_.data->SetLastVersionChecked(true);

    const std::optional<std::string> askedDuring = Version();
    run_.isLookingUpLastRank = true;
    const auto response = co_await run_.manager->GetPlayerVersionScore(UniqueID(), run_.versions->results.back().id);
    run_.isLookingUpLastRank = false;
    // If the version changed during the wait, the answer is about a period that is no longer the
    // last one, so the lookup starts over.
    if (askedDuring != Version()) co_return co_await CheckLastVersionRank();

    // The answer counts ranks from 0 and LastRank from 1, where 0 means no prize: rank 7 with
    // points is stored as 8, and a score of 0 as 0.
    if (response.Sucessfull()) SetLastRank(response.Value().score > 0 ? response.Value().rank + 1 : 0);
    // Having no entry is a final answer too. Other failures leave the flag unset, so the next sync
    // tries again.
    if (response.Sucessfull() || LeaderboardsManager::IsNoEntry(response)) run_.data->SetLastVersionChecked(true);
}

void LeaderboardDefinition::SetLastRank(int rank) {
    run_.data->SetLastRank(rank);
    UpdateNotification();
}

void LeaderboardDefinition::UpdateNotification() const {
    if (NotificationHolder_) NotificationHolder_->OwnNotificationsCount(IsRewardClaimable() ? 1 : 0);
}

bool LeaderboardDefinition::IsRewardClaimable() const {
    return run_.data && run_.data->LastRank() > 0;
}

double LeaderboardDefinition::Score() const {
    return run_.data ? run_.data->Score() : 0;
}

void LeaderboardDefinition::AddScore(double score) {
    // A battle that is taken down with the game still reports its end, when the services may be gone.
    if (!AGame::Service<LeaderboardsManager>()) return;
    // The score is a total, not a gain, so the difference is taken before SetScore overwrites the
    // old one: 130 after 100 adds 30.
    if (LacksTimer()) run_.justGained += score - Score();
    run_.data->SetScore(score);
    if (!run_.isInitialized) return; // The start ends with an upload.
    (LacksTimer() ? CatchUpAndUpload() : UpdateScoreOnServer()).Forget();
}

// The back-end couldn't be reached at the start or when the period ended, or its clock was behind.
Task<> LeaderboardDefinition::CatchUpAndUpload() {
    // Scores can come in during the wait. If no answer came and the 30 noted here have grown to
    // 45, they are kept for the call that added the rest.
    const double gained = run_.justGained;
    co_await SyncWithServerAndRestart();
    // Without an answer, it stays with the old period. But a later score may still get one for both.
    if (run_.justGained == gained) run_.justGained = 0;
    co_await UpdateScoreOnServer();
}

Task<> LeaderboardDefinition::UpdateScoreOnServer() {
    // With the version, the back-end refuses last week's total if this board has missed the turn of the week.
    const AddScoreOptions options{.versionId = run_.data->Version(), .metadata = LeaderboardMetadata().ToJson()};
    const auto response = co_await run_.manager->AddPlayerScore(UniqueID(), Score(), options);
    // An answer for a version that is no longer the saved one would bring the old period's total
    // back through TakePlayerEntry.
    if (response.Sucessfull() && options.versionId == run_.data->Version()) TakePlayerEntry(response.Value());
}

Task<> LeaderboardDefinition::UpdatePlayerLeaderboardEntry() {
    const std::optional<std::string> askedDuring = run_.data->Version();
    const auto response = co_await run_.manager->GetPlayerScore(UniqueID(), {.includeMetadata = true});
    if (response.Sucessfull() && askedDuring == run_.data->Version())
        TakePlayerEntry(response.Value());
    else
        run_.playerEntry = PlaceholderEntry();
}

// On a weekly board, an answer of 400 against 450 saved keeps the 450. An all-time board takes the
// 400.
void LeaderboardDefinition::TakePlayerEntry(const LeaderboardEntry& entry) {
    run_.playerEntry = entry;
    // Weekly points exist nowhere else, and the back-end may not have heard of the latest ones.
    run_.data->SetScore(Variant_ == LeaderboardVariant::Weekly ? std::max(entry.score, Score()) : entry.score);
}

LeaderboardEntry LeaderboardDefinition::PlaceholderEntry() {
    LeaderboardEntry entry{.metadata = LeaderboardMetadata().ToJson()};
    if (const auto account = AGame::Service<AuthenticationManager>()) {
        entry.playerId = account->PlayerId().value_or("");
        entry.playerName = account->PlayerFullName();
    }
    return entry;
}

Task<> LeaderboardDefinition::LoadDefaultEntries() {
    run_.loadingState = LeaderboardLoadingState::Loading;
    const auto response = co_await run_.manager->GetScores(UniqueID(), {.limit = MaxEntries_, .includeMetadata = true});
    // A failed call leaves no list at all, which differs from the empty list of a board without
    // players.
    run_.loadedEntries = response.Sucessfull() ? std::optional(response.Value().results) : std::nullopt;
    run_.loadingState = response.Sucessfull() ? LeaderboardLoadingState::Ready : LeaderboardLoadingState::Unavailable;
}

} // namespace Entities
