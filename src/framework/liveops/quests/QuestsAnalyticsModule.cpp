/*
 * Turns the manager's claim and replacement signals into analytics events. Both handlers start
 * from LogQuestEvent, which names the category and the quest, and the claim then adds its rewards
 * to the same event.
 */
#include "framework/liveops/quests/QuestsAnalyticsModule.h"

#include "engine/reflection/Describe.h"
#include "framework/liveops/quests/AQuestDefinition.h"
#include "framework/liveops/quests/QuestManager.h"
#include "framework/rewards/currency/CurrencyRewardsAnalytics.h"
#include "framework/rewards/model/RewardsAnalytics.h"

namespace Qorv {

REGISTER_TYPE(QuestsAnalyticsModule);

// The signals are hooked in the callback, which receives the manager.
void QuestsAnalyticsModule::RegisterListeners() {
    AGame::OnServiceWeak<QuestManager>(Bind<&QuestsAnalyticsModule::OnQuestManager>(this));
}

void QuestsAnalyticsModule::OnQuestManager(Ref<QuestManager> manager) {
    using Self = QuestsAnalyticsModule;
    RegisterSignalListener(manager->QuestRewardClaimedSignal(), Bind<&Self::OnQuestRewardClaimed>(this));
    RegisterSignalListener(manager->QuestReplacedSignal(), Bind<&Self::OnQuestReplaced>(this));
}

// Reads the reward that was claimed from the quest, and describes it twice: as a list and as
// currency gained.
void QuestsAnalyticsModule::OnQuestRewardClaimed(QuestRef quest, Ref<AQuestCategoryDefinition> category) {
    const Ref<IRewardInstance> reward = quest->ClaimedReward();
    AnalyticsEvent& event = LogQuestEvent("quest_claimed", *quest, *category);
    RewardsAnalytics::ParamRewards(event, reward);
    CurrencyRewardsAnalytics::ParamsCurrenciesGainedFromReward(event, reward);
}

// The event names the quest that left; the new one is not logged.
void QuestsAnalyticsModule::OnQuestReplaced(QuestRef oldQuest, QuestRef newQuest,
                                            Ref<AQuestCategoryDefinition> category) {
    LogQuestEvent("quest_replaced", *oldQuest, *category);
}

// A quest without a definition is logged with an empty ID. The event is returned by reference, so
// that callers can append parameters after these two.
AnalyticsEvent& QuestsAnalyticsModule::LogQuestEvent(std::string_view eventName, const AQuestInstance<>& quest,
                                                     const AQuestCategoryDefinition& category) const {
    const std::string questID = quest.Definition() ? quest.Definition()->UniqueID() : "";
    return LogEvent(eventName).Param("quest_category", category.UniqueID()).Param("quest_id", questID);
}

} // namespace Qorv
