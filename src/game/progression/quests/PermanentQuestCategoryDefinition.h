#pragma once
// A category without resets. It draws its quests when it first starts, and keeps them.

#include "framework/liveops/quests/AQuestCategoryDefinition.h"

namespace Entities {

class PermanentQuestCategoryDefinition : public AQuestCategoryDefinition {
public:
    bool IsAnyQuestClaimable() const { return HasAnyClaimableRewards(); }

protected:
    void InitializeInternal() override;
};

} // namespace Entities
