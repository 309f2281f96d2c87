/*
 * Shows what one place wins. A row is reused for other places, so SetData sets every part each
 * time, and Clear empties the reward display in between.
 */
#include "game/progression/leaderboards/view/LeaderboardPlacementView.h"

#include "engine/reflection/Describe.h"
#include "engine/text/Text.h"
#include "framework/rewards/display/RewardDisplayControllers.h"
#include "framework/ui/state/AToggleableBehaviour.h"

namespace Entities {

REGISTER_TYPE(LeaderboardPlacementView);

void LeaderboardPlacementView::Describe(TypeBuilder<LeaderboardPlacementView>& type) {
    type.Base<ALeaderboardElementDisplay>();
    type.Field("RewardDisplay", &LeaderboardPlacementView::RewardDisplay_);
    type.Field("GetsPromotion", &LeaderboardPlacementView::GetsPromotion_).Required();
    type.Field("NextStageText", &LeaderboardPlacementView::NextStageText_).Required();
}

void LeaderboardPlacementView::SetData(const Ref<LeaderboardPlacementData>& data) {
    ALeaderboardElementView::SetData(data);
    RewardDisplay_->ShowOnly(data->Reward());
    const std::optional<int> nextStage = data->NextStageReward();
    // The mark and the text are also set when there is no next stage, or a reused row would keep
    // those of its former place.
    GetsPromotion_->State(nextStage.has_value());
    NextStageText_->Content(nextStage ? ToText(*nextStage) : "");
}

void LeaderboardPlacementView::Clear() {
    // OnDestroy leads here too, when the display may already be gone.
    if (RewardDisplay_) RewardDisplay_->CleanDisplay();
}

} // namespace Entities
