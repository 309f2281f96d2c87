#pragma once
// Logs the steps and the ends of tutorials, and the tutorial windows that are shown. It stands on the object of the
// tutorials service.

#include "framework/analytics/AAnalyticsModule.h"
#include "framework/tutorials/TutorialEvents.h"

namespace Qorv {

class TutorialsAnalyticsModule : public AAnalyticsModule {
public:
    static constexpr const char* EVENT_TUTORIAL_STEP = "tutorial_step";
    static constexpr const char* EVENT_TUTORIAL_COMPLETED = "tutorial_completed";
    static constexpr const char* PARAM_TUTORIAL_ID = "tutorial_id";
    static constexpr const char* PARAM_TUTORIAL_STEP_INDEX = "tutorial_step_index";
    static constexpr const char* PARAM_TUTORIAL_DURATION = "duration";

protected:
    void RegisterListeners() override;

private:
    void OnStepEntered(EventTutorialStepEntered entered);
    void OnCompleted(EventTutorialCompleted completed);
    void OnWindowShown(EventTutorialWindowShown shown);
};

} // namespace Qorv
