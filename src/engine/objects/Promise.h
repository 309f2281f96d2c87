/*
 * Splits a promise into interfaces for its holders and two classes that do the work: BasePromise
 * for what is the same for all value types, Promise for the values and their listeners. Either
 * outcome takes the same path: the state leaves Pending, the outcome is stored, its listeners are
 * called, then the final ones, and the lists are cleared. A later Then, Fail or Finally goes by
 * the state and the stored outcome instead of joining a list.
 */
#pragma once
// A result that comes once, perhaps later. Listeners that are added after it has come are called at once.
//
// Promises are shared: make one with New<Promise<int>>() and hand it out as a Ref<IPromise<int>>. Once a promise is
// fulfilled or has failed, it lets go of all listeners, and further reports change nothing.

#include "engine/objects/Event.h"

#include <exception>
#include <optional>
#include <tuple>

namespace Engine {

enum class PromiseState { Fulfilled, Failed, Pending };

class IBasePromise {
public:
    virtual ~IBasePromise() = default;

    virtual IBasePromise& Progress(const Action<float>& listener) = 0;
    virtual IBasePromise& Fail(const Action<std::exception_ptr>& listener) = 0;
    // Called after either outcome.
    virtual IBasePromise& Finally(const Action<>& listener) = 0;

    virtual void ReportFail(std::exception_ptr error) = 0;
    virtual void ReportProgress(float progress) = 0;

    virtual void RemoveAllListeners() = 0;
    virtual void RemoveProgressListeners() = 0;
    virtual void RemoveFailListeners() = 0;
    virtual int ListenerCount() const = 0;
    virtual PromiseState State() const = 0;
};

template <class... Values> class IPromise : public virtual IBasePromise {
public:
    virtual IPromise& Then(const Action<Values...>& listener) = 0;
    virtual void Dispatch(Values... values) = 0;
    virtual void RemoveListener(const Action<Values...>& listener) = 0;
};

// IBasePromise is a virtual base here and in IPromise, so a Promise has just one, and these
// overrides also serve calls made through IPromise.
class BasePromise : public Object, public virtual IBasePromise {
public:
    IBasePromise& Progress(const Action<float>& listener) override;
    IBasePromise& Fail(const Action<std::exception_ptr>& listener) override;
    IBasePromise& Finally(const Action<>& listener) override;
    void ReportFail(std::exception_ptr error) override;
    void ReportProgress(float progress) override;
    void RemoveAllListeners() override;
    void RemoveProgressListeners() override { onProgress_.Clear(); }
    void RemoveFailListeners() override { onFail_.Clear(); }
    PromiseState State() const override { return state_; }

protected:
    void Conclude();

    PromiseState state_ = PromiseState::Pending;

private:
    Event<float> onProgress_;
    Event<std::exception_ptr> onFail_;
    Event<> onFinally_;
    // Set before the failure listeners run, so a Fail added by one of them gets it at once.
    std::exception_ptr error_;
};

template <class... Values> class Promise : public BasePromise, public virtual IPromise<Values...> {
public:
    IPromise<Values...>& Then(const Action<Values...>& listener) override {
        if (state_ == PromiseState::Fulfilled) std::apply(listener, *values_);
        if (state_ == PromiseState::Pending) onFulfilled_.AddUnique(listener);
        return *this;
    }

    void Dispatch(Values... values) override {
        if (state_ != PromiseState::Pending) return;
        const Ref<Object> staysDuringTheCall(this);
        state_ = PromiseState::Fulfilled;
        // Stored before the listeners run, since one of them may call Then, which reads the values
        // at once. Copied, not moved, because the listeners are given them next.
        values_.emplace(values...);
        onFulfilled_.Invoke(values...);
        Conclude();
    }

    void RemoveListener(const Action<Values...>& listener) override { onFulfilled_.Remove(listener); }
    // Leaves out the progress, failure and final listeners.
    int ListenerCount() const override { return onFulfilled_.Count(); }

    void RemoveAllListeners() override {
        onFulfilled_.Clear();
        BasePromise::RemoveAllListeners();
    }

private:
    Event<Values...> onFulfilled_;
    // Empty until Dispatch. Decayed, so for const std::string& it keeps a string of its own, not a
    // reference.
    std::optional<std::tuple<std::decay_t<Values>...>> values_;
};

} // namespace Engine
