/*
 * Files sleepers in one queue for each point of the frame and wakes them when their wait is over.
 * MustSleep is asked first, then Sleep adds an entry, and WakeAll walks the queue of its point,
 * waking what is due and queueing the rest again. StopSleeping or a cancelled token can end a
 * sleep early. Its entry then stays behind, but sleepCount_ has moved on, so the next walk drops
 * it.
 */
#include "engine/async/Wait.h"

#include "engine/async/Time.h"

#include <array>
#include <vector>

namespace Engine {
namespace {

// Sixty frames of a sixtieth make a second, although their sum falls a little short of it.
constexpr double RoundingAllowance = 1e-6;

struct Entry {
    Ref<Sleeper> sleeper;
    unsigned sleepCount;
};

struct Queue {
    std::vector<Entry> waiting;
    std::vector<Entry> walked; // Kept between frames for its memory.
};

// EndOfFrame has to remain the last FramePoint, as it gives the number of queues.
std::array<Queue, static_cast<std::size_t>(FramePoint::EndOfFrame) + 1>& Queues() {
    // Never destroyed, so the queues can still be used while static objects are torn down at exit.
    static auto& queues = *new std::remove_reference_t<decltype(Queues())>;
    return queues;
}

Queue& QueueAt(FramePoint point) {
    return Queues()[static_cast<std::size_t>(point)];
}

} // namespace

Wait::Wait(Kind kind, double amount, Callback<bool()> condition)
    : kind_(kind), amount_(amount), condition_(std::move(condition)) {}

Wait Wait::Frames(int count) {
    return {Kind::Frames, static_cast<double>(count)};
}

Wait Wait::Seconds(double seconds) {
    return {Kind::Seconds, seconds};
}

Wait Wait::RealSeconds(double seconds) {
    return {Kind::RealSeconds, seconds};
}

Wait Wait::Until(Callback<bool()> isDone) {
    return {Kind::Until, 0, std::move(isDone)};
}

Wait Wait::While(Callback<bool()> keepWaiting) {
    return {Kind::While, 0, std::move(keepWaiting)};
}

Wait Wait::For(Ref<ICustomWait> custom) {
    return While(Bind<&ICustomWait::KeepWaiting>(custom));
}

Wait Wait::For(FramePoint point) {
    return Wait(Kind::Point, 0).At(point);
}

Wait Wait::At(FramePoint point) && {
    point_ = point;
    return std::move(*this);
}

Wait Wait::Unless(CancellationToken token) && {
    token_ = std::move(token);
    return std::move(*this);
}

void Sleeper::WakeAll(FramePoint point) {
    Queue& queue = QueueAt(point);
    // Whoever falls asleep during the walk lands in the other list and is first asked at the next
    // walk. A loop that awaits EndOfFrame therefore runs once a frame instead of forever.
    std::swap(queue.waiting, queue.walked);
    for (Entry& entry : queue.walked) {
        Sleeper& sleeper = *entry.sleeper;
        if (sleeper.sleepCount_ == entry.sleepCount) sleeper.WakeIfDue();
        if (sleeper.sleepCount_ == entry.sleepCount) queue.waiting.push_back(std::move(entry));
    }
    queue.walked.clear();
}

void Sleeper::DismissAll() {
    for (Queue& queue : Queues()) {
        for (const Entry& entry : std::exchange(queue.waiting, {})) {
            if (entry.sleeper->sleepCount_ != entry.sleepCount) continue;
            entry.sleeper->StopSleeping();
            entry.sleeper->OnDismiss();
        }
    }
}

bool Sleeper::MustSleep(const Wait& wait) {
    wait.token_.ThrowIfCancellationRequested();
    if (wait.kind_ == Wait::Kind::Frames) return wait.amount_ > 0;
    // This is the first question, in the frame of the await itself. Without a condition there is
    // nothing to wait for.
    if (wait.kind_ == Wait::Kind::While) return wait.condition_ && wait.condition_();
    return true;
}

void Sleeper::Sleep(Wait wait, FramePoint usualPoint) {
    const int frames = wait.kind_ == Wait::Kind::Frames ? static_cast<int>(wait.amount_) : 1;
    // In frame 10, Frames(3) gives 13, a Point wait 10 and the other kinds 11.
    firstFrame_ = Time::FrameCount() + (wait.kind_ == Wait::Kind::Point ? 0 : frames);
    deadline_ = (wait.kind_ == Wait::Kind::Seconds ? Time::Now() : Time::UnscaledNow()) + wait.amount_;
    QueueAt(wait.point_.value_or(usualPoint)).waiting.push_back({this, sleepCount_});
    if (wait.token_.CanBeCancelled()) wait.token_.Register(Bind<&Sleeper::OnCancelled>(this));
    wait_ = std::move(wait);
}

void Sleeper::StopSleeping() {
    if (!wait_) return;
    ++sleepCount_;
    if (wait_->token_.CanBeCancelled()) wait_->token_.Unregister(Bind<&Sleeper::OnCancelled>(this));
    wait_.reset();
}

void Sleeper::WakeIfDue() {
    const unsigned sleepCount = sleepCount_;
    std::exception_ptr error;
    try {
        if (!IsDue()) return;
    } catch (...) {
        // A condition that throws ends the wait, and the sleeper receives the error in OnWake.
        error = std::current_exception();
    }
    // The condition is foreign code, and may have ended this sleep by itself.
    if (sleepCount == sleepCount_) Wake(error);
}

bool Sleeper::IsDue() const {
    if (Time::FrameCount() < firstFrame_) return false;
    switch (wait_->kind_) {
    case Wait::Kind::Seconds: return Time::Now() + RoundingAllowance >= deadline_;
    case Wait::Kind::RealSeconds: return Time::UnscaledNow() + RoundingAllowance >= deadline_;
    case Wait::Kind::Until: return wait_->condition_();
    case Wait::Kind::While: return !wait_->condition_ || !wait_->condition_();
    // Frames and Point depend on firstFrame_ alone.
    default: return true;
    }
}

void Sleeper::Wake(std::exception_ptr error) {
    // Has to come before OnWake: the resumed coroutine may fall asleep again, and that new sleep
    // must not be ended here.
    StopSleeping();
    OnWake(error);
}

void Sleeper::OnCancelled() {
    // Checks the current wait, since the sleep that registered this call may be over.
    if (wait_ && wait_->token_.IsCancellationRequested()) Wake(MakeCancellationError());
}

} // namespace Engine
