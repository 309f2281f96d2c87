/*
 * Offers a signal to its listeners in map order until one returns true; if none does, the base
 * listeners get it.
 */
#include "framework/core/signals/ConsumableSignal.h"

#include <algorithm>

namespace Qorv {

void ConsumableSignal::AddListener(const Listener& listener, int priority) {
    // try_emplace leaves an existing entry alone, so an empty listener must go before its priority
    // can be used again.
    std::erase_if(listeners_, [](const auto& entry) { return !entry.second; });
    if (std::ranges::none_of(listeners_, [&](const auto& entry) { return entry.second == listener; }))
        listeners_.try_emplace(priority, listener);
}

void ConsumableSignal::RemoveListener(const Listener& listener) {
    std::erase_if(listeners_, [&](const auto& entry) { return entry.second == listener; });
}

void ConsumableSignal::RemoveAllListeners() {
    listeners_.clear();
    BaseSignal::RemoveAllListeners();
}

bool ConsumableSignal::Dispatch() {
    const Ref<Object> self(this);
    // A copy, since a listener may add or remove others.
    for (const auto& [priority, listener] : std::map(listeners_))
        if (listener && listener()) return true;
    // A listener may have destroyed the signal.
    if (self) DispatchToBaseListeners({});
    return false;
}

} // namespace Qorv
