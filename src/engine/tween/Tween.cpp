/*
 * Passes calls on to the Timeline that a handle shares with its copies, or does nothing. Two gates
 * decide which: Living lets them through until the tween is killed, and Independent also refuses a
 * tween that sits in a storyboard. Whatever would move a nested tween or change its place or
 * length goes through Independent; the other settings and the listeners need only Living. The
 * setters return the handle, so calls can be chained.
 */
#include "engine/tween/Tween.h"

#include "engine/async/Wait.h"
#include "engine/reflection/Describe.h"
#include "engine/tween/Timeline.h"

namespace Engine {

REGISTER_ENUM(TweenPhase, Normal, Late, Fixed, Manual);
REGISTER_ENUM(LoopType, Restart, Yoyo, Incremental);

Tween Tween::Eased(Ease ease, float strength, float period) const {
    return Eased(EaseFunctionOf(ease, strength, period));
}

Tween Tween::Eased(const AnimationCurve& curve) const {
    return Eased(EaseFunctionOf(curve));
}

Tween Tween::Eased(EaseFunction function) const {
    if (Living()) timeline_->settings.ease = std::move(function);
    return *this;
}

Tween Tween::Delayed(float seconds) const {
    // For a nested tween the storyboard has already turned the delay into a gap, so a later change
    // is ignored.
    if (Independent()) timeline_->settings.delay = std::max(seconds, 0.0f);
    return *this;
}

Tween Tween::Looped(int cycles, LoopType type) const {
    if (!Independent()) return *this;
    // A count of -5 makes the tween endless, and 0 gives one cycle.
    timeline_->settings.cycles = cycles < 0 ? Endless : std::max(cycles, 1);
    timeline_->settings.loopType = type;
    return *this;
}

Tween Tween::TimeScale(float scale) const {
    // Timeline::Advance multiplies by this, and the schedule passes over nested tweens, so it has
    // no effect on those.
    if (Living()) timeline_->settings.timeScale = scale;
    return *this;
}

Tween Tween::Unscaled(bool ignoresGameTimeScale) const {
    if (Living()) timeline_->settings.isUnscaled = ignoresGameTimeScale;
    return *this;
}

Tween Tween::InPhase(TweenPhase phase) const {
    if (Living()) timeline_->settings.phase = phase;
    return *this;
}

Tween Tween::AutoKill(bool killedAtItsEnd) const {
    if (Living()) timeline_->settings.autoKill = killedAtItsEnd;
    return *this;
}

Tween Tween::Target(Ref<Object> target) const {
    if (Living()) timeline_->settings.target = std::move(target);
    return *this;
}

Tween Tween::Id(Ref<Object> id) const {
    if (Living()) timeline_->settings.id = std::move(id);
    return *this;
}

Tween Tween::OnStart(Action<> callback) const {
    if (Living()) timeline_->listeners.start = std::move(callback);
    return *this;
}

Tween Tween::OnUpdate(Action<> callback) const {
    if (Living()) timeline_->listeners.update = std::move(callback);
    return *this;
}

Tween Tween::OnComplete(Action<> callback) const {
    // Also drops what AddOnComplete had added.
    if (Living()) timeline_->listeners.complete = {std::move(callback)};
    return *this;
}

Tween Tween::OnRewound(Action<> callback) const {
    if (Living()) timeline_->listeners.rewound = std::move(callback);
    return *this;
}

Tween Tween::OnKill(Action<> callback) const {
    if (Living()) timeline_->listeners.kill = std::move(callback);
    return *this;
}

void Tween::AddOnComplete(Action<> callback) const {
    if (Living()) timeline_->listeners.complete.push_back(std::move(callback));
}

void Tween::RemoveOnComplete(const Action<>& callback) const {
    // Takes out every equal entry, not just one.
    if (Living()) std::erase(timeline_->listeners.complete, callback);
}

void Tween::Play() const {
    if (Independent()) timeline_->Play(Timeline::Direction::Forwards);
}

void Tween::PlayBackwards() const {
    if (Independent()) timeline_->Play(Timeline::Direction::Backwards);
}

void Tween::Pause() const {
    if (Independent()) timeline_->Pause();
}

void Tween::Rewind() const {
    if (Independent()) timeline_->Rewind();
}

void Tween::GoTo(float seconds) const {
    if (Independent()) timeline_->GoTo(seconds);
}

void Tween::Complete(TweenCallbacks callbacks) const {
    if (Independent()) timeline_->Complete(callbacks);
}

void Tween::Kill(TweenEnding ending) const {
    // A completion callback may well overwrite this very handle.
    const Tween tween = *this;
    // With autoKill this may already have killed the tween; the next line is for those that live
    // on, such as endless ones or those that a callback restarted.
    if (ending == TweenEnding::Complete) tween.Complete();
    if (tween.Independent()) tween.timeline_->Kill();
}

bool Tween::IsActive() const {
    return Living() != nullptr;
}
bool Tween::IsPlaying() const {
    return Living() && timeline_->IsPlaying();
}
bool Tween::HasStarted() const {
    // False during the first delay, but still true after a rewind, as hasBegun_ is never reset.
    return Living() && timeline_->HasBegun();
}
bool Tween::IsComplete() const {
    return Living() && timeline_->IsComplete();
}
float Tween::Duration() const {
    return Living() ? timeline_->Duration() : 0;
}
float Tween::FullDuration() const {
    return Living() ? static_cast<float>(timeline_->FullDuration()) : 0;
}
float Tween::Elapsed() const {
    // Gives 0 before the start as well, where the timeline itself holds -1.
    return Living() ? static_cast<float>(timeline_->Elapsed()) : 0;
}

Wait Tween::Ended() const {
    // The copy in the lambda keeps the timeline in memory, and IsActive comes first because it
    // covers an empty handle. A pause does not end the wait; arriving does, even without autoKill.
    return Wait::While([tween = *this] { return tween.IsActive() && !tween.timeline_->HasArrived(); });
}

Timeline* Tween::Living() const {
    return timeline_ && !timeline_->IsKilled() ? timeline_.get() : nullptr;
}
Timeline* Tween::Independent() const {
    return Living() && !timeline_->IsNested() ? timeline_.get() : nullptr;
}

} // namespace Engine
