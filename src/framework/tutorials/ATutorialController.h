#pragma once
// The overlay that runs one guided tutorial: it enters the steps of a list one after another, shows what each of them
// asks for, and destroys itself at the end, unless another list is chained to this one.
//
// A game derives its own, which calls ShowBubble when a step has been entered and wires the skip button. The template
// to build it on is ui/tutorials/overlay.

#include "framework/tutorials/ATutorialStepList.h"
#include "framework/tutorials/TutorialPointerEventListener.h"

namespace Engine {
class Button;
class CanvasGroup;
class Image;
} // namespace Engine

namespace Qorv {

class ITutorialsManager;
class TutorialBubbleController;
class TutorialDragHelper;
class TutorialSpotlightController;

class ATutorialController : public Component {
public:
    using StepSignal = Signal<const Ref<ATutorialStep>&, int>;

    static void Describe(TypeBuilder<ATutorialController>& type);

    // The tutorials service sets the list, and then starts it.
    const Ref<ATutorialStepList>& TutorialStepList() const { return tutorialStepList_; }
    void TutorialStepList(Ref<ATutorialStepList> stepList) { tutorialStepList_ = std::move(stepList); }
    virtual void Initialize(const Action<>& finishCallback = {});

    // A step that ends as soon as it begins announces its end first.
    StepSignal& SignalOnStepEntered() { return signalOnStepEntered_; }
    StepSignal& SignalOnWillExitStep() { return signalOnWillExitStep_; }

    int CurrentStepIndex() const { return currentStepIndex_; }
    bool TryGetCurrentStep(Ref<ATutorialStep>& step) const { return TryGetStep(currentStepIndex_, step); }
    bool TryGetStep(int index, Ref<ATutorialStep>& step) const;
    // It counts as finished until the next step is entered.
    bool IsCurrentStepFinished() const { return run_ && run_->isStepFinished; }
    // Every way in which a step can end leads through here.
    virtual void InvokeStepFinish();

    // Runs the steps' actions for being skipped.
    virtual void Skip();
    virtual void Cancel() { FinishTutorial(); }

    // Of the current step, if it has one.
    virtual void ShowBubble(const Ref<ATutorialStep>& step);
    bool BlockRaycasts() const;
    void BlockRaycasts(bool blocks);
    void SetBackgroundDarkenerActive(bool active);
    void ActivateTapToContinue();
    virtual void HideTapToContinue(bool immediately);

    static void SetAllActive(const ATutorialStep::SceneReferences& references, bool active);

protected:
    ATutorialController() = default;

    void OnCreate() override;
    void OnFrame() override;

    virtual void FinishTutorial();
    virtual void DeactivateTutorial();
    virtual void EnterStep(const Ref<ATutorialStep>& step);
    virtual void OnStepExit(const Ref<ATutorialStep>& step, int index);
    virtual void InitializeStepClickButton(const Ref<ATutorialStep>& step);
    virtual void FinalizeStepClickButton(const Ref<ATutorialStep>& step);
    virtual void InitializeStepDrag(const Ref<ATutorialStep>& step);
    virtual void FinalizeStepDrag(const Ref<ATutorialStep>& step);
    virtual void OnTapToContinueActivated() {}
    virtual void OnContinueClicked() { InvokeStepFinish(); }

    Ref<TutorialDragHelper> DragHelper_;
    Ref<TutorialPointerEventListener> ButtonHelper_;
    Ref<Component> EventTrigger_; // For derived controllers.
    Ref<CanvasGroup> BackgroundDarkener_;
    Ref<Button> SkipButton_;
    Ref<TutorialBubbleController> BubbleController_;
    Ref<TutorialSpotlightController> TutorialSpotlight_;
    Ref<Button> TapToContinueButton_; // Its image keeps the finger from what lies below.
    Ref<SceneObject> TapToContinueText_;
    Ref<CanvasGroup> TapToContinueCanvasGroup_;
    float TapToContinueFadeDuration_ = 0.1f;

private:
    // One list from its beginning to its end. The one that follows gets another, by which a call that began before can
    // tell that its own list is over.
    struct Run {
        Action<> finishCallback;
        double startTime;
        bool isStepFinished = false;
        RoutineHandle wait; // For the end of the step, or for the next one.
    };

    bool Execute(const ATutorialStep::Actions& actions);
    void BeginTask(const Ref<ATutorialStep>& step);
    void InitializeStepTapToContinue(const Ref<ATutorialStep>& step);
    void InitializeStepWaitUntil(const Ref<ATutorialStep>& step);
    void WaitFor(const RoutineHandle& started);
    bool UsesSpotlight(const ATutorialStep& step) const { return TutorialSpotlight_ && step.HasSpotlight(); }
    void UpdateSpotlightTargets(const ATutorialStep& step);
    void OnRelayClicked(PointerEvent& real);
    void OnRelayReleased(PointerEvent& real);
    void OnRelayPressed(PointerEvent& real);
    template <class Handler> void PassOn(void (Handler::*part)(PointerEvent&));

    Routine WaitAndShowTapToContinue(float delay);
    Routine AutoCompleteStep(float secondsToWait);
    Routine DoProceedToNextStep();
    int GetFollowingStepIndex(int current) const;

    void SkipRemainingSteps(const ATutorialStepList& list) const;
    Ref<ATutorialStepList> NextStepList() const;

    Ref<Image> RaycastBlocker() const;

    Ref<ATutorialStepList> tutorialStepList_;
    int currentStepIndex_ = 0;
    std::shared_ptr<Run> run_; // None before the first list and after the last.
    StepSignal signalOnStepEntered_, signalOnWillExitStep_;

    Ref<ITutorialsManager> tutorialsManager_;
    std::vector<Ref<ATutorialStepList>> startingLists_;

    Ref<SceneObject> clickTarget_, dragSource_;
    TutorialPointerEventData clickEvent_;
};

// Knows its list by its own class, and throws for any other.
template <class TTutorialStepList, class TTutorialStep>
    requires std::derived_from<TTutorialStepList, ATutorialStepListOf<TTutorialStep>>
class ATutorialControllerOf : public ATutorialController {
public:
    using ATutorialController::TutorialStepList;
    Ref<TTutorialStepList> TutorialStepList() const {
        const Ref<ATutorialStepList>& list = ATutorialController::TutorialStepList();
        if (list && !list.Is<TTutorialStepList>()) throw InvalidCastException(list->ToString());
        return list.As<TTutorialStepList>();
    }
};

} // namespace Qorv
