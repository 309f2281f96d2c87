/*
 * Registers the quest and category bases and the int form.
 */
#include "framework/liveops/quests/QuestSaveData.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(AQuestSaveData);
REGISTER_TYPE(PrimitiveQuestSaveData<int>);
REGISTER_TYPE(AQuestCategorySaveData);

} // namespace Qorv
