#pragma once
// The rows of a board's list: players with their scores, or places with what they win.

#include "engine/Engine.h"
#include "framework/online/backend/BackendRecords.h"

#include <optional>

namespace Engine {
class Sprite;
}

namespace Qorv {
class IRewardInstance;
}

namespace Entities {

class ALeaderboardElementData : public Object {
public:
    // From 1; 0 or less for a player without a place.
    int Position() const { return position_; }
    bool Ranked() const { return position_ > 0; }
    // Of several rows at one place, the lowest comes first.
    virtual int TypeOrder() const = 0;
    virtual Ref<Sprite> ScoreImage() const = 0;

protected:
    explicit ALeaderboardElementData(int position) : position_(position) {}

private:
    int position_;
};

class OnlineLeaderboardPlayerData : public ALeaderboardElementData {
public:
    OnlineLeaderboardPlayerData(LeaderboardEntry entry, Ref<Sprite> scoreImage);

    const LeaderboardEntry& Entry() const { return entry_; }
    int TypeOrder() const override { return 0; }
    Ref<Sprite> ScoreImage() const override { return scoreImage_; }

private:
    LeaderboardEntry entry_;
    Ref<Sprite> scoreImage_;
};

class LeaderboardPlacementData : public ALeaderboardElementData {
public:
    LeaderboardPlacementData(int position, Ref<IRewardInstance> reward, std::optional<int> nextStageReward);

    const Ref<IRewardInstance>& Reward() const { return reward_; }
    // Only for places that lead to the next stage.
    const std::optional<int>& NextStageReward() const { return nextStageReward_; }
    int TypeOrder() const override { return 0; }
    Ref<Sprite> ScoreImage() const override { return nullptr; }

private:
    Ref<IRewardInstance> reward_;
    std::optional<int> nextStageReward_;
};

} // namespace Entities
