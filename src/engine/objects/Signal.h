#pragma once
// Tells listeners that something has happened to its owner.
//
// A signal has four sets of listeners, called in this order: permanent ones, those that listen once, and the same two
// again for base listeners, which get the arguments boxed and so can listen to any signal. An equal listener stands in
// a set only once. Each set is walked as it stood when its turn came, and an exception leaves the dispatch.

#include "engine/objects/Any.h"
#include "engine/objects/Event.h"

#include <span>
#include <typeindex>

namespace Engine {

class BaseSignal : public Object {
public:
    using BaseListener = Action<BaseSignal&, std::span<const Any>>;

    BaseSignal() = default;
    // Listeners belong to the signal that they were added to, so a copy of its owner starts without any.
    BaseSignal(const BaseSignal&) : Object() {}
    BaseSignal& operator=(const BaseSignal&) { return *this; }

    void AddBaseListener(const BaseListener& listener) { baseListeners_.AddUnique(listener); }
    void AddBaseOnce(const BaseListener& listener) { onceBaseListeners_.AddUnique(listener); }
    void RemoveBaseListener(const BaseListener& listener) { baseListeners_.Remove(listener); }
    virtual void RemoveAllListeners();

    void DispatchToBaseListeners(std::span<const Any> arguments);
    virtual std::vector<std::type_index> GetTypes() const { return {}; }

protected:
    bool HasBaseListeners() const { return baseListeners_ || onceBaseListeners_; }

    template <class T> static Any Box(const T& argument) {
        if constexpr (std::is_polymorphic_v<T>)
            return const_cast<T*>(&argument);
        else if constexpr (std::is_constructible_v<Any, const T&>)
            return argument;
        else
            return {};
    }

private:
    Event<BaseSignal&, std::span<const Any>> baseListeners_;
    Event<BaseSignal&, std::span<const Any>> onceBaseListeners_;
};

template <class... Arguments> class Signal : public BaseSignal {
public:
    using Listener = Action<Arguments...>;

    Signal() = default;
    Signal(const Signal& other) : BaseSignal(other) {}
    Signal& operator=(const Signal&) { return *this; }

    void AddListener(const Listener& listener) { listeners_.AddUnique(listener); }
    void AddOnce(const Listener& listener) { onceListeners_.AddUnique(listener); }
    void RemoveListener(const Listener& listener) { listeners_.Remove(listener); }
    void RemoveOnce(const Listener& listener) { onceListeners_.Remove(listener); }
    int ListenerCount() const { return listeners_.Count() + onceListeners_.Count(); }

    void RemoveAllListeners() override {
        listeners_.Clear();
        onceListeners_.Clear();
        BaseSignal::RemoveAllListeners();
    }

    virtual void Dispatch(Arguments... arguments) {
        // A listener may drop the last reference to the signal's owner.
        const Ref<Object> self(this);
        listeners_.Invoke(arguments...);
        if (!self) return;
        if (onceListeners_) {
            // Taken out first, so that a nested dispatch calls nobody twice and no new once-listener is lost.
            std::exchange(onceListeners_, {}).Invoke(arguments...);
            if (!self) return;
        }
        if (HasBaseListeners()) DispatchToBaseListeners(std::vector<Any>{Box(arguments)...});
    }

    std::vector<std::type_index> GetTypes() const override { return {typeid(Arguments)...}; }

protected:
    Event<Arguments...> listeners_;
    Event<Arguments...> onceListeners_;
};

} // namespace Engine
