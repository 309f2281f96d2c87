#pragma once
// A plain list of listeners, called in the order in which they were added.
//
// The same listener may be added twice, and Remove takes the latest addition. A call walks the list as it stood at its
// start, but passes over listeners whose targets are gone. An exception leaves the call. Signals and promises are built
// from these lists.

#include "engine/objects/Callback.h"

#include <vector>

namespace Engine {

class BaseEvent {
public:
    // The listeners of one moment. The event replaces its list instead of changing one that a call is walking.
    struct Listeners : Object {
        std::vector<BaseCallback> callbacks;
    };

    void Clear() { listeners_ = nullptr; }
    int Count() const;
    explicit operator bool() const { return listeners_ && Count() > 0; }

protected:
    void Add(const BaseCallback& listener);
    void Remove(const BaseCallback& listener);
    bool Contains(const BaseCallback& listener) const;

    Ref<Listeners> listeners_;

private:
    std::vector<BaseCallback>& ListToChange();
};

template <class... Arguments> class Event : public BaseEvent {
public:
    using Listener = Action<Arguments...>;

    void Add(const Listener& listener) { BaseEvent::Add(listener); }
    void AddUnique(const Listener& listener) {
        if (!Contains(listener)) Add(listener);
    }
    void Remove(const Listener& listener) { BaseEvent::Remove(listener); }
    bool Contains(const Listener& listener) const { return BaseEvent::Contains(listener); }

    void Invoke(Arguments... arguments) const {
        ForEach([&](const BaseCallback& listener) { listener.Invoke<void, Arguments...>(arguments...); });
    }

    // For those who call the listeners in a way of their own, each in a try block for one.
    template <class Visit> void ForEach(Visit visit) const {
        if (!listeners_) return;
        const Ref<Listeners> walked = listeners_;
        for (const BaseCallback& listener : walked->callbacks)
            if (listener) visit(listener);
    }
};

} // namespace Engine
