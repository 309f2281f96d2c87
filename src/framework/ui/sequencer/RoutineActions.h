#pragma once
// Actions that move a routine on by one step in each update, and complete when it ends. Whatever the routine awaits
// lasts exactly one update, so a routine that waits for something loops until it is there.

#include "engine/async/Routine.h"
#include "framework/ui/sequencer/ASequenceAction.h"

namespace Qorv {

class ACoroutineSequenceAction : public ASequenceAction {
public:
    void Update(float parentDeltaTime) override;
    void Play() override;
    void Complete(TweenCallbacks callbacks = TweenCallbacks::Run) override;
    void Kill(TweenEnding ending = TweenEnding::Stay) override;
    void Dispose() override;
    bool Reset(float delay = 0, TweenEnding ending = TweenEnding::Stay,
               TweenCallbacks callbacks = TweenCallbacks::Skip) override;

protected:
    // Called at each start.
    virtual Routine CoroutineMethod() = 0;
    virtual void HandleCoroutineStarted() {}
    virtual void HandleCoroutineCompleted() {}
    // Of the current update.
    float DeltaTime() const { return deltaTime_; }

private:
    std::optional<SteppedRoutine> activeCoroutine_;
    float deltaTime_ = 0;
};

// After a Reset it goes on with the same routine, from wherever that stands.
class CoroutineSequenceAction : public ACoroutineSequenceAction {
public:
    explicit CoroutineSequenceAction(Routine routine) : routineMethod_(std::move(routine)) {}

protected:
    Routine CoroutineMethod() override;

private:
    SteppedRoutine routineMethod_;
};

class WaitWhileSequenceAction : public ACoroutineSequenceAction {
public:
    explicit WaitWhileSequenceAction(Callback<bool()> keepWaiting) : keepWaitingPredicate_(std::move(keepWaiting)) {}

protected:
    Routine CoroutineMethod() override;

private:
    Callback<bool()> keepWaitingPredicate_;
};

// Holds up its sequence until its owner says that it is finished.
class WaitingSequenceAction : public ACoroutineSequenceAction {
public:
    bool IsFinished() const { return isFinished_; }
    void IsFinished(bool value) { isFinished_ = value; }

protected:
    Routine CoroutineMethod() override;

private:
    bool isFinished_ = false;
};

} // namespace Qorv
