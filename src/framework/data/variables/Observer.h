/*
 * Connects a subscriber to an observable through two handlers, one for changes and one for
 * disposal, and remembers the observable weakly. Changes arrive in OnValueChanged, while reads and
 * writes go through the weak reference and fail once it is empty. Disposal of the observable ends
 * in StopObserving, just as an explicit call does.
 */
#pragma once
// The other end of an observable: it watches one at a time without keeping it alive, and lets go when that is disposed.

#include "framework/data/variables/Observable.h"

namespace Qorv {

template <class T> class IObserver {
public:
    virtual ~IObserver() = default;

    // Both are false while nothing is observed.
    virtual bool TryGetObservedValue(T& value) const = 0;
    virtual bool TrySetObservedValue(T value) = 0;
    virtual void Observe(const Ref<IObservable<T>>& observable) = 0;
    virtual void StopObserving() = 0;
};

template <class T, class Base = Object> class Observer : public Base, public virtual IObserver<T> {
public:
    bool TryGetObservedValue(T& value) const override {
        value = observed_ ? observed_->Value() : T{};
        return static_cast<bool>(observed_);
    }
    bool TrySetObservedValue(T value) override {
        if (!observed_) return false;
        observed_->Value(std::move(value));
        return true;
    }

    void Observe(const Ref<IObservable<T>>& observable) override {
        // Leaving the old observable first means that changes come from one source at a time.
        // Observing null therefore just stops.
        StopObserving();
        if (!observable) return;
        observable->OnChange().Add(Bind<&Observer::OnValueChanged>(this));
        observable->OnDisposed().Add(Bind<&Observer::OnObservedDisposed>(this));
        observed_ = observable;
    }
    void StopObserving() override {
        // The member is emptied before the handlers go, so a repeated call finds nothing to do.
        // The locked reference keeps the observable alive until both are removed.
        const Ref<IObservable<T>> observable = std::exchange(observed_, nullptr).Lock();
        if (!observable) return;
        observable->OnChange().Remove(Bind<&Observer::OnValueChanged>(this));
        observable->OnDisposed().Remove(Bind<&Observer::OnObservedDisposed>(this));
    }
    virtual void Dispose() { StopObserving(); }

protected:
    virtual void OnValueChanged(T newValue, T oldValue) = 0;

private:
    void OnObservedDisposed(IObservable<T>&) { StopObserving(); }

    WeakRef<IObservable<T>> observed_;
};

template <class T> using ObserverBehaviour = Observer<T, Component>;

// Only reads and writes.
class BoolObserver : public Observer<bool> {
protected:
    void OnValueChanged(bool, bool) override {}
};

} // namespace Qorv
