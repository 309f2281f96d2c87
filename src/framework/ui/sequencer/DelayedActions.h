#pragma once
// Actions that do their work at a stroke, in the first update after their delay.

#include "framework/ui/sequencer/ASequenceAction.h"

namespace Qorv {

class ADelayedSequenceAction : public ASequenceAction {
public:
    explicit ADelayedSequenceAction(float delay = 0) { Delay(delay); }

    void Update(float parentDeltaTime) override;
    void Complete(TweenCallbacks callbacks = TweenCallbacks::Run) override;

protected:
    virtual void InvokeAction(TweenCallbacks callbacks) = 0;
};

class CallbackSequenceAction : public ADelayedSequenceAction {
public:
    explicit CallbackSequenceAction(Action<> callback, float delay = 0, std::uint16_t frameDelay = 0);

    void Dispose() override;

protected:
    void InvokeAction(TweenCallbacks callbacks) override;

private:
    Action<> callback_;
};

} // namespace Qorv
