#include "framework/ui/sequencer/DelayedActions.h"

namespace Qorv {

void ADelayedSequenceAction::Update(float parentDeltaTime) {
    if (ConsumeDelay(GetLocalDeltaTime(parentDeltaTime))) return;
    if (IsIdle()) Play();
    InvokeAction(TweenCallbacks::Run);
    SetAsComplete();
}

void ADelayedSequenceAction::Complete(TweenCallbacks callbacks) {
    WarnIfInvalid();
    if (IsCompleted()) return;
    InvokeAction(callbacks);
    SetAsComplete();
}

CallbackSequenceAction::CallbackSequenceAction(Action<> callback, float delay, std::uint16_t frameDelay)
    : ADelayedSequenceAction(delay), callback_(std::move(callback)) {
    FrameDelay(frameDelay);
}

void CallbackSequenceAction::Dispose() {
    callback_ = nullptr;
    ADelayedSequenceAction::Dispose();
}

void CallbackSequenceAction::InvokeAction(TweenCallbacks callbacks) {
    if (callbacks == TweenCallbacks::Run) callback_();
}

} // namespace Qorv
