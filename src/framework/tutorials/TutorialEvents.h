#pragma once
// What tutorials and tutorial windows say on the global event bus.

#include "framework/core/events/EventAggregator.h"

namespace Qorv {

class ATutorialStepList;

struct EventTutorialStepEntered : IEvent {
    Ref<ATutorialStepList> StepList;
    int StepIndex = 0;
};

// A step list has ended: finished, skipped or cancelled. After its last step, the index is one past that.
struct EventTutorialCompleted : IEvent {
    Ref<ATutorialStepList> StepList;
    int StepIndex = 0;
    float Duration = 0; // In milliseconds.
};

// For each list, after its first step was entered.
struct OnTutorialInitialize : IEvent {};

// Once, at the end of a tutorial and of all the lists that were chained to it.
struct OnTutorialDeactivate : IEvent {};

struct EventTutorialWindowShown : IEvent {
    std::string TutorialId;
};

struct EventTutorialWindowClosed : IEvent {
    std::string TutorialId;
};

} // namespace Qorv
