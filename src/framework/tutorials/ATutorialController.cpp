/*
 * Plays the steps of a list in order. EnterStep runs a step's actions and starts its task;
 * whatever completes the task calls InvokeStepFinish, which does the exit and starts the routine
 * that pauses and enters the next step. Initialize has to come first, because it creates the Run
 * in run_ that steps depend on, and FinishTutorial takes that Run away. Actions, signals and
 * targets can end the list from inside a call, so methods that call them keep a copy of run_ and
 * compare it afterwards before they go on.
 */
#include "framework/tutorials/ATutorialController.h"

#include "engine/base/Logger.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/events/EventSystem.h"
#include "engine/input/Input.h"
#include "engine/reflection/Describe.h"
#include "engine/tween/Shortcuts.h"
#include "engine/widgets/Button.h"
#include "framework/core/game/AGame.h"
#include "framework/loader/LoaderUtils.h"
#include "framework/tutorials/ITutorialsManager.h"
#include "framework/tutorials/TutorialBubbleController.h"
#include "framework/tutorials/TutorialDragHelper.h"
#include "framework/tutorials/TutorialEvents.h"
#include "framework/tutorials/TutorialSceneReferences.h"
#include "framework/tutorials/TutorialSpotlightController.h"
#include "framework/tutorials/TutorialUtils.h"
#include "framework/utils/logging/Debug.h"

