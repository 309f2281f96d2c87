#pragma once
// Listeners of the network's callbacks that come and go together.

#include "engine/Engine.h"

#include <functional>

namespace Qorv {

class MediationListeners {
public:
    template <class... Arguments>
    void Add(Event<Arguments...>& event, const std::type_identity_t<Action<Arguments...>>& listener) {
        event.Add(listener);
        removals_.push_back([&event, listener] { event.Remove(listener); });
    }

    // Only while the network lives. An owner that is destroyed needn't call it.
    void RemoveAll() {
        for (const std::function<void()>& remove : std::exchange(removals_, {}))
            remove();
    }

private:
    std::vector<std::function<void()>> removals_;
};

} // namespace Qorv
