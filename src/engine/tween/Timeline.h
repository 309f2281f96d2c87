#pragma once
// What stands behind a Tween handle: the clock of one tween, with its delay, loops, direction and callbacks. A subclass
// says what is seen at a moment of one cycle. Only the tween module itself includes this.
//
// Any callback may kill, restart or drop the tween that calls it, so everything here looks again after each of them.

#include <memory>
#include <vector>

#include "engine/tween/Tween.h"

namespace Engine {

class Timeline : public std::enable_shared_from_this<Timeline> {
public:
    enum class Direction { Forwards, Backwards };

    // The moment before 0, so that reaching 0 is a step like any other, also for what takes no time.
    static constexpr double BeforeStart = -1;

    struct Settings {
        EaseFunction ease;
        float delay = 0;
        int cycles = 1;
        LoopType loopType = LoopType::Restart;
        float timeScale = 1;
        bool isUnscaled = false;
        TweenPhase phase = TweenPhase::Normal;
        bool autoKill = true;
        Ref<Object> target;
        Ref<Object> id;
    } settings;

    struct Listeners {
        Action<> start, update, rewound, kill;
        std::vector<Action<>> complete;
    } listeners;

    virtual ~Timeline() = default;

    void Advance(double seconds);
    void Play(Direction direction);
    void Pause() { isPlaying_ = false; }
    void Rewind();
    void GoTo(double seconds);
    void Complete(TweenCallbacks callbacks);
    void Kill();

    // From now on a storyboard moves this one. `laps` are the cycles of incremental loops that it has behind it.
    void Nest();
    void MoveTo(double elapsed, TweenCallbacks callbacks, int laps = 0);

    bool IsKilled() const { return isKilled_; }
    bool IsNested() const { return isNested_; }
    bool IsPlaying() const { return isPlaying_; }
    bool HasBegun() const { return hasBegun_; }
    bool IsComplete() const { return elapsed_ >= FullDuration(); }
    // At the end towards which it was playing.
    bool HasArrived() const;
    float Duration() const { return duration_; }
    double FullDuration() const;
    double Elapsed() const { return std::max(elapsed_, 0.0); }

    // Whether all that it would change has been destroyed.
    virtual bool IsOrphaned() const = 0;

protected:
    struct Moment {
        int cycle = 0;
        double time = BeforeStart; // Within the cycle; runs backwards in the odd cycles of a yoyo.
    };

    explicit Timeline(float duration) : duration_(std::max(duration, 0.0f)) {}

    virtual void Begin() {}
    virtual void Show(Moment from, Moment to, TweenCallbacks callbacks, int laps) = 0;
    // Lets go of everything, which ends the cycles between a tween and the objects that hold its handle.
    virtual void Release() = 0;

    int LapsAt(Moment moment) const;
    static void Tell(const Action<>& listener);

    float duration_;

private:
    Moment MomentAt(double elapsed) const;
    bool TryShow(double from, double to, TweenCallbacks callbacks, int laps);
    void TellCompleted();
    void KillIfDone();

    double elapsed_ = BeforeStart;
    double waited_ = 0;
    Direction direction_ = Direction::Forwards;
    bool isPlaying_ = true;
    bool hasBegun_ = false;
    bool hasToldStart_ = false;
    bool isNested_ = false;
    bool isKilled_ = false;
};

// Hands a new timeline to the updates.
void Schedule(std::shared_ptr<Timeline> timeline);

} // namespace Engine
