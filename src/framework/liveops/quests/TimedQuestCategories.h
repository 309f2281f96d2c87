#pragma once
// The two ways in which a timed category measures its periods.

#include "framework/data/values/UDateTime.h"
#include "framework/liveops/quests/ATimedQuestCategoryDefinition.h"
#include "framework/utils/collections/ToggleableField.h"

namespace Qorv {

// Its periods are fixed cycles of the local clock: days end at midnight, and weeks on the weekday of the start date.
class PeriodicTimedQuestCategoryDefinition : public ATimedQuestCategoryDefinition {
public:
    static void Describe(TypeBuilder<PeriodicTimedQuestCategoryDefinition>& type);

    DateTime CyclesStartDate() const { return CyclesStartDate_; }

protected:
    void RestartTimer() override;

private:
    UDateTime CyclesStartDate_;
};

// Each of its periods begins with a reset, whenever that comes.
class RelativeTimedQuestCategoryDefinition : public ATimedQuestCategoryDefinition {
public:
    static void Describe(TypeBuilder<RelativeTimedQuestCategoryDefinition>& type);

protected:
    void RestartTimer() override;

private:
    ToggleableField<UTimeSpan> FirstTimeDurationOverride_{TimeSpan::FromDays(1)};
};

} // namespace Qorv
