/*
 * Keeps the time of one tween and turns changes of it into calls to the subclass and the
 * listeners. Advance, Rewind, GoTo and Complete change the time through MoveTo, which stores it,
 * has TryShow call the subclass and then tells the listeners; a storyboard calls MoveTo directly
 * on its nested tweens. Elapsed time leaves out the delay, which waited_ counts separately.
 * Listeners may drop the last handle, so methods with a self hold a share of the timeline until
 * they return.
 */
#include "engine/tween/Timeline.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/base/Logger.h"

namespace Engine {

namespace {

// Frame times are rounded, and ten steps of 0.1 s must still end a tween of one second.
constexpr double RoundingSlack = 1e-5;

} // namespace

void Timeline::Advance(double seconds) {
    if (IsOrphaned()) return Kill();
    if (!isPlaying_) return;

    seconds *= settings.timeScale;
    if (direction_ == Direction::Backwards) {
        const double elapsed = Elapsed() - seconds;
        MoveTo(elapsed > RoundingSlack ? elapsed : BeforeStart, TweenCallbacks::Run);
        return KillIfDone();
    }

    // Only what the delay leaves of a frame moves the tween: with a delay of 0.25 and frames of
    // 0.1, the third waits 0.05 and plays 0.05.
    const double wait = std::clamp(settings.delay - waited_, 0.0, std::max(seconds, 0.0));
    waited_ += wait;
    if (waited_ + RoundingSlack < settings.delay) return;
    const double elapsed = std::max(Elapsed() + seconds - wait, 0.0);
    MoveTo(elapsed + RoundingSlack < FullDuration() ? elapsed : FullDuration(), TweenCallbacks::Run);
    KillIfDone();
}

void Timeline::Play(Direction direction) {
    direction_ = direction;
    isPlaying_ = direction == Direction::Backwards || !IsComplete();
}

void Timeline::Rewind() {
    const auto self = shared_from_this();
    const bool wasAway = elapsed_ != BeforeStart;
    waited_ = 0;
    MoveTo(BeforeStart, TweenCallbacks::Skip);
    // MoveTo was told to skip callbacks, so the listener is called here.
    if (wasAway) Tell(listeners.rewound);
}

void Timeline::GoTo(double seconds) {
    waited_ = settings.delay;
    const double elapsed = std::clamp(seconds, 0.0, FullDuration());
    if (elapsed == FullDuration()) return Complete(TweenCallbacks::Skip);
    MoveTo(elapsed, TweenCallbacks::Skip);
}

void Timeline::Complete(TweenCallbacks callbacks) {
    if (settings.cycles == Tween::Endless || IsComplete()) return;
    const auto self = shared_from_this();
    if (IsOrphaned()) return Kill();
    waited_ = settings.delay;
    direction_ = Direction::Forwards;
    MoveTo(FullDuration(), callbacks);
    KillIfDone();
}

void Timeline::Kill() {
    if (isKilled_) return;
    const auto self = shared_from_this();
    // Set first, so that a Kill from within a callback returns at once. The listeners are taken
    // out before Release, yet kill can still be told last.
    isKilled_ = true;
    isPlaying_ = false;
    const Listeners last = std::exchange(listeners, {});
    settings.target = nullptr;
    settings.id = nullptr;
    Release();
    Tell(last.kill);
}

void Timeline::Nest() {
    isNested_ = true;
    // A storyboard needs a finite end for its step.
    if (settings.cycles == Tween::Endless) settings.cycles = 1;
}

void Timeline::MoveTo(double elapsed, TweenCallbacks callbacks, int laps) {
    const auto self = shared_from_this();
    const bool tells = callbacks == TweenCallbacks::Run;
    if (tells && elapsed != BeforeStart && !std::exchange(hasToldStart_, true)) Tell(listeners.start);
    if (isKilled_ || IsOrphaned()) return;

    const bool wasComplete = IsComplete();
    const double from = std::exchange(elapsed_, elapsed);
    // Playing backwards from BeforeStart counts as rewound too, so it is still told.
    const bool isRewound = elapsed == BeforeStart && (direction_ == Direction::Backwards || from != BeforeStart);
    if (IsComplete() || (isRewound && direction_ == Direction::Backwards)) isPlaying_ = false;
    if (!TryShow(from, elapsed, callbacks, laps)) return Kill();

    Tell(listeners.update);
    // If the update callback has moved the tween, the end reached here is out of date and is not
    // told.
    if (!tells || elapsed_ != elapsed) return;
    if (IsComplete() && !wasComplete) TellCompleted();
    if (isRewound) Tell(listeners.rewound);
}

bool Timeline::HasArrived() const {
    return !isPlaying_ && (direction_ == Direction::Forwards ? IsComplete() : elapsed_ == BeforeStart);
}

double Timeline::FullDuration() const {
    if (settings.cycles == Tween::Endless) return std::numeric_limits<double>::infinity();
    return static_cast<double>(duration_) * settings.cycles;
}

int Timeline::LapsAt(Moment moment) const {
    return settings.loopType == LoopType::Incremental ? moment.cycle : 0;
}

void Timeline::Tell(const Action<>& listener) {
    Logger::Guard(listener);
}

Timeline::Moment Timeline::MomentAt(double elapsed) const {
    if (elapsed == BeforeStart) return {};
    // The end belongs to the last cycle: at 6 s, 3 cycles of 2 s give cycle 2 at time 2, not cycle
    // 3 at time 0.
    Moment moment{std::max(settings.cycles - 1, 0), duration_};
    if (duration_ > 0 && elapsed < FullDuration())
        moment = {static_cast<int>(std::fmod(elapsed / duration_, 1e9)), std::fmod(elapsed, duration_)};
    // With cycles of 2 s, 2.5 s is cycle 1 at 0.5, shown as 1.5.
    if (settings.loopType == LoopType::Yoyo && moment.cycle % 2 == 1) moment.time = duration_ - moment.time;
    return moment;
}

bool Timeline::TryShow(double from, double to, TweenCallbacks callbacks, int laps) {
    // Nothing has been shown yet, so there is nothing to undo and Begin need not run.
    if (!hasBegun_ && to == BeforeStart) return true;
    try {
        if (!std::exchange(hasBegun_, true)) Begin();
        Show(MomentAt(from), MomentAt(to), callbacks, laps);
        return true;
    } catch (...) {
        Logger::Exception(std::current_exception());
        return false;
    }
}

void Timeline::TellCompleted() {
    // A copy, because a listener may add or remove others, or kill the tween, during the walk.
    for (const Action<>& listener : std::vector(listeners.complete))
        Tell(listener);
}

void Timeline::KillIfDone() {
    // Asked after the callbacks, so a tween that one of them has started again lives on.
    if (HasArrived() && settings.autoKill) Kill();
}

} // namespace Engine
