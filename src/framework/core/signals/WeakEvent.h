#pragma once
// A list of listeners that keeps none of their targets alive: a listener dies with its target and needs no removal.
// Listeners are called newest first, as they stood when the dispatch began, and an exception leaves the dispatch.
//
// They must be made with Bind. A free lambda is refused, since nothing else would keep it alive; a free function is
// accepted but, having no target, never called.

#include "engine/Engine.h"

namespace Qorv {

// One listener, held weakly.
class AWeakDelegate {
public:
    bool IsAlive() const { return listener_.Target() != nullptr; }
    bool IsSameAs(const BaseCallback& other) const { return IsAlive() && listener_ == other; }

protected:
    explicit AWeakDelegate(const BaseCallback& weakListener);
    void RequireAlive() const;
    void RequireTarget() const;

    BaseCallback listener_;
};

template <class Signature> class WeakDelegate;
template <class Result, class... Arguments> class WeakDelegate<Result(Arguments...)> : public AWeakDelegate {
public:
    using Delegate = Callback<Result(Arguments...)>;

    explicit WeakDelegate(const Delegate& action) : AWeakDelegate(action.Weak()) {}

    // Forwards to the method while its target lives; afterwards it calls ifDisposed and gives a default result.
    static Delegate Wrap(const Delegate& action, const Action<>& ifDisposed) {
        const WeakDelegate weak(action);
        weak.RequireTarget();
        return [weak, ifDisposed](Arguments... arguments) {
            if (weak.IsAlive()) return weak.Invoke(arguments...);
            ifDisposed();
            return Result();
        };
    }

    Result Invoke(Arguments... arguments) const {
        RequireAlive();
        return listener_.Invoke<Result, Arguments...>(arguments...);
    }
};

template <class... Arguments> class WeakEvent {
public:
    using Listener = Action<Arguments...>;

    void Register(const Listener& listener) {
        RemoveDeadDelegates();
        handlers_.emplace_back(listener);
    }

    bool RegisterUnique(const Listener& listener) {
        RemoveDeadDelegates();
        for (const Handler& handler : handlers_)
            if (handler.IsSameAs(listener)) return false;
        handlers_.emplace_back(listener);
        return true;
    }

    // Takes away all of its registrations.
    void Unregister(const Listener& listener) {
        std::erase_if(handlers_, [&](const Handler& handler) { return handler.IsSameAs(listener); });
    }
    void UnregisterAll() { handlers_.clear(); }

    // Counts dead listeners too, until something clears them out.
    int ListenerCount() const { return static_cast<int>(handlers_.size()); }
    int LiveListenerCount() const {
        RemoveDeadDelegates();
        return ListenerCount();
    }

    void Dispatch(Arguments... arguments) const {
        RemoveDeadDelegates();
        for (const Handler& handler : std::vector(handlers_.rbegin(), handlers_.rend()))
            if (handler.IsAlive()) handler.Invoke(arguments...);
    }

private:
    using Handler = WeakDelegate<void(Arguments...)>;

    void RemoveDeadDelegates() const {
        std::erase_if(handlers_, [](const Handler& handler) { return !handler.IsAlive(); });
    }

    mutable std::vector<Handler> handlers_;
};

} // namespace Qorv
