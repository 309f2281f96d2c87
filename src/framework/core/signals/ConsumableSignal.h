#pragma once
// Asks its listeners, lowest priority value first, whether they take the dispatch; the first yes ends it. What nobody
// takes goes on to the base listeners.

#include "engine/Engine.h"

#include <map>

namespace Qorv {

class ConsumableSignal : public BaseSignal {
public:
    using Listener = Callback<bool()>;

    // There is room for one listener at each priority, and each listener has one: a second addition changes nothing.
    void AddListener(const Listener& listener, int priority);
    void RemoveListener(const Listener& listener);
    void RemoveAllListeners() override;

    // Whether a listener took it.
    bool Dispatch();

private:
    std::map<int, Listener> listeners_;
};

} // namespace Qorv
