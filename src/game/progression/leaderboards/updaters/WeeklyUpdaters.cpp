/*
 * Keeps running sums: the board's stored score plus what the trigger's argument is worth. That
 * argument is there only while its own dispatch runs, so the first dispatch of InitializeInternal
 * just repeats the stored score. The sums grow only if the stored score is brought up to date
 * between one trigger and the next.
 */
#include "game/progression/leaderboards/updaters/WeeklyUpdaters.h"

#include "engine/reflection/Describe.h"
#include "framework/liveops/quests/AQuestCategoryDefinition.h"
#include "framework/liveops/quests/AQuestDefinition.h"
#include "framework/liveops/quests/AQuestInstance.h"
#include "game/battle/world/BattleEvents.h"
#include "game/progression/quests/KvoQuestsManager.h"

namespace Entities {

REGISTER_TYPE(WeeklyCoinsCollectedLeaderboardUpdater);
REGISTER_TYPE(WeeklyEnemiesSlainLeaderboardUpdater);
REGISTER_TYPE(WeeklyQuestPointsLeaderboardUpdater);

void WeeklyCoinsCollectedLeaderboardUpdater::Initialize() {
    AddEventTrigger<EventBattleEnded>();
}

double WeeklyCoinsCollectedLeaderboardUpdater::GetScore() const {
    const auto battle = EventData().TryGet<EventBattleEnded>();
    // With 120 stored, a battle that gained 30 coins gives 150. Without a battle in the event data
    // it stays at 120.
    return StoredScore() + (battle ? battle->CoinsGained : 0);
}

void WeeklyEnemiesSlainLeaderboardUpdater::Initialize() {
    AddEventTrigger<EventBattleEnded>();
}

double WeeklyEnemiesSlainLeaderboardUpdater::GetScore() const {
    const auto battle = EventData().TryGet<EventBattleEnded>();
    return StoredScore() + (battle ? battle->EnemiesKilled : 0);
}

void WeeklyQuestPointsLeaderboardUpdater::Describe(TypeBuilder<WeeklyQuestPointsLeaderboardUpdater>& type) {
    type.Base<ALeaderboardUpdater>();
    type.Field("ObservedQuestCategories", &WeeklyQuestPointsLeaderboardUpdater::ObservedQuestCategories_)
        .Saved("ObservedQuestCategories");
}

void WeeklyQuestPointsLeaderboardUpdater::PopulateDependencies(TypeSet& dependencies) const {
    dependencies.Add<KvoQuestsManager>();
}

void WeeklyQuestPointsLeaderboardUpdater::Initialize() {
    // With no categories set there are no triggers, and the score stays as it was stored.
    for (const Ref<AQuestCategoryDefinition>& category : ObservedQuestCategories_)
        AddTrigger(category->QuestRewardClaimedSignal());
}

double WeeklyQuestPointsLeaderboardUpdater::GetScore() const {
    return StoredScore() + PointsOfClaimedQuest();
}

int WeeklyQuestPointsLeaderboardUpdater::PointsOfClaimedQuest() const {
    // This must be the very type that DispatchForPair stores, with the quest first and the
    // category second. Any other type reads as no claim and gives 0 points.
    const auto claim = EventData().TryGet<std::pair<QuestRef, Ref<AQuestCategoryDefinition>>>();
    if (!claim) return 0;
    const auto& [quest, category] = *claim;
    // Tested from left to right, so the definition is asked for only on a quest that exists.
    if (!quest || !quest->Definition() || std::ranges::count(ObservedQuestCategories_, category) == 0) return 0;
    return quest->Definition()->QuestPointsForCompletion();
}

} // namespace Entities
