#pragma once
// A notice that runs its callbacks in the order of their priorities, lowest value first. From then on it runs every new
// callback at once.

#include "engine/Engine.h"

#include <map>

namespace Qorv {

enum class CallbackPriority {
    MaxPriority = -1000,
    HighPriority = -500,
    StandardPriority = 0,
    LowPriority = 500,
    VeryLowPriority = 1000
};

enum class CallbackPromiseState { Pending, Fulfilled };

class CallbackPromise {
public:
    CallbackPromiseState State() const { return state_; }
    void State(CallbackPromiseState state) { state_ = state; }

    void OnFulfilled(const Action<>& callback, int priority);
    void OnFulfilled(const Action<>& callback, CallbackPriority priority = CallbackPriority::StandardPriority);

    // What a callback adds runs after the others. All stay, so a second dispatch runs them again. If one throws, the
    // state stays as it was.
    void DispatchCallbacks();
    void Clear();

private:
    CallbackPromiseState state_ = CallbackPromiseState::Pending;
    std::multimap<int, Action<>> callbacks_;
    std::multimap<int, Action<>> newCallbacks_; // Since the last walk began.
};

} // namespace Qorv
