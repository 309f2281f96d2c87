#pragma once
// A signal with a second set of listeners, who are called once at the end of a frame in which it was dispatched, with
// the arguments of the last dispatch. Views listen this way, so that a burst of changes costs one refresh. Without a
// game manager they are called at once.

#include "engine/Engine.h"

namespace Qorv {

namespace SignalExtensions {

// Puts off a whole dispatch until the end of the frame; several calls in one frame make one dispatch.
void DispatchOnEOF(Signal<>& signal);

// Once at the end of this frame, or now if there is no game manager to see to it.
void CallOnEOFOrNow(const Action<>& callback);

} // namespace SignalExtensions

template <class... Arguments> class SignalWithEOF : public Signal<Arguments...> {
public:
    using Listener = Action<Arguments...>;

    SignalWithEOF() = default;
    SignalWithEOF(const SignalWithEOF& other) : Signal<Arguments...>(other) {}
    SignalWithEOF& operator=(const SignalWithEOF&) { return *this; }

    void AddEOFListener(const Listener& listener) { eofListeners_.AddUnique(listener); }
    void RemoveEOFListener(const Listener& listener) { eofListeners_.Remove(listener); }

    void RemoveAllListeners() override {
        eofListeners_.Clear();
        Signal<Arguments...>::RemoveAllListeners();
    }

    void Dispatch(Arguments... arguments) override {
        const Ref<PendingCall> pending = pending_ ? pending_.Lock() : New<PendingCall>(this);
        pending_ = pending;
        pending->arguments.emplace(arguments...);
        Signal<Arguments...>::Dispatch(arguments...);
        if (pending->signal) SignalExtensions::CallOnEOFOrNow(Bind<&PendingCall::Deliver>(pending));
    }

private:
    // The game manager's list owns the waiting arguments, not the signal. They often refer to the signal's own owner,
    // which would keep itself alive for good if the end of the frame never came.
    struct PendingCall : Object {
        explicit PendingCall(SignalWithEOF* signal) : signal(signal) {}

        void Deliver() {
            // Taken out first, so that a dispatch from one of these listeners keeps its arguments for the next frame.
            auto latest = std::exchange(arguments, std::nullopt);
            if (latest && signal) std::apply([&](auto&... each) { signal->eofListeners_.Invoke(each...); }, *latest);
        }

        WeakRef<SignalWithEOF> signal;
        std::optional<std::tuple<std::decay_t<Arguments>...>> arguments;
    };

    Event<Arguments...> eofListeners_;
    WeakRef<PendingCall> pending_;
};

} // namespace Qorv
