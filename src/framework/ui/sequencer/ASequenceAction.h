#pragma once
// Something that takes time on the frame clock. It waits out its delay (seconds, then frames), plays, completes, and is
// disposed by the sequence or sequencer that holds it. Actions are shared: an owner may keep one, bring it back with
// Reset, and hand it in again.

#include "engine/Engine.h"
#include "engine/tween/Tween.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace Qorv {

namespace SequenceActions {
class Sequence;
}

// What a sequencer needs to drive an action.
class ISequenceAction {
public:
    virtual ~ISequenceAction() = default;

    virtual bool IsPlaying() const = 0;
    virtual bool IsPaused() const = 0;
    virtual bool IsCompleted() const = 0;
    virtual bool IsActive() const = 0;
    virtual void Update(float parentDeltaTime) = 0;
    virtual void Play() = 0;
    virtual void Pause() = 0;
    virtual void Complete(TweenCallbacks callbacks = TweenCallbacks::Run) = 0;
    virtual void Kill(TweenEnding ending = TweenEnding::Stay) = 0;
    virtual void Dispose() = 0;
};

class ASequenceAction : public Object, public virtual ISequenceAction {
public:
    using LifecycleEvent = Event<Ref<ASequenceAction>>;

    int ID() const { return id_; }
    void ID(int value) { id_ = value; }
    const std::optional<std::string>& StringID() const { return stringID_; }
    void StringID(std::optional<std::string> value) { stringID_ = std::move(value); }
    Ref<Object> ObjectID() const { return objectID_.Lock(); }
    void ObjectID(const Ref<Object>& value) { objectID_ = value; }

    bool IsPlaying() const final { return isPlaying_; }
    bool IsPaused() const final { return isPaused_; }
    bool IsCompleted() const final { return isCompleted_; }
    bool IsActive() const final { return isActive_; } // False once disposed.
    Ref<SequenceActions::Sequence> ParentSequence() const { return parentSequence_.Lock(); }

    float Delay() const { return delay_; }
    void Delay(float seconds) { delay_ = remainingDelay_ = seconds; }
    float RemainingDelay() const { return remainingDelay_; }
    std::uint16_t FrameDelay() const { return frameDelay_; }
    void FrameDelay(std::uint16_t frames) { frameDelay_ = remainingFrameDelay_ = frames; }
    std::uint16_t RemainingFrameDelay() const { return remainingFrameDelay_; }

    // Its own scale times those of all sequences around it.
    float TimeScale() const { return localTimeScale_ * parentTimeScale_; }
    float LocalTimeScale() const { return localTimeScale_; }
    void LocalTimeScale(float value);
    float GetLocalDeltaTime(float parentDeltaTime) const { return localTimeScale_ * parentDeltaTime; }

    // Disposal and Reset clear all of them.
    LifecycleEvent& OnPlay() { return onPlay_; }
    LifecycleEvent& OnPause() { return onPause_; }
    LifecycleEvent& OnComplete() { return onComplete_; }
    LifecycleEvent& OnKill() { return onKill_; }
    LifecycleEvent& OnDisposed() { return onDisposed_; }
    void ClearCallbacks();

    // Logs what the update throws, and then answers false.
    bool TryUpdate(float parentDeltaTime);
    void Play() override;
    void Pause() override;
    void Complete(TweenCallbacks callbacks = TweenCallbacks::Run) override;
    void Kill(TweenEnding ending = TweenEnding::Stay) override;
    void Dispose() override;
    // Makes it fresh again. True if it had been disposed, and so must be handed to a container again.
    virtual bool Reset(float delay = 0, TweenEnding ending = TweenEnding::Stay,
                       TweenCallbacks callbacks = TweenCallbacks::Skip);

    virtual std::string PrintIDs() const;
    // From the outermost sequence down to this action.
    std::vector<std::string> GetTrackPath() const;
    std::string PrintTrackPath(char divider = '.') const;
    static void LogInvalidAction(const ASequenceAction& action);

protected:
    // True while the action must go on waiting. What a frame has left over after the delay is dropped.
    virtual bool ConsumeDelay(float deltaTime);
    virtual void SetAsComplete();
    virtual void OnTimeScaleChanged() {}
    virtual void DisposeActionOnReset() {}

    bool IsIdle() const { return !isPlaying_ && !isPaused_ && !isCompleted_; }
    void Deactivate() { isActive_ = false; }
    void WarnIfInvalid() const;

private:
    friend class SequenceActions::Sequence;

    void ParentTimeScale(float value);

    int id_ = 0;
    std::optional<std::string> stringID_;
    WeakRef<Object> objectID_;
    WeakRef<SequenceActions::Sequence> parentSequence_;
    bool isActive_ = true;
    bool isPlaying_ = false;
    bool isPaused_ = false;
    bool isCompleted_ = false;
    float localTimeScale_ = 1;
    float parentTimeScale_ = 1;
    float delay_ = 0;
    float remainingDelay_ = 0;
    std::uint16_t frameDelay_ = 0;
    std::uint16_t remainingFrameDelay_ = 0;
    LifecycleEvent onPlay_, onPause_, onComplete_, onKill_, onDisposed_;
};

} // namespace Qorv
