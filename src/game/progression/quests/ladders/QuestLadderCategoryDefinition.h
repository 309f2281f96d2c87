#pragma once
// The category of a ladder of points, which starts over with each period. What was reached by then and not claimed is
// paid first.

#include "framework/liveops/quests/TimedQuestCategories.h"

namespace Entities {

class QuestLadderCategoryDefinition : public PeriodicTimedQuestCategoryDefinition {
public:
    void ResetQuests() override;
};

} // namespace Entities
