/*
 * Creates the battle and campaign achievements from their definitions and sets the names under
 * which they are saved. Each CreateInstance hands the tiers and the definition itself to a new
 * instance, and the one for timelines adds a starting count. After that, the instances count
 * through the events that the header ties them to.
 */
#include "game/progression/quests/achievements/BattleAchievements.h"

#include "engine/reflection/Describe.h"
#include "game/battle/campaign/ProgressManager.h"

namespace Entities {

REGISTER_TYPE(EarnCoinsAchievementDefinition);
REGISTER_TYPE(EarnCoinsAchievementInstance);
REGISTER_TYPE(EnterDungeonsAchievementDefinition);
REGISTER_TYPE(EnterDungeonsAchievementInstance);
REGISTER_TYPE(PlayMainStagesAchievementDefinition);
REGISTER_TYPE(PlayMainStagesAchievementInstance);
REGISTER_TYPE(KillEnemiesAchievementDefinition);
REGISTER_TYPE(KillEnemiesAchievementInstance);
REGISTER_TYPE(FinishTimelineAchievementDefinition);
REGISTER_TYPE(FinishTimelineAchievementInstance);

QuestRef EarnCoinsAchievementDefinition::CreateInstance() {
    // The constructor takes the tiers by value, so the instance has its own copy, which is saved
    // with it.
    return New<EarnCoinsAchievementInstance>(Values(), this);
}

void EarnCoinsAchievementInstance::Describe(TypeBuilder<EarnCoinsAchievementInstance>& type) {
    // Names the counter as the base and leaves out the AEventQuestInstance that stands between
    // them.
    type.Base<AIntAchievementQuestInstance<>>();
    // Saves hold this name as the $type of the quest, not the class name with its Instance at the
    // end. The class can be renamed freely, but a changed stored name no longer matches existing
    // saves.
    type.StoredName("EarnCoinsAchievement");
}

QuestRef EnterDungeonsAchievementDefinition::CreateInstance() {
    return New<EnterDungeonsAchievementInstance>(Values(), this);
}

void EnterDungeonsAchievementInstance::Describe(TypeBuilder<EnterDungeonsAchievementInstance>& type) {
    type.Base<AIntAchievementQuestInstance<>>();
    type.StoredName("EnterDungeonsAchievement");
}

QuestRef PlayMainStagesAchievementDefinition::CreateInstance() {
    return New<PlayMainStagesAchievementInstance>(Values(), this);
}

void PlayMainStagesAchievementInstance::Describe(TypeBuilder<PlayMainStagesAchievementInstance>& type) {
    type.Base<AIntAchievementQuestInstance<>>();
    type.StoredName("PlayMainStagesAchievement");
}

QuestRef KillEnemiesAchievementDefinition::CreateInstance() {
    return New<KillEnemiesAchievementInstance>(Values(), this);
}

void KillEnemiesAchievementInstance::Describe(TypeBuilder<KillEnemiesAchievementInstance>& type) {
    type.Base<AIntAchievementQuestInstance<>>();
    type.StoredName("KillEnemiesAchievement");
}

QuestRef FinishTimelineAchievementDefinition::CreateInstance() {
    // The index of the current timeline is also the number of those behind it: at index 3, the
    // count starts at 3.
    return New<FinishTimelineAchievementInstance>(Values(), CurrentCampaign().CurrentTimelineIndex(), this);
}

FinishTimelineAchievementInstance::FinishTimelineAchievementInstance(std::vector<int> values, int finishedTimelines,
                                                                     const Ref<AQuestDefinition>& definition)
    : AEventQuestInstance(std::move(values), definition) {
    // Written straight to the save data, since Advance would call OnQuestProgressed while the
    // quest is still being built.
    SaveData().CurrentValue(finishedTimelines);
}

void FinishTimelineAchievementInstance::Describe(TypeBuilder<FinishTimelineAchievementInstance>& type) {
    type.Base<AIntAchievementQuestInstance<>>();
    type.StoredName("FinishTimelineAchievement");
}

} // namespace Entities
