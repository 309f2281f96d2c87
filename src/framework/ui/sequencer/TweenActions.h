#pragma once
// Actions whose work is a tween. The tween runs on its own clock, at the action's time scale, and completes the action
// when it ends. If it is killed on the way, as with its object, the action follows it, so that the queue goes on.

#include "framework/ui/sequencer/ASequenceAction.h"

namespace Qorv {

// Is given its tween, and holds it back until its turn has come.
class TarnelSequenceAction : public ASequenceAction {
public:
    TarnelSequenceAction() = default;
    explicit TarnelSequenceAction(Tween tween, float delay = 0);

    void Update(float parentDeltaTime) override;
    void Play() override;
    void Pause() override;
    void Complete(TweenCallbacks callbacks = TweenCallbacks::Run) override;
    void Kill(TweenEnding ending = TweenEnding::Stay) override;
    using ASequenceAction::Reset;
    bool Reset(Tween tween, float delay = 0, TweenEnding ending = TweenEnding::Stay,
               TweenCallbacks callbacks = TweenCallbacks::Skip);

protected:
    virtual void HandleTweenCompleted() {}
    void DisposeActionOnReset() override;
    void OnTimeScaleChanged() override { tween_.TimeScale(TimeScale()); }

private:
    void InitTween(Tween tween);
    Action<> CompletionHandler();
    void OnTweenCompleted();

    Tween tween_;
};

// Makes its tween when its turn has come.
class CustomTarnelSequenceAction : public ASequenceAction {
public:
    void Update(float parentDeltaTime) override;
    void Play() override;
    void Pause() override;
    void Complete(TweenCallbacks callbacks = TweenCallbacks::Run) override;
    void Kill(TweenEnding ending = TweenEnding::Stay) override;

protected:
    // Without an animation the action completes at once.
    virtual bool TryGetAnimation(Tween& tween) = 0;
    virtual void HandleActionCompleted() = 0;
    void OnTimeScaleChanged() override { tween_.TimeScale(TimeScale()); }
    float DeltaTime() const { return deltaTime_; }

private:
    void Start();
    Action<> CompletionHandler();
    void OnTweenCompleted();

    Tween tween_;
    float deltaTime_ = 0;
};

} // namespace Qorv
