/*
 * Plays the presets in order, waiting for the end of each one that starts before it turns to the
 * next.
 */
#include "framework/tutorials/TutorialTask.h"

#include "engine/reflection/Describe.h"
#include "framework/core/game/AGame.h"
#include "framework/tutorials/ATutorialStepList.h"
#include "framework/tutorials/ITutorialsManager.h"
#include "framework/utils/runtime/MavrikUtils.h"

namespace Qorv {

REGISTER_TYPE(TutorialTask);

void TutorialTask::Describe(TypeBuilder<TutorialTask>& type) {
    type.Base<AQueueableTask>();
    type.Field("Presets", &TutorialTask::Presets_);
}

Task<> TutorialTask::Execute(CancellationToken) {
    const auto tutorials = AGame::Service<ITutorialsManager>();
    for (const Ref<ATutorialStepList>& preset : Presets_) {
        // Readiness is asked a frame later, so that what the tutorial before has changed counts.
        co_await Wait::NextFrame();
        if (!preset->IsReadyToStart()) continue;

        // It listens before the start, since a tutorial can end inside that.
        const Task<> end = MavrikUtils::Await(tutorials->TutorialDeactivated());
        // When nothing starts, end is not awaited, as it might not come.
        if (tutorials->TryStartTutorialIfReady(preset)) co_await end;
    }
}

} // namespace Qorv
