/*
 * Lets the base reset the quests first and then clears the archive, so whatever that reset
 * archives goes too.
 */
#include "game/progression/quests/RecurringQuestCategoryDefinition.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(RecurringQuestCategoryDefinition);

void RecurringQuestCategoryDefinition::ResetQuests() {
    PeriodicTimedQuestCategoryDefinition::ResetQuests();
    ClearQuestArchive();
}

} // namespace Entities
