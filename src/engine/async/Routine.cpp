/*
 * Runs a stack of nested coroutines, in which each waits for the one above it. Resume drives the
 * top of the stack until an await calls Pause or the stack is empty. Enter only pushes, so the
 * same loop carries on with the inner routine. After a sleep OnWake leads back to Resume, and for
 * a stepped routine Step does.
 */
#include "engine/async/Routine.h"

#include "engine/base/Logger.h"

namespace Engine {

Routine& Routine::operator=(Routine other) noexcept {
    std::swap(coroutine_, other.coroutine_);
    return *this;
}

Routine::~Routine() {
    if (coroutine_) coroutine_.destroy();
}

RoutineRun::RoutineRun(Routine routine, Pace pace) : pace_(pace) {
    Enter(std::move(routine));
}

RoutineRun::~RoutineRun() {
    Unwind();
}

void RoutineRun::Resume() {
    if (isExecuting_) return;
    const Ref<Object> staysDuringTheCall(this);
    isExecuting_ = true;
    isPaused_ = false;
    while (IsRunning() && !isPaused_) {
        // A copy, because Enter may grow stack_ and move its elements while this coroutine runs.
        const std::coroutine_handle<> innermost = stack_.back().coroutine_;
        innermost.resume();
        if (innermost.done()) stack_.pop_back();
    }
    isExecuting_ = false;
    if (isStopped_) Unwind();
    // An inner failure is rethrown in the outer routine when that resumes, so this throws only
    // what no routine took.
    ThrowIfFailed();
}

void RoutineRun::ResumeAndLog() {
    try {
        Resume();
    } catch (...) {
        if (!IsCancellation(std::current_exception())) Logger::Exception(std::current_exception());
    }
}

void RoutineRun::Stop() {
    const Ref<Object> staysDuringTheCall(this);
    isStopped_ = true;
    StopSleeping();
    // A coroutine can't be destroyed while it executes; in that case Resume unwinds after the next
    // suspension.
    if (!isExecuting_) Unwind();
}

void RoutineRun::Enter(Routine inner) {
    if (!inner.coroutine_) return;
    std::coroutine_handle<Routine::promise_type>::from_address(inner.coroutine_.address()).promise().run = this;
    stack_.push_back(std::move(inner));
}

void RoutineRun::Pause(Wait wait) {
    isPaused_ = true;
    // By hand nothing is queued, since the next Step resumes the routine whatever the wait says.
    if (pace_ == Pace::ByWaits && !isStopped_) Sleep(std::move(wait), FramePoint::Routines);
}

void RoutineRun::ThrowIfFailed() {
    if (error_) std::rethrow_exception(std::exchange(error_, nullptr));
}

void RoutineRun::OnWake(std::exception_ptr error) {
    error_ = error;
    ResumeAndLog();
}

void RoutineRun::Unwind() {
    while (!stack_.empty()) {
        // Its locals may stop this routine again as they go.
        const Routine innermost = std::move(stack_.back());
        stack_.pop_back();
    }
}

void RoutineHandle::Stop() const {
    if (run_) run_->Stop();
}

SteppedRoutine::SteppedRoutine(Routine routine) : run_(New<RoutineRun>(std::move(routine), RoutineRun::Pace::ByHand)) {}

bool SteppedRoutine::Step() {
    const Ref<RoutineRun> run = run_;
    if (!run) return false;
    run->Resume();
    return run->IsRunning();
}

Routine::promise_type::Pause Routine::promise_type::await_transform(Wait wait) {
    // A stopped run suspends even with nothing to wait for, which lets Resume leave its loop and
    // unwind.
    if (!Sleeper::MustSleep(wait)) return {run, run->IsRunning()};
    run->Pause(std::move(wait));
    return {run, false};
}

Routine::promise_type::Pause Routine::promise_type::await_transform(Routine inner) {
    run->Enter(std::move(inner));
    return {run, false};
}

Routine::promise_type::Pause Routine::promise_type::await_transform(RoutineHandle other) {
    return await_transform(Wait::While([other] { return other.IsRunning(); }));
}

} // namespace Engine
