#include "framework/utils/runtime/CallbackPromise.h"

namespace Qorv {

void CallbackPromise::OnFulfilled(const Action<>& callback, int priority) {
    if (state_ == CallbackPromiseState::Fulfilled)
        callback();
    else
        callbacks_.emplace(priority, callback);
}

void CallbackPromise::OnFulfilled(const Action<>& callback, CallbackPriority priority) {
    OnFulfilled(callback, static_cast<int>(priority));
}

void CallbackPromise::DispatchCallbacks() {
    for (const auto& [priority, callback] : std::multimap(callbacks_))
        callback();
    state_ = CallbackPromiseState::Fulfilled;
}

void CallbackPromise::Clear() {
    callbacks_.clear();
    state_ = CallbackPromiseState::Pending;
}

} // namespace Qorv
