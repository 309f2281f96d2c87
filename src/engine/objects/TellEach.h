#pragma once
// Calls all listeners of an event, also after one that throws, which is logged.

#include "engine/base/Logger.h"
#include "engine/objects/Event.h"

namespace Engine {

template <class... Arguments> void TellEach(const Event<Arguments...>& event, const auto&... arguments) {
    event.ForEach([&](const BaseCallback& listener) {
        Logger::Guard([&] { listener.Invoke<void, Arguments...>(arguments...); });
    });
}

} // namespace Engine
