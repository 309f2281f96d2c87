/*
 * Holds callbacks in two maps, so that those added during a dispatch can be told from those
 * already being run.
 */
#include "framework/utils/runtime/CallbackPromise.h"

namespace Qorv {

void CallbackPromise::OnFulfilled(const Action<>& callback, int priority) {
    if (state_ == CallbackPromiseState::Fulfilled)
        callback();
    else
        newCallbacks_.emplace(priority, callback);
}

void CallbackPromise::OnFulfilled(const Action<>& callback, CallbackPriority priority) {
    OnFulfilled(callback, static_cast<int>(priority));
}

void CallbackPromise::DispatchCallbacks() {
    callbacks_.merge(newCallbacks_);
    // Walks a copy, so a callback may add others or call Clear without disturbing the loop.
    // Additions form the next round, sorted by priority only among themselves.
    std::multimap waiting = callbacks_;
    while (!waiting.empty()) {
        for (const auto& [priority, callback] : waiting)
            callback();
        waiting = newCallbacks_;
        callbacks_.merge(newCallbacks_);
    }
    state_ = CallbackPromiseState::Fulfilled;
}

void CallbackPromise::Clear() {
    callbacks_.clear();
    newCallbacks_.clear();
    state_ = CallbackPromiseState::Pending;
}

} // namespace Qorv
