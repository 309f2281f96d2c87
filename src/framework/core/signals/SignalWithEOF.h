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
        latest_.reset();
        Signal<Arguments...>::RemoveAllListeners();
    }

    void Dispatch(Arguments... arguments) override {
        const Ref<Object> self(this);
        latest_.emplace(arguments...);
        Signal<Arguments...>::Dispatch(arguments...);
        if (self) SignalExtensions::CallOnEOFOrNow(Bind<&SignalWithEOF::DispatchOnEOF>(this));
    }

private:
    void DispatchOnEOF() {
        // Taken out first, so that a dispatch from one of these listeners keeps its arguments for the next frame.
        auto latest = std::exchange(latest_, std::nullopt);
        if (latest) std::apply([this](auto&... arguments) { eofListeners_.Invoke(arguments...); }, *latest);
    }

    Event<Arguments...> eofListeners_;
    std::optional<std::tuple<std::decay_t<Arguments>...>> latest_;
};

} // namespace Qorv
