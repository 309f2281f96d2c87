#pragma once
// What the analytics service and its modules have in common: they listen to global events and to the signals of other
// features, and note how to undo each registration.

#include "framework/core/game/AGame.h"

namespace Qorv {

class AnalyticsSubscriber {
protected:
    template <class TEvent> void RegisterEventHandler(const EventHandler<TEvent>& handler) {
        const Ref<IGlobalEventAggregator> bus = AGame::GlobalEventAggregator();
        bus->Register<TEvent>(handler);
        removals_.push_back([bus, handler] { bus->Unregister<TEvent>(handler); });
    }

    template <class... Arguments>
    void RegisterSignalListener(Signal<Arguments...>& signal, const typename Signal<Arguments...>::Listener& listener) {
        signal.AddListener(listener);
        removals_.push_back([source = Ref(&signal), listener] {
            if (source) source->RemoveListener(listener);
        });
    }

    // Undoes the registrations in the order in which they were made.
    void RemoveRegistrations() {
        for (const Action<>& remove : removals_)
            remove();
        removals_.clear();
    }

private:
    std::vector<Action<>> removals_;
};

} // namespace Qorv
