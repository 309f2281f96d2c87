/*
 * Requests the unit icons of every age in the current timeline, once on loading and again whenever
 * the timeline changes. It only starts the requests and doesn't wait for the icons.
 */
#include "game/battle/icons/UnitIconPreloadingManager.h"

#include "engine/reflection/Describe.h"
#include "game/battle/campaign/AgeDefinition.h"
#include "game/battle/campaign/ProgressManager.h"
#include "game/battle/campaign/TimelineDefinition.h"
#include "game/battle/units/UnitDefinition.h"

namespace Entities {

REGISTER_TYPE(UnitIconPreloadingManager);

void UnitIconPreloadingManager::PopulateDependencies(TypeSet& dependencies) const {
    // LoadRoutine reads the campaign straight away, so its manager is declared as a dependency.
    dependencies.Add<ProgressManager>();
}

Task<> UnitIconPreloadingManager::LoadRoutine(Action<float>) {
    PreloadCurrentTimeline();
    CurrentCampaign().OnTimelineChanged().AddListener(Bind<&UnitIconPreloadingManager::PreloadCurrentTimeline>(this));
    co_return;
}

// Covers the three regular slots of each age, not the hero: five ages make 15 requests.
void UnitIconPreloadingManager::PreloadCurrentTimeline() {
    for (const Ref<AgeDefinition>& age : CurrentCampaign().CurrentTimeline()->AgeDefinitions())
        for (const UnitType slot : {UnitType::Unit1, UnitType::Unit2, UnitType::Unit3})
            age->GetUnitDefinition(slot)->TryLoadIcon();
}

} // namespace Entities
