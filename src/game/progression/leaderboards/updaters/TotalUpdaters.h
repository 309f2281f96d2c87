#pragma once
// The updaters of the all-time boards, which work the score out anew from the state of the game.

#include "game/progression/leaderboards/updaters/ALeaderboardUpdater.h"

namespace Entities {

// The ages behind the player, over all timelines.
class TotalAgesCompletedLeaderboardUpdater : public ALeaderboardUpdater {
public:
    void PopulateDependencies(TypeSet& dependencies) const override;

protected:
    void Initialize() override;
    double GetScore() const override;
};

// The levels won, over all dungeons.
class TotalDungeonProgressLeaderboardUpdater : public ALeaderboardUpdater {
public:
    void PopulateDependencies(TypeSet& dependencies) const override;

protected:
    void Initialize() override;
    double GetScore() const override;
};

// The sum of the artefacts' bonuses, each rounded down.
class TotalInventoryPowerLeaderboardUpdater : public ALeaderboardUpdater {
public:
    void PopulateDependencies(TypeSet& dependencies) const override;

protected:
    void Initialize() override;
    double GetScore() const override;
};

} // namespace Entities
