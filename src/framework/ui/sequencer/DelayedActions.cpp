#include "framework/ui/sequencer/DelayedActions.h"

#include "engine/base/Finally.h"

namespace Qorv {

void ADelayedSequenceAction::Update(float parentDeltaTime) {
    if (ConsumeDelay(GetLocalDeltaTime(parentDeltaTime))) return;
    if (IsIdle()) Play();
    InvokeAction(TweenCallbacks::Run);
    if (!IsCompleted()) SetAsComplete();
}

void ADelayedSequenceAction::Complete(TweenCallbacks callbacks) {
    WarnIfInvalid();
    if (IsCompleted()) return;
    InvokeAction(callbacks);
    if (!IsCompleted()) SetAsComplete();
}

CallbackSequenceAction::CallbackSequenceAction(Action<> callback, float delay, std::uint16_t frameDelay)
    : ADelayedSequenceAction(delay), callback_(std::move(callback)) {
    FrameDelay(frameDelay);
}

void CallbackSequenceAction::Dispose() {
    callback_ = nullptr;
    ADelayedSequenceAction::Dispose();
}

// The callback may complete the queue that it stands in, which must not call it again. One that throws is tried again.
void CallbackSequenceAction::InvokeAction(TweenCallbacks callbacks) {
    if (callbacks == TweenCallbacks::Skip) return;
    const Action<> callback = std::exchange(callback_, nullptr);
    const Finally called([&] {
        if (IsActive()) callback_ = callback;
    });
    callback();
}

} // namespace Qorv
