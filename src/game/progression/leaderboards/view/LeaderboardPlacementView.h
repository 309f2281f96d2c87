#pragma once
// The row of a place: what it wins, and whether it leads to the next stage.

#include "game/progression/leaderboards/view/ALeaderboardElementView.h"
#include "game/progression/leaderboards/view/LeaderboardElementData.h"

namespace Engine {
class Text;
}

namespace Qorv {
class ARewardInstanceDisplayController;
class AToggleableBehaviour;
} // namespace Qorv

namespace Entities {

class LeaderboardPlacementView : public ALeaderboardElementView<LeaderboardPlacementData> {
public:
    static void Describe(TypeBuilder<LeaderboardPlacementView>& type);

    void SetData(const Ref<LeaderboardPlacementData>& data) override;
    void Clear() override;

private:
    Ref<ARewardInstanceDisplayController> RewardDisplay_;
    Ref<AToggleableBehaviour> GetsPromotion_;
    Ref<Text> NextStageText_;
};

} // namespace Entities
