/*
 * Adds the player's rank and the prize for the last period to the loading of a board. UpdateVisual
 * draws both from the board's saved data: before the load, after it, and once a prize is claimed.
 * Each time it renews rewardInstance_, which is what the claim button pays, so button and display
 * stay in step. While a board is shown, its reset signal starts the load again.
 */
#include "game/progression/leaderboards/view/PeriodicOnlineLeaderboardController.h"

#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "engine/text/TextBinder.h"
#include "engine/widgets/Button.h"
#include "framework/core/game/AGame.h"
#include "framework/rewards/display/RewardDisplayControllers.h"
#include "framework/ui/state/PresetToggles.h"
#include "framework/ui/visuals/VisualPresetBundle.h"
#include "game/progression/leaderboards/LeaderboardDefinition.h"
#include "game/progression/leaderboards/OnlineLeaderboardsSO.h"
#include "game/progression/leaderboards/view/LeaderboardRewardHolder.h"
#include "game/shop/claiming/ClaimMetaData.h"

namespace Entities {

REGISTER_TYPE(PeriodicOnlineLeaderboardController);

void PeriodicOnlineLeaderboardController::Describe(TypeBuilder<PeriodicOnlineLeaderboardController>& type) {
    using Self = PeriodicOnlineLeaderboardController;
    type.Base<OnlineLeaderboardController>();
    type.Field("RankText", &Self::RankText_);
    type.Field("NotRankedToggleState", &Self::NotRankedToggleState_);
    type.Field("RewardHolder", &Self::RewardHolder_);
    type.Field("Claimable", &Self::Claimable_);
    type.Field("LastRankText", &Self::LastRankText_);
    type.Field("RewardDisplay", &Self::RewardDisplay_);
    type.Field("ClaimButton", &Self::ClaimButton_);
}

void PeriodicOnlineLeaderboardController::UnloadLeaderboard() {
    OnlineLeaderboardController::UnloadLeaderboard();
    // There is no board yet when the first one is set, since SetLeaderboard unloads before it
    // stores the new one.
    if (Board())
        Board()->LeaderboardResetSignal().RemoveListener(Bind<&OnlineLeaderboardController::LoadLeaderboard>(this));
}

Task<> PeriodicOnlineLeaderboardController::LoadLeaderboardInternal(CancellationToken cancellation) {
    // This runs on every load, so the handler is added only if it isn't there yet.
    ClaimButton_->OnClick().AddUnique(Bind<&PeriodicOnlineLeaderboardController::OnClaimButtonClicked>(this));
    // The saved place can be claimed at once, and also while the board can't be reached. Until here the button would
    // have paid for the board before.
    UpdateVisual();
    // Returns normally when the board is unavailable, so the steps below run then too. A cancelled
    // load leaves by an exception and never gets to them.
    co_await OnlineLeaderboardController::LoadLeaderboardInternal(cancellation);
    // A board that starts forgets its listeners, so this one comes after the load, which has waited for the start.
    Board()->LeaderboardResetSignal().AddListener(Bind<&OnlineLeaderboardController::LoadLeaderboard>(this));
    // The load itself may have found that a new week has begun.
    co_await Board()->CheckLastVersionRank();
    // The check above takes no token, so a load that was cancelled meanwhile stops here and leaves
    // the drawing to its successor.
    cancellation.ThrowIfCancellationRequested();
    UpdateVisual();
}

void PeriodicOnlineLeaderboardController::UpdateVisual() {
    // The last rank counts from one and zero means that there is none, while Rank() counts from
    // zero: 120 is written as 121, but a last rank of 8 is shown as 8.
    const int lastRank = Board()->Data() ? Board()->Data()->LastRank() : 0;
    if (RankText_) RankText_->Content(Board()->IsRanked() ? ToText(Board()->Rank() + 1) : "---");
    if (NotRankedToggleState_) NotRankedToggleState_->State(Board()->Score() <= 0 && lastRank < 1);
    if (Claimable_) Claimable_->State(lastRank > 0);
    UpdateReward(lastRank);
}

// Without a last place the reward becomes null, and a press on the button then does nothing.
void PeriodicOnlineLeaderboardController::UpdateReward(int lastRank) {
    rewardInstance_ = lastRank > 0 ? RewardHolder_->GetRewardInstance(lastRank) : nullptr;
    if (RewardDisplay_) RewardDisplay_->ShowOnly(rewardInstance_);
    if (rewardInstance_ && LastRankText_) LastRankText_->SetParameterValue("PLACE", lastRank);
}

void PeriodicOnlineLeaderboardController::OnClaimButtonClicked() {
    const auto claimer = AGame::Service<IGlobalRewardClaimer>();
    // The claim is tried last, only when there is something to pay. If it is refused, the place
    // stays unclaimed and can be tried again.
    if (!claimer || !rewardInstance_ || !claimer->TryClaim(rewardInstance_, New<OpenWindowClaimMetaData>())) return;
    Board()->SetRewardClaimed();
    UpdateVisual();
}

} // namespace Entities
