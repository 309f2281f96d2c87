#pragma once
// Gives the pass a multiple of a quest's own points, when the player claims that quest's reward.

#include "framework/liveops/pass/points/ABattlePassPointsListener.h"
#include "framework/liveops/quests/QuestTypes.h"

namespace Entities {

class QuestCompletedPointListener : public ABattlePassPointsListener {
public:
    static void Describe(TypeBuilder<QuestCompletedPointListener>& type);

    void PopulateDependencies(TypeSet& dependencies) const override;

protected:
    void StartWatching() override;
    void StopWatching() override;

private:
    void OnRewardClaimed(QuestRef quest, Ref<AQuestCategoryDefinition>);

    std::vector<Ref<AQuestCategoryDefinition>> ObservedQuestCategories_;
    float Multiplier_ = 1;
};

} // namespace Entities
