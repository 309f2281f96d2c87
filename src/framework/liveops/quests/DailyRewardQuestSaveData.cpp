/*
 * Registers the int form, so that saves can create it by type.
 */
#include "framework/liveops/quests/DailyRewardQuestSaveData.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(DailyRewardQuestSaveData<int>);

} // namespace Qorv
