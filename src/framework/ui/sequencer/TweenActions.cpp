/*
 * Ties the life of a tween to that of an action in both directions. Play, Pause, Complete and Kill
 * are passed down to the tween, and its end comes back through a completion handler that marks the
 * action as completed. Update starts the action once its delay is used up, and kills it when the
 * tween has died without reporting an end.
 */
#include "framework/ui/sequencer/TweenActions.h"

#include "engine/base/Exceptions.h"

namespace Qorv {

TarnelSequenceAction::TarnelSequenceAction(Tween tween, float delay) {
    InitTween(std::move(tween));
    Delay(delay);
}

void TarnelSequenceAction::InitTween(Tween tween) {
    if (!tween) throw ArgumentNullException("tween");
    tween_ = std::move(tween);
    tween_.AddOnComplete(CompletionHandler());
    // Held back here, since the tween has its own clock and would otherwise run before its turn.
    tween_.Pause();
}

void TarnelSequenceAction::Update(float parentDeltaTime) {
    // A tween that ends normally has already completed the action through the handler, so this
    // catches one that was killed.
    if (IsPlaying() && !tween_.IsActive()) return Kill();
    if (IsIdle() && !ConsumeDelay(GetLocalDeltaTime(parentDeltaTime))) Play();
}

void TarnelSequenceAction::Play() {
    if (tween_) {
        tween_.TimeScale(TimeScale()).Play();
    } else {
        // With no tween, nothing would call OnTweenCompleted, so the action marks its own end.
        Deactivate();
        SetAsComplete();
    }
    ASequenceAction::Play();
}

void TarnelSequenceAction::Pause() {
    tween_.Pause();
    ASequenceAction::Pause();
}

void TarnelSequenceAction::Complete(TweenCallbacks callbacks) {
    if (IsCompleted()) return;
    // The member is emptied first, so a callback that comes back to this action finds no tween to
    // end twice.
    std::exchange(tween_, {}).Complete(callbacks);
    ASequenceAction::Complete(callbacks);
}

void TarnelSequenceAction::Kill(TweenEnding ending) {
    std::exchange(tween_, {}).Kill(ending);
    ASequenceAction::Kill(ending);
}

bool TarnelSequenceAction::Reset(Tween tween, float delay, TweenEnding ending, TweenCallbacks callbacks) {
    const bool wasDisposed = Reset(delay, ending, callbacks);
    // Must follow the reset, since DisposeActionOnReset kills whatever tween is held.
    InitTween(std::move(tween));
    return wasDisposed;
}

void TarnelSequenceAction::DisposeActionOnReset() {
    std::exchange(tween_, {}).Kill();
}

Action<> TarnelSequenceAction::CompletionHandler() {
    // Built anew for each use: removal relies on two bindings of the same method and object being
    // equal.
    return Bind<&TarnelSequenceAction::OnTweenCompleted>(this).Weak();
}

void TarnelSequenceAction::OnTweenCompleted() {
    tween_.RemoveOnComplete(CompletionHandler());
    HandleTweenCompleted();
    SetAsComplete();
}

void CustomTarnelSequenceAction::Update(float parentDeltaTime) {
    // Stored before Play, so that TryGetAnimation can already read this frame's DeltaTime().
    deltaTime_ = GetLocalDeltaTime(parentDeltaTime);
    if (IsPlaying() && !tween_.IsActive()) return Kill();
    if (!ConsumeDelay(deltaTime_) && IsIdle()) Play();
}

void CustomTarnelSequenceAction::Play() {
    if (!tween_) Start();
    // Start found no animation and has already completed the action. After a pause the tween is
    // still there, so Start is skipped and it goes on.
    if (!tween_) return;
    tween_.Play();
    ASequenceAction::Play();
}

void CustomTarnelSequenceAction::Start() {
    if (!TryGetAnimation(tween_)) return OnTweenCompleted();
    tween_.TimeScale(TimeScale()).AddOnComplete(CompletionHandler());
    tween_.Play();
}

void CustomTarnelSequenceAction::Pause() {
    tween_.Pause();
    ASequenceAction::Pause();
}

void CustomTarnelSequenceAction::Complete(TweenCallbacks callbacks) {
    if (IsCompleted()) return;
    if (!tween_) Start();
    if (tween_) {
        // Without this, completing the tween would also call OnTweenCompleted, and
        // HandleActionCompleted would run twice.
        tween_.RemoveOnComplete(CompletionHandler());
        tween_.Complete();
        HandleActionCompleted();
    }
    ASequenceAction::Complete(callbacks);
}

void CustomTarnelSequenceAction::Kill(TweenEnding ending) {
    if (IsCompleted()) return;
    tween_.Kill(ending);
    ASequenceAction::Kill(ending);
}

Action<> CustomTarnelSequenceAction::CompletionHandler() {
    return Bind<&CustomTarnelSequenceAction::OnTweenCompleted>(this).Weak();
}

void CustomTarnelSequenceAction::OnTweenCompleted() {
    tween_.RemoveOnComplete(CompletionHandler());
    HandleActionCompleted();
    SetAsComplete();
}

} // namespace Qorv
