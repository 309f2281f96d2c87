#pragma once
// A handle to something that changes over time: one value, or a Storyboard of other tweens. Tweens.h makes them.
//
//     Tweens::Scale(*panel, 1, 0.3f).Eased(Ease::OutBack).Unscaled().OnComplete(Bind<&Popup::Ready>(this));
//
// A tween plays by itself from the next update on, and reads its start value when it really starts, after its delay.
// At its end it completes and is then killed. Handles may be copied, dropped and kept for ever: once the tween is
// killed they answer false and ignore all orders. A tween whose object is destroyed is killed without a complaint.

#include <memory>

#include "engine/objects/Callback.h"
#include "engine/objects/Ref.h"
#include "engine/tween/Ease.h"

namespace Engine {

class Timeline;
class Wait;

enum class TweenPhase { Normal, Late, Fixed, Manual };
enum class LoopType { Restart, Yoyo, Incremental };
enum class TweenCallbacks { Skip, Run };   // Of a jump to the end. The kill callback always runs.
enum class TweenEnding { Stay, Complete }; // Of a kill: where it is, or after completing with callbacks.

class Tween {
public:
    static constexpr int Endless = -1;

    Tween() = default;
    explicit Tween(std::shared_ptr<Timeline> timeline) : timeline_(std::move(timeline)) {}

    // Whether this handle was ever given a tween. IsActive() says whether that still lives.
    explicit operator bool() const { return timeline_ != nullptr; }
    bool operator==(const Tween&) const = default;

    // Settings. Delay and loops count only if they are set before the tween goes into a storyboard.
    Tween Eased(Ease ease, float strength = DefaultOvershoot, float period = 0) const;
    Tween Eased(const AnimationCurve& curve) const;
    Tween Eased(EaseFunction function) const;
    Tween Delayed(float seconds) const;
    Tween Looped(int cycles, LoopType type = LoopType::Restart) const;
    Tween TimeScale(float scale) const;
    Tween Unscaled(bool ignoresGameTimeScale = true) const;
    Tween InPhase(TweenPhase phase) const;
    Tween AutoKill(bool killedAtItsEnd) const;
    // What Tweens::Kill and Tweens::Complete find it by. At first the target is the object whose property changes.
    Tween Target(Ref<Object> target) const;
    Tween Id(Ref<Object> id) const;

    // Each of these replaces what was set before.
    Tween OnStart(Action<> callback) const;
    Tween OnUpdate(Action<> callback) const;
    Tween OnComplete(Action<> callback) const;
    Tween OnRewound(Action<> callback) const;
    Tween OnKill(Action<> callback) const;
    void AddOnComplete(Action<> callback) const;
    void RemoveOnComplete(const Action<>& callback) const;

    // Orders. A tween inside a storyboard obeys only that storyboard.
    void Play() const;
    void PlayBackwards() const; // Ends at the start: rewound, then killed.
    void Pause() const;
    void Rewind() const;            // To before its delay. It goes on playing if it was.
    void GoTo(float seconds) const; // Counted over all loops, without the delay. Skips the callbacks on the way.
    void Complete(TweenCallbacks callbacks = TweenCallbacks::Run) const; // An endless tween ignores this.
    void Kill(TweenEnding ending = TweenEnding::Stay) const;

    bool IsActive() const;
    bool IsPlaying() const;
    bool HasStarted() const;
    bool IsComplete() const;
    float Duration() const;     // Of one cycle.
    float FullDuration() const; // Of all cycles; infinite if endless.
    float Elapsed() const;      // Over all cycles.

    // For routines and tasks: `co_await tween.Ended();` lasts until it completes, has played back to its start, or is
    // killed.
    Wait Ended() const;

protected:
    friend class Storyboard;

    Timeline* Living() const;
    Timeline* Independent() const;

    std::shared_ptr<Timeline> timeline_;
};

} // namespace Engine
