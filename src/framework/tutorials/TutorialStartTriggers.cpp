/*
 * Starts a view's tutorial on request, or one frame after the view is shown.
 */
#include "framework/tutorials/TutorialStartTriggers.h"

#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"
#include "framework/tutorials/ATutorialStepList.h"
#include "framework/tutorials/ITutorialsManager.h"
#include "framework/utils/extensions/QuindleExtensions.h"

namespace Qorv {

REGISTER_TYPE(ATutorialStartTrigger);
REGISTER_TYPE(TriggerTutorialOnShow);

void ATutorialStartTrigger::Describe(TypeBuilder<ATutorialStartTrigger>& type) {
    type.Base<ATutorialReferencesAssigner>();
    type.Field("TutorialPreset", &ATutorialStartTrigger::TutorialPreset_).Required();
}

void ATutorialStartTrigger::TryStartTutorial() {
    // Asked first, so that a tutorial that can't start leaves the references alone. They are
    // assigned before the start because the first step may need its target at once.
    if (!TutorialPreset_->IsReadyToStart()) return;
    AssignReferences();
    AGame::Service<ITutorialsManager>()->TryStartTutorialIfReady(TutorialPreset_);
}

void TriggerTutorialOnShow::OnShow() {
    ATutorialStartTrigger::OnShow();
    // The bound method is virtual, so an override in a derived class is the one that runs.
    QuindleExtensions::InvokeNextFrame(this, Bind<&ATutorialStartTrigger::TryStartTutorial>(this));
}

} // namespace Qorv
