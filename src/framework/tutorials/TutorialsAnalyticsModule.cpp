/*
 * Turns tutorial events from the game into analytics events. RegisterListeners ties one handler to
 * each of three events, and each handler drops what has no ID, builds an event with the tutorial's
 * ID and passes it through ParamTimeInGame. Steps and completions take the ID from the step list,
 * while windows bring it in the event itself.
 */
#include "framework/tutorials/TutorialsAnalyticsModule.h"

#include "engine/reflection/Describe.h"
#include "framework/analytics/AnalyticsExtensions.h"
#include "framework/tutorials/ATutorialStepList.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {
namespace {

// Expects a list that isn't null. It runs for every step as well as for the completion, so a list
// without an ID logs the error each time.
bool CanBeReported(const Ref<ATutorialStepList>& list) {
    if (!list->AnalyticsID().empty()) return true;
    Debug::LogError("Tutorial preset '" + list->Name() +
                        "' doesn't have an AnalyticsID defined! Tutorial steps will not be reported.",
                    list);
    return false;
}

} // namespace

REGISTER_TYPE(TutorialsAnalyticsModule);

void TutorialsAnalyticsModule::RegisterListeners() {
    AAnalyticsModule::RegisterListeners();
    RegisterEventHandler<EventTutorialStepEntered>(Bind<&TutorialsAnalyticsModule::OnStepEntered>(this));
    RegisterEventHandler<EventTutorialCompleted>(Bind<&TutorialsAnalyticsModule::OnCompleted>(this));
    RegisterEventHandler<EventTutorialWindowShown>(Bind<&TutorialsAnalyticsModule::OnWindowShown>(this));
}

void TutorialsAnalyticsModule::OnStepEntered(EventTutorialStepEntered entered) {
    if (!CanBeReported(entered.StepList)) return;
    AnalyticsExtensions::ParamTimeInGame(LogEvent(EVENT_TUTORIAL_STEP)
                                             .Param(PARAM_TUTORIAL_ID, entered.StepList->AnalyticsID())
                                             .Param(PARAM_TUTORIAL_STEP_INDEX, entered.StepIndex));
}

void TutorialsAnalyticsModule::OnCompleted(EventTutorialCompleted completed) {
    if (!CanBeReported(completed.StepList)) return;
    AnalyticsExtensions::ParamTimeInGame(LogEvent(EVENT_TUTORIAL_COMPLETED)
                                             .Param(PARAM_TUTORIAL_ID, completed.StepList->AnalyticsID())
                                             .Param(PARAM_TUTORIAL_DURATION, static_cast<double>(completed.Duration)));
}

void TutorialsAnalyticsModule::OnWindowShown(EventTutorialWindowShown shown) {
    // Nothing is logged here, since TutorialWindowController already reports an empty ID and
    // doesn't send the event.
    if (shown.TutorialId.empty()) return;
    // A window counts as completed as soon as it is shown. It has no step events and no duration,
    // unlike a completed step list.
    AnalyticsExtensions::ParamTimeInGame(LogEvent(EVENT_TUTORIAL_COMPLETED).Param(PARAM_TUTORIAL_ID, shown.TutorialId));
}

} // namespace Qorv
