/*
 * Draws a category's quests after the base has initialized, unless it already holds some, be they
 * current or archived.
 */
#include "game/progression/quests/PermanentQuestCategoryDefinition.h"

#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(PermanentQuestCategoryDefinition);

void PermanentQuestCategoryDefinition::InitializeInternal() {
    AQuestCategoryDefinition::InitializeInternal();
    if (GetCurrentQuests().empty() && GetArchivedQuests().empty()) ResetQuests();
}

} // namespace Entities
