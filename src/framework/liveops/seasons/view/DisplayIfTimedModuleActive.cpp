/*
 * Sets a toggle by looking up a timed module among the seasons in progress. Each refresh does the
 * whole lookup again, and listens to the seasons and to the module it found for the next reason to
 * look.
 */
#include "framework/liveops/seasons/view/DisplayIfTimedModuleActive.h"

#include "framework/liveops/seasons/SeasonalityManager.h"
#include "framework/liveops/seasons/modules/TimedSeasonModule.h"
#include "framework/ui/state/AToggleableBehaviour.h"

namespace Qorv {

REGISTER_TYPE(DisplayIfTimedModuleActive);

void DisplayIfTimedModuleActive::Describe(TypeBuilder<DisplayIfTimedModuleActive>& type) {
    type.Base<AViewBehaviour>();
    type.Field("ModuleID", &DisplayIfTimedModuleActive::ModuleID_);
    type.Field("IsActiveToggle", &DisplayIfTimedModuleActive::IsActiveToggle_).Required();
}

void DisplayIfTimedModuleActive::OnShow() {
    AViewBehaviour::OnShow();
    Refresh();
}

void DisplayIfTimedModuleActive::Refresh() {
    const auto refresh = [](DisplayIfTimedModuleActive& self, auto, auto) { self.Refresh(); };
    const auto seasons = AGame::Service<SeasonalityManager>();
    // An active module of an upcoming or finished season does not count.
    const auto isInProgress = [](const SeasonInstance& season) {
        return season.CurrentState() == SeasonState::InProgress;
    };
    Ref<TimedSeasonModule> module;
    const bool isFound = seasons && seasons->TryGetUniqueModule(ModuleID_, nullptr, isInProgress, module);
    // Listened to even if no module was found, since a season that gets in progress later may
    // bring it.
    if (seasons) seasons->SeasonStateChanged().AddListener(Bind(this, refresh));
    if (isFound) module->StateChanged().AddListener(Bind(this, refresh));
    // The module is only touched if it was found; without the service the toggle goes off.
    IsActiveToggle_->State(isFound && module->IsActive());
}

} // namespace Qorv
