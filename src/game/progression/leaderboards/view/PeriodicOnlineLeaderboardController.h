#pragma once
// Also shows the player's rank, and pays last period's place. On a board without periods there is never one to pay.

#include "game/progression/leaderboards/view/OnlineLeaderboardController.h"

namespace Engine {
class Button;
class Text;
class TextBinder;
} // namespace Engine

namespace Qorv {
class IRewardInstance;
class RewardInstanceDisplayController;
class ToggleState;
} // namespace Qorv

namespace Entities {

class LeaderboardRewardHolder;

class PeriodicOnlineLeaderboardController : public OnlineLeaderboardController {
public:
    static void Describe(TypeBuilder<PeriodicOnlineLeaderboardController>& type);

    void UnloadLeaderboard() override;

protected:
    Task<> LoadLeaderboardInternal(CancellationToken cancellation) override;

private:
    void UpdateVisual();
    void UpdateReward(int lastRank);
    void OnClaimButtonClicked();

    Ref<Text> RankText_;
    Ref<ToggleState> NotRankedToggleState_;
    Ref<LeaderboardRewardHolder> RewardHolder_;
    Ref<ToggleState> Claimable_;
    Ref<TextBinder> LastRankText_; // With the gap "PLACE".
    Ref<RewardInstanceDisplayController> RewardDisplay_;
    Ref<Button> ClaimButton_;

    Ref<IRewardInstance> rewardInstance_; // What a claim pays for the board that is shown.
};

} // namespace Entities
