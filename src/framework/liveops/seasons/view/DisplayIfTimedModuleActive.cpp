#include "framework/liveops/seasons/view/DisplayIfTimedModuleActive.h"

#include "framework/liveops/seasons/SeasonalityManager.h"
#include "framework/liveops/seasons/modules/TimedSeasonModule.h"
#include "framework/ui/state/AToggleableBehaviour.h"

namespace Qorv {

REGISTER_TYPE(DisplayIfTimedModuleActive);

void DisplayIfTimedModuleActive::Describe(TypeBuilder<DisplayIfTimedModuleActive>& type) {
    type.Base<AViewBehaviour>();
    type.Field("ModuleID", &DisplayIfTimedModuleActive::ModuleID_);
    type.Field("IsActiveToggle", &DisplayIfTimedModuleActive::IsActiveToggle_);
}

void DisplayIfTimedModuleActive::OnShow() {
    AViewBehaviour::OnShow();
    IsActiveToggle_->State(IsModuleActive());
}

bool DisplayIfTimedModuleActive::IsModuleActive() const {
    const auto seasons = AGame::Service<SeasonalityManager>();
    const auto isInProgress = [](const SeasonInstance& season) {
        return season.CurrentState() == SeasonState::InProgress;
    };
    Ref<TimedSeasonModule> module;
    return seasons && seasons->TryGetUniqueModule(ModuleID_, nullptr, isInProgress, module) && module->IsActive();
}

} // namespace Qorv
