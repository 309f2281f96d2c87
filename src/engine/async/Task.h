#pragma once
// Work whose result comes later, on the main thread.
//
// A task runs at once up to its first unfinished wait. It isn't tied to a component, but keeps the memory of the object
// whose method it is. Any number of others may await it; they go on inside the call that finishes it. A failure that
// nobody looks at is logged. A task that waits for what can no longer happen, because the source is gone, is dropped.

#include "engine/async/Coroutine.h"

#include <optional>
#include <vector>

namespace Engine {

// The outcome that a task's handles share, and the coroutine that works towards it, if there is one.
class BaseTaskState : public Sleeper {
public:
    ~BaseTaskState() override;

    bool IsDone() const { return isDone_; }
    const std::exception_ptr& Error() const { return error_; }
    void ThrowIfFailed();

    void Finish(std::exception_ptr error);
    void Abandon();
    void OnDone(const Action<>& continuation);
    void Forget();

    // For the coroutine's side.
    void RunIn(std::coroutine_handle<> coroutine) { coroutine_ = coroutine; }
    void WaitFor(BaseTaskState& other);
    void ThrowIfWaitFailed();
    void EndCoroutine(std::exception_ptr error);

private:
    void OnWake(std::exception_ptr error) override;
    void OnDismiss() override { Abandon(); }
    void LogUnobservedFailure();

    std::coroutine_handle<> coroutine_;
    std::vector<Ref<BaseTaskState>> waitingTasks_;
    Event<> continuations_;
    std::exception_ptr error_;
    std::exception_ptr waitError_;
    bool isDone_ = false;
    bool isAbandoned_ = false;
    bool isObserved_ = false;
    bool isForgotten_ = false;
};

template <class T> struct TaskState : BaseTaskState {
    std::optional<T> value;
};
template <> struct TaskState<void> : BaseTaskState {};

template <class T> class TaskPromise;

template <class T = void> class [[nodiscard]] Task {
public:
    using promise_type = TaskPromise<T>;

    // A task that is done already.
    Task()
        requires std::is_void_v<T>
    = default;
    explicit Task(Ref<TaskState<T>> state) : state_(std::move(state)) {}

    bool IsDone() const { return !state_ || state_->IsDone(); }
    bool IsFailed() const { return state_ && state_->Error(); }

    // The result of a task that is done; throws what it failed with.
    T Result() const {
        if (state_) state_->ThrowIfFailed();
        if constexpr (!std::is_void_v<T>) return state_->value.value();
    }

    // Lets it run on by itself. A failure is logged, a cancellation isn't.
    void Forget() const {
        if (state_) state_->Forget();
    }

    // The continuation runs when the task is done, well or badly; at once if it is already.
    void OnDone(const Action<>& continuation) const {
        if (state_)
            state_->OnDone(continuation);
        else
            continuation();
    }

    bool await_ready() const { return IsDone(); }
    template <class U> void await_suspend(std::coroutine_handle<TaskPromise<U>> waiter) const {
        waiter.promise().State().WaitFor(*state_);
    }
    T await_resume() const { return Result(); }

private:
    Ref<TaskState<T>> state_;
};

// Finishes a task by hand; the first outcome counts. Copies share the task.
template <class T = void> class TaskSource {
public:
    Task<T> GetTask() const { return Task<T>(owner_->state); }
    bool IsDone() const { return owner_->state->IsDone(); }

    template <class... Value> bool TrySetResult(Value&&... value) const {
        if (IsDone()) return false;
        if constexpr (!std::is_void_v<T>) owner_->state->value.emplace(std::forward<Value>(value)...);
        return TrySetException(nullptr);
    }
    bool TrySetException(std::exception_ptr error) const {
        if (IsDone()) return false;
        owner_->state->Finish(error);
        return true;
    }
    bool TrySetCanceled() const { return TrySetException(MakeCancellationError()); }

private:
    struct Owner : Object {
        ~Owner() override { state->Abandon(); }
        Ref<TaskState<T>> state = New<TaskState<T>>();
    };

    Ref<Owner> owner_ = New<Owner>();
};

// Done when all are; fails at the first failure, while the others run on.
Task<> WhenAll(std::vector<Task<>> tasks);

// A wait as a task, to hand on or to wait for among others.
Task<> AsTask(Wait wait);

template <class T> class BaseTaskPromise {
public:
    template <class... Parameters> BaseTaskPromise(const Parameters&... parameters) : pin_(PinOwner(parameters...)) {}

    TaskState<T>& State() const { return *state_; }

    Task<T> get_return_object() {
        state_->RunIn(std::coroutine_handle<TaskPromise<T>>::from_promise(static_cast<TaskPromise<T>&>(*this)));
        return Task<T>(state_);
    }
    std::suspend_never initial_suspend() noexcept { return {}; }
    void unhandled_exception() { error_ = std::current_exception(); }

    auto final_suspend() noexcept {
        struct End : std::suspend_always {
            BaseTaskPromise& promise;
            void await_suspend(std::coroutine_handle<>) noexcept { promise.state_->EndCoroutine(promise.error_); }
        };
        return End{{}, *this};
    }

    template <class U> Task<U> await_transform(Task<U> task) { return task; }
    auto await_transform(Wait wait) {
        struct Sleep {
            BaseTaskState& state;
            Wait wait;
            bool await_ready() { return !Sleeper::MustSleep(wait); }
            void await_suspend(std::coroutine_handle<>) { state.Sleep(std::move(wait), FramePoint::Update); }
            void await_resume() { state.ThrowIfWaitFailed(); }
        };
        return Sleep{*state_, std::move(wait)};
    }

private:
    Pin pin_;
    Ref<TaskState<T>> state_ = New<TaskState<T>>();
    std::exception_ptr error_;
};

template <class T> class TaskPromise : public BaseTaskPromise<T> {
public:
    using BaseTaskPromise<T>::BaseTaskPromise;
    void return_value(T value) { this->State().value.emplace(std::move(value)); }
};

template <> class TaskPromise<void> : public BaseTaskPromise<void> {
public:
    using BaseTaskPromise<void>::BaseTaskPromise;
    void return_void() {}
};

} // namespace Engine

template <class T, class... Parameters>
struct std::coroutine_traits<Engine::Task<T>, Parameters...>
    : Engine::CheckedCoroutineTraits<Engine::Task<T>, Parameters...> {};
