#pragma once
// How one piece of code tells another to stop waiting. The source stays with whoever may cancel; tokens go to the
// waits.

#include "engine/objects/Event.h"

#include <exception>

namespace Engine {

// A default token is never cancelled.
class CancellationToken {
public:
    bool IsCancellationRequested() const { return state_ && state_->isCancelled; }
    void ThrowIfCancellationRequested() const;

    // The listener runs inside the cancelling call, or at once if that is past.
    void Register(const Action<>& listener) const;
    void Unregister(const Action<>& listener) const;
    bool CanBeCancelled() const { return bool(state_); }

private:
    friend class CancellationSource;

    struct State : Object {
        bool isCancelled = false;
        Event<> onCancelled;
    };

    Ref<State> state_;
};

// Copies share their state. Assign `{}` to begin anew.
class CancellationSource {
public:
    CancellationSource();

    const CancellationToken& Token() const { return token_; }
    bool IsCancellationRequested() const { return token_.IsCancellationRequested(); }
    void Cancel() const;

private:
    CancellationToken token_;
};

std::exception_ptr MakeCancellationError();
bool IsCancellation(const std::exception_ptr& error);

} // namespace Engine
