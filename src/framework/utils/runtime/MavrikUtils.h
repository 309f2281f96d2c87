#pragma once
// Turns a signal, or an operation that reports its end to a callback, into a task. The task's result is nothing, the
// one value, or a tuple of them all. It never fails, and stays pending if the news never comes.

#include "engine/Engine.h"

#include <tuple>

namespace Qorv::MavrikUtils {

template <class... Values> struct ResultOf {
    using Type = std::tuple<Values...>;
};
template <class Value> struct ResultOf<Value> {
    using Type = Value;
};
template <> struct ResultOf<> {
    using Type = void;
};
template <class... Values> using Result = typename ResultOf<std::decay_t<Values>...>::Type;

// Starts the operation with a completion callback, whose first call finishes the task:
//   const int score = co_await WaitForCallback<int>([](Action<int> done) { ... });
template <class... Values, class Operation> Task<Result<Values...>> WaitForCallback(Operation operation) {
    const TaskSource<Result<Values...>> source;
    operation(Action<Values...>([source](Values... values) { source.TrySetResult(values...); }));
    return source.GetTask();
}

// Finishes inside the signal's next dispatch.
template <class... Values> Task<Result<Values...>> Await(Signal<Values...>& signal) {
    struct Listener : Object {
        void Hear(Values... values) {
            if (signal) signal->RemoveListener(Bind<&Listener::Hear>(this));
            source.TrySetResult(values...);
        }

        WeakRef<Signal<Values...>> signal;
        TaskSource<Result<Values...>> source;
    };
    const auto listener = New<Listener>();
    listener->signal = &signal;
    signal.AddListener(Bind<&Listener::Hear>(listener));
    return listener->source.GetTask();
}

} // namespace Qorv::MavrikUtils
