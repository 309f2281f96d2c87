#pragma once
// One of the game manager's lists of handlers. It is walked live: a handler that is added during a walk is called in
// that walk, and a removal makes the walk miss the one that moves into the gap.

#include "engine/Engine.h"
#include "engine/base/Logger.h"

#include <algorithm>

namespace Qorv {

template <class Handler> class HandlerList {
public:
    // An object that is added twice is called twice. None at all is passed over.
    void Add(const Ref<Handler>& handler) {
        if (handler) handlers_.push_back(handler);
    }

    void Remove(const Ref<Handler>& handler) {
        if (const auto first = std::ranges::find(handlers_, handler); first != handlers_.end()) handlers_.erase(first);
    }

    bool Contains(const Ref<Handler>& handler) const { return std::ranges::count(handlers_, handler) > 0; }

    template <class Call> void ForEach(Call call) {
        std::erase(handlers_, nullptr);
        for (std::size_t index = 0; index < handlers_.size(); ++index)
            if (const Ref<Handler> handler = handlers_[index]) call(*handler);
    }

    // One faulty handler must not cost the others their update, or the player a save.
    template <class Call> void ForEachGuarded(Call call) {
        ForEach([&](Handler& handler) { Logger::Guard([&] { call(handler); }); });
    }

private:
    std::vector<Ref<Handler>> handlers_;
};

} // namespace Qorv
