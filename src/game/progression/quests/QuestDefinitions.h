#pragma once
// The bases of the game's quest definitions. Each adds one thing to the one before: the looks and the points, the way
// to where the quest is done, and a single reward.

#include "framework/liveops/quests/AQuestDefinition.h"
#include "framework/ui/localization/OrmunLocalizedString.h"

namespace Engine {
class Sprite;
}

namespace Entities {

class ANavigationDestination;

class ABaseQuestDefinition : public AQuestDefinition {
public:
    static void Describe(TypeBuilder<ABaseQuestDefinition>& type);

    const OrmunLocalizedString* TitleLocalized() const override { return &TitleLocalized_; }
    const Ref<Sprite>& QuestGraphic() const { return QuestGraphic_; }
    const Ref<Sprite>& QuestNotificationIcon() const { return QuestNotificationIcon_; }
    Color QuestNotificationTitleColor() const { return QuestNotificationTitleColor_; }

    // Without a generator, the reward is an empty one.
    Ref<IRewardInstance> GenerateReward() const override;
    // What a claim of the quest adds to the ladders and to the season pass.
    int QuestPointsForCompletion() const override { return QuestPointsForCompletion_; }

private:
    OrmunLocalizedString TitleLocalized_;
    Ref<Sprite> QuestGraphic_;
    int QuestPointsForCompletion_ = 10;
    Ref<Sprite> QuestNotificationIcon_;
    Color QuestNotificationTitleColor_{1, 1, 1, 1};
};

class ANavigatableQuestDefinition : public ABaseQuestDefinition {
public:
    static void Describe(TypeBuilder<ANavigatableQuestDefinition>& type);

    // Visits the destinations, one after the other. Start it on something that outlives windows and screens.
    Routine Navigate() const;

private:
    std::vector<Ref<ANavigationDestination>> NavigationDestinations_;
};

class ASingleRewardQuestDefinition : public ANavigatableQuestDefinition {
public:
    static void Describe(TypeBuilder<ASingleRewardQuestDefinition>& type);

    Ref<ARewardGenerator> RewardGenerator() const override;

private:
    Ref<ARewardGenerator> RewardGenerator_;
};

} // namespace Entities
