/*
 * Plays a list of steps, tweens or callbacks, along the clock inherited from Timeline, which calls
 * Show with the moments it left and reached. Show turns these into sweeps over the list; a sweep
 * moves the tweens it touches with MoveTo and runs the callbacks it passes. The handle methods
 * build the list: Adopt first nests a tween, which makes its length finite, and only then does
 * Steps work out its start and end. That length is not read again.
 */
#include "engine/tween/Storyboard.h"

#include <algorithm>

#include "engine/tween/Timeline.h"

namespace Engine {

class Storyboard::Steps final : public Timeline {
public:
    Steps() : Timeline(0) {}

    float LastStart() const { return lastStart_; }

    // A tween with a delay of 0.5 and a length of 2, inserted at 1, runs from 1.5 to 3.5, and a
    // Join after it counts from 1.5.
    void Insert(float start, std::shared_ptr<Timeline> tween, Action<> callback = {}) {
        Step step = StepAt(std::max(start, 0.0f), std::move(tween), std::move(callback));
        lastStart_ = step.start;
        duration_ = std::max(duration_, step.end);
        // Goes behind the steps with the same start, so a sweep forwards reaches it after them.
        steps_.insert(std::ranges::upper_bound(steps_, step.start, {}, &Step::start), std::move(step));
    }

    void Prepend(std::shared_ptr<Timeline> tween, Action<> callback = {}) {
        Step step = StepAt(0, std::move(tween), std::move(callback));
        // Moves the others by delay and length together. It also sets lastStart_ to 0, so the real
        // start must be stored after it.
        PrependInterval(step.end);
        lastStart_ = step.start;
        steps_.insert(steps_.begin(), std::move(step));
    }

    void AppendInterval(float seconds) {
        // The pause is no step, only a longer duration, but a Join after it starts along with the
        // pause.
        lastStart_ = duration_;
        duration_ += seconds;
    }

    void PrependInterval(float seconds) {
        lastStart_ = 0;
        duration_ += seconds;
        for (Step& step : steps_) {
            step.start += seconds;
            step.end += seconds;
        }
    }

    // Once its tweens are through, a storyboard may outlive their objects: it has often destroyed them itself.
    bool IsOrphaned() const override {
        bool isNeeded = false;
        for (const Step& step : steps_) {
            if (!step.tween) continue;
            if (!step.tween->IsOrphaned()) return false;
            isNeeded = isNeeded || !step.tween->IsComplete() || settings.cycles != 1;
        }
        return isNeeded;
    }

private:
    // Without a tween this is a callback, and start equals end.
    struct Step {
        float start = 0;
        float end = 0;
        std::shared_ptr<Timeline> tween;
        Action<> callback;
    };

    static Step StepAt(float start, std::shared_ptr<Timeline> tween, Action<> callback) {
        if (!tween) return {start, start, nullptr, std::move(callback)};
        start += tween->settings.delay;
        // Braces are evaluated from left to right, so the length is read before the tween is moved
        // out.
        return {start, start + static_cast<float>(tween->FullDuration()), std::move(tween)};
    }

    // Cycles that lie wholly between the two moments are left out, so a far jump costs no more than a near one.
    void Show(Moment from, Moment to, TweenCallbacks callbacks, int laps) override {
        // In a restarting loop of 2 s, going from 1.5 to 2.5 sweeps to 2, jumps back before the
        // start without callbacks, then sweeps to 0.5.
        if (from.cycle != to.cycle) LeaveCycle(from, to, callbacks, laps + LapsAt(from));
        SweepTo(Eased(to.time), callbacks, laps + LapsAt(to));
    }

    void LeaveCycle(Moment from, Moment to, TweenCallbacks callbacks, int laps) {
        const bool isYoyo = settings.loopType == LoopType::Yoyo;
        // Odd yoyo cycles run backwards, so going forwards leaves them by the start.
        const bool leavesByTheEnd = (to.cycle > from.cycle) != (isYoyo && from.cycle % 2 == 1);
        SweepTo(leavesByTheEnd ? duration_ : BeforeStart, callbacks, laps);
        if (!isYoyo) SweepTo(leavesByTheEnd ? BeforeStart : duration_, TweenCallbacks::Skip, laps);
    }