namespace Qorv {
namespace {

// In real time. DoProceedToNextStep blocks raycasts during this pause, and leaves it out when no
// step follows.
constexpr float SecondsBetweenSteps = 0.2f;
constexpr float DarkenerFadeSeconds = 0.3f;

// The target's own handlers get the event, so that it reacts as to a real finger.
Task<> ReleaseWithTheFinger(Ref<SceneObject> target, TutorialPointerEventData event) {
    // Both parameters are taken by value, so the coroutine still has its own target and event when
    // the finger is lifted, even if a later step has replaced clickTarget_ and clickEvent_ by
    // then.
    co_await Wait::Until(&Input::PointerReleased);
    EventSystem::Send(target, &IPointerUpHandler::OnPointerUp, event);
}

} // namespace

REGISTER_TYPE(ATutorialController);

// The strings are separate from the names of the members, so a member can be renamed here without
// changing its key.
void ATutorialController::Describe(TypeBuilder<ATutorialController>& type) {
    type.Base<Component>();
    type.Field("DragHelper", &ATutorialController::DragHelper_).Required();
    type.Field("ButtonHelper", &ATutorialController::ButtonHelper_);
    type.Field("EventTrigger", &ATutorialController::EventTrigger_).Was("eventTrigger");
    type.Field("BackgroundDarkener", &ATutorialController::BackgroundDarkener_);
    type.Field("SkipButton", &ATutorialController::SkipButton_);
    type.Field("BubbleController", &ATutorialController::BubbleController_);
    type.Field("TutorialSpotlight", &ATutorialController::TutorialSpotlight_)
        .Was("tutorialSpotlight")
        .Was("TutorialHole");
    type.Field("TapToContinueButton", &ATutorialController::TapToContinueButton_);
    type.Field("TapToContinueText", &ATutorialController::TapToContinueText_);
    type.Field("TapToContinueCanvasGroup", &ATutorialController::TapToContinueCanvasGroup_);
    type.Field("TapToContinueFadeDuration", &ATutorialController::TapToContinueFadeDuration_);
}

void ATutorialController::OnCreate() {
    tutorialsManager_ = AGame::Service<ITutorialsManager>();
    // Nothing else in this class touches the button, so a derived controller that offers skipping
    // has to show it.
    if (SkipButton_) SkipButton_->GetObject().SetActive(false);
}

void ATutorialController::OnFrame() {
    // The target may move while the step lasts, so the helper is laid over it again in each frame.
    // clickTarget_ keeps its value after the step; it is the inactive helper that stops the
    // following.
    if (clickTarget_ && ButtonHelper_->GetObject().ActiveSelf())
        TutorialUtils::MatchPosition(ButtonHelper_, clickTarget_);
    if (!dragSource_ || !DragHelper_->GetObject().ActiveSelf()) return;
    TutorialUtils::MatchPosition(DragHelper_, dragSource_);
    DragHelper_->RefreshDragPositions();
}

// Called from outside for the first list, and by FinishTutorial for a chained one. The chained
// list gets the empty default callback, so the caller's own callback runs at the end of the first
// list and not at the end of the chain.
void ATutorialController::Initialize(const Action<>& finishCallback) {
    // If all steps are completed already, FinishTutorial runs inside this call and may call
    // Initialize again for the chained list. The vector shows which lists are on the stack: when A
    // chains to B and B back to A, and both are completed, it holds A and B as B ends.
    // NextStepList then finds A in it and stops the circle.
    startingLists_.push_back(tutorialStepList_);
    // Runs on the early return and on an exception too. A nested call removes its own entry first,
    // so the last entry is the one pushed here.
    const Finally started([this] { startingLists_.pop_back(); });
    // It has to exist before a step is entered, since Execute and WaitFor work with it. Calls that
    // still hold the Run of the former list see from the new one that theirs is over.
    run_ = std::make_shared<Run>(Run{finishCallback, Time::RealNow()});
    DragHelper_->GetObject().SetActive(false);
    ButtonHelper_->GetObject().SetActive(false);
    if (TapToContinueButton_) {
        // FinishTutorial removes this listener again. Otherwise a chained list, which comes
        // through here as well, would add it a second time.
        TapToContinueButton_->OnClick().Add(Bind<&ATutorialController::OnContinueClicked>(this));
        HideTapToContinue(/*immediately=*/true);
    }

    Ref<ATutorialStep> step;
    currentStepIndex_ = 0;
    // SkipOnlyIfPreviousSkipped plays no part here, as no step has been played yet. With steps 0
    // and 1 completed and 2 open, the index stops at 2. If all three are completed it reaches 3,
    // where TryGetStep leaves step null.
    while (TryGetCurrentStep(step) && step->CheckAlreadyCompleted())
        ++currentStepIndex_;
    // Such a list reports its completion without having announced its start.
    if (!step) return FinishTutorial();
    // The first step is entered before the start is announced, so those who listen find it as the
    // current step, perhaps already finished.
    EnterStep(step);
    AGame::GlobalEventAggregator()->Trigger(OnTutorialInitialize());
    tutorialsManager_->TutorialInitialized().Dispatch();
}

bool ATutorialController::TryGetStep(int index, Ref<ATutorialStep>& step) const {
    // Cleared first, so that callers can test the step instead of the result, also without a list
    // or past its end.
    step = nullptr;
    return tutorialStepList_ && tutorialStepList_->TryGetStep(index, step);
}

void ATutorialController::EnterStep(const Ref<ATutorialStep>& step) {
    // If an action has ended the list, a chained one may have entered its own first step already,
    // and the settings below would overwrite that step's.
    if (!Execute(step->ExecuteOnEnter())) return;
    // The graphic of the button can be another object than the Image that RaycastBlocker finds, so
    // both get the setting.
    if (const Ref<Graphic> catcher = TapToContinueButton_->TargetGraphic())
        catcher->RaycastTarget(step->BlockRaycasts());
    BlockRaycasts(step->BlockRaycasts());
    SetBackgroundDarkenerActive(step->DarkenBackground());
    // Set before BeginTask, which is what moves the focus to the targets.
    if (UsesSpotlight(*step)) TutorialSpotlight_->MaxCornerRadius(step->SpotlightMaxCornerRadius());

    // If the last step ends inside its beginning, the index and perhaps the list are others by the time of the event.
    const EventTutorialStepEntered entered{{}, tutorialStepList_, currentStepIndex_};
    // A missing click target arrives here as a NullReferenceException. The list is then ended, so
    // that the overlay does not stay in front of a task nobody can do. Other exceptions, such as
    // the one for an unknown step type, go on to the caller.
    try {
        BeginTask(step);
        signalOnStepEntered_.Dispatch(step, entered.StepIndex);
        AGame::GlobalEventAggregator()->Trigger(entered);
    } catch (const NullReferenceException&) {
        Debug::LogErrorFormat(entered.StepList,
                              "Tutorial '{0}' step at index '{1}' failed to start, step will be skipped. "
                              "Exception follows",
                              entered.StepList->Name(), entered.StepIndex);
        Debug::LogException(std::current_exception(), this);
        FinishTutorial();
    }
}

// False if one of them has ended the list. One that fails must not keep the player in the step.
bool ATutorialController::Execute(const ATutorialStep::Actions& actions) {
    // The copy also keeps the old Run alive. Its address can't be given to a new one in the
    // meantime, so comparing the pointers is reliable.
    const auto run = run_;
    // The remaining actions still run after one of them has ended the list; the caller learns of
    // it from the result.
    for (const Ref<ATutorialAction>& action : actions)
        if (action) Logger::Guard([&] { action->Execute(); }, this);
    return run == run_;
}

void ATutorialController::BeginTask(const Ref<ATutorialStep>& step) {
    switch (step->StepType()) {
    case TutorialStepType::TapToContinue: return InitializeStepTapToContinue(step);
    case TutorialStepType::ClickButton: return InitializeStepClickButton(step);
    case TutorialStepType::Drag: return InitializeStepDrag(step);
    case TutorialStepType::WaitUntil: return InitializeStepWaitUntil(step);
    case TutorialStepType::WaitForSeconds:
        UpdateSpotlightTargets(*step);
        return WaitFor(StartRoutine(AutoCompleteStep(step->SecondsToWait())));
    // There is no task to wait for, so the step finishes while EnterStep is still running. The
    // next one is entered by a routine.
    case TutorialStepType::None: UpdateSpotlightTargets(*step); return InvokeStepFinish();
    // Two things can end this step, the click and the condition. The first one wins, because
    // InvokeStepFinish ignores a step that is finished and cancels the condition. Without a
    // condition it is a plain click step.
    case TutorialStepType::ClickButtonWithExpiration:
        InitializeStepClickButton(step);
        if (step->WaitUntil()) step->WaitUntil()->RegisterCallback(Bind<&ATutorialController::InvokeStepFinish>(this));
        return;
    }
    // Each case above returns, so this is reached only by a value that has no case.
    throw ArgumentOutOfRangeException("There is no such type of step: " + ToText(step->StepType()));
}

void ATutorialController::InitializeStepTapToContinue(const Ref<ATutorialStep>& step) {
    UpdateSpotlightTargets(*step);
    // This routine is started on the game and not on this object. The handle that WaitFor keeps is
    // what lets OnStepExit and FinishTutorial stop it.
    WaitFor(AGame::Instance()->StartRoutine(WaitAndShowTapToContinue(step->TapToContinueDelay())));
}

Routine ATutorialController::WaitAndShowTapToContinue(float delay) {
    co_await Wait::RealSeconds(delay);
    // Until now the button was not interactable, as HideTapToContinue had left it, so an early tap
    // doesn't end the step.
    ActivateTapToContinue();
}

void ATutorialController::InitializeStepWaitUntil(const Ref<ATutorialStep>& step) {
    if (!step->WaitUntil())
        return Debug::LogError("Step " + step->GetStepSummary() +
                                   " is set to WaitUntil, but there is no wait-until condition selected.",
                               tutorialStepList_);
    UpdateSpotlightTargets(*step);
    // If the step ends in another way, InvokeStepFinish cancels the condition, so that it can't
    // finish a later step.
    step->WaitUntil()->RegisterCallback(Bind<&ATutorialController::InvokeStepFinish>(this));
}

// A routine that ended inside its start may have begun the next one already, whose handle must stay.
void ATutorialController::WaitFor(const RoutineHandle& started) {
    // With SecondsToWait at 0, AutoCompleteStep calls InvokeStepFinish inside StartRoutine, and
    // that stores the handle of DoProceedToNextStep. Back here, the outer routine is no longer
    // running, so the stored handle is kept and can still be stopped.
    if (started.IsRunning()) run_->wait = started;
}

Routine ATutorialController::AutoCompleteStep(float secondsToWait) {
    // Zero or less doesn't suspend at all; the step then finishes inside StartRoutine.
    if (secondsToWait > 0) co_await Wait::RealSeconds(secondsToWait);
    InvokeStepFinish();
}

// For the steps that have no click or drag target of their own. A reference without an object is
// logged and left out, and the others are still lit.
void ATutorialController::UpdateSpotlightTargets(const ATutorialStep& step) {
    if (!UsesSpotlight(step)) return;
    TutorialSpotlightController::Targets targets;
    for (const Ref<ATutorialSceneObjectReference>& reference : step.AdditionalSpotlightTargets()) {
        if (const Ref<SceneObject> target = reference->GetValue())
            targets.emplace_back(&target->GetTransform());
        else
            Debug::LogException(
                std::make_exception_ptr(NullReferenceException("Value of " + reference->Name() + " is null")), this);
    }
    TutorialSpotlight_->FocusAt(targets, step.SpotlightPadding());
}

void ATutorialController::InitializeStepClickButton(const Ref<ATutorialStep>& step) {
    clickTarget_ = step->ClickTarget()->GetValue();
    // EnterStep catches this and ends the tutorial.
    if (!clickTarget_) throw NullReferenceException("Value of ClickTarget " + step->ClickTarget()->Name() + " is null");
    // From here on the helper takes the finger's events in place of the target, and PassOn hands
    // them to it.
    ButtonHelper_->GetObject().SetActive(true);
    TutorialUtils::MatchPosition(ButtonHelper_, clickTarget_);

    if (UsesSpotlight(*step)) {
        TutorialSpotlightController::Targets targets;
        for (const Ref<ATutorialSceneObjectReference>& reference : step->AdditionalSpotlightTargets())
            if (reference) targets.emplace_back(&reference->GetValue()->GetTransform());
        targets.emplace_back(&clickTarget_->GetTransform());
        TutorialSpotlight_->FocusAt(targets, step->SpotlightPadding());
    }

    // Built anew for each step, so that nothing of the former one stays in it. The position is the
    // target's own and not the finger's, wherever on the helper the player taps.
    clickEvent_ = {};
    clickEvent_.position = clickTarget_->GetTransform().Position().XY();
    clickEvent_.hovered = {clickTarget_};
    // The step ends with the one phase of the pointer that is chosen here; the other two are not
    // listened for.
    switch (step->ClickTargetEvent()) {
    case TutorialPointerClickEvent::Click:
        return ButtonHelper_->PointerClick().Add(Bind<&ATutorialController::OnRelayClicked>(this));
    case TutorialPointerClickEvent::Up:
        return ButtonHelper_->PointerUp().Add(Bind<&ATutorialController::OnRelayReleased>(this));
    case TutorialPointerClickEvent::Down:
        return ButtonHelper_->PointerDown().Add(Bind<&ATutorialController::OnRelayPressed>(this));
    }
    throw ArgumentOutOfRangeException("There is no such pointer event: " + ToText(step->ClickTargetEvent()));
}

// The real event is ignored here and in the two handlers below: the target gets clickEvent_, which
// names it as the hovered object.
void ATutorialController::OnRelayClicked(PointerEvent&) {
    PassOn(&IPointerClickHandler::OnPointerClick);
}

void ATutorialController::OnRelayReleased(PointerEvent&) {
    PassOn(&IPointerUpHandler::OnPointerUp);
}

void ATutorialController::OnRelayPressed(PointerEvent&) {
    // Copied before PassOn, which can end the list and start a chained one whose first step sets
    // both fields anew.
    const auto [target, event] = std::pair(clickTarget_, clickEvent_);
    PassOn(&IPointerDownHandler::OnPointerDown);
    // The target has seen a press and needs its release, even though the step is over by then.
    ReleaseWithTheFinger(target, event).Forget();
}

// What the target does may end the list by itself, and the one that is chained to it has then begun already.
template <class Handler> void ATutorialController::PassOn(void (Handler::*part)(PointerEvent&)) {
    const auto run = run_;
    EventSystem::Send(clickTarget_, part, clickEvent_);
    // FinishTutorial has removed the old listeners by now. Those on the helper may belong to the
    // chained list and must stay.
    if (run != run_) return;
    // Done before the step is finished, so that a second tap is not passed on as well.
    ButtonHelper_->RemoveAllListeners();
    InvokeStepFinish();
}

void ATutorialController::InitializeStepDrag(const Ref<ATutorialStep>& step) {
    DragHelper_->GetObject().SetActive(true);
    dragSource_ = step->DragFrom()->GetValue();
    const Ref<SceneObject> dragTarget = step->DragTo()->GetValue();
    TutorialUtils::MatchPosition(DragHelper_, dragSource_);
    if (UsesSpotlight(*step)) {
        TutorialSpotlightController::Targets targets;
        for (const Ref<ATutorialSceneObjectReference>& reference : step->AdditionalSpotlightTargets())
            targets.emplace_back(&reference->GetValue()->GetTransform());
        // Both ends of the drag are lit, in addition to the listed targets.
        targets.emplace_back(&dragSource_->GetTransform());
        targets.emplace_back(&dragTarget->GetTransform());
        TutorialSpotlight_->FocusAt(targets, step->SpotlightPadding());
    }
    DragHelper_->AssignDragSubject(dragSource_, dragTarget);
    // One success ends the step. A failed drag has no listener here, so the step goes on and the
    // player can try again.
    DragHelper_->OnDragSuccess().AddOnce(Bind<&ATutorialController::InvokeStepFinish>(this));
}

void ATutorialController::InvokeStepFinish() {
    const auto run = run_;
    // Without a run there is nothing to finish. A second call for the same step, such as a click
    // just after its condition was met, ends here too, or the list would move on by two.
    if (!run || run->isStepFinished) return;
    Ref<ATutorialStep> step;
    if (TryGetCurrentStep(step)) {
        if (step->WaitUntil()) step->WaitUntil()->Cancel();
        // Sent before the flag is set, so listeners still find the step current and unfinished.
        signalOnWillExitStep_.Dispatch(step, currentStepIndex_);
    }
    // A listener may have ended the list. What follows would then close a step of the next one.
    if (run != run_) return;
    run->isStepFinished = true;
    if (BubbleController_) BubbleController_->HideBubble();
    if (step) OnStepExit(step, currentStepIndex_);
    // Exit actions can end the list as well, and this routine would then move the chained one
    // forward.
    if (run == run_) WaitFor(StartRoutine(DoProceedToNextStep()));
}

void ATutorialController::OnStepExit(const Ref<ATutorialStep>& step, int index) {
    // Whatever the step still waits for, such as the delay before the tap button appears, must not
    // happen in the next step.
    run_->wait.Stop();
    if (!Execute(step->ExecuteOnExit())) return;

    Ref<ATutorialStep> next;
    // Found in the same way as in DoProceedToNextStep. Darkener and spotlight stay on during the
    // pause if the next step uses them too, instead of going off and on again. Past the last step
    // next is null, and both go off.
    TryGetStep(GetFollowingStepIndex(index), next);
    if (!next || !next->DarkenBackground()) SetBackgroundDarkenerActive(false);
    if (UsesSpotlight(*step) && !(next && next->HasSpotlight())) TutorialSpotlight_->SetFocused(false);

    switch (step->StepType()) {
    case TutorialStepType::TapToContinue: return HideTapToContinue(/*immediately=*/false);
    case TutorialStepType::None: return;
    // The two waiting types share this cleanup, although BeginTask doesn't activate the button
    // helper for them.
    case TutorialStepType::ClickButton:
    case TutorialStepType::WaitUntil:
    case TutorialStepType::WaitForSeconds:
    case TutorialStepType::ClickButtonWithExpiration: return FinalizeStepClickButton(step);
    case TutorialStepType::Drag: return FinalizeStepDrag(step);
    }
    throw ArgumentOutOfRangeException("There is no such type of step: " + ToText(step->StepType()));
}

// A step that expired leaves a listener, which would take the next step's click too.
void ATutorialController::FinalizeStepClickButton(const Ref<ATutorialStep>& step) {
    if (!step || !ButtonHelper_) return;
    ButtonHelper_->RemoveAllListeners();
    ButtonHelper_->GetObject().SetActive(false);
}

void ATutorialController::FinalizeStepDrag(const Ref<ATutorialStep>&) {
    DragHelper_->GetObject().SetActive(false);
    DragHelper_->Clear();
}

// A completed step is passed over, but one with SkipOnlyIfPreviousSkipped only if the step before
// it was passed over too. After step 1, with 2 and 3 completed, 3 having that flag, and 4 open,
// the result is 4. If 2 has the flag itself, the result is 2, because step 1 was played. If
// nothing is left, it is the first index without a step.
int ATutorialController::GetFollowingStepIndex(int current) const {
    int index = current + 1;
    for (Ref<ATutorialStep> step; TryGetStep(index, step); ++index) {
        const bool isFirst = index == current + 1;
        if ((isFirst && step->SkipOnlyIfPreviousSkipped()) || !step->CheckAlreadyCompleted()) break;
    }
    return index;
}

Routine ATutorialController::DoProceedToNextStep() {
    // Kept to be put back after the pause, during which taps must not reach what lies below.
    const bool blockedRaycasts = BlockRaycasts();
    BlockRaycasts(true);
    // Decided before the pause, so a condition that changes during it has no effect on this
    // choice.
    const int following = GetFollowingStepIndex(currentStepIndex_);
    Ref<ATutorialStep> step;
    if (TryGetStep(following, step)) co_await Wait::RealSeconds(SecondsBetweenSteps);

    BlockRaycasts(blockedRaycasts);
    // Reset before EnterStep, or the new step could not finish: InvokeStepFinish would return at
    // once. run_ still exists here because FinishTutorial stops this routine when the list ends
    // during the pause.
    run_->isStepFinished = false;
    currentStepIndex_ = following;
    if (step)
        EnterStep(step);
    else
        FinishTutorial();
}

void ATutorialController::Skip() {
    const auto run = run_;
    if (!run) return;
    // Kept because tutorialStepList_ may hold the chained list once a listener or an action has
    // ended this one, and the skip actions must come from the list that was skipped.
    const Ref<ATutorialStepList> list = tutorialStepList_;
    Ref<ATutorialStep> step;
    if (TryGetCurrentStep(step)) signalOnWillExitStep_.Dispatch(step, currentStepIndex_);
    SkipRemainingSteps(*list);
    Execute(list->SkipActions());
    if (run == run_) FinishTutorial();
}

// What has just ended has run the actions of its exit.
void ATutorialController::SkipRemainingSteps(const ATutorialStepList& list) const {
    bool wasPreviousPassedOver = false;
    // The bool counts as 0 or 1: at index 2 the loop begins at 2 while that step is running, and
    // at 3 once it has finished.
    for (int index = currentStepIndex_ + IsCurrentStepFinished(); index < list.StepCount(); ++index) {
        Ref<ATutorialStep> step;
        list.TryGetStep(index, step);
        // A step that would have been passed over in normal play gets no skip actions. With 3
        // completed, 4 completed but bound to its predecessor, and 5 open, only 5 runs them. If 3
        // is open as well, 3, 4 and 5 all do.
        const bool isPassedOver =
            step && step->CheckAlreadyCompleted() && (!step->SkipOnlyIfPreviousSkipped() || wasPreviousPassedOver);
        wasPreviousPassedOver = isPassedOver;
        if (!step || isPassedOver) continue;
        for (const Ref<ATutorialAction>& action : step->ExecuteOnManualSkip())
            Logger::Guard([&] { action->Execute(); }, this);
    }
}

// A list ends only once, also if one of those who hear of it ends the tutorial again.
void ATutorialController::FinishTutorial() {
    // Taken out before anything is called, so a nested call finds null and returns.
    const auto run = std::exchange(run_, nullptr);
    if (!run) return;
    run->wait.Stop();
    if (tutorialStepList_) tutorialStepList_->CancelAnyActiveWaitUntils();
    // After the last step the index is one past it; after Skip or Cancel it is where the player
    // stopped.
    AGame::GlobalEventAggregator()->Trigger(EventTutorialCompleted{
        {}, tutorialStepList_, currentStepIndex_, LoaderUtils::MillisecondsSince(run->startTime)});
    Logger::Guard(run->finishCallback, this); // The overlay must go in any case.

    if (BubbleController_) BubbleController_->HideBubble();
    if (TutorialSpotlight_) TutorialSpotlight_->SetFocused(false);
    if (TapToContinueButton_)
        TapToContinueButton_->OnClick().Remove(Bind<&ATutorialController::OnContinueClicked>(this));
    // The helpers are used again by a chained list, so no listener of this one may remain on them.
    ButtonHelper_->RemoveAllListeners();
    DragHelper_->OnDragSuccess().RemoveAllListeners();
    DragHelper_->OnDragStart().RemoveAllListeners();
    DragHelper_->OnDragFailed().RemoveAllListeners();

    if (const Ref<ATutorialStepList> next = NextStepList()) {
        tutorialStepList_ = next;
        // Being virtual, this runs a derived controller's setup again for each list of the chain.
        return Initialize();
    }
    DeactivateTutorial();
    // Sent once, at the end of the whole chain, while EventTutorialCompleted is sent for each
    // list.
    AGame::GlobalEventAggregator()->Trigger(OnTutorialDeactivate());
    tutorialsManager_->TutorialDeactivated().Dispatch();
}

Ref<ATutorialStepList> ATutorialController::NextStepList() const {
    if (!tutorialStepList_ || !tutorialStepList_->HasChainedStepList()) return nullptr;
    const Ref<ATutorialStepList>& next = tutorialStepList_->ChainedStepList();
    if (!next || !next->IsReadyToStart()) return nullptr;
    // A circle is refused only while its lists end inside Initialize. Once a step has really been
    // played, the entry is gone from startingLists_ and the chain may lead back.
    if (std::ranges::count(startingLists_, next) == 0) return next;
    Debug::LogError("The tutorials that are chained to '" + next->Name() + "' end at once, and lead back to it.", next);
    return nullptr;
}

// Takes the whole object and not just this component. A derived class can replace it.
void ATutorialController::DeactivateTutorial() {
    Destroy(&GetObject());
}

// The argument is not used; the current step is looked up instead, so a call that comes late can't
// bring back the bubble of an earlier step.
void ATutorialController::ShowBubble(const Ref<ATutorialStep>&) {
    Ref<ATutorialStep> step;
    if (!BubbleController_ || IsCurrentStepFinished() || !TryGetCurrentStep(step)) return;
    if (step->ShowBubble() && step->BubbleMessage()) BubbleController_->ShowBubble(step);
}

// Null without a button; BlockRaycasts then reads as false, and setting it does nothing.
Ref<Image> ATutorialController::RaycastBlocker() const {
    return TapToContinueButton_ ? TapToContinueButton_->GetComponent<Image>() : nullptr;
}

bool ATutorialController::BlockRaycasts() const {
    const Ref<Image> blocker = RaycastBlocker();
    return blocker && blocker->RaycastTarget();
}

void ATutorialController::BlockRaycasts(bool blocks) {
    if (const Ref<Image> blocker = RaycastBlocker()) blocker->RaycastTarget(blocks);
}

void ATutorialController::SetBackgroundDarkenerActive(bool active) {
    if (!BackgroundDarkener_) return;
    // An older fade that is still running would work on the same alpha as the new one.
    Tweens::Kill(BackgroundDarkener_);
    Tweens::Fade(*BackgroundDarkener_, active ? 1 : 0, DarkenerFadeSeconds).Unscaled();
}

void ATutorialController::ActivateTapToContinue() {
    // Interactable before the fade is over, so a quick tap counts.
    if (TapToContinueButton_) TapToContinueButton_->Interactable(true);
    if (TapToContinueCanvasGroup_) {
        Tweens::Kill(TapToContinueCanvasGroup_);
        // OnTapToContinueActivated is called from here alone, so a setup with just the text never
        // gets it.
        Tweens::Fade(*TapToContinueCanvasGroup_, 1, TapToContinueFadeDuration_)
            .Unscaled()
            .OnComplete(Bind<&ATutorialController::OnTapToContinueActivated>(this));
    } else if (TapToContinueText_) {
        TapToContinueText_->SetActive(true);
    }
}

void ATutorialController::HideTapToContinue(bool immediately) {
    // Taps are refused from the start of the fade, not from its end.
    if (TapToContinueButton_) TapToContinueButton_->Interactable(false);
    if (TapToContinueCanvasGroup_) {
        Tweens::Kill(TapToContinueCanvasGroup_);
        if (immediately)
            TapToContinueCanvasGroup_->Alpha(0);
        else
            Tweens::Fade(*TapToContinueCanvasGroup_, 0, TapToContinueFadeDuration_).Unscaled();
    } else if (TapToContinueText_) {
        TapToContinueText_->SetActive(false);
    }
}

void ATutorialController::SetAllActive(const ATutorialStep::SceneReferences& references, bool active) {
    for (const Ref<ATutorialSceneObjectReference>& reference : references)
        if (const Ref<SceneObject> object = reference->GetValue()) object->SetActive(active);
}

} // namespace Qorv
