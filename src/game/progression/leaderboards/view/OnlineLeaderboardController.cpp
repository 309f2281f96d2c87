/*
 * Loads a board and fills the list, the player's own row and the loading state from it.
 * SetLeaderboard clears the view, stores the board and starts a coroutine, which waits for the
 * board, refreshes it, fetches its entries and only then fills the view. The cancellation source
 * in loading_ ties these together: each new load cancels the one before, and the coroutine looks
 * at its token after its waits.
 */
#include "game/progression/leaderboards/view/OnlineLeaderboardController.h"

#include "engine/reflection/Describe.h"
#include "framework/ui/state/AMultiStateBehaviour.h"
#include "framework/ui/timers/TimerViews.h"
#include "game/progression/leaderboards/OnlineLeaderboardsManager.h"
#include "game/progression/leaderboards/view/LeaderboardScrollerController.h"

namespace Entities {

REGISTER_TYPE(ALeaderboardController);
REGISTER_TYPE(OnlineLeaderboardController);
REGISTER_TYPE(PrestigeLeaderboardController);

void ALeaderboardController::Describe(TypeBuilder<ALeaderboardController>& type) {
    type.Base<Component>();
}

void OnlineLeaderboardController::Describe(TypeBuilder<OnlineLeaderboardController>& type) {
    using Self = OnlineLeaderboardController;
    type.Base<ALeaderboardController>();
    type.Field("LeaderboardScrollerController", &Self::LeaderboardScrollerController_);
    type.Field("PlayerController", &Self::PlayerController_);
    type.Field("LoadingMultiState", &Self::LoadingMultiState_);
    type.Field("TimerView", &Self::TimerView_);
}

// The old board must be unloaded before board_ changes, because an override of UnloadLeaderboard
// detaches its listener from Board().
void OnlineLeaderboardController::SetLeaderboard(Ref<LeaderboardDefinition> board) {
    UnloadLeaderboard();
    board_ = std::move(board);
    FollowTimer();
    LoadLeaderboard();
}

void OnlineLeaderboardController::FollowTimer() {
    if (TimerView_) TimerView_->TimerID(board_->TimerId());
}

// Can also be called again for the same board, to refresh it. The own row stays hidden until
// ShowPlayer has new data for it.
void OnlineLeaderboardController::LoadLeaderboard() {
    if (!board_) return;
    PlayerController_->GetObject().SetActive(false);
    LeaderboardScrollerController_->SetVisible(true);
    TryStopLoading();
    loading_.emplace();
    LoadLeaderboardInternal(loading_->Token()).Forget();
}

void OnlineLeaderboardController::UnloadLeaderboard() {
    LeaderboardScrollerController_->ClearElements();
    PlayerController_->GetObject().SetActive(false);
    LeaderboardScrollerController_->SetVisible(false);
}

// Empties loading_ before it cancels, so a second call finds nothing left to stop.
void OnlineLeaderboardController::TryStopLoading() {
    if (const auto loading = std::exchange(loading_, std::nullopt)) loading->Cancel();
}

Task<> OnlineLeaderboardController::LoadLeaderboardInternal(CancellationToken cancellation) {
    if (!OnlineLeaderboardsManager::Find()) {
        LoadingMultiState_->ApplyState(LeaderboardLoadingState::Unavailable);
        co_return;
    }
    // A copy, since board_ may point to another board by the time a wait is over.
    const Ref<LeaderboardDefinition> board = board_;
    LoadingMultiState_->ApplyState(LeaderboardLoadingState::Loading);
    // The manager can be found before its boards have started.
    co_await Wait::While([board] { return !board->IsInitialized(); }).Unless(cancellation);
    co_await board->RefreshVersion();
    // The refresh takes no token and runs to its end even when cancelled, so the load has to stop
    // itself here, before it touches the view.
    cancellation.ThrowIfCancellationRequested();
    co_await board->LoadDefaultEntries();
    cancellation.ThrowIfCancellationRequested();

    LoadingMultiState_->ApplyState(board->LoadingState());
    if (board->LoadingState() == LeaderboardLoadingState::Unavailable) co_return;
    FollowTimer();
    // What has just been shown has its size only after the next layout.
    co_await Wait::NextFrame().Unless(cancellation);
    co_await Wait::For(FramePoint::AfterLateUpdate).Unless(cancellation);

    LeaderboardScrollerController_->UpdateData(board);
    ShowPlayer();
    LoadingMultiState_->ApplyState(LeaderboardLoadingState::Ready);
}

// A player without an entry gets the placeholder, so a board that has loaded still shows an own
// row.
void OnlineLeaderboardController::ShowPlayer() {
    const LeaderboardEntry entry = board_->PlayerEntry().value_or(LeaderboardDefinition::PlaceholderEntry());
    PlayerController_->SetData(New<OnlineLeaderboardPlayerData>(entry, board_->LeaderboardScoreImage()));
    PlayerController_->GetObject().SetActive(true);
}

} // namespace Entities