    double Eased(double time) const {
        if (!settings.ease || time == BeforeStart || duration_ == 0) return time;
        const float share = settings.ease(static_cast<float>(time), duration_);
        // An ease that reaches 1 but for rounding lands exactly on the end, so the last steps
        // complete. Shares below 0 are cut off; those above 1 stay: 1.1 of 2 s gives 2.2, where
        // every step is at its end.
        return time == duration_ && share > 0.9999f ? time : std::max(share, 0.0f) * duration_;
    }

    // Going back, the steps are undone last to first, so that the first to change a value has the last word on it.
    void SweepTo(double time, TweenCallbacks callbacks, int laps) {
        const double from = std::exchange(position_, time);
        const auto [early, late] = std::minmax(from, time);
        for (size_t done = 0; done < steps_.size(); ++done) {
            // A copy, as a callback may change the list, or empty it by a kill, while the step is
            // in use.
            const Step step = steps_[time < from ? steps_.size() - 1 - done : done];
            if (step.start > late || step.end < early) continue;
            if (step.tween) {
                // What ended just where the last sweep did has had its say.
                if (step.end > from || time < from) step.tween->MoveTo(TimeWithin(step, time), callbacks, laps);
            } else if (step.start > from && callbacks == TweenCallbacks::Run) {
                // Runs only when passed forwards. One at 0 runs too, since the first sweep comes
                // from BeforeStart.
                Tell(step.callback);
            }
            if (position_ != time) return; // A callback has moved the storyboard elsewhere.
        }
    }

    static double TimeWithin(const Step& step, double time) {
        if (time < step.start) return BeforeStart;
        return time >= step.end ? step.tween->FullDuration() : time - step.start;
    }

    void Release() override {
        // The list is emptied before the first kill, so a kill callback finds no steps left here.
        for (const Step& step : std::exchange(steps_, {}))
            if (step.tween) step.tween->Kill();
    }

    std::vector<Step> steps_; // By start; equal ones in the order in which they happen.
    double position_ = BeforeStart;
    float lastStart_ = 0;
};

Storyboard::Storyboard(std::shared_ptr<Steps> steps) : Tween(std::move(steps)) {}

Storyboard Storyboard::Create() {
    auto steps = std::make_shared<Steps>();
    // The schedule holds a share of its own, so the storyboard plays on if the handle is dropped.
    Schedule(steps);
    return Storyboard(std::move(steps));
}

Storyboard Storyboard::Append(const Tween& tween) const {
    return Insert(Duration(), tween);
}

Storyboard Storyboard::Prepend(const Tween& tween) const {
    if (auto adopted = Adopt(tween)) Open()->Prepend(std::move(adopted));
    return *this;
}

Storyboard Storyboard::Join(const Tween& tween) const {
    return Open() ? Insert(Open()->LastStart(), tween) : *this;
}

Storyboard Storyboard::Insert(float seconds, const Tween& tween) const {
    if (auto adopted = Adopt(tween)) Open()->Insert(seconds, std::move(adopted));
    return *this;
}

Storyboard Storyboard::AppendInterval(float seconds) const {
    if (Open()) Open()->AppendInterval(std::max(seconds, 0.0f));
    return *this;
}

Storyboard Storyboard::PrependInterval(float seconds) const {
    if (Open()) Open()->PrependInterval(std::max(seconds, 0.0f));
    return *this;
}

Storyboard Storyboard::AppendCallback(Action<> callback) const {
    return InsertCallback(Duration(), std::move(callback));
}

Storyboard Storyboard::PrependCallback(Action<> callback) const {
    if (Open() && callback) Open()->Prepend(nullptr, std::move(callback));
    return *this;
}

Storyboard Storyboard::InsertCallback(float seconds, Action<> callback) const {
    if (Open() && callback) Open()->Insert(seconds, nullptr, std::move(callback));
    return *this;
}

Storyboard::Steps* Storyboard::Open() const {
    // The cast holds because the timeline of a storyboard comes from Create, which makes a Steps.
    // Null once nested, so the length that an outer storyboard has noted stays true.
    return static_cast<Steps*>(Independent());
}

std::shared_ptr<Timeline> Storyboard::Adopt(const Tween& tween) const {
    if (!Open() || !tween.Independent() || tween == *this) return nullptr;
    tween.timeline_->Nest();
    return tween.timeline_;
}

} // namespace Engine
