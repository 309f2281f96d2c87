#pragma once
// A signal whose listeners cannot spoil it for each other: what one throws is logged, and the others are still called.
// Base listeners get no such protection.

#include "engine/Engine.h"

namespace Qorv {

namespace BaseSafeSignal {

// Hears what the listeners of all safe signals without arguments throw.
Event<std::exception_ptr>& OnExceptionEvent();

void LogException(const std::exception_ptr& error, bool raiseEvent);

} // namespace BaseSafeSignal

template <class... Arguments> class SafeSignal : public Signal<Arguments...> {
public:
    // The sets themselves, to call them or to add a listener twice.
    Event<Arguments...>& Listeners() { return this->listeners_; }
    Event<Arguments...>& OnceListeners() { return this->onceListeners_; }

    // Takes the place of all permanent listeners.
    void SetListener(const Action<Arguments...>& listener) {
        this->listeners_.Clear();
        this->listeners_.Add(listener);
    }

    void Dispatch(Arguments... arguments) override {
        const Ref<Object> self(this);
        InvokeSafe(this->listeners_, arguments...);
        if (self) InvokeSafe(this->onceListeners_, arguments...);
        if (!self) return;
        this->onceListeners_.Clear();
        if (this->HasBaseListeners()) this->DispatchToBaseListeners(std::vector<Any>{this->Box(arguments)...});
    }

private:
    static void InvokeSafe(const Event<Arguments...>& listeners, Arguments... arguments) {
        listeners.ForEach([&](const BaseCallback& listener) {
            try {
                listener.Invoke<void, Arguments...>(arguments...);
            } catch (...) {
                BaseSafeSignal::LogException(std::current_exception(), sizeof...(Arguments) == 0);
            }
        });
    }
};

} // namespace Qorv
