#include "framework/ui/sequencer/RoutineActions.h"

namespace Qorv {
namespace {

// No method: its routine would keep the action that holds it alive. A predicate whose object is gone ends the wait.
Routine WaitWhile(Callback<bool()> keepWaiting) {
    while (keepWaiting && keepWaiting())
        co_await Wait::NextFrame();
}

} // namespace

void ACoroutineSequenceAction::Update(float parentDeltaTime) {
    deltaTime_ = GetLocalDeltaTime(parentDeltaTime);
    if (IsIdle() && !ConsumeDelay(deltaTime_)) Play();
    if (!IsPlaying() || !activeCoroutine_) return;

    // A copy, because the step may complete or kill this action, and so drop the routine.
    if (SteppedRoutine(*activeCoroutine_).Step() || !activeCoroutine_) return;
    activeCoroutine_.reset();
    HandleCoroutineCompleted();
    SetAsComplete();
}

void ACoroutineSequenceAction::Play() {
    if (!activeCoroutine_) {
        activeCoroutine_.emplace(CoroutineMethod());
        HandleCoroutineStarted();
    }
    ASequenceAction::Play();
}

void ACoroutineSequenceAction::Complete(TweenCallbacks callbacks) {
    if (IsCompleted()) return;
    activeCoroutine_.reset();
    ASequenceAction::Complete(callbacks);
}

void ACoroutineSequenceAction::Kill(TweenEnding ending) {
    if (IsCompleted()) return;
    const Ref staysDuringTheCall(this);
    activeCoroutine_.reset();
    ASequenceAction::Kill(ending);
}

void ACoroutineSequenceAction::Dispose() {
    const Ref staysDuringTheCall(this);
    activeCoroutine_.reset();
    ASequenceAction::Dispose();
}

bool ACoroutineSequenceAction::Reset(float delay, TweenEnding ending, TweenCallbacks callbacks) {
    const bool wasDisposed = ASequenceAction::Reset(delay, ending, callbacks);
    activeCoroutine_.reset();
    return wasDisposed;
}

Routine CoroutineSequenceAction::CoroutineMethod() {
    return WaitWhile([routine = routineMethod_]() mutable { return routine.Step(); });
}

Routine WaitWhileSequenceAction::CoroutineMethod() {
    return WaitWhile(keepWaitingPredicate_);
}

Routine WaitingSequenceAction::CoroutineMethod() {
    return WaitWhile(Bind(this, [](WaitingSequenceAction& action) { return !action.IsFinished(); }).Weak());
}

} // namespace Qorv
