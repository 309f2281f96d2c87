/*
 * Pays out the category's quests, then lets the base class start the new period.
 */
#include "game/progression/quests/ladders/QuestLadderCategoryDefinition.h"

#include "engine/reflection/Describe.h"
#include "game/progression/quests/IBaseQuestInstance.h"

namespace Entities {

REGISTER_TYPE(QuestLadderCategoryDefinition);

void QuestLadderCategoryDefinition::ResetQuests() {
    // The loop walks its own list, even if a claim changes the category's.
    for (const QuestRef& quest : QuestList(GetCurrentQuests()))
        if (const auto ladder = quest.As<IBaseQuestInstance>()) ladder->ClaimQuestRewards(nullptr);
    PeriodicTimedQuestCategoryDefinition::ResetQuests();
}

} // namespace Entities
