#pragma once
// The updaters of the weekly boards, which add to the stored score. That returns to 0 with each new version.

#include "game/progression/leaderboards/updaters/ALeaderboardUpdater.h"

namespace Qorv {
class AQuestCategoryDefinition;
}

namespace Entities {

// The coins that were picked up in battles.
class WeeklyCoinsCollectedLeaderboardUpdater : public ALeaderboardUpdater {
protected:
    void Initialize() override;
    double GetScore() const override;
};

// The enemies that fell in battles.
class WeeklyEnemiesSlainLeaderboardUpdater : public ALeaderboardUpdater {
protected:
    void Initialize() override;
    double GetScore() const override;
};

// The points of the quests that were claimed in some categories.
class WeeklyQuestPointsLeaderboardUpdater : public ALeaderboardUpdater {
public:
    static void Describe(TypeBuilder<WeeklyQuestPointsLeaderboardUpdater>& type);

    void PopulateDependencies(TypeSet& dependencies) const override;

protected:
    void Initialize() override;
    double GetScore() const override;

private:
    int PointsOfClaimedQuest() const;

    std::vector<Ref<AQuestCategoryDefinition>> ObservedQuestCategories_;
};

} // namespace Entities
