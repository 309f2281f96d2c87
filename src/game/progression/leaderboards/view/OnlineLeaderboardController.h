#pragma once
// Shows one board: the top entries, the player's own row, the time that is left, and whether it can be reached at all.
// One load runs at a time. Another board, or the end of the window, cancels it, and it then changes nothing any more.

#include "engine/async/Cancellation.h"
#include "engine/async/Task.h"
#include "engine/scene/Component.h"

namespace Qorv {
class AMultiStateBehaviour;
class SimpleTimerView;
} // namespace Qorv

namespace Entities {

class LeaderboardDefinition;
class LeaderboardScrollerController;
class OnlineLeaderboardPlayerView;

class ALeaderboardController : public Component {
public:
    static void Describe(TypeBuilder<ALeaderboardController>& type);
};

class OnlineLeaderboardController : public ALeaderboardController {
public:
    static void Describe(TypeBuilder<OnlineLeaderboardController>& type);

    void SetLeaderboard(Ref<LeaderboardDefinition> board);
    virtual void LoadLeaderboard();
    virtual void UnloadLeaderboard();
    void TryStopLoading();

protected:
    virtual Task<> LoadLeaderboardInternal(CancellationToken cancellation);

    void OnDisable() override { TryStopLoading(); }

    const Ref<LeaderboardDefinition>& Board() const { return board_; }

private:
    void FollowTimer();
    void ShowPlayer();

    Ref<LeaderboardScrollerController> LeaderboardScrollerController_;
    Ref<OnlineLeaderboardPlayerView> PlayerController_;
    Ref<AMultiStateBehaviour> LoadingMultiState_; // With the states of LeaderboardLoadingState.
    Ref<SimpleTimerView> TimerView_;

    Ref<LeaderboardDefinition> board_;
    std::optional<CancellationSource> loading_;
};

class PrestigeLeaderboardController : public OnlineLeaderboardController {};

} // namespace Entities
