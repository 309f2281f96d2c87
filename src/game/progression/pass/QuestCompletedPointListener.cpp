/*
 * Turns claimed quest rewards into points for a pass. StartWatching hooks OnRewardClaimed to the
 * signal of each observed category and StopWatching takes it off again; a claim in between is
 * scaled and handed to ReportPoints.
 */
#include "game/progression/pass/QuestCompletedPointListener.h"

#include "engine/base/Numbers.h"
#include "engine/reflection/Describe.h"
#include "framework/liveops/quests/AQuestCategoryDefinition.h"
#include "framework/liveops/quests/AQuestDefinition.h"
#include "framework/liveops/quests/AQuestInstance.h"
#include "framework/liveops/quests/QuestManager.h"

namespace Entities {

REGISTER_TYPE(QuestCompletedPointListener);

void QuestCompletedPointListener::Describe(TypeBuilder<QuestCompletedPointListener>& type) {
    using Self = QuestCompletedPointListener;
    type.Base<ABattlePassPointsListener>();
    type.Field("ObservedQuestCategories", &Self::ObservedQuestCategories_).Saved().Replace();
    type.Field("Multiplier", &Self::Multiplier_).Saved();
}

void QuestCompletedPointListener::PopulateDependencies(TypeSet& dependencies) const {
    ABattlePassPointsListener::PopulateDependencies(dependencies);
    dependencies.Add<QuestManager>();
}

void QuestCompletedPointListener::StartWatching() {
    const auto onClaimed = Bind<&QuestCompletedPointListener::OnRewardClaimed>(this).Weak();
    // Empty entries in the list are skipped, here and in StopWatching.
    for (const Ref<AQuestCategoryDefinition>& category : ObservedQuestCategories_)
        if (category) category->QuestRewardClaimedSignal().AddListener(onClaimed);
}

void QuestCompletedPointListener::StopWatching() {
    // Must be the same weak binding as in StartWatching, or the removal would not match it.
    const auto onClaimed = Bind<&QuestCompletedPointListener::OnRewardClaimed>(this).Weak();
    for (const Ref<AQuestCategoryDefinition>& category : ObservedQuestCategories_)
        if (category) category->QuestRewardClaimedSignal().RemoveListener(onClaimed);
}

void QuestCompletedPointListener::OnRewardClaimed(QuestRef quest, Ref<AQuestCategoryDefinition>) {
    // A quest without a definition counts as 0 points.
    const int points = quest->Definition() ? quest->Definition()->QuestPointsForCompletion() : 0;
    // The fraction is dropped after the multiplication: 25 points at a multiplier of 1.5 give 37.5
    // and report 37.
    ReportPoints(Numbers::TruncateToInt(float(points) * Multiplier_));
}

} // namespace Entities
