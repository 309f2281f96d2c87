#pragma once
// A function that goes on over several frames, for as long as the object of the component that started it is active.
//
// A routine does nothing until Component::StartRoutine runs its first stretch. It can await a Wait, another routine,
// which then runs inside it, the handle of a started one, or a task. An exception ends it and is logged.

#include "engine/async/Task.h"

namespace Engine {

class RoutineRun;

class [[nodiscard]] Routine {
public:
    class promise_type;

    Routine(Routine&& other) noexcept : coroutine_(std::exchange(other.coroutine_, nullptr)) {}
    Routine& operator=(Routine other) noexcept;
    ~Routine();

private:
    friend class RoutineRun;
    explicit Routine(std::coroutine_handle<> coroutine) : coroutine_(coroutine) {}

    std::coroutine_handle<> coroutine_;
};

// One started routine together with those that it is waiting inside, innermost last.
class RoutineRun : public Sleeper {
public:
    enum class Pace { ByWaits, ByHand };

    RoutineRun(Routine routine, Pace pace);
    ~RoutineRun() override;

    // Runs up to the next wait, and throws what the routine throws.
    void Resume();
    void ResumeAndLog();
    // Also from inside: the routine then ends at its next wait.
    void Stop();
    bool IsRunning() const { return !stack_.empty() && !isStopped_; }

    // For the coroutine's side.
    void Enter(Routine inner);
    void Pause(Wait wait);
    void Fail(std::exception_ptr error) { error_ = error; }
    void ThrowIfFailed();

private:
    void OnWake(std::exception_ptr error) override;
    void OnDismiss() override { Stop(); }
    void Unwind();

    std::vector<Routine> stack_;
    std::exception_ptr error_;
    Pace pace_;
    bool isExecuting_ = false;
    bool isPaused_ = false;
    bool isStopped_ = false;
};

// Refers to a started routine. Stopping one that is over, or none at all, is harmless.
class RoutineHandle {
public:
    RoutineHandle() = default;
    explicit RoutineHandle(const Ref<RoutineRun>& run) : run_(run) {}

    bool IsRunning() const { return run_ && run_->IsRunning(); }
    void Stop() const;

private:
    WeakRef<RoutineRun> run_;
};

// A routine that its owner moves on by hand. Every wait, whatever it is for, lasts until the next step.
class SteppedRoutine {
public:
    SteppedRoutine() = default;
    explicit SteppedRoutine(Routine routine);

    // False once the routine has run to its end.
    bool Step();

private:
    Ref<RoutineRun> run_;
};

class Routine::promise_type {
public:
    template <class... Parameters> promise_type(const Parameters&... parameters) : pin_(PinOwner(parameters...)) {}

    Routine get_return_object() { return Routine(std::coroutine_handle<promise_type>::from_promise(*this)); }
    std::suspend_always initial_suspend() noexcept { return {}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() { run->Fail(std::current_exception()); }

    struct Pause {
        RoutineRun* run;
        bool isOver;
        bool await_ready() const { return isOver; }
        void await_suspend(std::coroutine_handle<>) const {}
        void await_resume() const { run->ThrowIfFailed(); }
    };

    template <class T> struct PauseForTask : Pause {
        Task<T> task;
        T await_resume() const { return task.Result(); }
    };

    Pause await_transform(Wait wait);
    Pause await_transform(Routine inner);
    Pause await_transform(RoutineHandle other);
    template <class T> PauseForTask<T> await_transform(Task<T> task) {
        return {await_transform(Wait::While([task] { return !task.IsDone(); })), task};
    }

    RoutineRun* run = nullptr;

private:
    Pin pin_;
};

} // namespace Engine

template <class... Parameters>
struct std::coroutine_traits<Engine::Routine, Parameters...>
    : Engine::CheckedCoroutineTraits<Engine::Routine, Parameters...> {};
