/*
 * Carries an outcome from a coroutine or a TaskSource to those who wait for it. WaitFor puts the
 * waiter on the other state's list; Finish stores the outcome, resumes the waiters and then runs
 * the continuations. Abandon is the other way out: it destroys the coroutine and passes along the
 * same list without resuming anyone. WhenAll builds on this with a forgotten Follow for each task.
 */
#include "engine/async/Task.h"

#include "engine/base/Logger.h"

namespace Engine {
namespace {

struct Join : Object {
    TaskSource<> source;
    std::size_t remaining = 0;
};

Task<> Follow(Task<> task, Ref<Join> join) {
    std::exception_ptr error;
    try {
        co_await task;
    } catch (...) {
        error = std::current_exception();
    }
    if (!error && --join->remaining == 0) join->source.TrySetResult();
    // Only the first failure reaches the waiter; later ones go to the log.
    if (error && !join->source.TrySetException(error)) std::rethrow_exception(error);
}

} // namespace

BaseTaskState::~BaseTaskState() {
    LogUnobservedFailure();
}

void BaseTaskState::ThrowIfFailed() {
    isObserved_ = true;
    if (error_) std::rethrow_exception(error_);
}

void BaseTaskState::Finish(std::exception_ptr error) {
    const Ref<Object> staysDuringTheCall(this);
    isDone_ = true;
    error_ = error;
    // Waiters are woken without an error, because their await_resume reads this task's own through
    // Result.
    for (const Ref<BaseTaskState>& waiting : std::exchange(waitingTasks_, {}))
        waiting->OnWake(nullptr);
    std::exchange(continuations_, {}).ForEach([](const BaseCallback& continuation) {
        Logger::Guard([&] { continuation.Invoke<void>(); });
    });
    if (isForgotten_) LogUnobservedFailure();
}

void BaseTaskState::Abandon() {
    if (isDone_ || isAbandoned_) return;
    const Ref<Object> staysDuringTheCall(this);
    isAbandoned_ = true;
    if (coroutine_) std::exchange(coroutine_, nullptr).destroy();
    continuations_.Clear();
    for (const Ref<BaseTaskState>& waiting : std::exchange(waitingTasks_, {}))
        waiting->Abandon();
}

void BaseTaskState::OnDone(const Action<>& continuation) {
    if (isDone_)
        continuation();
    else if (!isAbandoned_)
        continuations_.Add(continuation);
}

void BaseTaskState::Forget() {
    isForgotten_ = true;
    LogUnobservedFailure();
}

void BaseTaskState::WaitFor(BaseTaskState& other) {
    // The waiter is already suspended here, so Abandon may destroy its frame.
    if (other.isAbandoned_)
        Abandon();
    else
        other.waitingTasks_.emplace_back(this);
}

void BaseTaskState::ThrowIfWaitFailed() {
    if (waitError_) std::rethrow_exception(std::exchange(waitError_, nullptr));
}

void BaseTaskState::EndCoroutine(std::exception_ptr error) {
    const Ref<Object> staysDuringTheCall(this);
    // The frame holds a reference to this state, hence the extra one above. Its locals are gone
    // before any waiter goes on.
    std::exchange(coroutine_, nullptr).destroy();
    Finish(error);
}

void BaseTaskState::OnWake(std::exception_ptr error) {
    waitError_ = error;
    coroutine_.resume();
}

void BaseTaskState::LogUnobservedFailure() {
    // Marks the failure as seen, so that Forget, Finish and the destructor log it once between
    // them.
    if (!error_ || std::exchange(isObserved_, true)) return;
    if (!IsCancellation(error_)) Logger::Exception(error_);
}

Task<> WhenAll(std::vector<Task<>> tasks) {
    if (tasks.empty()) return {};
    const auto join = New<Join>();
    // The full number is set before the loop, since Follow runs at once. Three finished tasks
    // count 3, 2, 1, 0; adding one per start would reach 0 after the first.
    join->remaining = tasks.size();
    for (const Task<>& task : tasks)
        Follow(task, join).Forget();
    return join->source.GetTask();
}

Task<> AsTask(Wait wait) {
    co_await std::move(wait);
}

} // namespace Engine
