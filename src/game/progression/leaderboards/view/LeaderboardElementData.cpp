/*
 * Builds the two kinds of row, each handing its position to the common base.
 */
#include "game/progression/leaderboards/view/LeaderboardElementData.h"

#include "engine/graphics/Sprite.h"
#include "framework/rewards/model/IRewardInstance.h"

namespace Entities {

// A rank counts from 0, so rank 0 becomes position 1. The base is built before the members, so the
// rank is read before the entry is moved away.
OnlineLeaderboardPlayerData::OnlineLeaderboardPlayerData(LeaderboardEntry entry, Ref<Sprite> scoreImage)
    : ALeaderboardElementData(entry.rank + 1), entry_(std::move(entry)), scoreImage_(std::move(scoreImage)) {}

LeaderboardPlacementData::LeaderboardPlacementData(int position, Ref<IRewardInstance> reward,
                                                   std::optional<int> nextStageReward)
    : ALeaderboardElementData(position), reward_(std::move(reward)), nextStageReward_(nextStageReward) {}

} // namespace Entities
