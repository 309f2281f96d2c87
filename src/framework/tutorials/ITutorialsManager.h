#pragma once
// The service that runs guided tutorials, one at a time, and knows which of them the player has behind them.

#include "framework/core/services/IService.h"

namespace Qorv {

class ATutorialStepList;
class TutorialFlag;

class ITutorialsManager : public virtual IService {
public:
    // The callback hears when the list ends, however it does. False if the list is missing or isn't ready, or while a
    // tutorial runs, which it still does for the rest of the frame in which it ends.
    virtual bool TryStartTutorialIfReady(const Ref<ATutorialStepList>& stepList,
                                         const Action<>& finishCallback = {}) = 0;
    // The same for a list that isn't ready.
    virtual bool TryStartTutorial(const Ref<ATutorialStepList>& stepList, const Action<>& finishCallback = {}) = 0;
    virtual void SkipCurrentTutorial() = 0;
    virtual void SkipAllTutorials() = 0;
    virtual void CancelCurrentTutorial() = 0;

    virtual bool HasAnyUncompletedTutorials() const = 0;
    virtual bool IsTutorialFlagCompleted(const Ref<TutorialFlag>& flag) const = 0;
    virtual void SetTutorialFlagCompleted(const Ref<TutorialFlag>& flag, bool completed) = 0;
    virtual void SetAllTutorialFlagsCompleted(bool completed) = 0;

    virtual bool IsTutorialActive() const = 0;
    // None while no tutorial runs.
    virtual Ref<ATutorialStepList> CurrentTutorialStepList() const = 0;

    // For each list, when its first step has been entered.
    virtual Signal<>& TutorialInitialized() = 0;
    // When a tutorial has ended, with all the lists that were chained to it.
    virtual Signal<>& TutorialDeactivated() = 0;
    // For services that say when a flag is reached.
    virtual Signal<const Ref<TutorialFlag>&>& TutorialCompleted() = 0;
};

} // namespace Qorv
