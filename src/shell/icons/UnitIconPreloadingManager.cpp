/*
 * Asks the units of the current timeline to load their icons ahead of use, once while loading and
 * again at each timeline change.
 */
#include "shell/icons/UnitIconPreloadingManager.h"

#include "battle/campaign/AgeDefinition.h"
#include "battle/campaign/ProgressManager.h"
#include "battle/campaign/TimelineDefinition.h"
#include "battle/units/UnitDefinition.h"
#include "engine/reflection/Describe.h"

namespace Entities {

REGISTER_TYPE(UnitIconPreloadingManager);

void UnitIconPreloadingManager::PopulateDependencies(TypeSet& dependencies) const {
    dependencies.Add<ProgressManager>();
}

Task<> UnitIconPreloadingManager::LoadRoutine(Action<float>) {
    // The listener hears only of later changes, so the timeline that is already current needs this
    // direct call.
    PreloadCurrentTimeline();
    CurrentCampaign().OnTimelineChanged().AddListener(Bind<&UnitIconPreloadingManager::PreloadCurrentTimeline>(this));
    co_return;
}

void UnitIconPreloadingManager::PreloadCurrentTimeline() {
    // Three units for each age, so a timeline of six ages makes 18 requests.
    for (const Ref<AgeDefinition>& age : CurrentCampaign().CurrentTimeline()->AgeDefinitions())
        for (const UnitType slot : {UnitType::Unit1, UnitType::Unit2, UnitType::Unit3})
            age->GetUnitDefinition(slot)->TryLoadIcon();
}

} // namespace Entities
