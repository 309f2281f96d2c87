#pragma once
// Logs the claims and swaps of quests. It stands beside the quest manager.

#include "framework/analytics/AAnalyticsModule.h"
#include "framework/liveops/quests/QuestTypes.h"

namespace Qorv {

class QuestManager;

class QuestsAnalyticsModule : public AAnalyticsModule {
protected:
    void RegisterListeners() override;

private:
    void OnQuestManager(Ref<QuestManager> manager);
    void OnQuestRewardClaimed(QuestRef quest, Ref<AQuestCategoryDefinition> category);
    void OnQuestReplaced(QuestRef oldQuest, QuestRef newQuest, Ref<AQuestCategoryDefinition> category);
    AnalyticsEvent& LogQuestEvent(std::string_view eventName, const AQuestInstance<>& quest,
                                  const AQuestCategoryDefinition& category) const;
};

} // namespace Qorv
