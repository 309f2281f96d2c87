#pragma once
// The daily and the weekly quests. What has been claimed or was never finished is forgotten at a reset, since nothing
// asks for it again and the save would grow with each day.

#include "framework/liveops/quests/TimedQuestCategories.h"

namespace Entities {

class RecurringQuestCategoryDefinition : public PeriodicTimedQuestCategoryDefinition {
public:
    void ResetQuests() override;
};

} // namespace Entities
