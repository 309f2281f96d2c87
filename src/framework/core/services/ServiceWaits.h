#pragma once
// Everybody who waits for a service that isn't registered yet. The game manager owns this, tells it of registrations,
// and drops it unfulfilled when it is destroyed. Callers use AGame::WhenService and its relatives.

#include "framework/core/signals/WeakPromise.h"

#include <algorithm>
#include <array>
#include <tuple>
#include <typeindex>
#include <unordered_map>

namespace Qorv {

// A pending wait for several services. Whoever no longer wants its callback disposes of it.
class AServicesAwaiter : public Object {
public:
    // False once the callback has run or was disposed of.
    virtual bool IsValid() const = 0;
    virtual void Dispose() = 0;

    // A service counts for the first awaited type that it has. That only decides when it is worth looking them all up.
    virtual void SetServiceReadyState(const Ref<Object>& service, bool isReady) = 0;
};

template <class... Services> class ServicesAwaiter final : public AServicesAwaiter {
public:
    using Found = std::tuple<Ref<Services>...>;

    ServicesAwaiter(Action<Ref<Services>...> callback, Found (*lookUp)())
        : awaitCallback_(std::move(callback)), lookUp_(lookUp), ready_(WhichAreThere(lookUp())) {
        if (!awaitCallback_) throw ArgumentNullException("Callback cannot be null");
    }

    bool IsValid() const override { return bool(awaitCallback_); }
    void Dispose() override { awaitCallback_ = nullptr; }

    void SetServiceReadyState(const Ref<Object>& service, bool isReady) override {
        const Flags matches{service.Is<Services>()...};
        const auto first = std::ranges::find(matches, true);
        if (first != matches.end()) ready_[first - matches.begin()] = isReady;
        InvokeIfReady();
    }

    void InvokeIfReady() {
        if (!IsValid() || !AllOf(ready_)) return;
        const Found found = lookUp_();
        // Cleared first, since the callback may register further services.
        if (AllOf(WhichAreThere(found))) std::apply(std::exchange(awaitCallback_, nullptr), found);
    }

private:
    using Flags = std::array<bool, sizeof...(Services)>;

    static Flags WhichAreThere(const Found& found) {
        return std::apply([](const auto&... services) { return Flags{bool(services)...}; }, found);
    }
    static bool AllOf(const Flags& flags) { return std::ranges::count(flags, false) == 0; }

    Action<Ref<Services>...> awaitCallback_;
    Found (*lookUp_)();
    Flags ready_;
};

class ServiceWaits {
public:
    // Made at the first call, and the same until T is registered.
    template <class T> Ref<Promise<Ref<T>>> PromiseOf() { return Pending<T, Promise<Ref<T>>>(promises_); }
    template <class T> Ref<WeakPromise<Ref<T>>> WeakPromiseOf() {
        return Pending<T, WeakPromise<Ref<T>>>(weakPromises_);
    }
    template <class T> WeakEvent<Ref<T>>& WeakEventOf() { return *Pending<T, SharedWeakEvent<T>>(weakEvents_); }

    void Add(const Ref<AServicesAwaiter>& awaiter);

    // Awaiters hear first, newest first; then the promise, the weak promise and the weak callbacks.
    void OnRegistered(const Ref<Object>& service, std::type_index key);
    void OnUnregistered(const Ref<Object>& service);

private:
    template <class T> struct SharedWeakEvent : Object, WeakEvent<Ref<T>> {};

    // A promise or an event, and the way to hand it a service of the type that only it knows.
    struct Caster {
        Ref<Object> target;
        void (*dispatch)(Object& target, const Ref<Object>& service) = nullptr;
    };
    using Casters = std::unordered_map<std::type_index, Caster>;

    template <class T, class Target> static Ref<Target> Pending(Casters& casters) {
        Caster& caster = casters[typeid(T)];
        if (!caster.target) caster.target = New<Target>();
        caster.dispatch = [](Object& target, const Ref<Object>& service) {
            if (const Ref<T> typed = service.As<T>()) static_cast<Target&>(target).Dispatch(typed);
        };
        return static_cast<Target*>(caster.target.Get());
    }

    void ProcessServicesAwaiters(const Ref<Object>& service, bool registered);

    Casters promises_;
    Casters weakPromises_;
    Casters weakEvents_;
    std::vector<Ref<AServicesAwaiter>> servicesAwaiters_;
};

} // namespace Qorv
