#pragma once
// An event that data can listen to as well as code. Asset files write it as a list of method calls, which come before
// the listeners and stay when those are cleared.

#include "engine/objects/Event.h"
#include "engine/reflection/MethodCall.h"

#include <array>

namespace Engine {

template <class... Arguments> class AuthoredEvent : public Event<Arguments...> {
public:
    static void Describe(TypeBuilder<AuthoredEvent>& type) { type.Wraps(&AuthoredEvent::calls_); }

    void Invoke(Arguments... arguments) const {
        for (const MethodCall& call : calls_)
            call.Invoke(std::array<Any, sizeof...(Arguments)>{arguments...});
        Event<Arguments...>::Invoke(arguments...);
    }

private:
    std::vector<MethodCall> calls_;
};

} // namespace Engine
