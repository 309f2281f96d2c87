/*
 * A source and its tokens share one State: Cancel sets its flag and then calls the listeners
 * registered through the tokens.
 */
#include "engine/async/Cancellation.h"

#include "engine/base/Exceptions.h"

namespace Engine {

void CancellationToken::ThrowIfCancellationRequested() const {
    if (IsCancellationRequested()) std::rethrow_exception(MakeCancellationError());
}

void CancellationToken::Register(const Action<>& listener) const {
    // A default token has no state, so its listener is dropped: it could never be called.
    if (IsCancellationRequested())
        listener();
    else if (state_)
        state_->onCancelled.Add(listener);
}

void CancellationToken::Unregister(const Action<>& listener) const {
    if (state_) state_->onCancelled.Remove(listener);
}

CancellationSource::CancellationSource() {
    token_.state_ = New<CancellationToken::State>();
}

void CancellationSource::Cancel() const {
    // Holds the state even if a listener assigns a new source over this one.
    const auto state = token_.state_;
    state->isCancelled = true;
    // The list is emptied before the calls, so a second Cancel doesn't repeat them.
    std::exchange(state->onCancelled, {}).Invoke();
}

std::exception_ptr MakeCancellationError() {
    return std::make_exception_ptr(OperationCanceledException("The wait was cancelled."));
}

bool IsCancellation(const std::exception_ptr& error) {
    if (!error) return false;
    try {
        std::rethrow_exception(error);
    } catch (const OperationCanceledException&) {
        return true;
    } catch (...) {
        return false;
    }
}

} // namespace Engine
