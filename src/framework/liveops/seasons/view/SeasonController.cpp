/*
 * Passes one season at a time to a list of components, and terminates them before the next season
 * reaches them.
 */
#include "framework/liveops/seasons/view/SeasonController.h"

#include "engine/reflection/Describe.h"

namespace Qorv {

REGISTER_TYPE(ASeasonController);
REGISTER_TYPE(SeasonController);

void ASeasonController::Describe(TypeBuilder<ASeasonController>& type) {
    type.Base<Component>();
    type.Field("Components", &ASeasonController::Components_);
}

void ASeasonController::AssignSeason(const Ref<SeasonInstance>& season) {
    if (season == season_) return;
    // Runs for the first season too, so a component has to bear Terminate without an Initialize
    // before it. A null season ends here, with the components left terminated.
    TerminateComponents();
    season_ = season;
    if (!season_) return;
    for (const Ref<ASeasonComponent>& component : Components_)
        if (component) component->Initialize(season_);
}

void ASeasonController::OnDestroy() {
    if (season_) TerminateComponents();
}

void ASeasonController::TerminateComponents() {
    for (const Ref<ASeasonComponent>& component : Components_)
        if (component) component->Terminate();
}

} // namespace Qorv
