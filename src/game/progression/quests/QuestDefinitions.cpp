/*
 * Names the fields that quest assets can set, and works out what a quest pays and how to get to
 * where it is done. GenerateReward asks the virtual RewardGenerator, which
 * ASingleRewardQuestDefinition answers with its own field, so a derived class picks the generator
 * without touching how it is run. Each Describe names its direct base, in the order in which the
 * classes inherit.
 */
#include "game/progression/quests/QuestDefinitions.h"

#include "engine/graphics/Sprite.h"
#include "engine/reflection/Describe.h"
#include "framework/rewards/generators/ARewardGenerator.h"
#include "framework/rewards/model/RewardInstances.h"
#include "game/progression/quests/NavigationDestinations.h"

namespace Entities {

REGISTER_TYPE(ABaseQuestDefinition);
REGISTER_TYPE(ANavigatableQuestDefinition);
REGISTER_TYPE(ASingleRewardQuestDefinition);

void ABaseQuestDefinition::Describe(TypeBuilder<ABaseQuestDefinition>& type) {
    type.Base<AQuestDefinition>();
    // The strings are the keys that assets use, so a renamed key no longer matches the assets that
    // set it.
    type.Field("TitleLocalized", &ABaseQuestDefinition::TitleLocalized_);
    type.Field("QuestGraphic", &ABaseQuestDefinition::QuestGraphic_);
    type.Field("QuestPointsForCompletion", &ABaseQuestDefinition::QuestPointsForCompletion_);
    type.Field("QuestNotificationIcon", &ABaseQuestDefinition::QuestNotificationIcon_);
    type.Field("QuestNotificationTitleColor", &ABaseQuestDefinition::QuestNotificationTitleColor_);
}

Ref<IRewardInstance> ABaseQuestDefinition::GenerateReward() const {
    if (const Ref<ARewardGenerator> generator = RewardGenerator()) return generator->GenerateReward(Simplify::Yes);
    return New<EmptyRewardInstance>();
}

void ANavigatableQuestDefinition::Describe(TypeBuilder<ANavigatableQuestDefinition>& type) {
    type.Base<ABaseQuestDefinition>();
    type.Field("NavigationDestinations", &ANavigatableQuestDefinition::NavigationDestinations_);
}

Routine ANavigatableQuestDefinition::Navigate() const {
    // Each destination finishes before the next one starts, so their order in the asset is the
    // route.
    for (const Ref<ANavigationDestination>& destination : NavigationDestinations_)
        co_await destination->Navigate();
}

void ASingleRewardQuestDefinition::Describe(TypeBuilder<ASingleRewardQuestDefinition>& type) {
    type.Base<ANavigatableQuestDefinition>();
    type.Field("RewardGenerator", &ASingleRewardQuestDefinition::RewardGenerator_);
}

Ref<ARewardGenerator> ASingleRewardQuestDefinition::RewardGenerator() const {
    return RewardGenerator_;
}

} // namespace Entities
